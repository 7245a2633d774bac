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

/** Whether two sides of an outline cross, so that nobody can say what lies inside it. One that isn't closed lacks a side. */
export function crossesItself(outline: readonly Position[], isClosed = true): boolean {
  const sides = outline
    .slice(isClosed ? 0 : 1)
    .map((end, index) => [outline.at(isClosed ? index - 1 : index)!, end] as const);
  return sides.some(([a, b], index) =>
    sides.slice(index + 1).some(([c, d]) => turn(a, b, c) * turn(a, b, d) < 0 && turn(c, d, a) * turn(c, d, b) < 0),
  );
}

/** Above 0 where the way over three places turns left, below where it turns right. */
function turn(one: Position, two: Position, three: Position): number {
  return (
    (two.Longitude - one.Longitude) * (three.Latitude - one.Latitude) -
    (two.Latitude - one.Latitude) * (three.Longitude - one.Longitude)
  );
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
