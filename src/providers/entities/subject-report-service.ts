/*
 * Gives chart reports that compare subjects their common requests. A subclass hands the
 * constructor an operation and a report kind; results are asked for by that operation, while
 * exports and their history go through ChartReportService.
 */
import type { ReportSeries } from "~/models/history/records";
import type { ReportRequestViewModel } from "~/models/report-request";
import type { Response } from "~/models/response";
import { timeStamp } from "~/providers/rest/file-request.service";
import { type ChartReportKind, ChartReportService, type ExportHistory } from "./chart-report-service";

/** Charts that compare one kind of subject: units, fleets, feature values, or the parameters of a product. */
export abstract class SubjectReportService<T extends { Id: number; ReportName: string }> extends ChartReportService<T> {
  protected constructor(
    private readonly operation: string,
    kind: ChartReportKind<T>,
  ) {
    super(kind);
  }

  getReportResults(
    request: ReportRequestViewModel,
    forAxisChart: boolean,
    processType = "avg",
  ): Promise<ReportSeries[]> {
    return this.series(this.operation, request, { processType, forAxisChart });
  }

  /**
   * Returns nothing to wait for. The name is built in a callback, so the time stamp is taken when
   * saveFile asks for it.
   */
  exportReport({ Id, ReportName }: { Id: number; ReportName: string }, processType = "avg"): void {
    this.saveFile(`Export(key=${Id})?processType=${processType}`, () => ReportName + timeStamp());
  }

  fetchExportHistory(): Promise<Response<ExportHistory<T>>> {
    return this.readExportHistory();
  }

  /**
   * Uses the bare report name; a subclass that wants a time stamp overrides this, as
   * UnitReportService does.
   */
  downloadFile(historyId: number, reportName: string): void {
    this.saveExported(historyId, () => reportName);
  }
}
