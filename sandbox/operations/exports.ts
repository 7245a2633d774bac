/*
 * Answers the export addresses by finding the record, turning it into a plan and handing that plan
 * to workbookOf. The handlers from exportsOf also store the plan in a history table, from which
 * the same workbook can be made later. Runs of designed reports and single charts return their
 * workbook without a history entry.
 */
import type { Call, Handlers } from "../call.ts";
import type { Row } from "../store.ts";
import { need, needReport, reportsFor } from "./access.ts";
import { chartReport, designedCharts, designedReport, generalReport, type Plan, singleChart } from "./exports/plans.ts";
import { workbookOf } from "./exports/sheets.ts";

/**
 * Kept apart because the table below replaces its Export handler and still falls back to this one.
 * The replacement has to stand after the spread, or the spread would overwrite it.
 */
const productReports = exportsOf("ProductReport", chartReport("ProductReport"));

/** System service: workbooks of reports and their history. */
export const exports: Handlers = {
  ...exportsOf("UnitReport", chartReport("UnitReport")),
  ...productReports,
  ...exportsOf("ProductGroupReport", chartReport("ProductGroupReport")),
  ...exportsOf("FeatureReport", chartReport("FeatureReport")),
  ...exportsOf("ParameterReport", chartReport("ParameterReport")),
  ...exportsOf("GeneralReport", generalReport),

  // With settings for a run the key is a chart of a designed report.
  "GET ProductReports/Export(key={id})": (call) => {
    // A missing id becomes NaN and 0 stays 0; both mean an ordinary product report.
    if (!Number(call.params["reportFeatureId"])) return productReports["GET ProductReports/Export(key={id})"](call);
    const chart = need(call, "system", "Chart", call.keys["id"]);
    return workbookOf(call, designedCharts(call, String(chart["ChartName"]), [chart]));
  },
  "GET ProductReports/ExportMultiple(reportId={reportId})": (call) =>
    workbookOf(call, designedReport(call, need(call, "system", "Report", call.keys["reportId"]))),
  "GET ProductReportSingleCharts/Export(key={id},productKey={productId})": (call) => {
    const product = need(call, "system", "Product", call.keys["productId"]);
    const chart = need(call, "system", "ProductReportSingleChart", call.keys["id"]);
    return workbookOf(call, singleChart(call, chart, product["Id"]));
  },
};

/** Export, history and repeated download of one type of report. */
function exportsOf(type: string, planOf: (call: Call, report: Row) => Plan): Handlers {
  return {
    [`GET ${type}s/Export(key={id})`]: (call) => {
      const report = needReport(call, type, call.keys["id"]);
      const plan = planOf(call, report);
      // This comes before the insert because workbookOf throws its refusals at once, so a refused
      // export leaves no history entry.
      const reply = workbookOf(call, plan);
      call.db.table("system", `${type}History`).insert({
        ReportId: report["Id"],
        CreatedTime: call.now,
        ExportType: call.params["isPeriodic"] === "true" ? "LCOD_LBL_PERIODIC" : "LCOD_LBL_MANUEL",
        $plan: JSON.stringify(plan),
        $company: call.session.companyId,
      });
      return reply;
    },

    [`GET ${type}s/GetExportHistory`]: (call) => {
      const [isFor, reports] = [reportsFor(call), call.db.source("system", type)];
      const entries = call.db.source("system", `${type}History`).all();
      // Who sees an entry is decided by its report, not by the entry itself.
      return entries.filter((entry) => isFor(reports.find(entry["ReportId"])));
    },

    [`GET ${type}s/DownloadExportedFile(key={historyId})`]: (call) => {
      const entry = need(call, "system", `${type}History`, call.keys["historyId"]);
      // Checked even when a stored plan makes the report's content unnecessary, so that a download
      // needs the same access as an export.
      const report = needReport(call, type, entry["ReportId"]);
      const plan = entry["$plan"] as string | undefined;
      const now = String(entry["CreatedTime"]);
      // An entry without a plan gets one from the report as it is now, but with the clock set to
      // the time of the export, so a period counted back from now ends where it did then.
      return workbookOf(call, plan ? (JSON.parse(plan) as Plan) : planOf({ ...call, now }, report));
    },
  };
}
