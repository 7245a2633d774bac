import { isDeepStrictEqual } from "node:util";

import { type Call, Page } from "../../call.ts";
import type { Query } from "../../query/parse.ts";
import { type Cell, type Row, utc } from "../../store.ts";
import { find } from "../system/records.ts";

/** What a body asks for to read values by. */
interface ValueSearch {
  ParameterIds: number[];
  ProductIds: number[];
  MinDate: string | null;
  MaxDate: string | null;
}

/** Values of a parameter that a product reports in a day, at most. */
const VALUES_A_DAY = 150;
const DAY = 86_400_000;
/** Nobody gets more of them, whatever period he asks for: the newest ones stay. */
const MOST_VALUES = 1_500_000;
/** Each value has to be looked at where they are sorted or sifted in an unusual way. */
const MOST_SIFTED = 100_000;

/** The bare values of some parameters of some products. */
export function valuesOf(call: Call): readonly Row[] | Page {
  const { ProductIds, ParameterIds, MinDate, MaxDate } = call.body as ValueSearch;
  const isUsual = isNewestFirst(call.query);
  const perDay = Math.max(1, ProductIds.length * ParameterIds.length) * VALUES_A_DAY;
  const max = MaxDate && MaxDate < call.now ? MaxDate : call.now;
  const earliest = utc(Date.parse(max) - ((isUsual ? MOST_VALUES : MOST_SIFTED) / perDay) * DAY);
  const min = MinDate && MinDate > earliest ? MinDate : earliest;

  const products = ProductIds.map((id) => find(call, "Product", id)).filter((product) => product !== undefined);
  const read = (product: Cell, parameter: number, from = min, to = max): readonly Row[] => {
    const period = { DeviceDateTime: { min: from, max: to } };
    const rows = call.db.source("history", "ParameterHistory");
    return within(rows.candidates({ ProductId: { eq: product }, ParameterId: { eq: parameter }, ...period }), from, to);
  };
  const measured = measuredBy(call, ParameterIds);
  if (!isUsual) return products.flatMap((product) => measured(product).flatMap((one) => read(product["Id"], one)));

  // A product reports all parameters at once: the values of one tell how many there are, and when.
  const { skip = 0, top = 0 } = call.query!;
  let count = 0;
  const newest = products.flatMap((product) => {
    const [first, ...others] = measured(product);
    const rows = first === undefined ? [] : read(product["Id"], first);
    count += rows.length * (1 + others.length);
    return rows.slice(-(skip + top)).map((row) => ({ row, others, time: String(row["DeviceDateTime"]) }));
  });
  newest.sort((a, b) => (a.time < b.time ? 1 : -1));
  const page = newest
    .slice(0, skip + top)
    .flatMap(({ row, others, time }) => [row, ...others.flatMap((one) => read(row["ProductId"], one, time, time))]);
  return new Page(page.slice(skip, skip + top), count);
}

/** Those of the parameters that a product has; all products of a kind have the same. */
function measuredBy({ db }: Call, parameters: readonly number[]): (product: Row) => readonly number[] {
  const known = new Map<Cell, readonly number[]>();
  return ({ Id, $kind }) => {
    const found = known.get($kind);
    if (found) return found;
    const values = db.source("system", "PeriodicParameterValue").candidates({ ProductId: { eq: Id } });
    const ids = new Set(values.map(({ ParameterId }) => ParameterId));
    const measured = parameters.filter((id) => ids.has(id));
    // A product that has never reported says nothing about its kind.
    if (ids.size) known.set($kind, measured);
    return measured;
  };
}

/** Only the first and the last rows can lie outside, as they are found by the minute. */
function within(rows: readonly Row[], min: string, max: string): readonly Row[] {
  let [start, end] = [0, rows.length];
  while (start < end && String(rows[start]["DeviceDateTime"]) < min) start++;
  while (end > start && String(rows[end - 1]["DeviceDateTime"]) > max) end--;
  return rows.slice(start, end);
}

/** A page of the newest values, where at most those without a value are left out: there are none. */
function isNewestFirst({ top, orderby = [], filter }: Query = {}): boolean {
  const [order] = orderby;
  const isOrdered = orderby.length === 1 && order.descending && order.names.join() === "DeviceDateTime";
  const nothing = { is: "value", kind: "null", value: null };
  const known = { is: "compare", how: "ne", left: { is: "path", names: ["Value"] }, right: nothing };
  const isSifted = filter && !isDeepStrictEqual(filter, known);
  return top !== undefined && isOrdered && !isSifted;
}
