/*
 * Maps the addresses of the history service to the functions that answer them. Plain lookups are
 * built by rowsBy or written in place, while tracks, fault episodes and report figures come from
 * their own modules. The report entries have a second user: the workbook export calls them by key
 * from within the program, so renaming a key or changing the shape of its answer affects exports
 * too.
 */
import type { Call, Handler, Handlers } from "../call.ts";
import { need } from "./access.ts";
import { episodes, faultChanges } from "./history/episodes.ts";
import { cardData, reportOver, reportOverParameters, reportOverProducts } from "./history/reports.ts";
import { placeOf, track } from "./history/tracks.ts";
import { valuesOf } from "./history/values.ts";
import { storeHistory } from "./telemetry/maintenance.ts";

/** Answers with the rows whose fields are those named in the address. */
function rowsBy(type: string, fields: Record<string, string>): Handler {
  // Field names and key values are two lists matched by position, both taken from the same object.
  // For { deviceId: "DeviceId" } the search is for rows whose DeviceId equals the deviceId in the
  // address.
  return ({ db, keys }) =>
    db.source("history", type).where(
      Object.values(fields),
      Object.keys(fields).map((key) => keys[key]),
    );
}

/** History service. */
export const history: Handlers = {
  "GET GpsHistories/GetGpsHistoryForView": ({ db }) => db.source("history", "GpsHistory"),
  "GET GpsHistories/GetGpsHistoryForAreaBreach": track,
  "GET GpsHistories/GetGpsHistoryForAddress": placeOf,

  "GET FaultHistories/ByFault(faultDefinitionId={faultDefinitionId},productId={productId})": rowsBy("FaultHistory", {
    faultDefinitionId: "FaultDefinitionId",
    productId: "ProductId",
  }),
  "POST FaultHistories/ByFaultData": faultChanges,
  "POST FaultHistories/GetFaultHistoryGrouped": episodes,
  "GET FaultHistoryByDeviceId({deviceId})": rowsBy("FaultHistory", { deviceId: "DeviceId" }),

  "GET MaintenanceHistories/ByMaintenance(number={maintenanceId},productId={productId})": rowsBy("MaintenanceHistory", {
    maintenanceId: "MaintenanceId",
    productId: "ProductId",
  }),
  "GET MaintenanceHistories/ByDeviceId(deviceId={deviceId})": rowsBy("MaintenanceHistory", { deviceId: "DeviceId" }),
  "GET MaintenanceHistories/ByProductId(productId={productId})": rowsBy("MaintenanceHistory", {
    productId: "ProductId",
  }),
  "POST MaintenanceHistories": storeHistory,
  "DELETE MaintenanceHistories/{id}": removeMaintenance,

  "GET IntroductionHistories/{productId}": ({ db, keys }) =>
    db.source("history", "IntroductionHistory").where("ProductId", keys["productId"])[0],
  "POST ParameterHistories": valuesOf,

  "POST Reports/GetUnitBasedReportResults": reportOver("unit"),
  "POST Reports/GetProductGroupBasedReportResults": reportOver("productGroup"),
  "POST Reports/GetFeatureBasedReportResults": reportOver("featureValue"),
  "POST Reports/GetParameterBasedReportResults": reportOverParameters,
  "POST Reports/GetProductBasedReportResults": reportOverProducts,
  "POST Reports/GetProductCardData": cardData,

  // Nobody reads what these say.
  "GET GpsHistories/GetGpsHistoryForSingleDate": () => null,
  "GET Dashboard/GetPeriodicAlarmFaultStatistics": () => null,
  "GET refreshDashboard/{serialCode}": () => null,
};

/**
 * Has to stay a function declaration: the table above names it while the module loads, and a const
 * defined down here would not be ready by then.
 */
function removeMaintenance(call: Call): null {
  // The row is looked up by the id in the address first, since remove takes the row and not its
  // id.
  call.db.table("history", "MaintenanceHistory").remove(need(call, "history", "MaintenanceHistory", call.keys["id"]));
  return null;
}
