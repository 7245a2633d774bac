import { simplifyLineString } from "ol/geom/flat/simplify.js";
import { getArea, getDistance } from "ol/sphere.js";
import Polygon from "ol/geom/Polygon.js";

import type { Position } from "~/models/position";

/** Metres between two places on the ground. */
export function distanceBetween(one: Position, other: Position): number {
  return getDistance([one.Longitude, one.Latitude], [other.Longitude, other.Latitude]);
}

/** Square metres that an outline holds on the ground; none without corners. */
export function areaOf(outline: readonly Position[]): number {
  const ring = outline.map(({ Latitude, Longitude }) => [Longitude, Latitude]);
  return ring.length ? getArea(new Polygon([ring]), { projection: "EPSG:4326" }) : 0;
}

/** Leaves out places that a line hardly needs, by a tolerance in degrees. The first and the last one stay. */
export function simplified<T extends Position>(track: readonly T[], tolerance: number): readonly T[] {
  if (track.length < 3) return track;
  const flat = track.flatMap(({ Latitude, Longitude }) => [Latitude, Longitude]);
  const kept = simplifyLineString(flat, 0, flat.length, 2, tolerance ** 2, false);
  let next = 0;
  return Array.from({ length: kept.length / 2 }, (_, index) => {
    while (track[next].Latitude !== kept[2 * index] || track[next].Longitude !== kept[2 * index + 1]) next++;
    return track[next++];
  });
}
