/*
 * Binds the shared subject reports to units by naming the operation, the set, the record and the
 * link to units. Only the naming of downloaded files differs from the base class.
 */
import { Service } from "@angular/core";

import type { UnitReport } from "~/models/system/records";
import { timeStamp } from "~/providers/rest/file-request.service";
import { SubjectReportService } from "./subject-report-service";

/** Charts of one parameter over units of the company. */
@Service()
export class UnitReportService extends SubjectReportService<UnitReport> {
  constructor() {
    super("GetUnitBasedReportResults", { set: "UnitReports", record: "unitReport", links: ["UnitReportToUnit"] });
  }

  /**
   * Adds the time stamp that the base class leaves out, taken when the callback runs.
   */
  override downloadFile(historyId: number, reportName: string): void {
    this.saveExported(historyId, () => reportName + timeStamp());
  }
}
