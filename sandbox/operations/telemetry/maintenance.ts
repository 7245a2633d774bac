import type { Call } from "../../call.ts";
import type { Draft, Row } from "../../store.ts";
import { cellOf, create, need } from "../system/records.ts";

/** Stores the last maintenance of a kind done on a product, in the place of the one before. */
export function storeMaintenance(call: Call): Row[] {
  const draft = call.body as Draft;
  const product = need(call, "Product", cellOf(draft, "ProductId"), 400);
  const maintenance = need(call, "Maintenance", cellOf(draft, "MaintenanceId"), 400);
  const table = call.db.table("system", "MaintenanceList");
  for (const former of table.where(["ProductId", "MaintenanceId"], [product["Id"], maintenance["Id"]]))
    table.remove(former);
  const device = call.db.source("system", "Device").find(product["DeviceId"]);
  const stamp = { DeviceId: product["DeviceId"], DeviceSerialCode: device?.["SerialCode"] ?? null };
  return [create(call, "MaintenanceList", { ...draft, ...stamp, CreateDateTime: call.now })];
}
