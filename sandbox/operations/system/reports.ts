/*
 * Builds the handlers for saved reports, most of them generated from a table that gives each kind
 * of chart its link lists. A request to create a chart is checked before create stores it. A
 * change passes through the shared change handler, which calls the checks given here before it
 * merges the record and then stores the lists. General reports are written out because their list
 * members have other names and their owner is taken from the session.
 */
import type { Call, Handler, Handlers } from "../../call.ts";
import { type Draft, Refusal } from "../../store.ts";
import { needReport, reportsFor } from "../access.ts";
import { cellOf, change, checkRecords, create, need, removal } from "./records.ts";

/** The kinds of chart reports and what each is drawn for. */
const charts: Record<string, string[]> = {
  UnitReport: ["UnitReportToUnit"],
  ProductReport: [
    "ProductReportToProduct",
    "ProductReportToUnit",
    "ProductReportToFeatureValue",
    "ProductReportToProductGroup",
  ],
  ProductGroupReport: ["ProductGroupReportToProductGroup"],
  FeatureReport: ["FeatureReportToFeatureValue"],
  ParameterReport: ["ParameterReportToParameter"],
};

/** Chart reports, whose bodies follow one pattern, and general reports. */
export const reports: Handlers = {
  ...Object.fromEntries(
    Object.entries(charts).flatMap(([type, links]) => [
      [`GET ${type}s`, savedReports(type)],
      [`POST ${type}s`, (call) => [create(call, type, checkedChart(call))]],
      [
        `PATCH ${type}s/{id}`,
        change(type, {
          record: lowerFirst(type),
          lists: listsOf(links),
          // The change handler has looked the row up by company only, so needReport is asked here
          // too, before anything is merged.
          check: (call, row, record) => {
            needReport(call, type, row["Id"]);
            checkChart(call, record);
          },
        }),
      ],
      [`DELETE ${type}s/{id}`, deletion(type)],
    ]),
  ),

  "PATCH ProductReportSingleCharts/{id}": change("ProductReportSingleChart", {
    record: "productReportSingleChart",
    lists: listsOf(["ProductReportSingleChartToParameterDefinition"]),
  }),
  "DELETE ProductReportSingleCharts/{id}": removal("ProductReportSingleChart"),

  "GET GeneralReports": savedReports("GeneralReport"),
  "POST GeneralReports": (call) => {
    // The null stands first so that a Name in the body replaces it; a body without one reaches
    // checkName as null and gets a 400.
    checkName({ Name: null, ...(call.body as Draft) }, "Name");
    // UserId comes after the body, so the session's user wins over one that the body names.
    return [create(call, "GeneralReport", { ...(call.body as Draft), UserId: call.session.userId })];
  },
  "PATCH GeneralReports/{id}": change("GeneralReport", {
    // No null is put in for Name here: a change that leaves it out passes, and the stored name
    // stays.
    check: (call, row, record) => {
      needReport(call, "GeneralReport", row["Id"]);
      checkName(record, "Name");
    },
    record: "generalReport",
    lists: { GeneralReportToParameter: "generalReportToParameter", GeneralReportToProduct: "generalReportToProduct" },
  }),
  "DELETE GeneralReports/{id}": deletion("GeneralReport"),
};

/**
 * UnitReportToUnit, for example, is read from the body's member unitReportToUnitArray.
 */
function listsOf(links: readonly string[]): Record<string, string> {
  return Object.fromEntries(links.map((link) => [link, `${lowerFirst(link)}Array`]));
}

/** Those that the user may see. */
function savedReports(type: string): Handler {
  return (call) => call.db.source("system", type).all().filter(reportsFor(call));
}

function deletion(type: string): Handler {
  return (call) => {
    // This must come before removal, which by itself only asks whether the company may see the
    // record.
    needReport(call, type, call.keys["id"]);
    return removal(type)(call);
  };
}

/**
 * The nulls make an absent name or process type fail like an empty one. They serve the check
 * alone: what is returned and stored is the body as sent.
 */
function checkedChart(call: Call): Draft {
  const draft = call.body as Draft;
  checkChart(call, { ReportName: null, ReportDataProcessTypeId: null, ...draft });
  return draft;
}

/** Refuses a name of blanks, records that don't exist and a period of no days; of a change only what is sent counts. */
function checkChart(call: Call, record: Draft): void {
  checkName(record, "ReportName");
  // An absent member is skipped, but one sent as null is looked up and refused, since a report
  // can't lose its process type.
  if ("ReportDataProcessTypeId" in record)
    need(call, "ReportDataProcessType", cellOf(record, "ReportDataProcessTypeId"), 400);
  // Unlike the process type, these may be null or absent; only an id that is given must exist.
  checkRecords(call, record, ["ChartType", "Parameter", "ProductType", "Product"]);
  const days = cellOf(record, "DatePeriodDays");
  // The negated comparison also refuses text that is no number, because NaN >= 1 is false. So 0
  // and "x" fail, while 1 and 7 pass.
  if (days !== null && !(Number(days) >= 1)) throw new Refusal(400, "DatePeriodDays must be 1 or more, or null.");
}

function checkName(record: Draft, field: string): void {
  if (field in record && !String(cellOf(record, field) ?? "").trim()) throw new Refusal(400, `${field} is missing.`);
}

function lowerFirst(text: string): string {
  return text[0].toLowerCase() + text.slice(1);
}
