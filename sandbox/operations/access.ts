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

const COMPANY_ADMIN = 15;

/** Saved reports are their user's, or without one the whole company's; its administrator sees them all. */
export function reportsFor(call: Call): (report: Row | undefined) => boolean {
  const { userId, unitId } = call.session;
  const isAdmin = rightsOf(call.db, userId, unitId).has(COMPANY_ADMIN);
  return (report) => !!report && isVisible(call, report) && (isAdmin || (report["UserId"] ?? userId) === userId);
}
