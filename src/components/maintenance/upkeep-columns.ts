import { MaintenanceChipComponent } from "./maintenance-chip.component";
import { UpkeepBarsComponent } from "./upkeep-bars.component";

const drawn = { fxShow: "xs", isWhole: true, sortDisabled: true } as const;

/** How far a product has come towards a maintenance. */
export const barsColumn = { ...drawn, label: "LCOD_LBL_MAINTENANCE_TIME", cell: UpkeepBarsComponent };
/** What that means. */
export const stateColumn = {
  ...drawn,
  name: "FinalMaintenanceStatus",
  label: "LCOD_LBL_MAINTENANCE_STATUS",
  cell: MaintenanceChipComponent,
} as const;
