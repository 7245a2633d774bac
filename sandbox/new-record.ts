import { type Nav, type RecordType, services } from "./schema.ts";
import type { Draft } from "./store.ts";

/**
 * What a body says of a new record, as deep as it goes: without the numbers, which the server gives, and without records
 * that stand by themselves. Otherwise a copied list would take its rows away from the record that it was copied from.
 */
export function newRecord(type: RecordType, draft: Draft): Draft {
  const own: Draft = { ...draft };
  if (type.key.join() === "Id") own["Id"] = undefined;
  for (const nav of type.navs.values()) {
    const rows = draft[nav.name];
    const target = services[type.service].types.get(nav.target)!;
    if (Array.isArray(rows)) own[nav.name] = isOwn(nav, target) ? rows.map((row) => newRecord(target, row)) : undefined;
  }
  return own;
}

/** Whether the rows of a list can't be without their record, as its names and links can't. */
export function isOwn({ many, other }: Nav, target: RecordType): boolean {
  return many && other.every((name) => !target.fields.get(name)!.nullable);
}
