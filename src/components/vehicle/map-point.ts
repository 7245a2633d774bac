import type { Name } from "~/components/map/scene/names";
import type { Position } from "~/models/position";
import type { TypeSymbol } from "./vehicle-markers/type-pictures";

/** A point that a screen hands to a map. */
export interface MapPoint {
  readonly id?: string;
  /** Latitude, in degrees. */
  readonly x: number;
  /** Longitude, in degrees. */
  readonly y: number;
  /** Where it was heading, in degrees clockwise from north. */
  readonly trueCourse?: number | null;
  /** A name of its own, in place of its number. */
  readonly label?: string | Name;
  /** A symbol of its own, in place of a dot. */
  readonly iconUrl?: TypeSymbol | null;
  /** What its window tells. */
  readonly info?: PointInfo;
}

export interface PointInfo {
  readonly title?: string;
  readonly description?: string;
  /** Values by their names, in the order in which they show. */
  readonly object?: ReadonlyMap<string, unknown>;
}

/** A point that stands on the map, with its place in the row, from 0. */
export interface PlacedPoint extends Position {
  readonly point: MapPoint;
  readonly place: number;
}

/** The points that can stand on a map: where one coordinate is exactly 0, the unit had no fix. */
export function placedPoints(points: readonly MapPoint[] | undefined): readonly PlacedPoint[] {
  const placed: PlacedPoint[] = [];
  for (const point of points ?? [])
    if (point.x && point.y) placed.push({ Latitude: point.x, Longitude: point.y, point, place: placed.length });
  return placed;
}
