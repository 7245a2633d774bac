import { endOfDay, format, isValid } from "date-fns";

import { datePattern } from "~/models/date-pattern";

/** The time of day follows where it counts. */
function pattern(withClock: boolean): string {
  return withClock ? `${datePattern()} HH:mm` : datePattern();
}

export function dateText(date: Date | null | undefined, withClock = false): string {
  return isValid(date) ? format(date!, pattern(withClock)) : "";
}

/**
 * Reads what a user has typed: any separators, or none, as number keyboards of phones may lack them; years of two or
 * four digits; the time may be missing, or that of a clock with twelve hours. A day that ends something means its last
 * moment, which is written as 23:59.
 */
export function typedDate(text: string, withClock = false, isEnd = false): Date | undefined {
  const order = pattern(withClock)
    .match(/[a-z]/gi)!
    .filter((letter, index, all) => letter !== all[index - 1]);
  const numbers = text.match(/\d+/g) ?? [];
  const typed = numbers.length === 1 ? cut(numbers[0], order) : numbers;
  if (typed.length !== 3 && typed.length !== order.length) return undefined;
  const part = (letter: string) => typed[order.indexOf(letter)] ?? "0";
  const year = fullYear(part("y"));
  const [month, day, hours, minutes] = [..."MdHm"].map((letter) => Number(part(letter)));
  const hour = hourOfDay(hours, text);
  const date = new Date(year, month - 1, day, hour, minutes);
  const isMeant = date.getMonth() === month - 1 && date.getDate() === day && hour < 24 && minutes < 60;
  if (!isMeant || year < 1000 || year >= 10_000) return undefined;
  return isEnd && (typed.length === 3 || isLastMinute(date)) ? endOfDay(date) : date;
}

/** Whether a time is what a field writes for the end of its day. */
export function isLastMinute(date: Date): boolean {
  return date.getHours() === 23 && date.getMinutes() === 59;
}

/** "2:30 pm" is 14:30, "12:30 a. m." half an hour after midnight. */
function hourOfDay(hours: number, text: string): number {
  const half = /(?:^|\P{L})([ap])\.?\s?m\b/iu.exec(text)?.[1].toLowerCase();
  return half && hours <= 12 ? (hours % 12) + (half === "p" ? 12 : 0) : hours;
}

/** Parts digits without separators: two for each number, and two more for a long year. */
function cut(digits: string, order: readonly string[]): string[] {
  const hasLongYear = digits.length % 4 === 0;
  const widths = order.map((letter) => (letter === "y" && hasLongYear ? 4 : 2));
  let end = 0;
  const parts = widths.map((width) => digits.slice(end, (end += width))).filter(Boolean);
  return parts.join("").length === digits.length ? parts : [];
}

/** A year of two digits is the one within fifty years of this one. */
function fullYear(digits: string): number {
  const year = Number(digits);
  if (digits.length > 2) return year;
  const thisYear = new Date().getFullYear();
  const near = thisYear - (thisYear % 100) + year;
  return near >= thisYear + 50 ? near - 100 : near;
}
