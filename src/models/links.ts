/** A record as the lists of other records hold it: `LinkTo<'Unit', Unit>` is `{ Unit, UnitId }`. */
export type LinkTo<Name extends string, T> = Record<Name, T> & Record<`${Name}Id`, number>;

/** Wraps what a search has found for a picker that fills such a list. */
export function linksTo<Name extends string, T extends { Id: number }>(
  name: Name,
  records: readonly T[],
): LinkTo<Name, T>[] {
  return records.map((record) => ({ [name]: record, [`${name}Id`]: record.Id }) as LinkTo<Name, T>);
}
