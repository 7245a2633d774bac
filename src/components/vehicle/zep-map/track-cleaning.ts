import { distanceBetween, simplified } from "~/components/map/geometry";
import type { Position } from "~/models/position";

/** How far a place may lie beside the line without changing it, in degrees. */
const TOLERANCE = 0.0001;
/** Shorter steps tell nothing, longer ones are faults of the unit; in metres. */
const [SHORTEST, LONGEST] = [90, 600];

/**
 * A track without what says nothing of the way. Each step is measured from the place before, whether that one stays or
 * not.
 */
export function cleanedTrack<T extends Position>(track: readonly T[]): readonly T[] {
  return simplified(track, TOLERANCE).filter((place, index, line) => {
    if (index === 0) return true;
    const step = distanceBetween(line[index - 1], place);
    return step > SHORTEST && step < LONGEST;
  });
}
