import { type Bounds, type Cell, COMPANY, type Row, type Source } from "../../store.ts";
import { DAY, minuteOf, timeText } from "./clock.ts";
import type { Fleet } from "./fleet.ts";
import { lazyRows } from "./lazy.ts";
import { Moment } from "./moment.ts";
import type { Point } from "./road.ts";
import { idOf, productOfId } from "./span.ts";
import type { Vehicle } from "./vehicle.ts";

/** A time that a vehicle spent on the wrong side of a geofence's boundary. */
interface Breach {
  vehicle: Vehicle;
  geofence: Row;
  from: number;
  /** None while it lasts. */
  to: number | undefined;
}

/** How far a vehicle's track has been followed, and the minutes at which it crossed the boundary until then. */
interface Track {
  corners: string;
  startsInside: boolean;
  crossings: number[];
  until: number;
}

const KEPT = 60 * DAY;
/** Minutes between two looks at a vehicle on the road. */
const STEP = 10;
/** Room for the geofence in a breach's id. */
const GEOFENCES = 100;

/** Times in which vehicles left the geofences that they should stay in, or entered those that they should keep out of. */
export function geofenceBreaches(fleet: Fleet): (bounds: Bounds) => readonly Row[] {
  const geofences = fleet.db.source("system", "GeofenceDefinition");
  const corners = fleet.db.source("system", "GeofenceCoordinate");
  const links = fleet.db.source("system", "GeofenceDefinitionToProduct");
  const tracks = new Map<string, Track>();
  const end = ({ vehicle, to }: Breach) => to ?? vehicle.newest.minute;
  const row = lazyRows<Breach>({
    Id: ({ vehicle, geofence, from }) =>
      idOf(from, vehicle.product["Id"], Number(geofence["Id"]) % GEOFENCES, GEOFENCES),
    ProductId: ({ vehicle }) => vehicle.product["Id"],
    GeofenceDefinitionId: ({ geofence }) => geofence["Id"],
    FirstBreachDateTime: ({ vehicle, from }) => timeText(from, vehicle.second),
    LastBreachDateTime: (breach) => timeText(end(breach), breach.vehicle.second),
    // Nobody knows where a silent vehicle is.
    TimeDifference: (breach) => (stateOf(breach) === "Unknow" ? null : (end(breach) - breach.from) * 60),
    BreachStatus: stateOf,
    [COMPANY]: ({ geofence }) => geofence[COMPANY],
  });

  function breachesOf(link: Row): Breach[] {
    const geofence = geofences.find(link["GeofenceDefinitionId"]);
    const [vehicle] = fleet.some(link["ProductId"]);
    if (!geofence || !vehicle?.isPlaced) return [];
    const area = cornersOf(corners, geofence["Id"]);
    const key = `${geofence["Id"]} ${link["ProductId"]}`;
    const shape = JSON.stringify(area);
    let track = tracks.get(key);
    if (track?.corners !== shape) {
      const start = Math.max(vehicle.first, minuteOf(String(geofence["CreatedTime"])), vehicle.minute - KEPT);
      const startsInside = isInside(vehicle.at(start).spot, area);
      tracks.set(key, (track = { corners: shape, startsInside, crossings: [start], until: start }));
    }
    const now = vehicle.newest.minute;
    follow(vehicle, area, track, now);
    const isWrong = (crossing: number) => (track.startsInside === (crossing % 2 === 0)) !== geofence["RestrictType"];
    // Of a new geofence a vehicle knows nothing before its next message.
    return track.crossings.flatMap((from, crossing) =>
      isWrong(crossing) && from <= now ? { vehicle, geofence, from, to: track.crossings[crossing + 1] } : [],
    );
  }

  return ({ Id: id, GeofenceDefinitionId: geofence, ProductId: product }) => {
    const productId = id?.eq === undefined ? product?.eq : productOfId(id.eq, GEOFENCES);
    const bounds: Bounds = {};
    if (geofence?.eq !== undefined) bounds["GeofenceDefinitionId"] = geofence;
    if (productId !== undefined) bounds["ProductId"] = { eq: productId };
    return links.candidates(bounds).flatMap((link) => breachesOf(link).map(row));
  };
}

function stateOf({ vehicle, to }: Breach): "Open" | "Close" | "Unknow" {
  if (to !== undefined) return "Close";
  return vehicle.status < 0 ? "Unknow" : "Open";
}

function cornersOf(corners: Source, geofence: Cell): Point[] {
  return corners
    .where("GeofenceDefinationId", geofence)
    .map(({ Latitude, Longitude }) => ({ latitude: Number(Latitude), longitude: Number(Longitude) }));
}

/** Goes on along the vehicle's track until its newest message. */
function follow(vehicle: Vehicle, area: readonly Point[], track: Track, now: number): void {
  let inside = track.startsInside === (track.crossings.length % 2 === 1);
  let seen = track.until;
  const look = (moment: Moment): void => {
    if (isInside(moment.spot, area) !== inside) {
      const hasCrossed = (minute: number) => isInside(vehicle.at(minute).spot, area) !== inside;
      track.crossings.push(firstMinute(seen, moment.minute, hasCrossed));
      inside = !inside;
    }
    seen = moment.minute;
  };
  for (let date = vehicle.rota.dateOf(seen); date <= vehicle.rota.dateOf(now); date++)
    for (const spell of vehicle.rota.spells(date)) {
      const end = Math.min(now, spell.mode === "work" ? spell.to - 1 : spell.from);
      for (let minute = spell.from; minute <= end; minute += STEP)
        if (minute > seen) look(new Moment(vehicle, minute, spell));
    }
  track.until = seen;
}

/** The first minute after `low` at which something holds that holds at `high`. */
function firstMinute(low: number, high: number, holds: (minute: number) => boolean): number {
  while (high - low > 1) {
    const middle = Math.floor((low + high) / 2);
    if (holds(middle)) high = middle;
    else low = middle;
  }
  return high;
}

function isInside({ longitude, latitude }: Point, corners: readonly Point[]): boolean {
  let inside = false;
  for (const [index, corner] of corners.entries()) {
    const before = corners.at(index - 1)!;
    if (corner.latitude > latitude === before.latitude > latitude) continue;
    const share = (latitude - corner.latitude) / (before.latitude - corner.latitude);
    if (longitude < corner.longitude + share * (before.longitude - corner.longitude)) inside = !inside;
  }
  return inside;
}
