/*
 * Maps request patterns of the system service to what answers them, for the positions, values,
 * faults and maintenance of products. Names in braces reach a handler through call.keys. Many
 * entries just follow a link from one record through related; a few pick or join rows here, and
 * the map, the totals and the storing of maintenance have modules of their own.
 */
import type { Handlers } from "../call.ts";
import { ComputedTable } from "../store.ts";
import { find, linked, related, rowsOf } from "./system/records.ts";
import { mapRows } from "./telemetry/map-rows.ts";
import { storeMaintenance } from "./telemetry/maintenance.ts";
import { totals } from "./telemetry/totals.ts";

/** System service: positions, newest values, faults and maintenance of products, totals. */
export const telemetry: Handlers = {
  "GET Products/GetProductListCustom": ({ db }) => {
    const list = db.source("system", "ViewProductList");
    // Drops products with status 3 while handing the bounds on to candidates, so the answer stays
    // a table that takes bounds itself.
    return new ComputedTable(list.type, (bounds) => list.candidates(bounds).filter(({ StatusId }) => StatusId !== 3));
  },
  "GET GetProductForDrawer({productId})": (call) => {
    const product = find(call, "Product", call.keys["productId"]);
    // An unknown number gives an empty list, not an error.
    if (!product) return [];
    const { Name, SerialNo, CreatedTime, DeliveryDate } = product;
    return [{ Name, SerialNo, CreatedTime, DeliveryDate }];
  },
  "GET GetProductAuthorizedService({productId})": (call) => {
    const places = rowsOf(call, "Product", call.keys["productId"], "ProductToUnitToUnitType");
    // The type under which the product stands in a unit decides, not the unit itself; a type that
    // is not found is passed over.
    const workshops = places.filter(({ UnitTypeId }) => find(call, "UnitType", UnitTypeId)?.["$kind"] === "service");
    return linked(call, "Unit", workshops).map((unit) => ({ UnitPhone: unit["Phone"] }));
  },

  "GET GpsLists/GetGpsListCustom": mapRows,
  "GET GpsLists/ByGroup(key={groupId})": (call) => {
    const products = rowsOf(call, "ProductGroup", call.keys["groupId"], "ProductGroupToProduct", "GroupId");
    // A product without a position adds nothing, so the answer can be shorter than the group.
    return products.flatMap(({ ProductId }) => rowsOf(call, "Product", ProductId, "GpsList"));
  },
  "GET GpsLists/ByProduct(key={productId})": related("Product", "productId", "GpsList"),
  "GET PeriodicParameterValues/ByProduct(key={productId})": related("Product", "productId", "PeriodicParameterValue"),
  "GET FaultLists/ByProduct(key={productId})": related("Product", "productId", "FaultList"),

  "GET MaintenanceLists/ByProduct(key={productId})": related("Product", "productId", "MaintenanceList"),
  "GET MaintenanceLists/ByMaintenanceId(key={maintenanceId})": related(
    "Maintenance",
    "maintenanceId",
    "MaintenanceList",
  ),
  "GET MaintenanceLists/ViewMaintenanceListByMaintenanceId(key={maintenanceId})": related(
    "Maintenance",
    "maintenanceId",
    "ViewMaintenanceList",
  ),
  "POST MaintenanceLists": storeMaintenance,

  "GET GeofenceBreach/ByGeofenceId(key={geofenceId})": related(
    "GeofenceDefinition",
    "geofenceId",
    "GeofenceBreach",
    "GeofenceDefinitionId",
  ),
  "GET GeofenceDefinitions/GetByGeofenceBreachId(key={breachId})": ({ db, keys }) =>
    db.source("system", "GeofenceBreach").where("Id", keys["breachId"]),

  "GET Dashboard/TotalCounts": totals,
  // Nobody reads what these say.
  "GET Dashboard/PeriodicStatistics": () => null,
  "GET Dashboard/UnitCountStatistics": () => null,
  "GET Dashboard/ProductTypeCountStatistics": () => null,
};
