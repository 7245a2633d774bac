import type { Call } from "../../call.ts";
import { newRecord } from "../../new-record.ts";
import { services } from "../../schema.ts";
import { type Cell, COMPANY, type Draft, type Row } from "../../store.ts";
import { need } from "../access.ts";

/** What the operations of the authorisation service share. */

/** Stores a new record of the session's company with the rows of its own lists. */
export function create(call: Call, type: string, draft: Draft): Row {
  const { companyId } = call.session;
  const own = { CompanyId: companyId, [COMPANY]: companyId };
  return call.db.create("auth", type, { ...newRecord(services.auth.types.get(type)!, draft), ...own });
}

/** Lays the members that are given over a record; it stays the same record of the same company. */
export function merge(call: Call, type: string, row: Row, changes: Draft): void {
  call.db.table("auth", type).update(row, { ...changes, Id: row["Id"], CompanyId: row["CompanyId"] });
}

/** Refuses links to records that the company doesn't have. */
export function checkLinks(call: Call, links: Draft[string], field: string, type: string): void {
  if (Array.isArray(links)) for (const link of links) need(call, "auth", type, link[field] as Cell, 400);
}
