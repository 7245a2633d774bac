import { ConstantProductParameter } from "./constant-product-parameter";
import type { WorkingStatus } from "./constant-product-parameter";
import { deviceTime } from "./device-time";
import { shapeOfState } from "./state-shapes";
import type { GpsListRow } from "./system/records";

type StateRow = Pick<GpsListRow, "CalculatedStatus" | "DeviceDateTime" | "PeriodicParameterValue">;

/** The state that a unit had when it last spoke, if it is one of the four, and when that was. */
interface LastWord {
  state?: WorkingStatus;
  at?: number;
}

/** Reading times is what takes long. */
const lastWords = new WeakMap<StateRow, LastWord>();

/**
 * The working state of a position list's row at a moment. The list is read once, and while it is on view units fall
 * silent: a state grows older by itself, but never younger. A unit of which nothing or nonsense is known has no
 * connection. Made for being asked about every row, again and again.
 */
export function stateNow(row: StateRow, now: number): WorkingStatus {
  const { state, at } = lastWord(row);
  // Without any time there is nothing to count from: the state stays as the back end has it.
  if (state === undefined || at === undefined) return state ?? -1;
  const silence = ConstantProductParameter.silence(at, now);
  return silence === undefined ? state : Math.min(state, silence);
}

/** When a position list's unit last told anything, be it where it is or a value; nothing where it never did. */
export function toldAt(row: StateRow): number | undefined {
  return lastWord(row).at;
}

function lastWord(row: StateRow): LastWord {
  let last = lastWords.get(row);
  if (!last) lastWords.set(row, (last = readLastWord(row)));
  return last;
}

function readLastWord({ CalculatedStatus, DeviceDateTime, PeriodicParameterValue: values = [] }: StateRow): LastWord {
  let at = timeOf(DeviceDateTime);
  for (const value of values) at = Math.max(at, timeOf(value.DeviceDateTime));
  return {
    state: shapeOfState(CalculatedStatus) && CalculatedStatus!,
    at: at === -Infinity ? undefined : at,
  };
}

function timeOf(text: string | null): number {
  return deviceTime(text)?.getTime() || -Infinity;
}
