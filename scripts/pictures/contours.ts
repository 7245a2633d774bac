/*
 * Samples the height once on a grid and returns a function that can then be asked for one level
 * after another. For a level, each cell links those of its edges that the line crosses, and the
 * links are followed from edge to edge until they run out. Only then do edges become points,
 * placed between their two corners in proportion to the heights.
 */
import type { Point } from "./curve.ts";

/** Lines of equal height through a field, by marching squares; closed lines end where they began. */
export function contours(height: (x: number, y: number) => number, width: number, depth: number, cell: number) {
  // One for the corner that closes the last cell and one more on each side, so the grid reaches
  // beyond the field all round.
  const columns = Math.ceil(width / cell) + 3;
  const rows = Math.ceil(depth / cell) + 3;
  const field = Float64Array.from({ length: columns * rows }, (_, i) =>
    height(((i % columns) - 1) * cell, (Math.floor(i / columns) - 1) * cell),
  );

  /** Edges are numbered by the corner at their beginning: even ones run across, odd ones down. */
  const crossing = (edge: number, level: number): Point => {
    const corner = edge >> 1;
    const next = corner + (edge & 1 ? columns : 1);
    // Only edges with one corner above the level and one not above it get here, so the two heights
    // differ and the share lies from 0 to 1.
    const share = (level - field[corner]) / (field[next] - field[corner]);
    const x = (corner % columns) - 1 + (edge & 1 ? 0 : share);
    const y = Math.floor(corner / columns) - 1 + (edge & 1 ? share : 0);
    return { x: x * cell, y: y * cell };
  };

  return (level: number): Point[][] => {
    const links = new Map<number, number[]>();
    const link = (a: number, b: number) => {
      links.set(a, [...(links.get(a) ?? []), b]);
      links.set(b, [...(links.get(b) ?? []), a]);
    };
    for (let row = 0; row < rows - 1; row++) {
      for (let column = 0; column < columns - 1; column++) {
        const corner = row * columns + column;
        const above = [corner, corner + 1, corner + columns + 1, corner + columns].map((i) => field[i] > level);
        // Clockwise from the top, like the corners: edge i joins corners i and i + 1.
        const edges = [2 * corner, 2 * (corner + 1) + 1, 2 * (corner + columns), 2 * corner + 1];
        const crossed = edges.filter((_, i) => above[i] !== above[(i + 1) % 4]);
        if (crossed.length === 2) link(crossed[0], crossed[1]);
        if (crossed.length === 4) {
          const middle =
            (field[corner] + field[corner + 1] + field[corner + columns] + field[corner + columns + 1]) / 4;
          // At a saddle the mean of the corners decides. If it is on the side of the first corner,
          // that one and its opposite stay joined and the lines cut off the other two.
          const shift = middle > level === above[0] ? 0 : 3;
          link(edges[shift], edges[(shift + 1) % 4]);
          link(edges[(shift + 2) % 4], edges[(shift + 3) % 4]);
        }
      }
    }

    const lines: Point[][] = [];
    const follow = (start: number) => {
      const line = [start];
      for (let edge: number | undefined = start; edge !== undefined;) {
        const next: number | undefined = links.get(edge)?.pop();
        if (next === undefined) break;
        // The way back goes too, so no link is walked twice.
        links.set(
          next,
          links.get(next)!.filter((back) => back !== edge),
        );
        line.push(next);
        edge = next;
      }
      if (line.length > 2) lines.push(line.map((edge) => crossing(edge, level)));
    };
    // Open lines come first and from an end, since a start in their middle would break them in
    // two. What still has two links afterwards is a ring.
    for (const [edge, ends] of links) if (ends.length === 1) follow(edge);
    for (const [edge, ends] of links) if (ends.length === 2) follow(edge);
    return lines;
  };
}
