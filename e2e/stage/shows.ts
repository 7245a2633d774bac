import type { Type } from "@angular/core";

/**
 * What the stage can show, by the name in its address: a component that mounts a widget with sample data, in a file of
 * its own beside this one.
 */
export const shows: Record<string, () => Promise<Type<unknown>>> = {
  "fault-codes": () => import("./fault-codes").then((m) => m.FaultCodesShow),
  "geofence-products": () => import("./geofence-products").then((m) => m.GeofenceProductsShow),
  home: () => import("./home").then((m) => m.HomeShow),
  maintenance: () => import("./maintenance").then((m) => m.MaintenanceShow),
  "map-details": () => import("./map-details").then((m) => m.MapDetailsShow),
  "older-definition": () => import("./older-definition").then((m) => m.OlderDefinitionShow),
  "product-values": () => import("./product-values").then((m) => m.ProductValuesShow),
  "reports-card": () => import("./reports-card").then((m) => m.ReportsCardShow),
};
