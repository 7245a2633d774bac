/*
 * Changes maintenance definitions with their periods per product type, and finds the definitions
 * that apply to given products. A change writes the periods first and then the definition with its
 * translations.
 */
import type { Handlers } from "../../call.ts";
import type { Draft } from "../../store.ts";
import { addLinks } from "./links.ts";
import { cellOf, change, need } from "./records.ts";
import { inherited } from "./type-links.ts";

/** Catalogue of maintenance. What was done and what is due is in telemetry.ts. */
export const maintenance: Handlers = {
  "PATCH Maintenances/{id}": (call) => {
    const { maintenanceToProductType } = call.body as { maintenanceToProductType?: Draft[] | null };
    const periods = maintenanceToProductType ?? [];
    const definition = need(call, "Maintenance", call.keys["id"]);
    // The periods are checked before the first write, because addLinks would insert an unknown one
    // as a new row.
    for (const period of periods)
      need(call, "MaintenanceToProductType", [definition["Id"], cellOf(period, "ProductTypeId")], 400);
    addLinks(call, "Maintenance", definition, "MaintenanceToProductType", periods);
    return changeDefinition(call);
  },
  "POST ProductTypes/GetMaintenanceDefinitionsForProducts": (call) => {
    // The set lets several products of one type cause a single lookup.
    const types = new Set((call.body as Draft[]).map((product) => cellOf(product, "ProductTypeId")));
    return [...types].flatMap((type) => inherited(call, "MaintenanceToProductType", "MaintenanceId", type));
  },
};

const changeDefinition = change("Maintenance", {
  record: "maintenance",
  lists: { MaintenanceTranslation: "maintenanceTranslation" },
});
