import { isSameDay } from "date-fns";

import { ConstantParameters } from "./constant-parameters";
import { deviceTime } from "./device-time";
import type { Parameter, PeriodicParameterValue } from "./system/records";

type LatestValue = Pick<PeriodicParameterValue, "ParameterId" | "DeviceDateTime"> & {
  Value: unknown;
  Parameter?: Pick<Parameter, "IsCanBusOn"> | null;
};

const BUS: number = ConstantParameters.isCanBusOn;
const TODAY: number = ConstantParameters.workingTime;

/** Whether a vehicle's unit hears the vehicle's own bus; nothing where the values don't tell. */
export function hasBus(values: readonly Pick<LatestValue, "ParameterId" | "Value">[]): boolean | undefined {
  const state = values.find(({ ParameterId }) => ParameterId === BUS);
  return state && state.Value !== 0;
}

/**
 * What stands in the place of a newest value that tells nothing now: "--" for what only the vehicle's own bus could tell
 * while the unit doesn't hear it, "-" for all else. Nothing for a value that counts.
 */
export function gapOf(value: LatestValue | undefined, isBusHeard: boolean | undefined, now: number): "--" | "-" | "" {
  if (value?.Parameter?.IsCanBusOn && isBusHeard === false) return "--";
  // Some replies have null for a missing value.
  if (value?.Value === undefined || value.Value === null) return "-";
  // What a silent vehicle worked on its last day isn't today's.
  const isOfToday = value.ParameterId !== TODAY || isSameDay(deviceTime(value.DeviceDateTime) ?? 0, now);
  return isOfToday ? "" : "-";
}
