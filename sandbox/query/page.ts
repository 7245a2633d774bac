import { type RecordType } from '../schema.ts';
import { type Cell, type Row } from '../store.ts';
import { compilePath } from './condition.ts';
import { rank } from './fold.ts';
import { type Order } from './parse.ts';
import { type Scope } from './scope.ts';

interface Column {
  of: (row: Row) => Cell;
  sign: 1 | -1;
}

/** Pages up to here are picked out of the rows in one pass; for later ones all rows are sorted. */
const reach = 1000;

/** Puts rows in order and gives one page of them. Rows that are equal in everything asked for stand by key. */
export class Pager {
  readonly #columns: readonly Column[];

  constructor(type: RecordType, orders: readonly Order[], scope: Scope) {
    const byKey = type.key.map((name): Order => ({ names: [name], descending: false }));
    this.#columns = [...orders, ...byKey].map(({ names, descending }) => {
      const { kind, of } = compilePath(names, type, scope);
      return { of: kind === 'text' ? (row) => ranked(of(row)) : of, sign: descending ? -1 : 1 };
    });
  }

  page(rows: readonly Row[], skip: number, top: number): Row[] {
    const { of } = this.#columns[0];
    const first = rows.map(of);
    const compare = (a: number, b: number): number =>
      this.#columns[0].sign * compareCells(first[a], first[b]) || this.#further(rows[a], rows[b]);
    const end = Math.min(skip + top, rows.length);
    const places = end <= reach ? smallest(rows.length, end, compare) : [...rows.keys()].sort(compare);
    return places.slice(skip, end).map((place) => rows[place]);
  }

  /** Later columns are read for rows that are equal in the first one only. */
  #further(a: Row, b: Row): number {
    for (let index = 1; index < this.#columns.length; index++) {
      const { of, sign } = this.#columns[index];
      const difference = sign * compareCells(of(a), of(b));
      if (difference) return difference;
    }
    return 0;
  }
}

/** The first `size` of the numbers below `length` in the order of `compare`, without sorting the others. */
function smallest(length: number, size: number, compare: (a: number, b: number) => number): number[] {
  const best: number[] = [];
  if (size === 0) return best;
  for (let place = 0; place < length; place++) {
    if (best.length === size && compare(place, best[size - 1]) >= 0) continue;
    let low = 0;
    let high = best.length;
    while (low < high) {
      const middle = (low + high) >> 1;
      if (compare(place, best[middle]) < 0) high = middle;
      else low = middle + 1;
    }
    if (best.length === size) best.pop();
    best.splice(low, 0, place);
  }
  return best;
}

function ranked(value: Cell): Cell {
  return typeof value === 'string' ? rank(value) : value;
}

/** Empty values stand first. */
function compareCells(a: Cell, b: Cell): number {
  if (a === b) return 0;
  if (a === null) return -1;
  if (b === null) return 1;
  return a < b ? -1 : 1;
}
