/** The dials are open at their foot; angles go clockwise from the top. */
export const START = -135;
export const SWEEP = 270;

/** Where a value lies between two others, as a share that ends at both. Without a range everything is at its start. */
export function shareOf(value: number, min: number, max: number): number {
  return max > min ? Math.min(1, Math.max(0, (value - min) / (max - min))) : 0;
}

export function point(angle: number, radius: number): [x: number, y: number] {
  const radians = (angle * Math.PI) / 180;
  return [Math.sin(radians) * radius, -Math.cos(radians) * radius];
}

/** The same as a path has it. */
export function at(angle: number, radius: number): string {
  return point(angle, radius)
    .map((part) => part.toFixed(2))
    .join(" ");
}

/** The part of the scale between two shares of it. */
export function arc(from: number, to: number, radius: number): string {
  const [start, end] = [from, to].map((share) => at(START + share * SWEEP, radius));
  return `M${start}A${radius} ${radius} 0 ${(to - from) * SWEEP > 180 ? 1 : 0} 1 ${end}`;
}

/** As many lines across the scale as parts it has, and one. */
export function ticks(count: number, radius: number, length: number): string {
  if (!(count > 0)) return "";
  const angles = Array.from({ length: count + 1 }, (_, index) => START + (index / count) * SWEEP);
  return angles.map((angle) => `M${at(angle, radius)}L${at(angle, radius - length)}`).join("");
}
