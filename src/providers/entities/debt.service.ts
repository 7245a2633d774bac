import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { Debt } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import type { Standing } from "~/providers/rest/today";
import { AbstractService } from "./abstract-service";

/** What has to be known of an assignment to end it. */
export type HeldProduct = Pick<Debt, "Id" | "DebtStatusId" | "ProductId" | "UserOperatorId">;

/** Whether an assignment is open, as the back end keeps it. */
export const DebtStatus = { open: 1, finished: 2 } as const;

const held: Standing<Debt> & { expand: string } = {
  fields: ["DebtStatusId", "ProductId", "UserOperatorId"],
  expand: "Product, UserOperator",
  tell: ({ DebtStatusId, Product: product, UserOperator: operator }) =>
    DebtStatusId === DebtStatus.finished
      ? "LCOD_LBL_FINISHED"
      : [product?.Name, operator?.Name, operator?.Surname].filter(Boolean).join(" "),
};

/** The assignments: which operator holds which product, and for how long. */
@Service()
export class DebtService extends AbstractService<Debt> {
  constructor() {
    super(inject(SystemService), "Debts");
  }

  updateDebt(debt: Draft<Debt>, id: number): Promise<Debt> {
    return this.change(id, debt, {
      success: "LCOD_LBL_DEBT_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_DEBT",
    });
  }

  addDebt(debt: Draft<Debt>): Promise<Debt> {
    const outcome = {
      success: "LCOD_LBL_DEBT_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_DEBT",
      conflict: "LCOD_LBL_DEBT_CONFLICT_WARNING",
    };
    return this.create(debt, outcome, ["Id"]);
  }

  /** The operator gives the product back, if he still has it. What has ended would get another end. */
  endDebt(debt: HeldProduct): Promise<unknown> {
    return this.command(debt, held, () => this.restService.patch(`Debts(${debt.Id})/EndDebts`, null), {
      success: "LCOD_LBL_DEBT_END_SUCCESS",
      error: "LCOD_LBL_ERROR_ENDING_DEBT",
    });
  }

  getByUserOperatorId(operatorId: number, query: QueryBuilder): Promise<Response<Debt>> {
    return this.readList(`Debts/GetDebtByUserOperatorId(key=${operatorId})`, query);
  }
}
