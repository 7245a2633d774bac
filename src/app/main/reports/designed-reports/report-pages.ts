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
  const put = (line: readonly Part<T>[], from: Spot): Spot => {
    const { page, y } = roomFor(line, from);
    for (const { content, ...part } of line) {
      // What is higher than a page shrinks.
      const own = scale * Math.min(1, (BOTTOM - TOP) / (part.height * scale));
      const x = MARGIN + part.x * scale;
      places.push({ content, page, x, y, width: part.width * own, height: part.height * own });
    }
    return { page, y: Math.max(...places.slice(-line.length).map(({ y, height }) => y + height)) };
  };
  const roomFor = (line: readonly Part<T>[], { page, y }: Spot): Spot => {
    const height = scale * Math.max(...line.map(({ height }) => height));
    return y > TOP && y + height > BOTTOM ? { page: page + 1, y: TOP } : { page, y };
  };

  let next: Spot = { page: 0, y: TOP };
  for (const line of linesOf(
    areas.filter(({ length }) => length),
    ([first]) => first.x,
  )) {
    const columns = line.map((area) => linesOf(area, ({ x }) => x));
    const start = roomFor(
      columns.flatMap(([first]) => first),
      next,
    );
    const ends = columns.map((lines) => lines.reduce((spot, line) => put(line, spot), start));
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
