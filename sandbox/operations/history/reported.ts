import type { Call } from "../../call.ts";
import type { Bounds, Row } from "../../store.ts";
import { isVisible } from "../access.ts";

/** What the company's products have reported within the bounds; those of times are UTC texts. */
export function reported(call: Call, type: string, bounds: Bounds): Row[] {
  const asked = Object.entries(bounds);
  return call.db
    .source("history", type)
    .candidates(bounds)
    .filter((row) => isVisible(call, row) && asked.every(([name, bound]) => isWithin(row[name], bound)));
}

function isWithin(value: Row[string], { eq, min, max }: Bounds[string]): boolean {
  if (eq !== undefined && value !== eq) return false;
  return !(min && (value === null || value < min)) && !(max && (value === null || value > max));
}
