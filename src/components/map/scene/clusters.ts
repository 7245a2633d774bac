/** Which markers stand together, as their places in the list. The first one of each group says where it stands. */
export type Groups = readonly (readonly number[])[];

/**
 * Gathers markers that lie within reach of the first of them, to each side. Groups that stay too small fall apart again. Takes
 * one pass, since a map of tens of thousands is gathered anew at each zoom.
 */
export function gather(xs: Float64Array, ys: Float64Array, reach: number, smallest: number): Groups {
  const groups: number[][] = [];
  const cells = new Cells(xs.length);
  for (let index = 0; index < xs.length; index++) {
    const [x, y] = [xs[index], ys[index]];
    const [column, row] = [Math.floor(x / reach), Math.floor(y / reach)];
    let nearest = -1;
    let least = Infinity;
    // Whatever is in reach stands in one of nine cells.
    for (let cellColumn = column - 1; cellColumn <= column + 1; cellColumn++)
      for (let cellRow = row - 1; cellRow <= row + 1; cellRow++)
        for (let group = cells.first(cellColumn, cellRow); group >= 0; group = cells.next(group)) {
          const [first] = groups[group];
          const distance = Math.max(Math.abs(xs[first] - x), Math.abs(ys[first] - y));
          if (distance <= reach && distance < least) [nearest, least] = [group, distance];
        }
    if (nearest >= 0) {
      groups[nearest].push(index);
      continue;
    }
    cells.add(column, row, groups.length);
    groups.push([index]);
  }
  return groups.some(({ length }) => length > 1 && length < smallest)
    ? groups.flatMap((group) => (group.length < smallest ? group.map((index) => [index]) : [group]))
    : groups;
}

/** Groups by the cell that they stand in. Cells that fall into the same slot share their groups, which costs only time. */
class Cells {
  readonly #slots: Int32Array;
  readonly #next: Int32Array;

  constructor(groups: number) {
    this.#slots = new Int32Array(2 ** Math.ceil(Math.log2(2 * groups + 2))).fill(-1);
    this.#next = new Int32Array(groups);
  }

  first(column: number, row: number): number {
    return this.#slots[this.#slot(column, row)];
  }

  next(group: number): number {
    return this.#next[group];
  }

  add(column: number, row: number, group: number): void {
    const slot = this.#slot(column, row);
    this.#next[group] = this.#slots[slot];
    this.#slots[slot] = group;
  }

  #slot(column: number, row: number): number {
    return (Math.imul(column, 73_856_093) ^ Math.imul(row, 19_349_663)) & (this.#slots.length - 1);
  }
}
