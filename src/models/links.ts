import type { Found } from "./found";

/** A record as the lists of other records hold it: `LinkTo<'Unit', Unit>` is `{ Unit, UnitId }`. */
export type LinkTo<Name extends string, T> = Record<Name, T> & Record<`${Name}Id`, number>;

/** Wraps what a search has found for a picker that fills such a list. */
export function linksTo<Name extends string, T extends { Id: number }>(name: Name, found: Found<T>): LinkTo<Name, T>[] {
  const links = found.map((record) => ({ [name]: record, [`${name}Id`]: record.Id }) as LinkTo<Name, T>);
  const { more } = found;
  return more ? Object.assign(links, { more: async () => linksTo(name, await more()) }) : links;
}
