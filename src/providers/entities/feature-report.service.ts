import { Service } from "@angular/core";

import type { FeatureReport } from "~/models/system/records";
import { SubjectReportService } from "./subject-report-service";

/** Charts of one parameter over the values of features. */
@Service()
export class FeatureReportService extends SubjectReportService<FeatureReport> {
  constructor() {
    super("GetFeatureBasedReportResults", {
      set: "FeatureReports",
      record: "featureReport",
      links: ["FeatureReportToFeatureValue"],
    });
  }
}
