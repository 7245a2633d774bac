import type { Call } from "../call.ts";
import type { ServiceName } from "../schema.ts";
import { type Cell, COMPANY, type Database, Refusal, type Row } from "../store.ts";

/** What a session may see and do. */

export function isVisible({ session }: Call, row: Row): boolean {
  return (row[COMPANY] ?? session.companyId) === session.companyId;
}

/** The record that an address (or, with status 400, a body) names; refuses when there is none, or only in another company. */
export function need(call: Call, service: ServiceName, type: string, key: Cell | readonly Cell[], status = 404): Row {
  const row = call.db.source(service, type).find(key);
  if (!row || !isVisible(call, row)) throw new Refusal(status, `There is no ${type} ${String(key)}.`);
  return row;
}

/** Permission numbers that a user holds in a unit, through the active roles there. */
export function rightsOf(db: Database, userId: Cell, unitId: Cell): Set<Cell> {
  const roles = db
    .source("auth", "UserToUnitToRole")
    .where(["UserId", "UnitId"], [userId, unitId])
    .filter(({ RoleId }) => db.source("auth", "Role").find(RoleId)?.["StatusId"] === 1);
  const granted = db.source("auth", "RoleToAbility");
  return new Set(roles.flatMap(({ RoleId }) => granted.where("RoleId", RoleId).map(({ AbilityId }) => AbilityId)));
}

/** Whether the session's user holds a right. */
export function has({ db, session }: Call, right: number): boolean {
  return rightsOf(db, session.userId, session.unitId).has(right);
}

const COMPANY_ADMIN = 15;

/** Saved reports are their user's, or without one the whole company's; its administrator sees them all. */
export function reportsFor(call: Call): (report: Row | undefined) => boolean {
  const { userId } = call.session;
  const isAdmin = has(call, COMPANY_ADMIN);
  return (report) => !!report && isVisible(call, report) && (isAdmin || (report["UserId"] ?? userId) === userId);
}

/** The saved report that a call is about. What others have saved for themselves isn't there for the user. */
export function needReport(call: Call, type: string, id: Cell, status = 404): Row {
  const report = need(call, "system", type, id, status);
  if (!reportsFor(call)(report)) throw new Refusal(status, `There is no ${type} ${String(id)}.`);
  return report;
}
