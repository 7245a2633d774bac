import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { Chart, Report } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** Reports that an administrator lays out in areas with charts. */
@Service()
export class ReportService extends AbstractService<Report> {
  constructor() {
    super(inject(SystemService), "Reports");
  }

  async getReportsById(reportId: number): Promise<Report | undefined> {
    return (await this.readBody<Report[]>(`GetReportById(${reportId})${this.query().getQuery()}`))[0];
  }

  /** Stores a new report with all that it holds. `isRepeatable`: the next try finds what this one has stored. */
  addReports(report: Draft<Report>, isRepeatable = false): Promise<Report> {
    return this.createWithoutQuery(report, {
      isRepeatable,
      success: "LCOD_LBL_REPORT_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_REPORT",
    });
  }

  /** The lists may have gaps where the designer has taken something out. */
  updateReports(
    report: Draft<Report>,
    charts: readonly (Draft<Chart> | null | undefined)[],
    id: number,
    deletedCharts: readonly number[],
    deletedAreas: readonly number[],
  ): Promise<Report> {
    const areas = report.Area?.filter(Boolean);
    const body = {
      report: { ...report, Area: areas },
      areas,
      chart: charts.filter(Boolean),
      reportToUnit: report.ReportToUnit,
      reportToProductType: report.ReportToProductType,
      reportNameTranslations: report.ReportNameTranslation,
      reportDescriptionTranslations: report.ReportDescriptionTranslation,
      deletedChartsId: deletedCharts,
      deletedAreasId: deletedAreas,
    };
    return this.write(() => this.restService.patch(`UpdateReportById(${id})`, body), {
      success: "LCOD_LBL_REPORT_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_REPORT",
    });
  }

  deleteReports(reportId: number): Promise<true> {
    return this.remove(`DeleteReportById(${reportId})`, {
      success: "LCOD_LBL_REPORT_DELETED_SUCCESS",
      error: "LCOD_LBL_ERROR_DELETING_REPORT",
    });
  }

  /** Takes all areas and charts out of a report. */
  clearReportById(reportId: number): Promise<Report> {
    return this.write(() => this.restService.delete(`ClearReportById(${reportId})`), {
      does: "command",
      success: "LCOD_LBL_REPORT_CLEARED_SUCCESS",
      error: "LCOD_LBL_ERROR_CLEARING_REPORT",
    });
  }

  async getReports(): Promise<Report[]> {
    return this.find(this.query());
  }
}
