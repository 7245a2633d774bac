/*
 * Sets up the shared report service for parameter reports by naming the call for results, the set,
 * the record's key and the links to parameters.
 */
import { Service } from "@angular/core";

import type { ParameterReport } from "~/models/system/records";
import { SubjectReportService } from "./subject-report-service";

/** Charts of several parameters of one product. */
@Service()
export class ParameterReportService extends SubjectReportService<ParameterReport> {
  constructor() {
    super("GetParameterBasedReportResults", {
      set: "ParameterReports",
      record: "parameterReport",
      links: ["ParameterReportToParameter"],
    });
  }
}
