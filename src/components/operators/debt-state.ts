import { isoLocal } from "~/models/iso-local";
import type { Debt } from "~/models/system/records";
import { DebtStatus } from "~/providers/entities/debt.service";
import { operatorName } from "./operator-name";

/** A date that is missing lies before all others. */
const timeOf = (date: string | null) => new Date(date ?? 0).getTime();
const isOpen = ({ DebtStatusId }: Debt) => DebtStatusId === DebtStatus.open;

/** It should have ended. So should one without an end. */
export const isBelated = (debt: Debt, now: number) => isOpen(debt) && now > timeOf(debt.EndDate);
/** It is still to begin. */
export const isWaiting = (debt: Debt, now: number) => isOpen(debt) && timeOf(debt.StartDate) > now;

/** The name of who has a product now, by its assignments: the first open one that has begun counts. */
export function holderOf(debts: readonly Debt[] | null | undefined): string {
  const now = Date.now();
  return operatorName(debts?.find((debt) => isOpen(debt) && !isWaiting(debt, now))?.UserOperator);
}

/** The key of how an assignment stands at a moment. */
export function calculateDebtDates(debt: Debt, now: number): DebtState {
  if (isBelated(debt, now)) return "LCOD_LBL_BELATED";
  if (isOpen(debt) && now > timeOf(debt.StartDate)) return "LCOD_LBL_CONTINUES";
  if (isWaiting(debt, now)) return "LCOD_LBL_WAITING";
  return debt.DebtStatusId === DebtStatus.finished ? "LCOD_LBL_FINISHED" : "LCOD_LBL_UNKNOW";
}

/** What the back end is asked for to get those that stand so at a moment. */
export function inState(state: Exclude<DebtState, "LCOD_LBL_UNKNOW">, now: number): string {
  if (state === "LCOD_LBL_FINISHED") return `DebtStatusId eq ${DebtStatus.finished}`;
  const [open, moment] = [`DebtStatusId eq ${DebtStatus.open}`, isoLocal(new Date(now))];
  if (state === "LCOD_LBL_BELATED") return `${open} and (EndDate eq null or EndDate lt ${moment})`;
  const start =
    state === "LCOD_LBL_WAITING" ? `StartDate gt ${moment}` : `(StartDate eq null or StartDate le ${moment})`;
  return `${open} and EndDate ge ${moment} and ${start}`;
}

export type DebtState =
  "LCOD_LBL_BELATED" | "LCOD_LBL_CONTINUES" | "LCOD_LBL_WAITING" | "LCOD_LBL_FINISHED" | "LCOD_LBL_UNKNOW";
