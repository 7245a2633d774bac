import type { ProductUpkeep } from "~/components/maintenance/product-upkeep";
import { daysLeft, hoursLeft } from "~/components/maintenance/upkeep";
import type { TextLookup } from "~/models/constant-product-parameter";
import { MaintenanceStatus } from "~/models/maintenance-status";

/** When a product needs maintenance next, in words. */
export interface NextMaintenance {
  text: string;
  /** The text says how much is left, or "-" where nothing tells. */
  isAmount?: boolean;
  isLate?: boolean;
}

/**
 * The map's window has one line for all maintenance of a machine, so it compares what `stateOf` judges one by one: one that
 * is late outweighs all others; else whichever limit comes first. A day counts as 24 working hours.
 */
export function nextMaintenance(upkeeps: readonly ProductUpkeep[], texts: TextLookup): NextMaintenance {
  if (!upkeeps.length) return { text: texts.get("LCOD_LBL_NO_DEFINED_MAINTENANCE") };
  if (upkeeps.some(({ FinalMaintenanceStatus: state }) => state === MaintenanceStatus.expired))
    return { text: texts.get("LCOD_LBL_LATE_MAINTENANCE"), isLate: true };
  const [hours, days] = [hoursLeft, daysLeft].map((left) => Math.min(...upkeeps.map((row) => left(row) ?? Infinity)));
  if (!Number.isFinite(Math.min(hours, days))) return { text: "-", isAmount: true };
  const isByDays = days * 24 <= hours;
  const text = isByDays ? `${days} ${texts.get("LCOD_LBL_DAY")}` : `${hours.toFixed(1)} ${texts.get("LCOD_LBL_HOUR")}`;
  return { text, isAmount: true };
}
