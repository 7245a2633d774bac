/*
 * Turns positions in degrees into points of the map's default projection and back, with longitude
 * first in every point.
 */
import { fromLonLat, toLonLat } from "ol/proj.js";

import type { Position } from "~/models/position";

export function toPoint({ Latitude, Longitude }: Position): [number, number] {
  return fromLonLat([Longitude, Latitude]) as [number, number];
}

export function toPosition(point: readonly number[]): Position {
  const [Longitude, Latitude] = toLonLat([...point]);
  return { Latitude, Longitude };
}
