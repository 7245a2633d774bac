import { inject } from "@angular/core";

import { Configure } from "~/models/configure";
import { onTheirDays } from "~/models/day-steps";
import type { Draft } from "~/models/draft";
import type { ReportSeries } from "~/models/history/records";
import type { ReportRequestViewModel } from "~/models/report-request";
import type { Response } from "~/models/response";
import { REPORT_TIMEOUT } from "~/providers/rest/api";
import { FileRequestService } from "~/providers/rest/file-request.service";
import { HistoryService } from "~/providers/rest/history.service";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** A workbook that was made of a report. */
export interface ExportHistory<Report> {
  Id: number;
  ReportId: number;
  CreatedTime: string;
  Report?: Report | null;
}

/** How results are asked for. */
type Choices = Readonly<Record<string, string | boolean>>;

/** What a kind of chart reports has of its own. */
export interface ChartReportKind<T> {
  set: string;
  /** The record's name in the body of a change. */
  record: string;
  /** Lists of what the chart is drawn over. They stand beside the record there. */
  links: readonly (keyof T & string)[];
  updated?: string;
  added?: string;
  deleted?: string;
  notDeleted?: string;
}

/**
 * Saved charts: the system back end keeps them and makes workbooks of them, the history back end answers with what they
 * show.
 */
export abstract class ChartReportService<T extends { Id: number }> extends AbstractService<T> {
  private readonly history = inject(HistoryService);
  private readonly files = inject(FileRequestService);

  protected constructor(private readonly kind: ChartReportKind<T>) {
    super(inject(SystemService), kind.set);
  }

  updateReport(report: Draft<T> & { Id: number }): Promise<T> {
    const record: Record<string, unknown> = { ...report };
    const body = { [this.kind.record]: record };
    for (const list of this.kind.links) {
      body[`${list[0].toLowerCase()}${list.slice(1)}Array`] = record[list] as Record<string, unknown>;
      delete record[list];
    }
    return this.change(report.Id, body, {
      success: this.kind.updated ?? "LCOD_LBL_REPORT_UPDATE_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_REPORT",
    });
  }

  addReport(report: Draft<T>): Promise<T> {
    const outcome = {
      success: this.kind.added ?? "LCOD_LBL_REPORT_ADD_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_REPORT",
    };
    return this.create(report, outcome, []);
  }

  deleteReport(reportId: number): Promise<true> {
    return this.remove(`${this.kind.set}/${reportId}`, {
      success: this.kind.deleted ?? "LCOD_LBL_REPORT_DELETE_SUCCESS",
      error: this.kind.notDeleted ?? "LCOD_LBL_ERROR_DELETING_REPORT",
    });
  }

  /** What a chart shows, one row a series. `choices` stand in the address in their order. */
  protected async series(
    operation: string,
    request: ReportRequestViewModel,
    choices: Choices & { forAxisChart: boolean },
  ): Promise<ReportSeries[]> {
    const rows = await this.results<ReportSeries>(operation, request, choices);
    return choices.forAxisChart ? onTheirDays(rows, request) : rows;
  }

  protected results<R>(operation: string, request: ReportRequestViewModel, choices: Choices): Promise<R[]> {
    const query = Object.entries(choices).map(([name, value]) => `${name}=${value}`);
    return this.writeBody(() => this.history.ask(`Reports/${operation}?${query.join("&")}`, request, REPORT_TIMEOUT), {
      error: "LCOD_LBL_ERROR_GETTING_REPORT_RESULTS",
    });
  }

  protected readExportHistory(): Promise<Response<ExportHistory<T>>> {
    return this.readList(`${this.kind.set}/GetExportHistory`);
  }

  protected saveExported(historyId: number, fileName: () => string): void {
    this.saveFile(`DownloadExportedFile(key=${historyId})`, fileName);
  }

  protected saveFile(path: string, fileName: () => string): void {
    void this.files.save(`${Configure.SystemUrl}/api/${this.kind.set}/${path}`, fileName);
  }
}
