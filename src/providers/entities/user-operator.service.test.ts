import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { DebtService } from "./debt.service";
import { UserOperatorService } from "./user-operator.service";

describe("UserOperatorService and DebtService", () => {
  const back = new TestSandbox();
  const query = () => new QueryBuilder().setSelect("*");
  const operators = () => TestBed.inject(UserOperatorService).setQueryBuilder(query().setExpand("Debt,Status"));
  const debts = () => TestBed.inject(DebtService).setQueryBuilder(query());

  it("creates an operator, finds the active one, and makes it passive", async () => {
    const draft = { Id: 99999, CreatedTime: "x", Name: "Sean", Surname: "O'Neil & Işık", StatusId: 1 };
    const added = await operators().addUserOperator(draft);
    expect(draft).toEqual({ Name: "Sean", Surname: "O'Neil & Işık", StatusId: 1 });
    expect(await operators().autoSearch("sean O'NEIL & IŞIK")).toMatchObject([{ Id: added.Id, Debt: [] }]);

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
    for (const debt of back.table("Debt").where(["ProductId", "DebtStatusId"], [ProductId, 1]))
      await debts().endDebt(debt["Id"] as number);
    const { Id: UserOperatorId } = await operators().addUserOperator({ Name: "Ali", Surname: "Kaya", StatusId: 1 });
    back.notices = [];

    const debt = () => ({ Id: 99999, UserOperatorId, ProductId, StartDate: new Date(), Description: "x" });
    const { Id } = await debts().addDebt(debt());
    await expect(debts().addDebt(debt())).rejects.toMatchObject({ status: 409 });
    await debts().updateDebt({ Id, Description: "Gece vardiyası" }, Id);
    await debts().endDebt(Id);
    const held = await debts().getByUserOperatorId(UserOperatorId, query());
    expect(held.data).toMatchObject({ Id, ProductId, DebtStatusId: 2, Description: "Gece vardiyası" });
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_DEBT_ADDED_SUCCESS"],
      ["error", "LCOD_LBL_DEBT_CONFLICT_WARNING"],
      ["success", "LCOD_LBL_DEBT_UPDATED_SUCCESS"],
      ["success", "LCOD_LBL_DEBT_END_SUCCESS"],
    ]);
  });
});
