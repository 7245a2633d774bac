import { Service } from "@angular/core";

import type { CardDataRow, ReportSeries } from "~/models/history/records";
import type { ReportRequestViewModel } from "~/models/report-request";
import type { Response } from "~/models/response";
import type { ProductReport, Report } from "~/models/system/records";
import { timeStamp } from "~/providers/rest/file-request.service";
import { ChartReportService, type ExportHistory } from "./chart-report-service";

/** What the ids of a request stand for. */
export type SelectionType = "product" | "unit" | "featureValue" | "productGroup";

/** Charts of one parameter over products, chosen one by one, by unit, by feature or by fleet. */
@Service()
export class ProductReportService extends ChartReportService<ProductReport> {
  constructor() {
    super({
      set: "ProductReports",
      record: "productReport",
      links: [
        "ProductReportToProduct",
        "ProductReportToUnit",
        "ProductReportToFeatureValue",
        "ProductReportToProductGroup",
      ],
      updated: "LCOD_LBL_REPORT_UPDATED_SUCCESSFULLY",
      added: "LCOD_LBL_REPORT_ADDED_SUCCESSFULLY",
      deleted: "LCOD_LBL_REPORT_DELETED_SUCCESSFULLY",
    });
  }

  getReportResults(
    request: ReportRequestViewModel,
    selectionType: SelectionType = "product",
    forAxisChart: boolean,
    processType = "avg",
  ): Promise<ReportSeries[]> {
    return this.series("GetProductBasedReportResults", request, { selectionType, processType, forAxisChart });
  }

  /** Each product's fuel and working time over the period. */
  getCardData(
    request: ReportRequestViewModel,
    selectionType: SelectionType = "product",
    forAxisChart: boolean,
    processType = "max",
  ): Promise<CardDataRow[]> {
    return this.results("GetProductCardData", request, { selectionType, processType, forAxisChart });
  }

  /** Takes a saved chart, or a chart of a designed report with the user's settings for running that. */
  exportReport(
    { Id, ChartName }: Pick<ProductReport, "Id" | "ChartName">,
    runSettings?: { Id: number },
    processType = "avg",
  ): void {
    const path = `Export(key=${Id})?processType=${processType}&reportFeatureId=${runSettings?.Id ?? ""}`;
    this.saveFile(path, () => ChartName + timeStamp());
  }

  /** All charts of a designed report in one workbook. With product 0 the settings say what they are drawn over. */
  exportMultipleReports(
    { Id, ReportNameTranslation: names }: Pick<Report, "Id" | "ReportNameTranslation">,
    runSettings: { Id: number },
    processType = "avg",
    minDate: Date,
    maxDate: Date,
    productId: number,
  ): void {
    const settings = `processType=${processType}&reportFeatureId=${runSettings.Id}`;
    const period = `minDate=${minDate.toISOString()}&maxDate=${maxDate.toISOString()}`;
    const path = `ExportMultiple(reportId=${Id})?${settings}&${period}&productId=${productId}`;
    this.saveFile(path, () => this.texts.name(names) + timeStamp());
  }

  fetchExportHistory(): Promise<Response<ExportHistory<ProductReport>>> {
    return this.readExportHistory();
  }

  downloadFile(historyId: number, reportName: string): void {
    this.saveExported(historyId, () => reportName + timeStamp());
  }
}
