/**
 * The steps of a way, each by its two ends, as far as they can be told apart at a scale. Whoever goes the same way every day
 * leaves one line, and what is less than `reach` metres apart is one place. `points` has x and y in turn.
 */
export function distinctSteps(points: Float64Array, reach: number): Float64Array<ArrayBuffer> {
  const numberOf = placeNumbers(points, reach);
  const [seen, steps] = [new Set<number>(), [] as number[]];
  let from = 0;
  for (let to = 2; to < points.length; to += 2) {
    const [one, other] = [numberOf(from), numberOf(to)];
    if (one === other) continue;
    const step = Math.min(one, other) * points.length + Math.max(one, other);
    if (!seen.has(step)) steps.push(points[from], points[from + 1], points[to], points[to + 1]);
    seen.add(step);
    from = to;
  }
  return new Float64Array(steps);
}

/** Gives places that are the same at a scale the same small number. */
function placeNumbers(points: Float64Array, reach: number): (index: number) => number {
  const [left, bottom] = [points[0], points[1]];
  const numbers = new Map<number, number>();
  return (index) => {
    const [x, y] = [Math.round((points[index] - left) / reach), Math.round((points[index + 1] - bottom) / reach)];
    // Only places a thousand kilometres apart could ever share a number.
    const place = x * 2 ** 24 + y;
    const known = numbers.get(place);
    if (known !== undefined) return known;
    numbers.set(place, numbers.size);
    return numbers.size - 1;
  };
}
