import type { Call } from "../../call.ts";
import { type Draft, Refusal, type Row } from "../../store.ts";
import { checkLinks, remove, typeOf } from "./records.ts";

/** Single rows of a record's list: the links to its products, attributes, values … */

/** Adds rows to a record's list. One that is there already takes over what is given. */
export function addLinks(call: Call, type: string, owner: Row, list: string, drafts: readonly Draft[]): Row[] {
  const nav = typeOf(type).navs.get(list)!;
  checkLinks(call, nav, type, drafts);
  const table = call.db.table("system", nav.target);
  const link = Object.fromEntries(nav.other.map((name, index) => [name, owner[nav.own[index]]]));
  return drafts.map((draft) => {
    const row = { ...draft, ...link };
    const stored = table.find(table.type.key.map((name) => (row[name] ?? null) as Row[string]));
    return stored ? table.update(stored, row) : table.insert(row);
  });
}

/** Takes the row that leads to `end` out of a record's list and gives those that stay. */
export function removeLink(call: Call, type: string, owner: Row, list: string, end: Row): readonly Row[] {
  const { target, own, other } = typeOf(type).navs.get(list)!;
  const source = call.db.source("system", target);
  const values = own.map((name) => owner[name]);
  const [found] = source.where([...other, ...Object.keys(end)], [...values, ...Object.values(end)]);
  if (!found) throw new Refusal(404, `${type} ${values.join()} has no ${list} with ${JSON.stringify(end)} of its own.`);
  remove(call, target, found);
  return source.where(other, values);
}
