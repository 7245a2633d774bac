/*
 * Counts the units, users and products that the signed-in user may see, with the products also
 * split by ignition and maintenance state. Units and products with status 3 are left out by
 * existing; users skip it.
 */
import type { Call } from "../../call.ts";
import type { Cell, Row } from "../../store.ts";
import { isVisible } from "../access.ts";

/** What the signed-in user's company has, and how its products are. */
export function totals(call: Call): Record<string, number> {
  const products = existing(call, "ViewProductList");
  // Strict comparison, so a product without a value falls into none of the counts.
  const count = (field: string, value: Cell) => products.filter((product) => product[field] === value).length;
  // Products with at least one maintenance on record. A state of ok alone is not enough for
  // HaveMaintenanceCount.
  const serviced = new Set(
    call.db
      .source("system", "MaintenanceList")
      .all()
      .map(({ ProductId }) => ProductId),
  );
  return {
    UnitCount: existing(call, "Unit").length,
    // Deleted ones are listed, too.
    UserCount: call.db
      .source("system", "User")
      .all()
      .filter((user) => isVisible(call, user)).length,
    ProductCount: products.length,
    IgnitionOnCount: count("CalculatedStatus", 1),
    IgnitionOffCount: count("CalculatedStatus", 0),
    IgnitionStatusCount: count("CalculatedStatus", -1),
    IgnitionProblemCount: count("CalculatedStatus", -2),
    MaintenanceIsNearCount: count("FinalMaintenanceStatus", "upcoming"),
    MaintenanceMissedCount: count("FinalMaintenanceStatus", "expired"),
    HaveMaintenanceCount: products.filter(
      ({ Id, FinalMaintenanceStatus }) => FinalMaintenanceStatus === "ok" && serviced.has(Id),
    ).length,
  };
}

function existing(call: Call, type: string): Row[] {
  return call.db
    .source("system", type)
    .all()
    .filter((row) => row["StatusId"] !== 3 && isVisible(call, row));
}
