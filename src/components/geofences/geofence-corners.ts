import { distanceBetween } from "~/components/map/geometry";
import type { Draft } from "~/models/draft";
import type { Position } from "~/models/position";
import type { GeofenceCoordinate } from "~/models/system/records";

/** An outline as the back end stores it: all corners are new ones, whatever it had. */
export function geofenceCorners(outline: readonly Position[]): Draft<GeofenceCoordinate>[] {
  return outline.map(({ Latitude, Longitude }) => ({
    Id: 0,
    Latitude,
    Longitude,
    GeofenceDefinition: null,
    GeofenceDefinationId: 0,
  }));
}

/** Whether two outlines have their corners in the same places, to the metre: the map and the back ends round them. */
export function isSameOutline(one: readonly Position[], other: readonly Position[]): boolean {
  return one.length === other.length && one.every((corner, place) => distanceBetween(corner, other[place]) < 1);
}
