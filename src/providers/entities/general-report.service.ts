import { inject, Service } from "@angular/core";
import { format, isValid } from "date-fns";

import { Configure } from "~/models/configure";
import type { Draft } from "~/models/draft";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { GeneralReport, GeneralReportHistory } from "~/models/system/records";
import { FileRequestService, timeStamp } from "~/providers/rest/file-request.service";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

type Time = string | Date | null | undefined;

/** Saved choices of products, parameters and a period, whose bare values are listed or sent as a workbook. */
@Service()
export class GeneralReportService extends AbstractService<GeneralReport> {
  private readonly files = inject(FileRequestService);

  constructor() {
    super(inject(SystemService), "GeneralReports", new QueryBuilder());
  }

  addReport(report: Draft<GeneralReport>): Promise<GeneralReport> {
    return this.createWithoutQuery(report, {
      success: "LCOD_LBL_REPORT_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_REPORT",
    });
  }

  /** A period of its own is kept as whole days; one with a code is worked out anew for each run. */
  updateReport(report: Draft<GeneralReport> & { Id: number }): Promise<GeneralReport> {
    const hasCode = typeof report.DatePeriodDays === "number";
    const MinDate = hasCode ? null : dayOf(report.MinDate, "00:00:00");
    const MaxDate = hasCode ? null : dayOf(report.MaxDate, "23:59:59");
    const body = {
      generalReport: { ...report, MinDate, MaxDate },
      generalReportToParameter: report.GeneralReportToParameter ?? null,
      generalReportToProduct: report.GeneralReportToProduct ?? null,
    };
    return this.write(() => this.restService.patch(`GeneralReports/${report.Id}`, body), {
      success: "LCOD_LBL_REPORT_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_REPORT",
    });
  }

  deleteReport(reportId: number): Promise<true> {
    return this.remove(`GeneralReports/${reportId}`, {
      success: "LCOD_LBL_REPORT_DELETE_SUCCESS",
      error: "LCOD_LBL_ERROR_DELETING_REPORT",
    });
  }

  exportReport({
    Id,
    Name,
    MinDate,
    MaxDate,
  }: Pick<GeneralReport, "Id" | "Name"> & { MinDate?: Time; MaxDate?: Time }): void {
    const [from, to] = [MinDate, MaxDate].map((time) => new Date(time ?? NaN));
    if (!isValid(from) || !isValid(to)) {
      const text = this.texts.get("LCOD_LBL_GENERAL_REPORT_ERROR_DATE_NOT_SELECTED");
      this.notices.showSnackBar("error", text);
      return;
    }
    const period = `minDate=${from.toISOString()}&maxDate=${to.toISOString()}`;
    this.saveFile(`Export(key=${Id})?isPeriodic=false&${period}`, () => Name + timeStamp());
  }

  fetchExportHistory(): Promise<Response<GeneralReportHistory>> {
    return this.readList("GeneralReports/GetExportHistory");
  }

  downloadFile(historyId: number, reportName: string): void {
    this.saveFile(`DownloadExportedFile(key=${historyId})`, () => reportName);
  }

  private saveFile(path: string, fileName: () => string): void {
    void this.files.save(`${Configure.SystemUrl}/api/GeneralReports/${path}`, fileName);
  }
}

/** The day on the user's calendar, at a time of the clock and without an offset. No time stays no time. */
function dayOf(time: Time, clock: string): Time {
  return time ? `${format(new Date(time), "yyyy-MM-dd")}T${clock}` : time;
}
