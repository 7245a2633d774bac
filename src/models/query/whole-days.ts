import { endOfDay, startOfDay } from "date-fns";

import { isoLocalSeconds } from "~/models/iso-local";

/** From one day to another, either of which may be left open. */
export interface DaySpan {
  start?: Date | null;
  end?: Date | null;
}

/** Limits a time to whole days of the user's calendar. */
export function wholeDays(field: string, { start, end }: DaySpan): string[] {
  return [
    start ? `(${field} ge ${isoLocalSeconds(startOfDay(start))})` : "",
    end ? `(${field} le ${isoLocalSeconds(endOfDay(end))})` : "",
  ].filter(Boolean);
}
