import type { RecordType } from "../schema.ts";
import { type Cell, Refusal, type Row } from "../store.ts";
import { timeWriter } from "../times.ts";
import type { Query } from "./parse.ts";
import { compileList } from "./list.ts";
import type { Scope } from "./scope.ts";
import { member } from "./terms.ts";

export type Json = Record<string, unknown>;

/** Makes rows into what goes out: the fields that are asked for and the relations that are expanded. */
export function compileRecord(type: RecordType, query: Query, scope: Scope): (row: Row) => Json {
  const fields = (query.select ?? [...type.fields.keys()]).map((name) => {
    const found = member(type, name);
    if ("nav" in found) throw new Refusal(400, `Query: "${name}" of ${type.name} is no field: $expand it`);
    return { name: found.field, time: timeWriter(type.name, found.field) };
  });
  const relations = (query.expand ?? []).map(({ name, query }) => ({
    name,
    read: expansion(type, name, query, scope),
  }));
  const given = givenMembers(type, scope);
  return (row) => {
    const record: Json = {};
    for (const { name, time } of fields) {
      const value = (row[name] as Cell | undefined) ?? null;
      record[name] = time && typeof value === "string" ? time(value) : value;
    }
    if (!query.select) given(record, row);
    for (const { name, read } of relations) record[name] = read(row);
    return record;
  };
}

/** Adds what an operation gave along: relations that it always sends, and values that are no fields. */
function givenMembers(type: RecordType, scope: Scope): (record: Json, row: Row) => void {
  const writers = new Map<string, (row: Row) => Json>();
  const write = (name: string, value: unknown): unknown => {
    const nav = type.navs.get(name);
    if (!nav || !value) return value;
    const writer = writers.get(name) ?? compileRecord(scope.type(nav.target), {}, scope);
    writers.set(name, writer);
    return Array.isArray(value) ? (value as Row[]).map(writer) : writer(value as Row);
  };
  return (record, row) => {
    for (const name of Object.keys(row))
      if (!(name in record) && !name.startsWith("$")) record[name] = write(name, row[name]);
  };
}

function expansion(type: RecordType, name: string, query: Query, scope: Scope): (row: Row) => unknown {
  const found = member(type, name);
  if ("field" in found)
    throw new Refusal(400, `Query: "${name}" of ${type.name} is a field, there is nothing to expand`);
  const target = scope.type(found.nav.target);
  // Compiled for single records too: a wrong filter is refused there as well, a right one changes nothing.
  const list = compileList(target, query, scope);
  if (found.nav.many) {
    const many = scope.many(found.nav, list.bounds);
    return (row) => list.read(many(row)).records;
  }
  const one = scope.one(found.nav);
  return (row) => {
    const related = one(row);
    return related ? list.record(related) : null;
  };
}
