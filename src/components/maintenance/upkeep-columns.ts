import { MaintenanceChipComponent } from "./maintenance-chip.component";
import { UpkeepBarsComponent } from "./upkeep-bars.component";

/** How far a product has come towards a maintenance, and what that means, for lists of either. */
const drawn = { fxShow: "xs", isWhole: true, sortDisabled: true } as const;

export const barsColumn = { ...drawn, label: "LCOD_LBL_MAINTENANCE_TIME", cell: UpkeepBarsComponent };
export const stateColumn = {
  ...drawn,
  name: "FinalMaintenanceStatus",
  label: "LCOD_LBL_MAINTENANCE_STATUS",
  cell: MaintenanceChipComponent,
} as const;
