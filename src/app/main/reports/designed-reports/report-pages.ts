/** Where the parts of a report lie on paper, in points: A4, upright. */
const PAGE = { width: 595.28, height: 841.89 };
const MARGIN = 10;
const TOP = 20;
const GAP = 10;
const BOTTOM = PAGE.height - MARGIN;

/** What stays whole: the head or a chart, in pixels of the layout. */
export interface Part<T> {
  content: T;
  x: number;
  width: number;
  height: number;
}

/** Where such a part lies, in points. */
export interface Place<T> extends Part<T> {
  page: number;
  y: number;
}

type Spot = Pick<Place<unknown>, "page" | "y">;

/**
 * Lays the areas of a report on pages, all in one scale. Each part stands where the layout has it, but one that doesn't fit
 * begins a page: what stands beside it goes along, neighbouring areas go on by themselves.
 */
export function placesOf<T>(areas: readonly (readonly Part<T>[])[], width: number): Place<T>[] {
  const scale = (PAGE.width - 2 * MARGIN) / width;
  const places: Place<T>[] = [];
  const roomFor = (line: readonly Part<T>[], { page, y }: Spot): Spot => {
    const height = scale * Math.max(...line.map(({ height }) => height));
    return y > TOP && y + height > BOTTOM ? { page: page + 1, y: TOP } : { page, y };
  };
  const put = (spot: Spot, line: readonly Part<T>[]): Spot => {
    const { page, y } = roomFor(line, spot);
    const placed = line.map(({ content, x, width, height }): Place<T> => {
      // What is higher than a page shrinks.
      const own = Math.min(scale, (BOTTOM - TOP) / height);
      return { content, page, x: MARGIN + x * scale, y, width: width * own, height: height * own };
    });
    places.push(...placed);
    return { page, y: y + Math.max(...placed.map(({ height }) => height)) };
  };

  let next: Spot = { page: 0, y: TOP };
  const filled = areas.filter(({ length }) => length);
  for (const line of linesOf(filled, ([{ x }]) => x)) {
    const columns = line.map((area) => linesOf(area, ({ x }) => x));
    const tops = columns.flatMap(([first]) => first);
    const start = roomFor(tops, next);
    const ends = columns.map((lines) => lines.reduce(put, start));
    const end = ends.reduce((one, other) => (isBelow(one, other) ? one : other));
    next = { page: end.page, y: end.y + GAP };
  }
  return places;
}

/** What begins no further right than the one before it begins a line. */
function linesOf<T>(parts: readonly T[], leftOf: (part: T) => number): T[][] {
  const lines: T[][] = [];
  for (const part of parts) {
    const line = lines.at(-1);
    if (line && leftOf(part) > leftOf(line.at(-1)!)) line.push(part);
    else lines.push([part]);
  }
  return lines;
}

function isBelow(one: Spot, other: Spot): boolean {
  return one.page > other.page || (one.page === other.page && one.y > other.y);
}
