import type { RecordType } from "./schema.ts";

/**
 * The rows behind the stand-in services. Rows are flat: a record's relations are found through the schema's links.
 * Times are UTC texts to the second (`utc`), so that they compare as texts.
 */

export type Cell = string | number | boolean | null;
export type Row = Record<string, Cell>;
/** What a write brings: cells, and lists of the rows that belong to the record. */
export interface Draft {
  [member: string]: Cell | Draft[] | undefined;
}

/** Hidden member of a row: the company that alone sees it. Rows without one are everybody's. */
export const COMPANY = "$company";

/** A call that the real service would refuse, with its reason. Thrown before anything is written. */
export class Refusal extends Error {
  readonly status: number;
  readonly body: unknown;

  constructor(status: number, body: unknown) {
    super(typeof body === "string" ? body : JSON.stringify(body));
    this.status = status;
    this.body = body;
  }
}

export function utc(time: Date | number | string): string {
  return new Date(time).toISOString().slice(0, 19) + "Z";
}

/** What a query asks of a field: this value, or one from `min` to `max`. */
export interface Bound {
  eq?: Cell;
  min?: Cell;
  max?: Cell;
}
export type Bounds = Record<string, Bound>;

/** Rows that can be read and queried. */
export interface Source {
  readonly type: RecordType;
  all(): readonly Row[];
  /** The rows whose fields have these values. Those that don't keep within the bounds may be missing. */
  where(fields: string | readonly string[], values: Cell | readonly Cell[], bounds?: Bounds): readonly Row[];
  find(key: Cell | readonly Cell[]): Row | undefined;
  /** Rows among which all are that keep within the bounds; quicker than `all`, and maybe more than asked for. */
  candidates(bounds: Bounds): readonly Row[];
}
