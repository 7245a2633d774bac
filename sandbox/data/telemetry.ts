/*
 * Connects the calculations about vehicles with the database tables through which they are read.
 * One fleet, one set of faults and one upkeep are created first and shared by the calculations
 * that need them, so that tables on the same subject draw on the same source. Tables for current
 * states and for histories are registered as computed, and after that the stored rows are added.
 */
import type { Database } from "../store.ts";
import { DORVIN, HALVANE } from "./companies.ts";
import type { SampleOptions } from "./index.ts";
import { addMessages } from "./messages.ts";
import { addNotifications } from "./notifications.ts";
import { Sample } from "./sample.ts";
import { geofenceBreaches } from "./telemetry/breaches.ts";
import { currentFaults, faultHistory } from "./telemetry/fault-rows.ts";
import { Faults } from "./telemetry/faults.ts";
import { Fleet } from "./telemetry/fleet.ts";
import { introductions } from "./telemetry/introductions.ts";
import { addMaintenanceColumns, maintenanceStates } from "./telemetry/maintenance.ts";
import { newestPositions, positionHistory } from "./telemetry/positions.ts";
import { productList } from "./telemetry/product-list.ts";
import { newestReadings, readingHistory } from "./telemetry/readings.ts";
import { fillServiceBooks } from "./telemetry/service-books.ts";
import { Upkeep } from "./telemetry/upkeep.ts";

/**
 * What the vehicles report: positions, values, faults, maintenance and breaches, now and in the past. Nearly all of it is
 * worked out from the seed, the vehicle and the time when somebody asks. Only service books, notifications and the last
 * messages are stored.
 */
export function addTelemetry(db: Database, options: SampleOptions): void {
  const fleet = new Fleet(db, options);
  const faults = new Faults(fleet);
  const upkeep = new Upkeep(fleet);

  db.compute("system", "GpsList", newestPositions(fleet));
  db.compute("system", "PeriodicParameterValue", newestReadings(fleet));
  db.compute("system", "FaultList", currentFaults(fleet, faults));
  // The geofences are looked up when breaches are read, so one that is created later gets its
  // breaches too.
  db.compute("system", "GeofenceBreach", geofenceBreaches(fleet));
  // Takes the same faults and upkeep as FaultList and ViewMaintenanceList, whose rows its fault
  // counts and maintenance states have to match.
  db.compute("system", "ViewProductList", productList(fleet, faults, upkeep));
  db.compute("system", "ViewMaintenanceList", maintenanceStates(fleet, upkeep));
  db.compute("history", "GpsHistory", positionHistory(fleet));
  db.compute("history", "ParameterHistory", readingHistory(fleet));
  db.compute("history", "FaultHistory", faultHistory(fleet, faults));
  db.compute("history", "IntroductionHistory", introductions(fleet));

  addMaintenanceColumns(fleet, upkeep);
  fillServiceBooks(fleet, options.now);
  // Each company gets a Sample of its own, which marks the rows added through it as that
  // company's, while the fleet is shared by both.
  for (const sample of [DORVIN, HALVANE].map((company) => new Sample(db, options, company))) {
    addNotifications(sample, fleet, faults);
    addMessages(sample, fleet);
  }
}
