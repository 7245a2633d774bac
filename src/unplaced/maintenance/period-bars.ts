import { workingHourOf } from "~/components/maintenance/upkeep";
import { roundedText } from "~/models/rounded-text";
import type { MaintenanceList } from "~/models/system/records";

/** The part of a period that is used up, with what it means. */
export interface PeriodBar {
  /** Nothing where the type sets no such period. */
  share?: number;
  text: string;
}

/** What the type of the row's product sets for its maintenance. */
function periodOf({ Maintenance, ProductTypeId }: MaintenanceList) {
  return Maintenance?.MaintenanceToProductType?.find((link) => link.ProductTypeId === ProductTypeId);
}

/** How far a product has worked towards its next maintenance: a share for a bar, not the state, which `stateOf` tells. */
export function hoursOf(row: MaintenanceList): PeriodBar {
  const [period, worked] = [periodOf(row)?.HourPeriod, workingHourOf(row.Product?.PeriodicParameterValue)];
  const { NextHour } = row;
  return {
    share: period && worked !== undefined ? 100 - (((NextHour ?? 0) - worked) / period) * 100 : undefined,
    text: `${worked ? roundedText(worked, 0) : "-"}/${NextHour || "-"}`,
  };
}

/** How many whole months are left until then. Days don't count, so it is due from the month before on. */
export function monthsOf(row: MaintenanceList, now = new Date()): PeriodBar {
  const period = periodOf(row)?.MonthPeriod;
  if (!period) return { text: "-" };
  const due = new Date(row.DeviceDateTime);
  // A day that the month lacks runs over into the next one.
  due.setMonth(due.getMonth() + period + 1);
  const months = 12 * (due.getFullYear() - now.getFullYear()) + due.getMonth() - now.getMonth();
  const left = Math.max(0, months - 1);
  return { share: 100 - (left / period) * 100, text: left ? String(left) : "-" };
}
