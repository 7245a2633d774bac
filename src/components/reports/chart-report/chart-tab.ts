import { computed, signal } from "@angular/core";

import type { SavedFor } from "~/components/reports/report-save-buttons.component";
import { SavedReportTab } from "~/components/reports/saved-report-tab";
import { isSameChoice } from "~/models/same";
import type { ChartChoices, NewChart, SavedChart } from "./chart-choices";

/** What a chart tab begins with: a stored report, or the start of a new one. */
export type ShownChart<T extends SavedChart> = Partial<T> & (T | NewChart);

/** A chart report with what the user has chosen for it since it was read. */
export class ChartTab<T extends SavedChart> extends SavedReportTab<ShownChart<T>, ChartChoices> {
  readonly name = computed(() => this.report().ReportName);
  readonly isNew = computed(() => !this.report().Id);
  /** All that the choices hold has been read. */
  readonly isComplete = signal(true);
  /** The choices with the dates that they mean by now. */
  readonly current = computed(() => ({ ...this.choices(), Period: this.period() }));
  readonly #unsaved = signal<ChartChoices | undefined>(undefined);

  /** The user only wants to see what he has chosen by now. */
  leaveUnsaved(): void {
    this.#unsaved.set(this.choices());
  }

  protected override isJustSeen(): boolean {
    return isSameChoice(this.#unsaved(), this.choices());
  }

  override save(whom: SavedFor): Promise<boolean> {
    this.#unsaved.set(undefined);
    return super.save(whom);
  }
}
