import type { Cell, Row } from "../../store.ts";

const SUBJECT = Symbol("subject");

/** Makes rows whose fields are worked out when they are read: of the many rows behind a query few are read whole. */
export function lazyRows<T extends object>(columns: Record<string, (subject: T) => Cell>): (subject: T) => Row {
  class LazyRow {
    readonly [SUBJECT]: T;

    constructor(subject: T) {
      this[SUBJECT] = subject;
    }
  }
  for (const [name, column] of Object.entries(columns))
    Object.defineProperty(LazyRow.prototype, name, {
      enumerable: true,
      get(this: LazyRow) {
        return column(this[SUBJECT]);
      },
    });
  return (subject) => new LazyRow(subject) as unknown as Row;
}
