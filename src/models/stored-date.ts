import { addHours, endOfDay, startOfDay } from "date-fns";

/** A stored time as forms and pickers take it; null where there is none. */
export function storedDate(time: string | null | undefined): Date | null {
  return time ? new Date(time) : null;
}

/**
 * A stored day. Days are kept as the moment at which they begin, where they were written down: that is another time of
 * the clock elsewhere, but the same day is meant.
 */
export function storedDay(time: Date | string | null | undefined): Date | null {
  return time ? startOfDay(addHours(time, 12)) : null;
}

/** The same for a day that ends a period, kept as its last moment. */
export function storedLastDay(time: string | null | undefined): Date | null {
  return time ? endOfDay(addHours(time, -12)) : null;
}
