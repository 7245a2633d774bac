import { Directive } from "@angular/core";

import type { ReportSeries } from "~/models/history/records";
import type { ReportRequestViewModel } from "~/models/report-request";
import type { SelectionType } from "~/providers/entities/product-report.service";
import type { SubjectReportService } from "~/providers/entities/subject-report-service";
import type { SavedComparison } from "./chart-choices";
import { ComparisonPage } from "./comparison-page";

/** The base of comparisons that are of one kind of subject: only units, fleets or feature values. */
@Directive()
export abstract class SubjectPage<T extends SavedComparison> extends ComparisonPage<T> {
  protected abstract override readonly service: SubjectReportService<T>;

  protected results(
    request: ReportRequestViewModel,
    _selection: SelectionType,
    forAxisChart: boolean,
    processType?: string,
  ): Promise<ReportSeries[]> {
    return this.service.getReportResults(request, forAxisChart, processType);
  }

  protected exportReport(report: T, processType?: string): void {
    this.service.exportReport(report, processType);
  }
}
