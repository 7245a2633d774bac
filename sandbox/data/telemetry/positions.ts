/*
 * Turns what vehicles report into position rows. Both functions build a row maker from the shared
 * message columns plus their own, then return a query that takes bounds. One gives a single newest
 * row per vehicle, the other a row per message in a span of time.
 */
import type { Bounds, Row } from "../../store.ts";
import type { Fleet } from "./fleet.ts";
import { lazyRows } from "./lazy.ts";
import { messageColumns } from "./message.ts";
import type { Moment } from "./moment.ts";
import { idOf, spanOf, spanOfId } from "./span.ts";

/** Positions that a vehicle at work reports in a day. */
const ROWS_A_DAY = 600;

/** The newest position of each vehicle. */
export function newestPositions(fleet: Fleet): (bounds: Bounds) => readonly Row[] {
  const row = lazyRows<Moment>({
    ...messageColumns(fleet, (moment) => moment),
    Id: ({ vehicle }) => vehicle.product["Id"],
    Gpsvalid: ({ vehicle }) => vehicle.isPlaced,
    CalculatedStatus: ({ vehicle }) => vehicle.status,
  });
  // A row's Id here is its product's Id, so a bound on Id stands in when ProductId has none.
  return ({ Id: id, ProductId: product = id }) => {
    return fleet.some(product?.eq).map((vehicle) => row(vehicle.newest));
  };
}

/** All positions that vehicles have ever reported. */
export function positionHistory(fleet: Fleet): (bounds: Bounds) => readonly Row[] {
  const row = lazyRows<Moment>({
    ...messageColumns(fleet, (moment) => moment),
    Id: ({ vehicle, minute }) => idOf(minute, vehicle.product["Id"]),
    Gpsvalid: ({ vehicle }) => vehicle.isPlaced,
    GnssSpeed: ({ vehicle, speed }) => (vehicle.isPlaced ? speed : 0),
    GnssTrueCourse: ({ spot }) => Math.round(spot.course) % 360,
    // Changes every 8 minutes: minute 80 and second 5 give 8 + (10 + 5) % 7 = 9.
    NumberOfSatalites: ({ vehicle, minute }) => (vehicle.isPlaced ? 8 + (((minute >> 3) + vehicle.second) % 7) : 0),
  });
  return (bounds) => {
    const { eq: id } = bounds["Id"] ?? {};
    // An exact Id settles the span by itself; the other bounds are then not looked at.
    const { vehicles, from, to } = id === undefined ? spanOf(fleet, bounds, ROWS_A_DAY) : spanOfId(fleet, id);
    return vehicles.flatMap((vehicle) => vehicle.messages(from, to).map(row));
  };
}
