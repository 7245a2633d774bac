import { formatDate } from "@angular/common";
import { inject, Service } from "@angular/core";

import { datePattern } from "~/models/date-pattern";
import { LocaleService } from "./locale.service";

/** How times are written, in the patterns of all languages. */
const patterns = {
  date: "dd MMM yyyy HH:mm",
  longDate: "dd MMMM yyyy HH:mm",
  longDateWithSecond: "dd MMMM yyyy HH:mm:ss",
  dateTime: "dd MMM yyyy",
  dateTimeWithSecond: "dd MMM yyyy HH:mm:ss",
  longDay: "dd MMMM yyyy",
  time: "HH:mm",
} as const;

export type DatePattern = keyof typeof patterns | "figures";

export function isDatePattern(name?: string): name is DatePattern {
  return name !== undefined && (name === "figures" || Object.hasOwn(patterns, name));
}

/** Writes times as the user's language does, in the device's time zone. */
@Service()
export class Dates {
  readonly #locale = inject(LocaleService);

  /** A time that is missing or can't be read shows as "-". */
  text(time: string | number | Date | null | undefined, pattern: DatePattern = "date"): string {
    if (time === null || time === undefined || time === "") return "-";
    try {
      return formatDate(
        time,
        pattern === "figures" ? `${datePattern()} HH:mm` : patterns[pattern],
        this.#locale.locale,
      );
    } catch {
      return "-";
    }
  }
}
