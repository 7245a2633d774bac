/*
 * Draws geofences for a company: a ring around some of its units, with the products that stand
 * there, and for DORVIN a few special cases more. The places come first, and their count then
 * numbers the special ones. That index reaches the shared insert, where it sets the creation date
 * and the owner, so the order of calls decides which geofence is the newest.
 */
import type { Row } from "../store.ts";
import type { Customer } from "./customer.ts";
import { DORVIN } from "./companies.ts";
import type { Sample } from "./sample.ts";
import { type SampleUnit, unitsOf } from "./units.ts";

/** Areas that machines should not leave, and some that vehicles should not enter. */

type Corner = readonly [latitude: number, longitude: number];

// prettier-ignore
const marmara: readonly Corner[] = [
  [42.0, 26.3], [41.95, 28.0], [41.3, 29.3], [41.2, 31.0], [40.6, 31.0], [39.9, 30.4], [39.7, 28.6], [39.5, 26.2],
  [40.3, 25.9], [41.2, 26.1],
];
// prettier-ignore
const brickworks: readonly Corner[] = [[38.452, 27.221], [38.455, 27.231], [38.449, 27.236], [38.444, 27.228]];

/** More than a list beside a page has room for. */
const OLDER = 12;

/**
 * Needs at least one user. For DORVIN it also needs a closed unit, because the name of that unit
 * is read without a check.
 */
export function addGeofences({ sample, users, products }: Customer): void {
  const units = unitsOf(sample.company);
  const sites = units.filter(({ kinds }) => kinds.includes("site") || kinds.includes("branch"));
  const isSite = ({ kinds }: SampleUnit) => kinds.includes("site");
  // DORVIN gets up to 12 branches and then up to 11 sites, 23 at most; a unit that is both counts
  // as a site. Other companies get the first 11 of either.
  const places =
    sample.company === DORVIN
      ? [...sites.filter((unit) => !isSite(unit)).slice(0, OLDER), ...sites.filter(isSite).slice(0, 11)]
      : sites.slice(0, 11);
  for (const [index, unit] of places.entries()) {
    // Products without a position are left out here; for DORVIN, up to 12 of them share one
    // geofence further down.
    const inside = products.filter(({ $unit, $latitude }) => $unit === unit.id && $latitude !== null);
    add(sample, users, index, `${unit.name} Sınırı`, around(sample, unit), inside.slice(0, 60));
  }
  if (sample.company !== DORVIN) return;
  const silent = products.filter(({ $latitude }) => $latitude === null).slice(0, 12);
  add(sample, users, places.length, "Teslimat Sahası", around(sample, units[0]), silent);
  const closed = units.find((unit) => unit.closed)!;
  add(sample, users, places.length + 1, `${closed.name} & Çevresi`, around(sample, closed), [], { StatusId: 2 });
  const trucks = products.filter(({ $kind }) => $kind === "tractor-unit").slice(0, 40);
  // False turns the default around: these trucks should stay out of the area.
  const isClosed = { RestrictType: false };
  add(sample, users, places.length + 2, "Eski Tuğla Fabrikası (yasak)", brickworks, trucks.slice(0, 5), isClosed);
  // The page of breaches begins with the newest geofence, which trucks leave day after day.
  add(sample, users, places.length + 3, "Marmara Bölgesi", marmara, trucks);
}

function add(
  sample: Sample,
  users: readonly Row[],
  index: number,
  name: string,
  corners: readonly Corner[],
  products: readonly Row[],
  more: Partial<Row> = {},
): void {
  // The extra fields are spread after the defaults, so they can replace RestrictType or StatusId,
  // but not the corners or products below them.
  sample.add("system", "GeofenceDefinition", {
    Name: name.slice(0, 50),
    RestrictType: true,
    StatusId: 1,
    UserId: users[index % 3 ? 0 : Math.min(3, users.length - 1)]["Id"],
    CreatedTime: sample.day(760 - 25 * index, (index % 8) / 8),
    UpdatedTime: index % 4 ? null : sample.day(20 + index),
    ...more,
    GeofenceCoordinate: corners.map(([Latitude, Longitude]) => ({ Latitude, Longitude })),
    GeofenceDefinitionToProduct: products.map(({ Id }) => ({ ProductId: Id })),
  });
}

/** An uneven ring of two to three kilometres around a unit, as somebody would draw it along the fence. */
function around(sample: Sample, { id, latitude, longitude }: SampleUnit): Corner[] {
  const random = sample.random("geofence", id);
  // Six to ten corners, for random values from 0 up to 1.
  const corners = 6 + Math.floor(random() * 5);
  return Array.from({ length: corners }, (_, index) => {
    const angle = (2 * Math.PI * index) / corners;
    const reach = 0.018 + random() * 0.01;
    const round = (value: number) => Math.round(value * 1e6) / 1e6;
    // A degree of longitude is shorter than one of latitude, about 0.78 of it at 39° north. The
    // factor 1.3 makes up for that (0.78 × 1.3 ≈ 1), so the ring does not look squeezed.
    return [round(latitude + reach * Math.sin(angle)), round(longitude + 1.3 * reach * Math.cos(angle))];
  });
}
