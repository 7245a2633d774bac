import { COMPANY, type Row } from "../../store.ts";
import { between, chance } from "./chance.ts";
import { DAY, HOUR, MINUTE, timeText } from "./clock.ts";
import type { Fleet } from "./fleet.ts";
import { LOCAL } from "./rota.ts";
import { COMING, DONE, LATE } from "./upkeep.ts";
import { valueAt } from "./values.ts";
import type { Vehicle } from "./vehicle.ts";

/** Only so many vehicles have a service book: with far more of them the start would take too long. */
const BOOKS = 2000;
/** Maintenances of one kind that a book tells of, and how far it goes back. */
const PAGES = 7;
const KEPT_DAYS = 500;

const notes = [
  null,
  "Yetkili serviste yapıldı",
  "Sahada yapıldı, filtreler değiştirildi",
  null,
  "Yağ numunesi laboratuvara gönderildi",
  "Parça beklendiği için gecikti",
];

/** Writes down what was done on each vehicle, and last of all, so that today a few are late and some fall due soon. */
export function fillServiceBooks(fleet: Fleet, now: Date): void {
  const today = Math.floor(now.getTime() / MINUTE / DAY) * DAY;
  const periods = fleet.db.source("system", "MaintenanceToProductType");
  for (const product of fleet.products.slice(0, BOOKS)) {
    const vehicle = fleet.of(product);
    if (!vehicle) continue;
    const kinds = periods.where("ProductTypeId", product["ProductTypeId"]);
    const luck = chance(vehicle.seed, 0, 50);
    const troubled = Math.floor(chance(vehicle.seed, 1, 50) * kinds.length);
    for (const [index, kind] of kinds.entries()) {
      const isFine = index !== troubled || luck > 0.27 || !(kind["WorkingHourPeriod"] || kind["DayPeriod"]);
      const state = isFine ? DONE : luck > 0.12 ? COMING : LATE;
      const end = Math.min(today, vehicle.minute);
      const { days, warning } = lengthOf(vehicle, kind, end, isFine);
      const share = chance(vehicle.seed, index, 51);
      const passed = { [DONE]: 0.03 + 0.8 * share, [COMING]: (1 + warning) / 2, [LATE]: 1.05 + 0.2 * share }[state];
      const dates = pages(vehicle, days, passed).map((ago) => end / DAY - ago);
      write(fleet, vehicle, kind, dates);
    }
  }
}

/** How many days ago a maintenance was done that comes round after `days`, the last time after `passed` of them; oldest first. */
function pages(vehicle: Vehicle, days: number, passed: number): number[] {
  const count = Math.max(1, Math.min(PAGES, Math.floor(KEPT_DAYS / days - passed)));
  return Array.from({ length: count }, (_, page) => {
    const delay = page && 0.06 * chance(vehicle.seed, page, 52);
    return (passed + page + delay) * days;
  }).reverse();
}

function write(fleet: Fleet, vehicle: Vehicle, kind: Row, dates: readonly number[]): void {
  const { product, seed } = vehicle;
  const rows = dates.map((date, page) => {
    const hour = Math.round(between(9, 17, chance(seed, page, 53)));
    const minute = Math.floor(date) * DAY - LOCAL + hour * HOUR;
    const moment = vehicle.at(minute);
    return {
      MaintenanceId: kind["MaintenanceId"],
      LocalMaintenanceNo: kind["LocalMaintenanceNo"] ?? 0,
      ProductId: product["Id"],
      DeviceId: product["DeviceId"],
      DeviceSerialCode: fleet.serialCode(product),
      MaintenanceDateTime: timeText(minute, 0),
      MaintenanceWorkingHour: Math.max(0, valueAt(95, moment)),
      MaintenanceKm: vehicle.habits.moves === "spot" ? null : Math.max(0, valueAt(-1, moment)),
      Description: notes[Math.floor(notes.length * chance(seed, page, 54))],
      CreateDateTime: timeText(minute + 95, 0),
      [COMPANY]: product[COMPANY],
    };
  });
  for (const row of rows) fleet.db.table("history", "MaintenanceHistory").insert(row);
  fleet.db.table("system", "MaintenanceList").insert(rows[rows.length - 1]);
}

/**
 * After how many days a maintenance comes round, the way this vehicle works, and after which share of them it is
 * announced. Kilometres bring it round, too, but make none late.
 */
function lengthOf(vehicle: Vehicle, kind: Row, today: number, withKm: boolean): { days: number; warning: number } {
  const days = 90;
  const [before, after] = [vehicle.at(today - days * DAY), vehicle.at(today)];
  const perDay = (parameter: number) => (valueAt(parameter, after) - valueAt(parameter, before)) / days;
  const lengths = [
    { period: "WorkingHourPeriod", warning: "WarningWorkingHourPeriod", perDay: perDay(95) },
    { period: "DayPeriod", warning: "WarningDayPeriod", perDay: 1 },
    ...(withKm ? [{ period: "KmPeriod", warning: "WarningKmPeriod", perDay: perDay(-1) }] : []),
  ].map(({ period, warning, perDay }) => ({
    days: Number(kind[period]) / perDay || Infinity,
    warning: Number(kind[warning]) / Number(kind[period]),
  }));
  return lengths.reduce((first, next) => (next.days < first.days ? next : first));
}
