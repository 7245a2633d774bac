import {
  addDays,
  addMonths,
  addWeeks,
  endOfDay,
  endOfMonth,
  endOfWeek,
  startOfDay,
  startOfMonth,
  startOfWeek,
} from "date-fns";

export interface Period {
  start: Date;
  end: Date;
}

/** A period as users pick it: by its dates, or by the code of a quick one, which the dates follow. */
export interface PickedPeriod {
  days?: number | null;
  start?: Date | null;
  end?: Date | null;
}

const monday = { weekStartsOn: 1 } as const;

/**
 * The period that a code stands for: 0 today, -2 this week, -3 this month so far; above 0 that many whole days before
 * today, where multiples of 7 mean whole weeks and other multiples of 30 whole months. Other codes have none.
 */
export function periodOf(code: number, now = new Date()): Period | undefined {
  if (code === 0) return { start: startOfDay(now), end: now };
  if (code === -2) return { start: startOfWeek(now, monday), end: now };
  if (code === -3) return { start: startOfMonth(now), end: now };
  if (!(code > 0)) return undefined;
  if (code % 7 === 0)
    return { start: startOfWeek(addWeeks(now, -code / 7), monday), end: endOfWeek(addWeeks(now, -1), monday) };
  if (code % 30 === 0) return { start: startOfMonth(addMonths(now, -code / 30)), end: endOfMonth(addMonths(now, -1)) };
  return { start: startOfDay(addDays(now, -code)), end: endOfDay(addDays(now, -1)) };
}

/** What was picked, without the dates of a quick period: they are the clock's, and no choice. */
export function chosenPeriod({ days = null, start = null, end = null }: PickedPeriod): Required<PickedPeriod> {
  return periodOf(days ?? -1) ? { days, start: null, end: null } : { days, start, end };
}

/**
 * What was picked, with the dates that it means by now. Whoever reads by a period asks anew each time: a page may stay
 * open for days.
 */
export function currentPeriod<T extends PickedPeriod>(picked: T, now?: Date): T {
  return { ...picked, ...periodOf(picked.days ?? -1, now) };
}
