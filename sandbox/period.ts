import { utc } from "./store.ts";
import { localTime, readTime } from "./times.ts";

/** Start and end, as UTC texts. */
export type Period = [start: string, end: string];

const DAY = 86_400_000;

/**
 * What a period code means at a time: 0 today, -2 this week, -3 this month, else the whole weeks (multiples of 7), whole
 * months (multiples of 30) or days before the present one.
 */
export function periodOf(code: number, now: string): Period {
  const today = new Date(localTime(now).slice(0, 10));
  const monday = -((today.getUTCDay() + 6) % 7);
  const day = (days: number) => today.getTime() + days * DAY;
  const month = (months: number) => Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + months);

  if (code === 0) return [midnight(day(0)), now];
  if (code === -2) return [midnight(day(monday)), now];
  if (code === -3) return [midnight(month(0)), now];
  if (code % 7 === 0) return past(day(monday - code), day(monday));
  if (code % 30 === 0) return past(month(-code / 30), month(0));
  return past(day(-code), day(0));
}

/** From the beginning of one day to the last second before another. */
function past(start: number, end: number): Period {
  return [midnight(start), utc(Date.parse(midnight(end)) - 1000)];
}

/** The UTC time at which a day begins at the services. */
function midnight(date: number): string {
  return readTime(new Date(date).toISOString().slice(0, 10) + "T00:00:00")!;
}
