import type { Call } from "../../call.ts";
import type { Cell, Row } from "../../store.ts";
import { reported } from "./reported.ts";

type Search = Record<string, Cell>;

/** What makes a fault; null stands for any. */
const codes = ["FaultDefinitionId", "Spn", "Fmi", "DisplayCode", "WarningCode", "SourceCanId"];

/** Every time that a product has reported the fault as active or passive, in order of time. */
export function faultChanges(call: Call): Row[] {
  const { ProductId, ...search } = call.body as Search;
  // Without a start only the last months would come.
  const always = { min: "1970-01-01T00:00:00Z" };
  return reported(call, "FaultHistory", { ProductId: { eq: ProductId }, DeviceDateTime: always })
    .filter((row) => codes.every((code) => (search[code] ?? row[code]) === row[code]))
    .sort((a, b) => (a["DeviceDateTime"]! < b["DeviceDateTime"]! ? -1 : 1));
}

/** The times from becoming active to becoming passive within the window. One that began earlier starts with the window. */
export function episodes(call: Call): Row[] {
  const { FaultStartTime: start, FaultEndTime: end } = call.body as Search;
  const found: Row[] = [];
  for (const change of faultChanges(call)) {
    const open = found.at(-1);
    if (!change["FaultStatus"]) {
      if (open) Object.assign(open, { FaultEndTime: change["DeviceDateTime"], FaultStatus: false });
      continue;
    }
    found.push({
      FaultStartTime: change["DeviceDateTime"],
      FaultEndTime: null,
      FaultStatus: true,
      SPN: change["Spn"],
      FMI: change["Fmi"],
      OC: change["Oc"],
      DeviceId: change["DeviceId"],
      SourceCanId: change["SourceCanId"],
    });
  }
  return found
    .filter(({ FaultStartTime, FaultEndTime }) => !isBefore(end, FaultStartTime) && !isBefore(FaultEndTime, start))
    .map((episode) => (isBefore(episode["FaultStartTime"], start) ? { ...episode, FaultStartTime: start } : episode));
}

/** False when either is missing. */
function isBefore(time: Cell, other: Cell): boolean {
  return Boolean(time && other && time < other);
}
