import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { PeriodicReport } from "~/models/event/records";
import { EventService } from "~/providers/rest/event.service";
import { AbstractService } from "./abstract-service";

/** When general reports are sent, again and again. */
@Service()
export class PeriodicReportService extends AbstractService<PeriodicReport> {
  constructor() {
    super(inject(EventService), "PeriodicReports");
  }

  addReport({ ReportRange, SendPeriod, SendDate, GeneralReportId }: Draft<PeriodicReport>): Promise<PeriodicReport> {
    const body = { ReportRange, SendPeriod, SendDate, GeneralReportId };
    return this.createWithoutQuery(body, {
      success: "LCOD_LBL_PERIODIC_REPORT_ADDED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_ADDING_REPORT",
    });
  }

  deleteReport(id: number): Promise<true> {
    return this.remove(`PeriodicReports/${id}`, {
      success: "LCOD_LBL_REPORT_DELETE_SUCCESS",
      error: "LCOD_LBL_ERROR_DELETING_REPORT",
    });
  }
}
