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
