import type { Debt } from "~/models/system/records";
import { calculateDebtDates } from "./debt-state";

const now = Date.parse("2026-03-14T10:00:00Z");
const [past, before, later] = ["2026-01-01T00:00:00Z", "2026-02-01T00:00:00Z", "2026-04-01T00:00:00Z"];

describe("the state of an assignment", () => {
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
