/** Which markers stand together, as their places in the list. The first one of each group says where it stands. */
export type Groups = readonly (readonly number[])[];

/**
 * Gathers markers that lie within reach of the first of them, to each side. Groups that stay too small fall apart again. Takes
 * one pass, since a map of tens of thousands is gathered anew at each zoom.
 */
export function gather(xs: Float64Array, ys: Float64Array, reach: number, smallest: number): Groups {
  const groups: number[][] = [];
  // Groups by the cell that they stand in; whatever is in reach stands in one of nine cells.
  const cells = new Map<number, number[]>();
  for (let index = 0; index < xs.length; index++) {
    const [x, y] = [xs[index], ys[index]];
    const [column, row] = [Math.floor(x / reach), Math.floor(y / reach)];
    let nearest = -1;
    let least = Infinity;
    for (let cellColumn = column - 1; cellColumn <= column + 1; cellColumn++)
      for (let cellRow = row - 1; cellRow <= row + 1; cellRow++) {
        const inCell = cells.get(cellKey(cellColumn, cellRow));
        if (!inCell) continue;
        for (const group of inCell) {
          const [first] = groups[group];
          const distance = Math.max(Math.abs(xs[first] - x), Math.abs(ys[first] - y));
          if (distance <= reach && distance < least) [nearest, least] = [group, distance];
        }
      }
    if (nearest >= 0) {
      groups[nearest].push(index);
      continue;
    }
    const key = cellKey(column, row);
    const inCell = cells.get(key);
    if (inCell) inCell.push(groups.length);
    else cells.set(key, [groups.length]);
    groups.push([index]);
  }
  return groups.some(({ length }) => length > 1 && length < smallest)
    ? groups.flatMap((group) => (group.length < smallest ? group.map((index) => [index]) : [group]))
    : groups;
}

function cellKey(column: number, row: number): number {
  return column * 0x2000000 + row;
}
