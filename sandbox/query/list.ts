import type { RecordType } from "../schema.ts";
import type { Bounds, Row, Source } from "../store.ts";
import { compileFilter } from "./condition.ts";
import { Pager } from "./page.ts";
import type { Query } from "./parse.ts";
import { compileRecord, type Json } from "./records.ts";
import type { Scope } from "./scope.ts";

export interface List {
  /** What rows need for passing the filter; others needn't be handed over. */
  bounds: Bounds | undefined;
  record: (row: Row) => Json;
  /** Filters, sorts, cuts out the page and makes records of it; `count` is the number of rows over all pages. */
  read: (rows: readonly Row[] | Source) => { count: number; records: Json[] };
}

/**
 * Prepares a query for rows of a type. All that is wrong with it shows here, whatever the rows. `asGiven`: rows keep the
 * order in which they come when the query names none; else they stand by key.
 */
export function compileList(type: RecordType, query: Query, scope: Scope, asGiven = false): List {
  const filter = query.filter && compileFilter(query.filter, type, scope);
  const pager = new Pager(type, query.orderby ?? [], scope);
  const record = compileRecord(type, query, scope);
  return {
    bounds: filter?.bounds,
    record,
    read: (from) => {
      const rows = "candidates" in from ? from.candidates(filter?.bounds ?? {}) : from;
      const found = rows.filter((row) => scope.sees(row) && (!filter || filter.passes(row)));
      const { skip = 0, top = found.length } = query;
      const page = asGiven && !query.orderby ? found.slice(skip, skip + top) : pager.page(found, skip, top);
      return { count: found.length, records: page.map(record) };
    },
  };
}
