import { computed } from "@angular/core";

import { type ReportChoices, SavedReportTab } from "~/components/reports/saved-report-tab";
import type { Merging } from "~/models/edit";
import { chosenPeriod } from "~/models/report-period";
import { isSameChoice } from "~/models/same";
import { storedDay, storedLastDay } from "~/models/stored-date";
import type { GeneralReport, Parameter, Product } from "~/models/system/records";

/** Of which products a report lists which parameters, in the order in which they were chosen. */
export interface GeneralChoices extends ReportChoices {
  products: readonly Product[];
  parameters: readonly Parameter[];
}

const inOrder = { about: "Id", isOrdered: true } as const;

/** What others have chosen for a report meanwhile is merged by this. */
export const mergedChoices: Merging<GeneralChoices> = { lists: { products: inOrder, parameters: inOrder } };

/** A general report with what the user has chosen for it since it was read. */
export class GeneralTab extends SavedReportTab<GeneralReport, GeneralChoices> {
  readonly name = computed(() => this.report().Name);
  /** What the values are listed of. */
  readonly listed = computed(
    () => {
      const [{ products, parameters }, { start, end }] = [this.choices(), this.period()];
      return { products, parameters, start, end };
    },
    { equal: isSameChoice },
  );
  /** The products and parameters that show are those that are stored. */
  readonly isStored = computed(() => {
    const [shown, stored] = [this.choices(), choicesOf(this.report())];
    return isSameChoice([shown.products, shown.parameters], [stored.products, stored.parameters]);
  });

  change(changes: Partial<GeneralChoices>): void {
    this.choices.update((choices) => ({ ...choices, ...changes }));
  }
}

export function choicesOf(report: GeneralReport): GeneralChoices {
  const { DatePeriodDays, MinDate, MaxDate } = report;
  return {
    products: (report.GeneralReportToProduct ?? []).flatMap(({ Product }) => Product ?? []),
    parameters: (report.GeneralReportToParameter ?? []).flatMap(({ Parameter }) => Parameter ?? []),
    // Without a code the picker would lock the dates.
    Period: chosenPeriod({ days: DatePeriodDays ?? -1, start: storedDay(MinDate), end: storedLastDay(MaxDate) }),
  };
}
