import type { Call, Handler } from "../../call.ts";
import { isOwn, newRecord } from "../../new-record.ts";
import { fold } from "../../query/texts.ts";
import { type Nav, type RecordType, services } from "../../schema.ts";
import { type Cell, COMPANY, type Draft, Refusal, type Row, Table } from "../../store.ts";
import { isVisible, need as needOf } from "../access.ts";

/** What the operations of the system service share: finding, storing, changing and removing its records. */

type Key = Cell | readonly Cell[];

export function typeOf(name: string): RecordType {
  return services.system.types.get(name)!;
}

/** A value that a body holds for a record; null where it holds none. */
export function cellOf(draft: Draft, name: string): Cell {
  return (draft[name] as Cell | undefined) ?? null;
}

/** The record, if there is one that the session's company may see. */
export function find(call: Call, type: string, key: Key): Row | undefined {
  const row = call.db.source("system", type).find(key);
  return row && isVisible(call, row) ? row : undefined;
}

export function need(call: Call, type: string, key: Key, status = 404): Row {
  return needOf(call, "system", type, key, status);
}

/** Rows that belong to a record, such as the values of a product; none when the company can't see the record. */
export function rowsOf(call: Call, owner: string, key: Key, type: string, field = `${owner}Id`): readonly Row[] {
  return find(call, owner, key) ? call.db.source("system", type).where(field, key) : [];
}

/** The records that link rows point to, such as the products of a fleet. */
export function linked(call: Call, type: string, links: readonly Row[], field = `${type}Id`): Row[] {
  return links.map((link) => find(call, type, link[field])).filter((row) => row !== undefined);
}

/** Answers with the one record in the address, or with none. */
export function single(type: string, key = "id"): Handler {
  return (call) => [find(call, type, call.keys[key])].filter(Boolean);
}

/** Answers with the rows of `type` whose `field` names the record in the address. */
export function related(owner: string, key: string, type: string, field = `${owner}Id`): Handler {
  return (call) => rowsOf(call, owner, call.keys[key], type, field);
}

/** Stores a new record of the session's company with the rows of its own lists. */
export function create(call: Call, type: string, draft: Draft, id: Cell = 0): Row {
  for (const nav of typeOf(type).navs.values()) {
    const rows = draft[nav.name];
    if (Array.isArray(rows)) checkLinks(call, nav, type, rows);
  }
  const { companyId } = call.session;
  const stamp = { CompanyId: companyId, [COMPANY]: companyId, CreatedTime: call.now, UpdatedTime: null };
  return call.db.create("system", type, { ...newRecord(typeOf(type), draft), Id: id, ...stamp });
}

/** Refuses a record that names others, such as by its `ParameterId`, which don't exist. */
export function checkRecords(call: Call, record: Draft, types: readonly string[]): void {
  for (const type of types) {
    const id = cellOf(record, `${type}Id`);
    if (id !== null) need(call, type, id, 400);
  }
}

/** Refuses rows that link a record to something that doesn't exist. */
export function checkLinks(call: Call, list: Nav, owner: string, drafts: readonly Draft[]): void {
  const { key, navs } = typeOf(list.target);
  const ends = [...navs.values()].filter(
    (nav) => !nav.many && nav.target !== owner && nav.own.every((name) => key.includes(name)),
  );
  for (const draft of drafts)
    for (const { own, target } of ends)
      need(
        call,
        target,
        own.map((name) => cellOf(draft, name)),
        400,
      );
}

/** Creates the record in the body, unless one that isn't deleted has the same values in these fields. */
export function createOnce(type: string, fields: readonly string[], fixed: Draft = {}): Handler {
  return (call) => {
    const draft = { ...(call.body as Draft), ...fixed };
    checkUnique(call, type, fields, draft);
    return [create(call, type, draft)];
  };
}

/** Refuses a record when another one that isn't deleted has the same values in these fields. */
export function checkUnique(call: Call, type: string, fields: readonly string[], record: Draft, self?: Row): void {
  const textOf = (record: Draft) => fold(fields.map((field) => String(cellOf(record, field) ?? "").trim()).join("\n"));
  const text = textOf(record);
  const others = call.db.source("system", type).all();
  if (others.some((row) => row !== self && row["StatusId"] !== 3 && isVisible(call, row) && textOf(row) === text))
    throw new Refusal(409, `There is such a ${type} already.`);
}

/** Lays the members that are given over a record. What the server sets stays whatever the body says. */
export function merge(call: Call, type: string, row: Row, changes: Draft): Row {
  const fixed = [...typeOf(type).key, "CompanyId", "CreatedTime"].map((name) => [name, row[name]]);
  const stamp = { ...(Object.fromEntries(fixed) as Row), UpdatedTime: call.now };
  return call.db.table("system", type).update(row, { ...changes, ...stamp });
}

/** What a change brings for the lists of a record: rows by navigation. A list that is absent or null stays as it is. */
export type Lists = Record<string, readonly Draft[] | null | undefined>;

/** Merges names by language and puts the other lists in the place of the stored ones. */
export function storeLists(call: Call, type: string, row: Row, lists: Lists): void {
  for (const [name, drafts] of Object.entries(lists)) {
    if (!drafts) continue;
    const nav = typeOf(type).navs.get(name)!;
    checkLinks(call, nav, type, drafts);
    if (typeOf(nav.target).fields.has("LanguageCode")) call.db.mergeNames("system", type, row, name, drafts);
    else call.db.replaceList("system", type, row, name, drafts);
  }
}

interface Change {
  /** Member of the body that holds the record; without it the body is the record. */
  record?: string;
  /** Navigations, each with the member of the body that holds its rows. */
  lists?: Record<string, string>;
  /** Refuses what the real service would refuse. */
  check?: (call: Call, row: Row, record: Draft) => void;
}

/** Changes the record in the address and the lists that come beside it. */
export function change(type: string, { record, lists = {}, check }: Change = {}): Handler {
  return (call) => {
    const body = call.body as Draft;
    const row = need(call, type, call.keys["id"]);
    const changes = ((record ? body[record] : body) ?? {}) as Draft;
    check?.(call, row, changes);
    merge(call, type, row, changes);
    const rows = Object.entries(lists).map(([nav, member]) => [nav, body[member]]);
    storeLists(call, type, row, Object.fromEntries(rows) as Lists);
    return [row];
  };
}

/** Removes a record with the rows that can't be without it, such as its names and links. */
export function remove(call: Call, type: string, row: Row): void {
  for (const nav of typeOf(type).navs.values()) {
    const source = call.db.source("system", nav.target);
    if (!isOwn(nav, source.type) || !(source instanceof Table)) continue;
    const values = nav.own.map((name) => row[name]);
    for (const child of source.where(nav.other, values)) remove(call, nav.target, child);
  }
  call.db.table("system", type).remove(row);
}

/** Removes the record in the address. */
export function removal(type: string): Handler {
  return (call) => remove(call, type, need(call, type, call.keys["id"]));
}
