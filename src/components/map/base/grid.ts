import { toPoint, toPosition } from "~/components/map/projection";

/** Closer than this, in metres of the map a pixel, coasts and towns have nothing more to tell. */
const FINEST = 200;
/** The least width of a cell on the screen. */
const LEAST = 70;

/** A net of lines over the land, all the same length of ground apart. */
export interface Grid {
  /** A cell's side on the ground, in metres. */
  readonly step: number;
  /** The same on the screen. */
  readonly width: number;
  /** A crossing of two lines, in metres of the map. */
  readonly crossing: readonly [x: number, y: number];
}

/** The side of a grid's cells in metres: 1, 2 or 5 with noughts, whichever is the first that can be seen well. */
export function gridStep(metresPerPixel: number): number {
  const least = LEAST * metresPerPixel;
  const power = 10 ** Math.floor(Math.log10(least));
  return [1, 2, 5, 10].find((factor) => factor * power >= least)! * power;
}

export function lengthText(metres: number): string {
  return metres < 1000 ? `${metres} m` : `${metres / 1000} km`;
}

/**
 * The grid around a place at a scale. The map stretches with the latitude: the lines are true at the nearest half degree,
 * from which they are counted, so they stay where they are when somebody comes closer.
 */
export function gridAt(center: readonly number[], resolution: number): Grid | undefined {
  if (resolution > FINEST) return undefined;
  const { Latitude, Longitude } = toPosition(center);
  const latitude = Math.round(Latitude * 2) / 2;
  const ground = Math.cos((latitude * Math.PI) / 180);
  const step = gridStep(resolution * ground);
  return {
    step,
    width: step / (resolution * ground),
    crossing: toPoint({ Latitude: latitude, Longitude: Math.round(Longitude) }),
  };
}

/** Whether a grid does where another one would be exact: after a long way to the north its cells are too small. */
export function isTrue(grid: Grid | undefined, exact: Grid | undefined): boolean {
  if (!grid || !exact) return grid === exact;
  return Math.abs(grid.crossing[1] - exact.crossing[1]) < 100_000;
}
