/*
 * Creates, changes, empties and deletes reports built of areas and charts, and keeps the settings
 * with which each user runs them. A new report arrives as one nested draft, while an update brings
 * its parts in separate lists: charts are checked, the report and its lists are stored, and
 * storeLayout then brings areas and charts in line. Settings are found by report and signed-in
 * user through settingsFor.
 */
import type { Call, Handlers } from "../../call.ts";
import { type Cell, type Draft, Refusal, type Row } from "../../store.ts";
import {
  cellOf,
  checkLinks,
  checkRecords,
  create,
  merge,
  need,
  remove,
  removal,
  rowsOf,
  single,
  storeLists,
  typeOf,
} from "./records.ts";

/** Reports that an administrator lays out in areas with charts, and each user's settings for running them. */
export const designedReports: Handlers = {
  "POST Reports": (call) => {
    const report = call.body as Draft;
    checkAreas(call, draftsIn(report, "Area"));
    return [create(call, "Report", report)];
  },
  "GET GetReportById({id})": single("Report"),
  "PATCH UpdateReportById({id})": (call) => {
    const report = need(call, "Report", call.keys["id"]);
    const design = call.body as Design;
    // Charts are checked in both places where they can stand, and before the first write, so that
    // an unknown type or parameter is refused while the report is still unchanged.
    checkAreas(call, design.areas);
    for (const chart of design.chart) checkChart(call, chart);
    merge(call, "Report", report, design.report);
    storeLists(call, "Report", report, {
      ReportToUnit: design.reportToUnit,
      ReportToProductType: design.reportToProductType,
      ReportNameTranslation: design.reportNameTranslations,
      ReportDescriptionTranslation: design.reportDescriptionTranslations,
    });
    storeLayout(call, report, design);
    return [report];
  },
  "DELETE DeleteReportById({id})": removal("Report"),
  "DELETE ClearReportById({id})": (call) => {
    const report = need(call, "Report", call.keys["id"]);
    // Only the areas are removed; the report row itself stays and is returned.
    for (const area of rowsOf(call, "Report", report["Id"], "Area")) remove(call, "Area", area);
    return [report];
  },

  "GET GetReportFeaturesByReportId({reportId})": (call) => settingsFor(call, call.keys["reportId"]),
  "POST AddReportFeature": (call) => {
    const draft = call.body as Draft;
    const report = need(call, "Report", cellOf(draft, "ReportId"), 400);
    // Removing the user's former settings for this report first keeps them at one row.
    for (const former of settingsFor(call, report["Id"])) remove(call, "ReportFeatures", former);
    return [create(call, "ReportFeatures", { ...draft, UserId: call.session.userId })];
  },
  "PATCH UpdateReportFeatureById({reportFeaturesId})": (call) => {
    const settings = need(call, "ReportFeatures", call.keys["reportFeaturesId"]);
    if (settings["UserId"] !== call.session.userId) throw new Refusal(403, "These are the settings of another user.");
    const body = call.body as { reportFeatures: Draft; reportFeaturesToProductArray: Draft[] };
    // Owner and report are taken from the stored row and spread last, so the body can't hand the
    // settings to another user or report.
    const { UserId, ReportId } = settings;
    merge(call, "ReportFeatures", settings, { ...body.reportFeatures, UserId, ReportId });
    storeLists(call, "ReportFeatures", settings, { ReportFeaturesToProduct: body.reportFeaturesToProductArray });
    return [settings];
  },
};

interface Design {
  report: Draft;
  areas: Draft[];
  chart: Draft[];
  reportToUnit: Draft[];
  reportToProductType: Draft[];
  reportNameTranslations: Draft[];
  reportDescriptionTranslations: Draft[];
  deletedChartsId: number[];
  deletedAreasId: number[];
}

/**
 * A list that is missing or null counts as empty.
 */
const draftsIn = (draft: Draft, list: string) => (draft[list] ?? []) as Draft[];

function checkAreas(call: Call, areas: readonly Draft[]): void {
  for (const area of areas) for (const chart of draftsIn(area, "Chart")) checkChart(call, chart);
}

/** Refuses a chart of a type, a parameter or a way of processing that doesn't exist. */
function checkChart(call: Call, chart: Draft): void {
  // A new chart must name its type. A stored one is checked only if the draft carries the field,
  // so a partial change may leave it out.
  if (!chart["Id"] || "ChartTypeId" in chart) need(call, "ChartType", cellOf(chart, "ChartTypeId"), 400);
  checkRecords(call, chart, ["Parameter", "ReportDataProcessType"]);
  checkLinks(call, typeOf("Chart").navs.get("ChartToParameters")!, "Chart", draftsIn(chart, "ChartToParameters"));
}

/** Stores areas and charts. The charts of a new area come inside it; the others stand in the list of all charts. */
function storeLayout(call: Call, report: Row, { areas, chart: charts, deletedAreasId, deletedChartsId }: Design): void {
  // Runs through the report's own areas instead of the lists of ids, so an id that belongs to
  // another report removes nothing.
  for (const area of rowsOf(call, "Report", report["Id"], "Area")) {
    if (deletedAreasId.includes(Number(area["Id"]))) {
      remove(call, "Area", area);
      continue;
    }
    for (const chart of rowsOf(call, "Area", area["Id"], "Chart"))
      if (deletedChartsId.includes(Number(chart["Id"]))) remove(call, "Chart", chart);
  }

  // An area without an Id is created along with what it contains. One with an Id must already
  // belong to this report, and ReportId is set last in both cases, whatever the draft says.
  for (const area of areas) {
    if (!area["Id"]) {
      create(call, "Area", { ...area, ReportId: report["Id"] });
      continue;
    }
    const stored = rowsOf(call, "Report", report["Id"], "Area").find((row) => row["Id"] === area["Id"]);
    if (!stored) throw new Refusal(400, `Area ${cellOf(area, "Id")} is none of this report.`);
    merge(call, "Area", stored, { ...area, ReportId: report["Id"] });
    // Charts are picked by AreaId, so a chart in the list is stored only if its area is also among
    // the areas sent. With area 5 sent, a chart of area 6 is passed over.
    for (const chart of charts.filter((chart) => chart["AreaId"] === area["Id"])) storeChart(call, stored, chart);
  }
}

function storeChart(call: Call, area: Row, chart: Draft): void {
  if (!chart["Id"]) {
    create(call, "Chart", chart);
    return;
  }
  // The search covers this area only: a chart that is stored under another area is refused, not
  // moved here.
  const stored = rowsOf(call, "Area", area["Id"], "Chart").find((row) => row["Id"] === chart["Id"]);
  if (!stored) throw new Refusal(400, `Chart ${cellOf(chart, "Id")} is none of area ${area["Id"]}.`);
  merge(call, "Chart", stored, chart);
  storeLists(call, "Chart", stored, { ChartToParameters: chart["ChartToParameters"] as Draft[] | undefined });
}

/** The signed-in user's settings for running a report: at most one row. */
function settingsFor({ db, session }: Call, reportId: Cell): readonly Row[] {
  return db.source("system", "ReportFeatures").where(["ReportId", "UserId"], [reportId, session.userId]);
}
