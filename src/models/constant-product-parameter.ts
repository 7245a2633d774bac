import { addDays, differenceInCalendarDays } from "date-fns";

import { ConstantParameterUnitTypes } from "./constant-parameter-unit-types";
import { ConstantParameters } from "./constant-parameters";
import { deviceTime } from "./device-time";
import { roundedText } from "./rounded-text";
import type { ParameterUnitType, PeriodicParameterValue } from "./system/records";

/** 1 ignition on, 0 ignition off, -1 no connection, -2 silent for more than a week. */
export type WorkingStatus = number;

type LatestValue = Pick<PeriodicParameterValue, "ParameterId" | "Value" | "DeviceDateTime">;

interface MaintainedProduct {
  MaintenanceList?: readonly MaintenanceRecord[] | null;
}

/** The last maintenance of one kind, with when the next one is due. */
export interface MaintenanceRecord {
  MaintenanceWorkingHour: number;
  NextWorkingHour: number;
  WarningWorkingHourPeriod: number;
  /** Days between two of them; 0 or nothing where days don't count. */
  DayPeriod?: number | null;
  WarningDayPeriod: number;
  MaintenanceDateTime: string;
  /** 0 or nothing where kilometres don't count. */
  NextKm?: number | null;
  WarningKmPeriod: number;
  Product?: { PeriodicParameterValue?: readonly LatestValue[] | null } | null;
}

const HOUR = 3_600_000;

/** Looks up the interface's texts by key. */
export interface TextLookup {
  get(key: string): string;
}

/** The same with the word for a silent unit, which the client brings along. */
interface StateLookup extends TextLookup {
  own(key: "silent"): string;
}

/** Turns a product's newest values and records into the codes and short texts that screens show. */
export class ConstantProductParameter {
  /** From four hours on a silent unit has no connection, after a week it is silent, as the back end counts, too. */
  static checkWorkingStatus(values: readonly LatestValue[] | null | undefined, now = Date.now()): WorkingStatus {
    if (!values?.length) return -2;
    const newest = Math.max(...values.map(({ DeviceDateTime }) => deviceTime(DeviceDateTime)?.getTime() || -Infinity));
    return ConstantProductParameter.silence(newest, now) ?? (valueOf(values, ConstantParameters.ignitionStatus) || 0);
  }

  /** The state of a unit that has been silent for hours, or nothing for one that still speaks. */
  static silence(newest: number, now: number): -1 | -2 | undefined {
    const hours = (now - newest) / HOUR;
    if (hours < 4) return undefined;
    return hours <= 168 ? -1 : -2;
  }

  /** "Passive" is what people have switched off: a unit that says nothing is silent. */
  static generateWorkingStatusLabel(status: WorkingStatus | null | undefined, texts: StateLookup): string {
    const label = statusLabels.get(status);
    return label ? texts.get(label) : texts.own("silent");
  }

  /** A value in hours with one decimal, or "-" where there is none. */
  static checkHour(value: number | null | undefined, unit: Pick<ParameterUnitType, "Id"> | null | undefined): string {
    const parts = partsOfHour.get(unit?.Id);
    if (typeof value !== "number" || !parts || !Number.isFinite(value)) return "-";
    return roundedText(Number(value) / parts, 1);
  }

  /** "1 day 2 hour 3 minute"; seconds only where there are no hours. */
  static generateTimeMessageFromSeconds(seconds: number | null | undefined, texts: TextLookup): string {
    if (!seconds || seconds < 0) return "-";
    const days = Math.floor(seconds / 86_400);
    const hours = Math.floor((seconds % 86_400) / 3600);
    const minutes = Math.floor((seconds % 3600) / 60);
    const rest = Math.floor(seconds % 60);
    const parts: [number, string, boolean][] = [
      [days, "LCOD_LBL_DAY", days > 0],
      [hours, "LCOD_LBL_HOUR", hours > 0],
      [minutes, "LCOD_LBL_UNIT_TYPE_MINUTE", minutes > 0],
      [rest, "LCOD_LBL_UNIT_TYPE_SEC", hours === 0 && (rest > 0 || minutes === 0)],
    ];
    return parts
      .filter(([, , isShown]) => isShown)
      .map(([amount, key]) => `${amount} ${texts.get(key)}`)
      .join(" ");
  }

  /** The first record that is due or near decides, even if a later one is worse. */
  static calculateMaintenance(product: MaintainedProduct, workingHour: number): "expired" | "upcoming" | "ok" {
    for (const record of product.MaintenanceList ?? []) {
      const states = maintenanceStates(record, workingHour);
      if (states.includes("expired")) return "expired";
      if (states.includes("upcoming")) return "upcoming";
    }
    return "ok";
  }

  /** Whole days since a maintenance that comes back after some days; 0 for others. */
  static calculateMaintenanceDaySince(record: Pick<MaintenanceRecord, "DayPeriod" | "MaintenanceDateTime">): number {
    const done = record.DayPeriod ? deviceTime(record.MaintenanceDateTime) : undefined;
    return done ? ConstantProductParameter.calculateDayDiff(new Date(), done) : 0;
  }

  /** Days of the calendar, whatever the clocks did between them. */
  static calculateDayDiff(first: Date, second: Date): number {
    return differenceInCalendarDays(first, second);
  }

  /** Whether a product has an active fault. Its list is left with those alone. */
  static calculateFault(product: { FaultList: { FaultStatus: boolean }[] }): boolean {
    product.FaultList = product.FaultList.filter(({ FaultStatus }) => FaultStatus === true);
    return product.FaultList.length > 0;
  }

  static readonly addDays = (date: Date, days: number): Date => addDays(date, days);
}

const statusLabels = new Map<unknown, string>([
  [1, "LCOD_LBL_IGNITION_ON"],
  [0, "LCOD_LBL_IGNITION_OFF"],
  [-1, "LCOD_LBL_NO_CONNECTION"],
]);

/** How many of a unit make an hour. */
export const partsOfHour: ReadonlyMap<unknown, number> = new Map<unknown, number>([
  [ConstantParameterUnitTypes.second, 3600],
  [ConstantParameterUnitTypes.minute, 60],
  [ConstantParameterUnitTypes.hour, 1],
]);

function maintenanceStates(record: MaintenanceRecord, workingHour: number): ("expired" | "upcoming")[] {
  const { MaintenanceWorkingHour, DayPeriod, NextKm } = record;
  // What has been reached, when it is due, and from where on it is near.
  const rules: [reached: number, due: number, near: number][] = [];
  if (MaintenanceWorkingHour >= 0)
    rules.push([workingHour, record.NextWorkingHour, MaintenanceWorkingHour + record.WarningWorkingHourPeriod]);
  if (DayPeriod)
    rules.push([ConstantProductParameter.calculateMaintenanceDaySince(record), DayPeriod, record.WarningDayPeriod]);
  const km = valueOf(record.Product?.PeriodicParameterValue, ConstantParameters.kilometer);
  if (NextKm && km !== undefined) rules.push([km, NextKm, NextKm - record.WarningKmPeriod]);
  return rules.flatMap(([reached, due, near]) => (reached > due ? "expired" : reached > near ? "upcoming" : []));
}

function valueOf(values: readonly LatestValue[] | null | undefined, parameter: number): number | undefined {
  return values?.find(({ ParameterId }) => ParameterId === parameter)?.Value;
}
