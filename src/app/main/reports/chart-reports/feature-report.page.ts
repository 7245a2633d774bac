/*
 * Ties the shared chart page to reports on feature values, in both directions. Stored link rows
 * become the chosen feature and values through targetsOf, and linksOf turns the chosen values back
 * into link rows.
 */
import { Component, inject } from "@angular/core";

import type { ChartChoices } from "~/components/reports/chart-report/chart-choices";
import type { ShownChart } from "~/components/reports/chart-report/chart-tab";
import { SubjectPage } from "~/components/reports/chart-report/subject-page";
import { ZepChartReportComponent } from "~/components/reports/chart-report/zep-chart-report.component";
import type { FeatureReport } from "~/models/system/records";
import { FeatureReportService } from "~/providers/entities/feature-report.service";

/** Saved charts that compare what has one value of a feature with what has another. */
@Component({
  selector: "feature-report",
  imports: [ZepChartReportComponent],
  template: `<zep-chart-report [page]="this" />`,
})
export class FeatureReportPage extends SubjectPage<FeatureReport> {
  protected readonly service = inject(FeatureReportService);
  override readonly selections = ["featureValue"] as const;

  protected readonly links = this.expandFeatureValues("FeatureReportToFeatureValue");

  /**
   * An empty list of rows still goes to valuesIn; only a report without the property keeps the
   * current choice.
   */
  protected targetsOf({ FeatureReportToFeatureValue: rows }: ShownChart<FeatureReport>, now: ChartChoices) {
    // A new report begins with what the one before it compares.
    return rows ? this.valuesIn(rows, now) : { Feature: now.Feature, FeatureValues: now.FeatureValues };
  }

  protected linksOf({ FeatureValues }: ChartChoices, FeatureReportId?: number) {
    // Only ids identify the two ends of a link, so the expanded objects are nulled.
    // FeatureReportId stays undefined when none is given.
    const bare = { FeatureReportId, FeatureValue: null, FeatureReport: null };
    return { FeatureReportToFeatureValue: FeatureValues.map(({ Id }) => ({ FeatureValueId: Id, ...bare })) };
  }
}
