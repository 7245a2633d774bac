/*
 * Runs the operator and debt services together against the sandbox. The tests follow an operator
 * from creation to passive, a product that goes to one operator at a time, and an assignment that
 * has changed since it was shown. Notices pile up in order during a test, so whole lists of them
 * can be compared.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import type { Debt } from "~/models/system/records";
import { Overtaken } from "~/providers/rest/today";
import { TestSandbox } from "~/testing/sandbox";
import type { Row } from "../../../sandbox/store.ts";
import { DebtService } from "./debt.service";
import { UserOperatorService } from "./user-operator.service";

describe("UserOperatorService and DebtService", () => {
  const back = new TestSandbox();
  const query = () => new QueryBuilder().setSelect("*");
  const operators = () => TestBed.inject(UserOperatorService).setQueryBuilder(query().setExpand("Debt,Status"));
  const nameOf = ({ UserOperatorId }: Debt) => back.table("UserOperator").find(UserOperatorId)!["Surname"];
  const debts = () => TestBed.inject(DebtService).setQueryBuilder(query());

  it("creates an operator, finds the active one, and makes it passive", async () => {
    // The Id and CreatedTime are there to be dropped, and addUserOperator drops them from this
    // very object, not from a copy. The apostrophe and the ampersand have to survive both the
    // filter text and the URL of the search below.
    const draft = { Id: 99999, CreatedTime: "x", Name: "Sean", Surname: "O'Neil & Işık", StatusId: 1 };
    const added = await operators().addUserOperator(draft);
    expect(draft).toEqual({ Name: "Sean", Surname: "O'Neil & Işık", StatusId: 1 });
    expect(await operators().autoSearch("sean O'NEIL & IŞIK")).toMatchObject([{ Id: added.Id, Debt: [] }]);

    // Status 2 takes the operator out of autoSearch, which asks for StatusId eq 1.
    const passive = await operators().updateUserOperator({ ...added, StatusId: 2 }, added.Id);
    expect(passive).toMatchObject({ Name: "Sean", StatusId: 2 });
    expect(await operators().autoSearch("o'neil")).toEqual([]);
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_OPERATOR_ADDED_SUCCESS"],
      ["success", "LCOD_LBL_OPERATOR_UPDATE_SUCCESS"],
    ]);
  });

  it("hands a product to one operator at a time", async () => {
    const { Id: ProductId } = back.table("Product").all()[0] as { Id: number };
    // Ends what still runs for the product, since an open assignment would make the first addDebt
    // below a conflict.
    for (const debt of back.table("Debt").where(["ProductId", "DebtStatusId"], [ProductId, 1]))
      await debts().endDebt(debt as unknown as Debt);
    const { Id: UserOperatorId } = await operators().addUserOperator({ Name: "Ali", Surname: "Kaya", StatusId: 1 });
    // Drops the notices of the preparation, so that the list at the end holds only those of the
    // steps under test.
    back.notices = [];

    // Each call gives a fresh object, so the second addDebt asks for the same product again and is
    // refused with 409 while the first assignment runs.
    const debt = () => ({ Id: 99999, UserOperatorId, ProductId, StartDate: new Date(), Description: "x" });
    const held = await debts().addDebt(debt());
    const { Id } = held;
    await expect(debts().addDebt(debt())).rejects.toMatchObject({ status: 409 });
    await debts().updateDebt({ Id, Description: "Gece vardiyası" }, Id);
    // held was read before the description changed. That doesn't stop the end, and the new
    // description is kept.
    await debts().endDebt(held);
    const { data } = await debts().getByUserOperatorId(UserOperatorId, query());
    expect(data).toMatchObject({ Id, ProductId, DebtStatusId: 2, Description: "Gece vardiyası" });
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_DEBT_ADDED_SUCCESS"],
      ["error", "LCOD_LBL_DEBT_CONFLICT_WARNING"],
      ["success", "LCOD_LBL_DEBT_UPDATED_SUCCESS"],
      ["success", "LCOD_LBL_DEBT_END_SUCCESS"],
    ]);
  });

  it("ends an assignment only as it was shown", async () => {
    const table = back.table("Debt");
    const [open, ...others] = table.where("DebtStatusId", 1) as unknown as Debt[];
    const other = others.find(({ UserOperatorId }) => UserOperatorId !== open.UserOperatorId)!;
    // A copy from before the changes, which stands for what the user still sees on the screen.
    const shown = { ...open };
    // Two ways to be overtaken: somebody has ended the assignment, or another operator holds it
    // now. The second case sets the status back to 1, so the other operator is what stops it. The
    // notice must name the state found, either the finished label or the surname of the new
    // holder.
    const cases: [change: Partial<Debt>, state: string][] = [
      [{ DebtStatusId: 2, EndDate: "2026-01-05T16:00:00Z" }, "LCOD_LBL_FINISHED"],
      [{ DebtStatusId: 1, UserOperatorId: other.UserOperatorId }, String(nameOf(other))],
    ];
    for (const [change, state] of cases) {
      const today = { ...table.update(table.find(open.Id)!, change as Row) };
      await expect(debts().endDebt(shown)).rejects.toBeInstanceOf(Overtaken);
      // A refused end leaves the row just as the other change made it.
      expect(table.find(open.Id)).toEqual(today);
      expect(back.notices.at(-1)).toEqual(["error", expect.stringContaining(state)]);
    }
  });
});
