import type { ChartOptions, RadialShape } from "~/models/chart";

export interface Size {
  width: number;
  height: number;
}

/** Where the rings of a chart lie, in pixels from its upper left corner. */
export interface Rings {
  x: number;
  y: number;
  /** The outer radius of the first ring. */
  radius: number;
  /** From one ring to the next. */
  pitch: number;
  shape: RadialShape;
}

const fullCircle: RadialShape = { startAngle: 0, endAngle: 360 };
const MARGIN = 8;

export function ringsOf(
  { radial: shape = fullCircle }: ChartOptions,
  { length: count }: readonly unknown[],
  { width, height }: Size,
): Rings {
  // A dial that ends at the height of its centre needs no room below, but for the value in its gap.
  const isHalf = shape.startAngle >= -90 && shape.endAngle <= 90;
  const room = isHalf ? Math.min(width / 2, height - 24) : Math.min(width, height) / 2;
  const radius = Math.max(0, room - MARGIN);
  const hollow = shape.hollow ?? (count > 1 ? 0.4 : 0.72);
  return {
    x: width / 2,
    y: isHalf ? (height + radius) / 2 - 12 : height / 2,
    radius,
    pitch: (radius * (1 - hollow)) / Math.max(1, count),
    shape,
  };
}
