import type { MaintenanceList, MaintenanceToProductType } from "~/models/system/records";
import { nextDate, stateOf, type Upkeep, workingHourOf } from "./upkeep";

/** The last maintenance of a kind on a product, with what the periods of its type make of it. */
export interface ProductUpkeep extends MaintenanceList, Upkeep {
  MaintenanceWorkingHour: number | null;
  NextMaintenanceDateTime?: Date;
  NextKm?: number;
  /** Nothing as long as nobody knows the periods. */
  FinalMaintenanceStatus?: number;
}

/** The periods that the type sets for the maintenance; of several rows the later ones win, kind by kind. */
export function withPeriods(row: MaintenanceList, periods?: readonly MaintenanceToProductType[]): ProductUpkeep {
  const upkeep: ProductUpkeep = { ...row, WorkingHour: workingHourOf(row.Product?.PeriodicParameterValue) };
  if (!periods) return upkeep;
  for (const period of periods) {
    if (period.MaintenanceId !== row.MaintenanceId || period.LocalMaintenanceNo !== row.LocalMaintenanceNo) continue;
    const { KmPeriod, WorkingHourPeriod, WarningWorkingHourPeriod, DayPeriod, WarningDayPeriod } = period;
    if (KmPeriod && KmPeriod > 0) upkeep.NextKm = KmPeriod + (row.MaintenanceKm ?? 0);
    if (WorkingHourPeriod && WorkingHourPeriod > 0) {
      const NextMaintenanceWorkingHour = WorkingHourPeriod + (row.MaintenanceWorkingHour ?? 0);
      Object.assign(upkeep, { WorkingHourPeriod, WarningWorkingHourPeriod, NextMaintenanceWorkingHour });
    }
    if (DayPeriod && DayPeriod > 0) Object.assign(upkeep, { DayPeriod, WarningDayPeriod });
  }
  return { ...upkeep, NextMaintenanceDateTime: nextDate(upkeep), FinalMaintenanceStatus: stateOf(upkeep) };
}
