/*
 * Checks which state follows from status, start and end at a fixed moment, and which of several
 * assignments names the holder of a product.
 */
import type { Debt } from "~/models/system/records";
import { calculateDebtDates, holderOf } from "./debt-state";

const now = Date.parse("2026-03-14T10:00:00Z");
const [past, before, later] = ["2026-01-01T00:00:00Z", "2026-02-01T00:00:00Z", "2026-04-01T00:00:00Z"];

describe("the state of an assignment", () => {
  // A missing date counts as 1970: an open assignment (1) without an end is therefore belated, and
  // one without a start has begun. For 2 and 3 the dates don't matter.
  it.each([
    [1, past, before, "LCOD_LBL_BELATED"],
    [1, past, later, "LCOD_LBL_CONTINUES"],
    [1, later, "2026-05-01T00:00:00Z", "LCOD_LBL_WAITING"],
    [1, past, null, "LCOD_LBL_BELATED"],
    [1, null, later, "LCOD_LBL_CONTINUES"],
    [2, past, later, "LCOD_LBL_FINISHED"],
    [3, past, later, "LCOD_LBL_UNKNOW"],
  ])("%s, from %s to %s, is %s", (DebtStatusId, StartDate, EndDate, state) => {
    expect(calculateDebtDates({ DebtStatusId, StartDate, EndDate } as Debt, now)).toBe(state);
  });
});

it("A product is with whoever's open assignment has begun, and not with who gets it next", () => {
  const debt = (Name: string, DebtStatusId: number, StartDate: string | null) =>
    ({ DebtStatusId, StartDate, UserOperator: { Name, Surname: "" } }) as Debt;
  // holderOf reads the real clock and not the fixed moment above, so this start is set one day,
  // 86,400,000 ms, after it.
  const next = debt("Next", 1, new Date(Date.now() + 86_400_000).toISOString());
  const [former, present, always] = [debt("Former", 2, past), debt("Present", 1, past), debt("Always", 1, null)];
  // The surname is empty, which leaves a blank after the name; hence trim.
  expect(holderOf([next, former, present]).trim()).toBe("Present");
  expect(holderOf([next, always]).trim()).toBe("Always");
  expect(holderOf([next, former])).toBe("");
});
