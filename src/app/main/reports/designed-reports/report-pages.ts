/** Where the parts of a report lie on paper, in points: A4, upright. */
export const PAGE = { width: 595.28, height: 841.89 };
const MARGIN = 10;
const TOP = 20;
const GAP = 10;
/** So many lines stand on a page, if there is room for them. */
const MOST_LINES = 3;

/** A part of the report as the screen shows it. */
export interface Block<T> {
  content: T;
  /** Percent of the board's width; the head of the report has none. */
  share?: number;
  /** The charts of an area that shows them one below the other. */
  column?: readonly T[];
}

/** A picture on its way to the paper. */
export interface Picture<T> {
  content: T;
  x: number;
  width: number;
}

/** Parts the blocks into lines. Charts in a column have a line each; others stand side by side as far as they fit. */
export function linesOf<T>(blocks: readonly Block<T>[]): Picture<T>[][] {
  const lines: Picture<T>[][] = [];
  const rest = [...blocks];
  for (let block = rest.shift(); block; block = rest.shift()) {
    const { content, share = Infinity, column = [] } = block;
    if (column.length > 1) {
      for (const chart of column) lines.push([{ content: chart, x: MARGIN, width: widthOf(100) }]);
      continue;
    }
    const line = [{ content, x: MARGIN, width: widthOf(block.share ?? 100) }];
    let sum = share;
    // Shares such as three times 33.34 are meant to fill the line.
    while (rest.length && sum + rest[0].share! <= 100.1) {
      const next = rest.shift()!;
      sum += next.share!;
      const former = line.at(-1)!;
      line.push({ content: next.content, x: former.x + former.width, width: widthOf(next.share!) });
    }
    lines.push(line);
  }
  return lines;
}

function widthOf(share: number): number {
  return (PAGE.width * share) / 100 - 2 * MARGIN;
}

/** A line whose pictures have been drawn, by their heights at their widths. */
export interface Place {
  page: number;
  y: number;
  /** By how much a line that is higher than a page shrinks. */
  scale: number;
}

/** Puts lines below each other. One that doesn't fit begins the next page. */
export function placesOf(heights: readonly number[]): Place[] {
  const room = PAGE.height - MARGIN;
  let [page, y, count] = [0, TOP, 0];
  return heights.map((full) => {
    const scale = Math.min(1, (room - TOP) / full);
    const height = full * scale;
    if (count === MOST_LINES || (count && y + height > room)) [page, y, count] = [page + 1, TOP, 0];
    const place = { page, y, scale };
    y += height + GAP;
    count++;
    return place;
  });
}
