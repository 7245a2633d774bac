import { computed, signal } from "@angular/core";

import type { SavedFor } from "~/components/reports/report-save-buttons.component";
import type { ReportTab } from "~/components/reports/report-tabs";
import { isSame, rebased } from "~/models/rebased";
import { currentPeriod, isQuick, type PickedPeriod } from "~/models/report-period";
import { storedDay, storedLastDay } from "~/models/stored-date";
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
  /** What was chosen when the report was stored last. */
  readonly stored;
  /** The products and parameters that show are those that are stored. */
  readonly isStored = computed(() => {
    const [shown, stored] = [this.choices(), this.stored()];
    return areAlike(shown.products, stored.products) && areAlike(shown.parameters, stored.parameters);
  });
  readonly name = computed(() => this.report().Name);
  readonly userId = computed(() => this.report().UserId);
  readonly isLeaving = signal(false);
  readonly saving = signal<SavedFor | undefined>(undefined);

  constructor(report: GeneralReport) {
    this.report = signal(report);
    this.choices = signal(choicesOf(report));
    this.stored = signal(this.choices());
  }

  change(changes: Partial<GeneralChoices>): void {
    this.choices.update((choices) => ({ ...choices, ...changes }));
  }

  /** Lays what the user has chosen over the report as others have left it by now. */
  catchUp(today: GeneralReport): void {
    const [before, now] = [this.stored(), choicesOf(today)].map(undated);
    if (isSame(before, now)) return;
    this.choices.update((chosen) => currentPeriod(rebased(before, undated(chosen), now)));
    this.stored.set(now);
  }

  /** From when to when the report goes if it is read now. */
  period(): Required<PickedPeriod> {
    const { days, start, end } = this.choices();
    return currentPeriod({ days, start, end });
  }
}

/** The dates of a quick period are those of the clock and no choice. */
function undated(choices: GeneralChoices): GeneralChoices {
  return isQuick(choices.days) ? { ...choices, start: null, end: null } : choices;
}

function areAlike(some: readonly { Id: number }[], others: readonly { Id: number }[]): boolean {
  return some.length === others.length && some.every(({ Id }) => others.some((other) => other.Id === Id));
}

function choicesOf(report: GeneralReport): GeneralChoices {
  const { DatePeriodDays, MinDate, MaxDate } = report;
  // Without a code the picker would lock the dates.
  const days = DatePeriodDays ?? -1;
  return {
    products: (report.GeneralReportToProduct ?? []).flatMap(({ Product }) => Product ?? []),
    parameters: (report.GeneralReportToParameter ?? []).flatMap(({ Parameter }) => Parameter ?? []),
    ...currentPeriod({ days, start: storedDay(MinDate), end: storedLastDay(MaxDate) }),
  };
}
