import type { Handlers } from "../../call.ts";
import type { Draft } from "../../store.ts";
import { change, create, removal } from "./records.ts";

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
  ProductReportSingleChart: ["ProductReportSingleChartToParameterDefinition"],
};

/** Chart reports, whose bodies follow one pattern, and general reports. */
export const reports: Handlers = {
  ...Object.fromEntries(
    Object.entries(charts).flatMap(([type, links]) => {
      const lists = Object.fromEntries(links.map((link) => [link, `${lowerFirst(link)}Array`]));
      return [
        [`PATCH ${type}s/{id}`, change(type, { record: lowerFirst(type), lists })],
        [`DELETE ${type}s/{id}`, removal(type)],
      ];
    }),
  ),

  "POST GeneralReports": (call) => [
    create(call, "GeneralReport", { ...(call.body as Draft), UserId: call.session.userId }),
  ],
  "PATCH GeneralReports/{id}": change("GeneralReport", {
    record: "generalReport",
    lists: { GeneralReportToParameter: "generalReportToParameter", GeneralReportToProduct: "generalReportToProduct" },
  }),
  "DELETE GeneralReports/{id}": removal("GeneralReport"),
};

function lowerFirst(text: string): string {
  return text[0].toLowerCase() + text.slice(1);
}
