import { inject, type Provider, Service } from "@angular/core";
import { DateAdapter, MAT_DATE_FORMATS, type MatDateFormats, NativeDateAdapter } from "@angular/material/core";
import { format, getDefaultOptions } from "date-fns";

import { LocaleService } from "~/providers/texts/locale.service";

/** Names days and months for Material's calendar in the user's language; its patterns are those of date-fns. */
@Service({ autoProvided: false })
class CalendarDates extends NativeDateAdapter {
  constructor() {
    super();
    this.setLocale(inject(LocaleService).locale);
  }

  override format(date: Date, pattern: string): string {
    return format(date, pattern);
  }

  override getFirstDayOfWeek(): number {
    return getDefaultOptions().weekStartsOn ?? 1;
  }

  /** Single letters are no help: three days begin with P in Turkish. */
  override getDayOfWeekNames(style: "long" | "short" | "narrow"): string[] {
    return super.getDayOfWeekNames(style === "narrow" ? "short" : style);
  }
}

const formats: MatDateFormats = {
  parse: { dateInput: "P" },
  display: {
    dateInput: "P",
    monthLabel: "LLLL",
    monthYearLabel: "LLLL yyyy",
    dateA11yLabel: "PPPP",
    monthYearA11yLabel: "LLLL yyyy",
  },
};

/** What Material's calendar needs. Calendars bring it along, so that pages without one don't load it. */
export const calendarDates: Provider[] = [
  { provide: DateAdapter, useClass: CalendarDates },
  { provide: MAT_DATE_FORMATS, useValue: formats },
];
