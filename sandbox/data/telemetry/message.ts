import { type Cell, COMPANY } from "../../store.ts";
import { timeText } from "./clock.ts";
import type { Fleet } from "./fleet.ts";
import type { Moment } from "./moment.ts";
import { idOf } from "./span.ts";

const FEET = 1 / 0.3048;
/** Seconds until a message has been read by the platform. */
const DELAY = 3;

/** The fields that all rows have in common that came in a message: who sent it, when and from where. */
export function messageColumns<T>(fleet: Fleet, momentOf: (subject: T) => Moment): Record<string, (of: T) => Cell> {
  const columns: Record<string, (moment: Moment) => Cell> = {
    InboxId: ({ vehicle, minute }) => idOf(minute, vehicle.product["Id"]),
    ProductId: ({ vehicle }) => vehicle.product["Id"],
    DeviceId: ({ vehicle }) => vehicle.product["DeviceId"],
    DeviceSerialCode: ({ vehicle }) => fleet.serialCode(vehicle.product),
    CompanyId: ({ vehicle }) => vehicle.product[COMPANY],
    Latitude: ({ spot }) => round(spot.latitude, 5),
    Longitude: ({ spot }) => round(spot.longitude, 5),
    Altitude: ({ height }) => round(height * FEET, 1),
    DeviceDateTime: ({ vehicle, minute }) => timeText(minute, vehicle.second),
    LastMsgDateTime: ({ vehicle, minute }) => timeText(minute, vehicle.second),
    ParserDateTime: ({ vehicle, minute }) => timeText(minute, vehicle.second + DELAY),
    [COMPANY]: ({ vehicle }) => vehicle.product[COMPANY],
  };
  return Object.fromEntries(
    Object.entries(columns).map(([name, column]) => [name, (subject: T) => column(momentOf(subject))]),
  );
}

function round(value: number, places: number): number {
  return Math.round(value * 10 ** places) / 10 ** places;
}
