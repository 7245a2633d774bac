import type { Call } from "../../call.ts";
import { type Cell, type Draft, Refusal, type Row } from "../../store.ts";
import { cellOf, find, rowsOf } from "./records.ts";

/** Records that stand in a tree through their ParentId: product types and units. */

/** The record and those above it, nearest first. */
export function lineage(call: Call, type: string, key: Cell): Row[] {
  const line: Row[] = [];
  for (let row = find(call, type, key); row && !line.includes(row); row = find(call, type, row["ParentId"]))
    line.push(row);
  return line;
}

/** The record and everything below it. */
export function branch(call: Call, type: string, key: Cell): Row[] {
  const root = find(call, type, key);
  const rows = new Set(root && [root]);
  for (const row of rows) for (const child of rowsOf(call, type, row["Id"], type, "ParentId")) rows.add(child);
  return [...rows];
}

/** Refuses a change that would hang a record below itself. */
export function checkParent(call: Call, type: string, row: Row, record: Draft): void {
  if (lineage(call, type, cellOf(record, "ParentId")).includes(row))
    throw new Refusal(409, `${type} ${row["Id"]} can't stand below itself.`);
}
