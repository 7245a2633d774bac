import type { Nav, RecordType } from "../schema.ts";
import { type Bounds, type Cell, Refusal, type Row } from "../store.ts";
import type { Kind } from "./parse.ts";
import type { Scope } from "./scope.ts";
import { fold } from "./texts.ts";

/** A part of a condition, ready to run. It reads from the places that its variables hold at that moment. */
export interface Term {
  kind: Kind;
  read: () => Cell;
  /** Says the same for terms that give the same; texts that differ in case alone are the same. */
  key: string;
  constant?: boolean;
  /** The field that is read, when it is one of the rows themselves that the condition picks out. */
  field?: string;
  /** What such a row's fields must hold for this condition to be true. */
  bounds?: Bounds;
}

/** Where a variable, or the queried row itself, stands while a condition runs. */
export interface Place {
  type: RecordType;
  row: Row;
}

const kinds = { int: "number", double: "number", string: "text", bool: "bool", datetime: "time" } as const;

export function literal(kind: Kind, value: Cell): Term {
  const key = JSON.stringify(typeof value === "string" ? fold(value) : value);
  return { kind, read: () => value, key, constant: true };
}

/** Finds a field or relation by name; refuses what isn't there. */
export function member(type: RecordType, name: string): { field: string } | { nav: Nav } {
  const field = type.fields.has(name) ? name : type.aliases.get(name);
  if (field) return { field };
  const nav = type.navs.get(name);
  if (!nav) throw new Refusal(400, `Query: ${type.name} has no "${name}"`);
  return { nav };
}

/** Follows the single records of a path; gives the last one's type and how to find it. */
export function follow(
  place: Place,
  names: readonly string[],
  scope: Scope,
): { type: RecordType; row: () => Row | undefined } {
  let type = place.type;
  let row: () => Row | undefined = () => place.row;
  for (const name of names) {
    const found = member(type, name);
    if ("field" in found) throw new Refusal(400, `Query: "${name}" of ${type.name} is a value, nothing follows it`);
    if (found.nav.many)
      throw new Refusal(400, `Query: "${name}" of ${type.name} is a list: ask it with ${name}/any(x: …)`);
    const before = row;
    const next = scope.one(found.nav);
    row = () => {
      const from = before();
      return from && next(from);
    };
    type = scope.type(found.nav.target);
  }
  return { type, row };
}

/** The value of a field, however far away. `sought` is the place of the rows that the condition picks out. */
export function valueOf(place: Place, names: readonly string[], scope: Scope, sought: Place, key: string): Term {
  const { type, row } = follow(place, names.slice(0, -1), scope);
  const last = names.at(-1)!;
  const found = member(type, last);
  if ("nav" in found)
    throw new Refusal(400, `Query: "${last}" of ${type.name} is a ${found.nav.many ? "list" : "record"}, not a value`);
  const { field } = found;
  const kind = kinds[type.fields.get(field)!.kind];
  if (names.length > 1) return { kind, read: () => row()?.[field] ?? null, key };
  return { kind, read: () => place.row[field] ?? null, key, ...(place === sought && { field }) };
}
