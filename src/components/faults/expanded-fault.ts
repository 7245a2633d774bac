import type { FaultDefinition } from "~/models/system/records";
import type { FaultListService } from "~/providers/entities/fault-list.service";

/** What is told of a reported fault: its name, and the product with its fleets, its type and its unit. */
export function expandedFault(faults: FaultListService): string {
  const names = faults.expandNames<FaultDefinition>("FaultTranslation");
  return `FaultDefinition($expand=${names}),Product($expand=ProductGroupToProduct,ProductType($expand=Icon)), Device`;
}
