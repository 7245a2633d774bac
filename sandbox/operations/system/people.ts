import type { Call, Handlers } from "../../call.ts";
import { type Cell, type Draft, Refusal, type Row } from "../../store.ts";
import { cellOf, change, create, merge, need, related } from "./records.ts";
import { createUnder } from "./units.ts";

const OPEN = 1;
const FINISHED = 2;

/** Users, operators, and which operator holds which product. */
export const people: Handlers = {
  "POST Users": (call) => [createUnder(call, "User")],
  "PATCH Users/{id}": change("User", { record: "user", lists: { UnitToUser: "unitToUser" } }),
  "PATCH Users/UpdateLanguage/{userId}": (call) => {
    const user = need(call, "User", call.keys["userId"]);
    const language = need(call, "Language", call.params["langCode"], 400);
    merge(call, "User", user, { LanguageCode: language["Code"] });
  },

  "PATCH UserOperators/{id}": change("UserOperator", { record: "userOperator" }),

  "POST Debts": (call) => {
    const draft = call.body as Draft;
    const debt = { ...draft, StartDate: (draft as Row)["StartDate"] ?? call.now, DebtStatusId: OPEN };
    checkDebt(call, debt);
    return [create(call, "Debt", debt)];
  },

  "PATCH Debts/{id}": change("Debt", {
    check: (call, debt, changes) => checkDebt(call, { ...debt, ...changes }, debt),
  }),

  "PATCH Debts({id})/EndDebts": (call) => {
    const debt = need(call, "Debt", call.keys["id"]);
    merge(call, "Debt", debt, { DebtStatusId: FINISHED, EndDate: call.now });
  },
  "GET Debts/GetDebtByUserOperatorId(key={operatorId})": related("UserOperator", "operatorId", "Debt"),
};

/** Refuses an assignment without its two parties, with its dates the wrong way round, or of a product that somebody has. */
function checkDebt(call: Call, debt: Draft, stored?: Row): void {
  need(call, "UserOperator", cellOf(debt, "UserOperatorId"), 400);
  const product = need(call, "Product", cellOf(debt, "ProductId"), 400);
  const [start, end] = [cellOf(debt, "StartDate"), cellOf(debt, "EndDate")];
  // What was given back before it began keeps its dates.
  const isStored = stored && stored["StartDate"] === start && stored["EndDate"] === end;
  if (end && !isStored && String(end) < String(start)) throw new Refusal(400, "The assignment ends before it begins.");
  if (debt["DebtStatusId"] !== OPEN) return;
  const taken = call.db.source("system", "Debt").where(["ProductId", "DebtStatusId"], [product["Id"], OPEN]);
  if (taken.some((other) => other !== stored && meets(other, start, end)))
    throw new Refusal(409, "Somebody has the product in that time.");
}

/** Whether an assignment and a time have a moment in common; without an end they go on for ever. */
function meets({ StartDate, EndDate }: Row, start: Cell, end: Cell): boolean {
  return (!end || String(StartDate) < String(end)) && (!EndDate || String(start) < String(EndDate));
}
