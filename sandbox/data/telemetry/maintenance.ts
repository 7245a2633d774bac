/*
 * Joins stored maintenance rows with what the upkeep object works out from them. One function adds
 * computed columns to the stored table itself; the other leaves the table alone and builds
 * separate lazy rows on top of it, with counters, remainders and periods.
 */
import { type Bounds, COMPANY, type Row } from "../../store.ts";
import type { Fleet } from "./fleet.ts";
import { lazyRows } from "./lazy.ts";
import type { Upkeep } from "./upkeep.ts";

/** Columns of the current maintenance rows that are worked out at each read. */
export function addMaintenanceColumns({ db }: Fleet, upkeep: Upkeep): void {
  const names = db.source("system", "MaintenanceTranslation");
  // Takes the language first and returns the column function, which gives null where no text
  // exists in that language.
  const name = (language: string) => (row: Row) =>
    names.where("MaintenanceId", row["MaintenanceId"]).find((text) => text["LanguageCode"] === language)?.["Value"] ??
    null;
  db.table("system", "MaintenanceList").compute({
    MaintenanceNumber: (row) => db.source("system", "Maintenance").find(row["MaintenanceId"])?.["Number"] ?? null,
    tr: name("tr"),
    en: name("en"),
    es: name("es"),
    ProductName: (row) => upkeep.product(row)?.["Name"] ?? "",
    ProductTypeId: (row) => upkeep.product(row)?.["ProductTypeId"] ?? null,
    // Without a position row or a time in it, the row's own creation time stands in.
    DeviceDateTime: (row) =>
      db.source("system", "GpsList").find(row["ProductId"])?.["DeviceDateTime"] ?? row["CreateDateTime"],
    NextHour: (row) => upkeep.next(row, "hours"),
    RemainingHour: (row) => upkeep.left(row, "hours"),
    RemainingKm: (row) => upkeep.left(row, "km"),
    RemainingMonth: (row) => {
      const days = upkeep.left(row, "days");
      // Months count as 30 days and are rounded down: 45 days give 1, and -5 days give -1.
      return days === null ? null : Math.floor(days / 30);
    },
  });
}

/** The current maintenance rows with their state. */
export function maintenanceStates({ db }: Fleet, upkeep: Upkeep): (bounds: Bounds) => readonly Row[] {
  const stored = db.table("system", "MaintenanceList");
  const kept = [...stored.type.fields.keys(), COMPANY];
  const period = (name: string) => (row: Row) => upkeep.periods(row)?.[name] ?? null;
  // The stored fields are passed through first, so a worked-out column of the same name replaces
  // its stored value.
  const state = lazyRows<Row>({
    ...Object.fromEntries(kept.map((name) => [name, (row: Row) => row[name]])),
    FinalMaintenanceStatus: (row) => upkeep.state(row),
    WorkingHour: (row) => upkeep.now(row, "hours"),
    NextMaintenanceWorkingHour: (row) => upkeep.next(row, "hours"),
    RemainingWorkingHour: (row) => upkeep.left(row, "hours"),
    RemainingDay: (row) => upkeep.left(row, "days"),
    ...Object.fromEntries(
      ["WorkingHourPeriod", "WarningWorkingHourPeriod", "KmPeriod", "DayPeriod", "WarningDayPeriod"].map((name) => [
        name,
        period(name),
      ]),
    ),
  });
  return (bounds) => {
    // The stored table can only narrow by its own fields, so bounds on worked-out columns such as
    // RemainingDay are dropped here, and the result may hold more rows than were asked for.
    const known = Object.entries(bounds).filter(([name]) => stored.type.fields.has(name));
    return stored.candidates(Object.fromEntries(known)).map(state);
  };
}
