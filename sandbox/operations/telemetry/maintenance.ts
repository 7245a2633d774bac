import type { Call } from "../../call.ts";
import type { Draft, Row } from "../../store.ts";
import { COMPANY } from "../../store.ts";
import { cellOf, create, need } from "../system/records.ts";

/** What was done must be known, and on which product; the unit that this has now is told by the server. */
function checked(call: Call): { draft: Draft; product: Row; maintenance: Row } {
  const draft = call.body as Draft;
  const product = need(call, "Product", cellOf(draft, "ProductId"), 400);
  const maintenance = need(call, "Maintenance", cellOf(draft, "MaintenanceId"), 400);
  const device = call.db.source("system", "Device").find(product["DeviceId"]);
  const stamp = { DeviceId: product["DeviceId"], DeviceSerialCode: device?.["SerialCode"] ?? null };
  return { draft: { ...draft, ...stamp, CreateDateTime: call.now }, product, maintenance };
}

/** Writes a maintenance into the product's history. */
export function storeHistory(call: Call): Row[] {
  const { draft } = checked(call);
  const own = { Id: undefined, [COMPANY]: call.session.companyId };
  return [call.db.create("history", "MaintenanceHistory", { ...draft, ...own })];
}

/** Stores the last maintenance of a kind done on a product, in the place of the one before. */
export function storeMaintenance(call: Call): Row[] {
  const { draft, product, maintenance } = checked(call);
  const table = call.db.table("system", "MaintenanceList");
  for (const former of table.where(["ProductId", "MaintenanceId"], [product["Id"], maintenance["Id"]]))
    table.remove(former);
  return [create(call, "MaintenanceList", draft)];
}
