/**
 * Turns a chain of points into a short SVG path. Way measures the chain, so that a place on it can
 * be named by the length of way to it. smoothPath lays one cubic curve over a stretch, compares it
 * with the chain at a few places and halves the stretch where the two part too far. Finished
 * curves are added from start to end, each counted from the rounded end of the one before.
 */
export interface Point {
  x: number;
  y: number;
}

/** A line that can be walked: the point and direction after any length of way. */
export class Way {
  readonly length: number;
  private readonly closed: boolean;
  private readonly points: readonly Point[];
  /**
   * The way up to each point, which never falls from one to the next; at() relies on that for its
   * search.
   */
  private readonly reached: number[] = [0];

  constructor(points: readonly Point[]) {
    this.points = points;
    for (let i = 1; i < points.length; i++) this.reached.push(this.reached[i - 1] + distance(points[i - 1], points[i]));
    this.length = this.reached[points.length - 1];
    // Ends that all but meet count as one, so the direction at the seam can be taken across it.
    this.closed = distance(points[0], points[points.length - 1]) < 0.01;
  }

  at(way: number): Point {
    let low = 0;
    let high = this.points.length - 1;
    while (high - low > 1) {
      const middle = (low + high) >> 1;
      if (this.reached[middle] <= way) low = middle;
      else high = middle;
    }
    // Two points in the same place have no way between them; the 1 avoids a division by zero.
    const share = (way - this.reached[low]) / (this.reached[high] - this.reached[low] || 1);
    const [from, to] = [this.points[low], this.points[high]];
    return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
  }

  /** In radians, clockwise from the east. */
  direction(way: number): number {
    // On a ring, a place before the start comes in again from the end: -2.5 becomes length - 2.5.
    // An open line stops at its ends.
    const near = (place: number) =>
      this.at(this.closed ? (place + this.length) % this.length : Math.min(this.length, Math.max(0, place)));
    // Taken over five units of way, so small corners of the line don't turn the curve.
    const [from, to] = [near(way - 2.5), near(way + 2.5)];
    return Math.atan2(to.y - from.y, to.x - from.x);
  }
}

export const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/** A path of few curves that stays within `error` of the line, its numbers counted in parts of a unit. */
export function smoothPath(points: readonly Point[], parts: number, error = 0.25): string {
  const way = new Way(points);
  const round = ({ x, y }: Point) => ({ x: Math.round(x * parts), y: Math.round(y * parts) });
  let last = round(way.at(0));
  let path = `M${last.x} ${last.y}c`;

  const draw = (from: number, to: number) => {
    // Handles of a third of the way make a straight stretch come out straight and evenly paced.
    const third = (to - from) / 3;
    const [start, end] = [way.at(from), way.at(to)];
    const [leave, arrive] = [way.direction(from), way.direction(to)];
    const curve = [
      start,
      { x: start.x + third * Math.cos(leave), y: start.y + third * Math.sin(leave) },
      { x: end.x - third * Math.cos(arrive), y: end.y - third * Math.sin(arrive) },
      end,
    ] as const;
    const strays = [0.2, 0.35, 0.5, 0.65, 0.8].some((t) => {
      const real = way.at(from + t * (to - from));
      const drawn = bezier(curve, t);
      const direction = way.direction(from + t * (to - from));
      // Only the distance across the line counts; a curve that is merely ahead or behind on it is
      // no worse for that.
      return Math.abs((drawn.y - real.y) * Math.cos(direction) - (drawn.x - real.x) * Math.sin(direction)) > error;
    });
    // Stretches of more than 90 units are halved in any case, and those of 3 or less never, which
    // ends the recursion.
    if (third > 30 || (strays && third > 1)) {
      draw(from, (from + to) / 2);
      draw((from + to) / 2, to);
      return;
    }
    // All three points count from the curve's start, as a relative "c" wants, so last may move
    // only afterwards. As whole places are rounded, not steps, the errors don't add up.
    const numbers = curve.slice(1).map((point) => ({ x: round(point).x - last.x, y: round(point).y - last.y }));
    path += numbers.map(({ x, y }) => ` ${x} ${y}`).join("");
    last = round(end);
  };
  draw(0, way.length);
  // A minus parts two numbers by itself, so the space before it can go.
  return path.replace(/ -/g, "-").replace("c ", "c");
}

/** The point of a cubic curve at `t`, from 0 to 1. */
export function bezier(curve: readonly [Point, Point, Point, Point], t: number): Point {
  // The four shares add up to 1; halfway they are 1/8, 3/8, 3/8 and 1/8.
  const shares = [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t ** 3];
  const sum = (axis: "x" | "y") => curve.reduce((all, point, i) => all + point[axis] * shares[i], 0);
  return { x: sum("x"), y: sum("y") };
}
