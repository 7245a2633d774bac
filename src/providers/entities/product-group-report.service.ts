import { Service } from "@angular/core";

import type { ProductGroupReport } from "~/models/system/records";
import { SubjectReportService } from "./subject-report-service";

/** Charts of one parameter over fleets. */
@Service()
export class ProductGroupReportService extends SubjectReportService<ProductGroupReport> {
  constructor() {
    super("GetProductGroupBasedReportResults", {
      set: "ProductGroupReports",
      record: "productGroupReport",
      links: ["ProductGroupReportToProductGroup"],
      deleted: "LCOD_LBL_REPORT_DELETED_SUCCESS",
    });
  }
}
