import type { RecordType } from "../schema.ts";
import type { Cell, Row } from "../store.ts";
import { compilePath } from "./condition.ts";
import type { Order } from "./parse.ts";
import type { Scope } from "./scope.ts";
import { compareCells } from "./texts.ts";

interface Column {
  of: (row: Row) => Cell;
  sign: 1 | -1;
}

/** Puts rows in order and gives one page of them. Rows that are equal in everything asked for stand by key. */
export class Pager {
  readonly #columns: readonly Column[];

  constructor(type: RecordType, orders: readonly Order[], scope: Scope) {
    const byKey = type.key.map((name): Order => ({ names: [name], descending: false }));
    this.#columns = [...orders, ...byKey].map(({ names, descending }) => ({
      of: compilePath(names, type, scope),
      sign: descending ? -1 : 1,
    }));
  }

  page(rows: readonly Row[], skip: number, top: number): Row[] {
    const { of } = this.#columns[0];
    const first = rows.map(of);
    const compare = (a: number, b: number): number =>
      this.#columns[0].sign * orderOf(first[a], first[b]) || this.#further(rows[a], rows[b]);
    const places = Uint32Array.from(rows.keys());
    const end = Math.min(skip + top, rows.length);
    sortPart(places, skip, end, compare);
    return Array.from(places.subarray(skip, end), (place) => rows[place]);
  }

  /** Later columns are read for rows that are equal in the first one only. */
  #further(a: Row, b: Row): number {
    for (let index = 1; index < this.#columns.length; index++) {
      const { of, sign } = this.#columns[index];
      const difference = sign * orderOf(of(a), of(b));
      if (difference) return difference;
    }
    return 0;
  }
}

/**
 * Sorts so far that the items from `start` to `end` are the right ones in the right order: a quicksort that leaves alone
 * whatever lies outside, so that one page of many rows takes little longer than one look at each.
 */
function sortPart(items: Uint32Array, start: number, end: number, compare: (a: number, b: number) => number): void {
  const parts = [[0, items.length - 1]];
  for (let part = parts.pop(); part; part = parts.pop()) {
    const [low, high] = part;
    if (low >= high || low >= end || high < start) continue;
    const cut = end <= high ? end : start > low ? start : (low + high) / 2;
    const pivot = pivotNear((cut - low) / (high - low), items.subarray(low, high + 1), compare);
    let left = low;
    let right = high;
    while (left <= right) {
      while (compare(items[left], pivot) < 0) left++;
      while (compare(items[right], pivot) > 0) right--;
      if (left > right) break;
      [items[left], items[right]] = [items[right], items[left]];
      left++;
      right--;
    }
    parts.push([low, right], [left, high]);
  }
}

/** An item that has about this share of the others before it, so that the next cut falls close to the page's edge. */
function pivotNear(share: number, items: Uint32Array, compare: (a: number, b: number) => number): number {
  const samples = 50;
  if (items.length < 20 * samples) return items[items.length >> 1];
  const sample = Array.from(
    { length: samples + 1 },
    (_, index) => items[Math.floor(((items.length - 1) * index) / samples)],
  );
  return sample.sort(compare)[Math.min(Math.max(Math.round(share * samples), 1), samples - 1)];
}

/** Empty values stand first. */
function orderOf(a: Cell, b: Cell): number {
  if (a === null || b === null) return Number(a !== null) - Number(b !== null);
  return compareCells(a, b);
}
