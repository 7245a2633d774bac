import { addDays } from "date-fns";

import type { TextLookup } from "~/models/constant-product-parameter";
import { deviceTime } from "~/models/device-time";
import type { MaintenanceList, MaintenanceToProductType } from "~/models/system/records";

type Done = Pick<MaintenanceList, "MaintenanceId" | "LocalMaintenanceNo" | "MaintenanceDateTime"> &
  Partial<Pick<MaintenanceList, "MaintenanceWorkingHour">>;
type Definition = Pick<MaintenanceToProductType, "MaintenanceId" | "LocalMaintenanceNo"> &
  Partial<Pick<MaintenanceToProductType, "WorkingHourPeriod" | "DayPeriod">>;

const DAY = 86_400_000;

/** What is left until the next maintenance of a product; infinite where nothing tells. */
export interface Remaining {
  hours: number;
  days: number;
}

/**
 * What was done last, with how often it comes back, tells when it is next due. `workingHour` is what the product has
 * worked until now; 0 where that isn't known.
 */
export function nextMaintenance(
  done: readonly Done[],
  definitions: readonly Definition[],
  workingHour: number,
  now = Date.now(),
): Remaining {
  const hours: number[] = [];
  const days: number[] = [];
  for (const record of done) {
    const own = definitions.filter(
      ({ MaintenanceId, LocalMaintenanceNo }) =>
        MaintenanceId === record.MaintenanceId && LocalMaintenanceNo === record.LocalMaintenanceNo,
    );
    const { MaintenanceWorkingHour } = record;
    const hourPeriod = own.findLast(({ WorkingHourPeriod }) => (WorkingHourPeriod ?? 0) > 0)?.WorkingHourPeriod;
    if (hourPeriod && workingHour > 0 && typeof MaintenanceWorkingHour === "number")
      hours.push(hourPeriod + MaintenanceWorkingHour - workingHour);

    const dayPeriod = own.findLast(({ DayPeriod }) => (DayPeriod ?? 0) > 0)?.DayPeriod;
    const doneAt = deviceTime(record.MaintenanceDateTime);
    if (dayPeriod && doneAt) days.push(Math.ceil((addDays(doneAt, dayPeriod).getTime() - now) / DAY));
  }
  return { hours: Math.min(...hours), days: Math.min(...days) };
}

/** Whichever limit comes first. A day counts as 24 working hours. */
export function remainingText({ hours, days }: Remaining, texts: TextLookup): string {
  if (hours < 0 || days < 0) return texts.get("LCOD_LBL_LATE_MAINTENANCE");
  if (!Number.isFinite(Math.min(hours, days))) return "-";
  return days * 24 <= hours
    ? `${days.toFixed(1)} ${texts.get("LCOD_LBL_DAY")}`
    : `${hours.toFixed(1)} ${texts.get("LCOD_LBL_HOUR")}`;
}
