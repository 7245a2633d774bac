/*
 * Compares units in saved charts by turning a report's links into chosen units and back, and
 * leaves the rest to the page it extends. As units are the only kind of selection, no kind has to
 * be told apart here.
 */
import { Component, inject } from "@angular/core";

import type { ChartChoices } from "~/components/reports/chart-report/chart-choices";
import type { ShownChart } from "~/components/reports/chart-report/chart-tab";
import { SubjectPage } from "~/components/reports/chart-report/subject-page";
import { ZepChartReportComponent } from "~/components/reports/chart-report/zep-chart-report.component";
import type { ReportRequestViewModel } from "~/models/report-request";
import type { UnitReport } from "~/models/system/records";
import { UnitReportService } from "~/providers/entities/unit-report.service";

/** Saved charts that compare units of the company. */
@Component({
  selector: "unit-report",
  imports: [ZepChartReportComponent],
  template: `<zep-chart-report [page]="this" />`,
})
export class UnitReportPage extends SubjectPage<UnitReport> {
  protected readonly service = inject(UnitReportService);
  override readonly selections = ["unit"] as const;
  protected readonly links = "UnitReportToUnit($expand=Unit)";

  /**
   * The default steps in when the report carries no links at all, so that Units is a list in that
   * case too.
   */
  protected targetsOf({ UnitReportToUnit: Units = [] }: ShownChart<UnitReport>) {
    return { Units };
  }

  protected linksOf({ Units }: ChartChoices, UnitReportId?: number) {
    // A link names its unit by id alone; the records on both ends are sent as null.
    const bare = { UnitReportId, Unit: null, UnitReport: null };
    return { UnitReportToUnit: Units.map(({ UnitId }) => ({ UnitId, ...bare })) };
  }

  /** A unit counts with all that it has, whatever the type that gives the limits. */
  protected override requestOf(choices: ChartChoices): ReportRequestViewModel {
    // The undefined has to come after the spread, or the type from the base request would win.
    return { ...super.requestOf(choices), ProductTypeId: undefined };
  }
}
