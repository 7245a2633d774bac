import { ConstantProductParameter } from "./constant-product-parameter";
import type { WorkingStatus } from "./constant-product-parameter";
import { deviceTime } from "./device-time";
import { shapeOfState } from "./state-shapes";
import type { GpsListRow } from "./system/records";

type StateRow = Pick<GpsListRow, "CalculatedStatus" | "DeviceDateTime" | "PeriodicParameterValue">;

/** The state that a unit had when it last spoke, and when that was: reading times is what takes long. */
const lastWords = new WeakMap<StateRow, { state: WorkingStatus; at: number }>();

/**
 * The working state of a position list's row at a moment. The list is read once, and while it is on view units fall
 * silent: a state grows older by itself, but never younger. A unit of which nothing or nonsense is known has no
 * connection. Made for being asked about every row, again and again.
 */
export function stateNow(row: StateRow, now: number): WorkingStatus {
  let last = lastWords.get(row);
  if (!last) lastWords.set(row, (last = lastWord(row)));
  const silence = ConstantProductParameter.silence(last.at, now);
  return silence === undefined ? last.state : Math.min(last.state, silence);
}

function lastWord({ CalculatedStatus, DeviceDateTime, PeriodicParameterValue: values = [] }: StateRow) {
  if (!shapeOfState(CalculatedStatus)) return { at: Infinity, state: -1 };
  let at = timeOf(DeviceDateTime);
  for (const value of values) at = Math.max(at, timeOf(value.DeviceDateTime));
  // Without any time there is nothing to count from: the state stays as the back end has it.
  return { at: at === -Infinity ? Infinity : at, state: CalculatedStatus! };
}

function timeOf(text: string | null): number {
  return deviceTime(text)?.getTime() || -Infinity;
}
