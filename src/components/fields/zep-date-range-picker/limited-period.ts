import { addMonths, endOfDay, isEqual, startOfDay, subMonths } from "date-fns";

type Time = Date | null | undefined;

export interface LimitedPeriod {
  start: Time;
  end: Time;
  /** The side that gave way because the period was longer than a month. */
  cut?: "start" | "end";
}

/**
 * A period that ends by `latest` and is a calendar month long at most, which counts in days where it begins with one. The
 * side that is new stays; of two new ones the end does.
 */
export function limitedPeriod(
  start: Time,
  end: Time,
  isNew: { start: boolean; end: boolean },
  latest: Date,
): LimitedPeriod {
  if (end && end > latest) end = new Date(latest);
  if (!start || !end) return { start, end };
  // The two differ at the end of a month: 28 February to 31 March is a month back from its end, and more from its start.
  let [firstStart, lastEnd] = [subMonths(end, 1), addMonths(start, 1)];
  if (isEqual(start, startOfDay(start))) [firstStart, lastEnd] = [startOfDay(firstStart), endOfDay(lastEnd)];
  if (isNew.end ? start >= firstStart : end <= lastEnd) return { start, end };
  return isNew.start && !isNew.end ? { start, end: lastEnd, cut: "end" } : { start: firstStart, end, cut: "start" };
}
