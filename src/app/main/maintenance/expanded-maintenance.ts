import type { ProductType } from "~/models/system/records";
import type { MaintenanceService } from "~/providers/entities/maintenance.service";

/** A kind of maintenance with its names, and with the types whose products need it. */
export function expandedMaintenance(maintenances: MaintenanceService): string {
  const typeNames = maintenances.expandNames<ProductType>("ProductTypeTranslation");
  const names = maintenances.expandNames("MaintenanceTranslation");
  return `MaintenanceToProductType($expand=ProductType($expand=${typeNames})), ${names}`;
}
