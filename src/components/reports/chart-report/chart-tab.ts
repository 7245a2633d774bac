import { computed, type Injector, signal } from "@angular/core";
import { type FieldTree, form, readonly, required, type SchemaPath, type SchemaPathTree } from "@angular/forms/signals";

import type { SavedFor } from "~/components/reports/report-save-buttons.component";
import type { ReportTab } from "~/components/reports/report-tabs";
import type { ChartChoices, NewChart, SavedChart } from "./chart-choices";

/** What a chart tab begins with: a stored report, or the start of a new one. */
export type ShownChart<T extends SavedChart> = Partial<T> & (T | NewChart);

/** A chart report with what the user has chosen for it since it was read. */
export class ChartTab<T extends SavedChart> implements ReportTab {
  readonly report;
  readonly choices;
  readonly form: FieldTree<ChartChoices>;
  readonly name = computed(() => this.report().ReportName);
  readonly userId = computed(() => this.report().UserId);
  readonly isNew = computed(() => !this.report().Id);
  readonly isLeaving = signal(false);
  readonly saving = signal<SavedFor | undefined>(undefined);
  /** All that the choices hold has been read. */
  readonly isComplete = signal(true);

  constructor(
    report: ShownChart<T>,
    choices: ChartChoices,
    rules: (path: SchemaPathTree<ChartChoices>) => void,
    injector: Injector,
  ) {
    this.report = signal(report);
    this.choices = signal(choices);
    this.form = form(
      this.choices,
      (path) => {
        readonly(path as SchemaPath<ChartChoices>, ({ state }) => state.submitting());
        required(path.ReportDataProcessTypeId);
        rules(path);
      },
      { injector },
    );
  }

  /** The report has been stored like this. */
  store(report: T, choices: ChartChoices): void {
    this.report.set(report);
    this.form().reset(choices);
  }
}
