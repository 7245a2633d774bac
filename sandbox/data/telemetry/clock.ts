import { utc } from "../../store.ts";

/** Telemetry counts time in minutes since 1970. */

export const MINUTE = 60_000;
export const HOUR = 60;
export const DAY = 24 * HOUR;

const days = new Map<number, string>();
const pairs = Array.from({ length: 60 }, (_, number) => String(number).padStart(2, "0"));

/** A minute and its seconds as a UTC text. Long histories have many of them, so it is put together from parts. */
export function timeText(minute: number, second: number): string {
  if (second > 59) return timeText(minute + 1, second - 60);
  const day = Math.floor(minute / DAY);
  const rest = minute - day * DAY;
  let date = days.get(day);
  if (!date) days.set(day, (date = utc(day * DAY * MINUTE).slice(0, 11)));
  return `${date}${pairs[Math.floor(rest / HOUR)]}:${pairs[rest % HOUR]}:${pairs[second]}Z`;
}

/** The minute in which a UTC text lies. */
export function minuteOf(time: string): number {
  return Math.floor(Date.parse(time.slice(0, 20)) / MINUTE);
}
