import { format, getDefaultOptions, isValid, parse, startOfToday } from "date-fns";
import { enUS } from "date-fns/locale";

/** The short form of the user's language, followed by the time of day where it counts. */
function pattern(withClock: boolean): string {
  const { locale = enUS } = getDefaultOptions();
  const date = locale.formatLong.date({ width: "short" });
  return withClock ? `${date} HH:mm` : date;
}

export function dateText(date: Date | null | undefined, withClock = false): string {
  return isValid(date) ? format(date!, pattern(withClock)) : "";
}

/**
 * Reads what a user has typed: any separators, or none, as number keyboards of phones may lack them; years of two or
 * four digits; the time may be missing.
 */
export function typedDate(text: string, withClock = false): Date | undefined {
  const numbers = text.match(/\d+/g) ?? [];
  const separator = numbers.length > 1 ? " " : "";
  for (const clock of withClock ? [false, true] : [false]) {
    const parts = pattern(clock).match(/[a-z]+/gi)!;
    for (const year of ["yy", "yyyy"]) {
      const date = parse(numbers.join(separator), parts.join(separator).replace(/y+/, year), startOfToday());
      if (isValid(date) && date.getFullYear() >= 1000) return date;
    }
  }
  return undefined;
}
