import { Service } from "@angular/core";

import type { ReportSeries } from "~/models/history/records";
import type { ReportRequestViewModel } from "~/models/report-request";
import type { ProductReportSingleChart } from "~/models/system/records";
import { timeStamp } from "~/providers/rest/file-request.service";
import { ChartReportService } from "./chart-report-service";

/** Charts that stand ready for each product of a type. */
@Service()
export class ProductSingleReportService extends ChartReportService<ProductReportSingleChart> {
  constructor() {
    super({
      set: "ProductReportSingleCharts",
      record: "productReportSingleChart",
      links: ["ProductReportSingleChartToParameterDefinition"],
      updated: "LCOD_LBL_REPORT_UPDATED_SUCCESS",
      added: "LCOD_LBL_REPORT_ADDED_SUCCESS",
      deleted: "LCOD_LBL_CHART_DELETED_SUCCESS",
      notDeleted: "LCOD_LBL_ERROR_DELETING_CHART",
    });
  }

  getReportResults(
    request: ReportRequestViewModel,
    forAxisChart: boolean,
    processType = "avg",
  ): Promise<ReportSeries[]> {
    return this.series("GetParameterBasedReportResults", request, { processType, forAxisChart });
  }

  exportReport({ Id, ChartName }: Pick<ProductReportSingleChart, "Id" | "ChartName">, product: { Id: number }): void {
    this.saveFile(`Export(key=${Id},productKey=${product.Id})`, () => ChartName + timeStamp());
  }
}
