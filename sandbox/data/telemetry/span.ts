import type { Bounds, Cell } from "../../store.ts";
import { DAY, MINUTE, minuteOf } from "./clock.ts";
import type { Fleet } from "./fleet.ts";
import type { Vehicle } from "./vehicle.ts";

/** Which part of all histories a query is about. */
export interface Span {
  vehicles: readonly Vehicle[];
  from: number;
  to: number;
}

/** Without a start, a history goes back as far as this many rows reach, but no further than three months. */
const USUAL_ROWS = 200_000;
const USUAL_DAYS = 90;
/** Nobody gets more rows of several vehicles than this, whatever period he asks for: the newest ones stay. */
const MOST_ROWS = 1_500_000;

/** `rows` is how many rows a vehicle has in a day. */
export function spanOf(fleet: Fleet, bounds: Bounds, rows: number): Span {
  const vehicles = vehiclesOf(fleet, bounds);
  const { min, max } = bounds["DeviceDateTime"] ?? {};
  const now = Math.floor(fleet.now() / MINUTE);
  const to = Math.min(now, typeof max === "string" ? minuteOf(max) : now);
  // A vehicle that fell silent shows its last days, not an empty list.
  const end = vehicles.length === 1 ? Math.min(to, vehicles[0].minute) : to;
  const perDay = Math.max(1, vehicles.length) * rows;
  const usual = end - Math.round(Math.min(USUAL_DAYS, USUAL_ROWS / perDay) * DAY);
  const asked = typeof min === "string" ? minuteOf(min) : usual;
  const earliest = vehicles.length === 1 ? -Infinity : end - Math.round((MOST_ROWS / perDay) * DAY);
  return { vehicles, from: Math.max(asked, earliest), to: end };
}

function vehiclesOf(fleet: Fleet, { ProductId: product, DeviceId: device }: Bounds): readonly Vehicle[] {
  return product?.eq === undefined && device?.eq !== undefined ? fleet.withDevice(device.eq) : fleet.some(product?.eq);
}

/**
 * Rows of histories have ids that say what they are: the minute, the product and, in `parts` places, a number of their own.
 * So they grow with time, and a row is found by its id alone.
 */
const PRODUCTS = 1_000_000;

export function idOf(minute: number, product: Cell, part = 0, parts = 1): number {
  return (minute * PRODUCTS + Number(product)) * parts + part;
}

/** The span that holds the one row with this id. */
export function spanOfId(fleet: Fleet, id: Cell, parts = 1): Span {
  const minute = Math.floor(Number(id) / parts / PRODUCTS);
  return { vehicles: fleet.some(productOfId(id, parts)), from: minute, to: minute };
}

export function productOfId(id: Cell, parts = 1): number {
  return Math.floor(Number(id) / parts) % PRODUCTS;
}
