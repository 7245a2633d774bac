import { addDays, differenceInCalendarDays, parseISO } from "date-fns";

import { ConstantParameterUnitTypes } from "~/models/constant-parameter-unit-types";
import { ConstantParameters } from "~/models/constant-parameters";
import { MaintenanceStatus } from "~/models/maintenance-status";
import { roundedText } from "~/models/rounded-text";
import type { PeriodicParameterValue, ViewMaintenanceList } from "~/models/system/records";

/** When a maintenance was last done on a product, and what tells when it falls due. */
export type Upkeep = Pick<ViewMaintenanceList, "MaintenanceDateTime" | "MaintenanceWorkingHour"> &
  Partial<
    Pick<
      ViewMaintenanceList,
      | "WorkingHour"
      | "NextMaintenanceWorkingHour"
      | "WorkingHourPeriod"
      | "WarningWorkingHourPeriod"
      | "DayPeriod"
      | "WarningDayPeriod"
    >
  >;

/** How far a product has come towards a maintenance. */
export interface UpkeepBar {
  /** What it has reached, and where the maintenance falls due. */
  now: string;
  due: string;
  /** Key of the unit. */
  unit: string;
  /** The part of the period that is used up, from 0 to 100. */
  share: number;
  isReached: boolean;
}

const [workingHour, seconds]: readonly number[] = [ConstantParameters.workingHour, ConstantParameterUnitTypes.second];

/** Expands a product's working hours alone, which are read with a list. */
export const expandedHours = `PeriodicParameterValue($filter=(ParameterId eq ${workingHour}) and Value ne 0; $expand=Parameter)`;

/** The working hours of a product by the values that its unit last reported: whole ones where they came in seconds. */
export function workingHourOf(
  values: readonly Pick<PeriodicParameterValue, "ParameterId" | "ParameterUnitTypeId" | "Value">[] | null | undefined,
): number | undefined {
  const found = values?.find(({ ParameterId }) => ParameterId === workingHour);
  if (!found) return undefined;
  const { ParameterUnitTypeId, Value } = found;
  return ParameterUnitTypeId === seconds ? Math.floor(Number(roundedText(Value / 3600, 2))) : Value;
}

/** When the next maintenance falls due by the calendar, if it does. */
export function nextDate({ DayPeriod, MaintenanceDateTime }: Upkeep): Date | undefined {
  return DayPeriod ? addDays(parseISO(MaintenanceDateTime), DayPeriod) : undefined;
}

/** The calendar days until then; below 0 once it has passed. */
export function daysLeft(upkeep: Upkeep): number | undefined {
  const due = nextDate(upkeep);
  return due && differenceInCalendarDays(due, new Date());
}

/** The calendar days since it was done, whatever the time of day. */
function daysSince({ MaintenanceDateTime }: Upkeep): number {
  return differenceInCalendarDays(new Date(), parseISO(MaintenanceDateTime));
}

/** The working hours until then; below 0 once they are passed. */
export function hoursLeft({ NextMaintenanceWorkingHour: due, WorkingHour }: Upkeep): number | undefined {
  return due && WorkingHour ? due - WorkingHour : undefined;
}

/**
 * How one kind of maintenance stands on one machine, wherever that is told. By the calendar and the working hours:
 * kilometres never change the state. Without a warning period nothing is announced.
 */
export function stateOf(upkeep: Upkeep): MaintenanceStatus {
  const { DayPeriod, NextMaintenanceWorkingHour: due, WarningWorkingHourPeriod: warning } = upkeep;
  const days = DayPeriod ? daysSince(upkeep) : undefined;
  const hours = due ? upkeep.WorkingHour : undefined;
  if (isReached(days, DayPeriod) || isReached(hours, due)) return MaintenanceStatus.expired;
  const announced = warning && (upkeep.MaintenanceWorkingHour ?? 0) + warning;
  return isReached(days, upkeep.WarningDayPeriod) || isReached(hours, announced)
    ? MaintenanceStatus.upcoming
    : MaintenanceStatus.ok;
}

/** There is a limit, and what counts is known. */
function isReached(now?: number | null, limit?: number | null): boolean {
  return typeof now === "number" && !!limit && now >= limit;
}

export function hourBar(upkeep: Upkeep): UpkeepBar | undefined {
  const { WorkingHour, NextMaintenanceWorkingHour: due, WorkingHourPeriod: period } = upkeep;
  if (!due) return undefined;
  const hours = WorkingHour ?? 0;
  return {
    now: hours ? roundedText(hours, 0) : "-",
    due: String(due),
    unit: "LCOD_LBL_HOUR",
    share: period ? clamped(100 - ((due - hours) / period) * 100) : 0,
    isReached: hours >= due,
  };
}

export function dayBar(upkeep: Upkeep): UpkeepBar | undefined {
  const { DayPeriod } = upkeep;
  if (!DayPeriod) return undefined;
  const days = daysSince(upkeep);
  return {
    now: String(days),
    due: String(DayPeriod),
    unit: "LCOD_LBL_DAY",
    share: clamped((days / DayPeriod) * 100),
    isReached: days >= DayPeriod,
  };
}

function clamped(share: number): number {
  return Math.min(100, Math.max(0, share));
}
