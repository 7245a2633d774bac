import { computed, signal } from "@angular/core";

import type { SavedFor } from "~/components/reports/report-save-buttons.component";
import type { ReportTab } from "~/components/reports/report-tabs";
import { type Period, periodOf } from "~/models/report-period";
import { storedDate } from "~/models/stored-date";
import type { GeneralReport, Parameter, Product } from "~/models/system/records";

/** Of which products a report lists which parameters, in the order in which they were chosen. */
export interface GeneralChoices {
  products: readonly Product[];
  parameters: readonly Parameter[];
  /** The code of a period, -1 for the dates. */
  days: number | null;
  start: Date | null;
  end: Date | null;
}

/** A general report with what the user has chosen for it since it was read. */
export class GeneralTab implements ReportTab {
  readonly report;
  readonly choices;
  readonly name = computed(() => this.report().Name);
  readonly userId = computed(() => this.report().UserId);
  readonly isLeaving = signal(false);
  readonly saving = signal<SavedFor | undefined>(undefined);

  constructor(report: GeneralReport) {
    this.report = signal(report);
    this.choices = signal(choicesOf(report));
  }

  change(changes: Partial<GeneralChoices>): void {
    this.choices.update((choices) => ({ ...choices, ...changes }));
  }

  /** From when to when the report goes if it is read now. */
  period(): { [Bound in keyof Period]: Date | null } {
    const { days, start, end } = this.choices();
    return periodOf(days ?? -1) ?? { start, end };
  }
}

function choicesOf(report: GeneralReport): GeneralChoices {
  const { DatePeriodDays, MinDate, MaxDate } = report;
  return {
    products: (report.GeneralReportToProduct ?? []).flatMap(({ Product }) => Product ?? []),
    parameters: (report.GeneralReportToParameter ?? []).flatMap(({ Parameter }) => Parameter ?? []),
    // Without a code the picker would lock the dates.
    days: DatePeriodDays ?? -1,
    start: storedDate(MinDate),
    end: storedDate(MaxDate),
  };
}
