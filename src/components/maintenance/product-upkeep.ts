import { roundedText } from "~/models/rounded-text";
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

/**
 * The periods that the type sets for the maintenance; of several rows the later ones win, kind by kind. `values` are what
 * the product's unit last reported.
 */
export function withPeriods(
  row: MaintenanceList,
  periods?: readonly MaintenanceToProductType[],
  values = row.Product?.PeriodicParameterValue,
): ProductUpkeep {
  const upkeep: ProductUpkeep = { ...row, WorkingHour: workingHourOf(values) };
  if (!periods) return upkeep;
  for (const period of periods) {
    if (period.MaintenanceId !== row.MaintenanceId || period.LocalMaintenanceNo !== row.LocalMaintenanceNo) continue;
    const { KmPeriod, WorkingHourPeriod, WarningWorkingHourPeriod, DayPeriod, WarningDayPeriod } = period;
    if (KmPeriod && KmPeriod > 0) upkeep.NextKm = sum(KmPeriod, row.MaintenanceKm);
    if (WorkingHourPeriod && WorkingHourPeriod > 0) {
      const NextMaintenanceWorkingHour = sum(WorkingHourPeriod, row.MaintenanceWorkingHour);
      Object.assign(upkeep, { WorkingHourPeriod, WarningWorkingHourPeriod, NextMaintenanceWorkingHour });
    }
    if (DayPeriod && DayPeriod > 0) Object.assign(upkeep, { DayPeriod, WarningDayPeriod });
  }
  return { ...upkeep, NextMaintenanceDateTime: nextDate(upkeep), FinalMaintenanceStatus: stateOf(upkeep) };
}

/** As the back end gives it, without the digits that binary numbers add. */
function sum(period: number, last: number | null): number {
  return Number(roundedText(period + (last ?? 0), 2));
}
