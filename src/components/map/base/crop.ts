/** The world's map comes in square pieces, whose lines count in so many units from edge to edge. */
export const UNITS = 16384;

/** A box of the plane, with y growing downwards. */
export type Box = readonly [left: number, top: number, right: number, bottom: number];

/** On which sides of a box a point lies, as bits; 0 within it. What lies on its edge is outside already. */
export function sides(x: number, y: number, [left, top, right, bottom]: Box): number {
  return (x <= left ? 1 : x >= right ? 2 : 0) | (y <= top ? 4 : y >= bottom ? 8 : 0);
}

/**
 * A line without the points that change nothing within a box: those on stretches beyond one of its sides, and those closer
 * to the one before than `step`. A ring that is filled looks the same in the box, however far it runs outside.
 */
export function crop(line: ArrayLike<number>, box: Box, step = 0): number[] {
  const kept: number[] = [];
  let [beforeX, beforeY, before] = [NaN, NaN, 0];
  let [x, y] = [line[0], line[1]];
  let here = sides(x, y, box);
  for (let next = 2; next <= line.length; next += 2) {
    const isLast = next === line.length;
    const [nextX, nextY] = [line[next], line[next + 1]];
    const there = isLast ? 0 : sides(nextX, nextY, box);
    const isIdle = before & here & there || (Math.abs(x - beforeX) < step && Math.abs(y - beforeY) < step);
    if (isLast || !isIdle) {
      kept.push(x, y);
      [beforeX, beforeY, before] = [x, y, here];
    }
    [x, y, here] = [nextX, nextY, there];
  }
  return kept;
}
