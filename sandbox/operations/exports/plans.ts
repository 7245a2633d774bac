import type { Call } from "../../call.ts";
import { type Period, periodOf } from "../../period.ts";
import { services } from "../../schema.ts";
import { type Cell, Refusal, type Row } from "../../store.ts";
import { readTime } from "../../times.ts";
import { need } from "../access.ts";

/** What a workbook shows. The history of exports keeps it, so that the same workbook can be made again. */
export interface Plan {
  title: string;
  created: string;
  period: Period;
  charts?: Chart[];
  /** The bare values that products reported. */
  values?: { products: Cell[]; parameters: Cell[] };
}

/** A chart as the history service is asked for it. */
export interface Chart {
  name: string;
  /** Whose values it shows, as in the name of the operation that answers for it. */
  over: "Unit" | "ProductGroup" | "Feature" | "Parameter" | "Product";
  /** What the ids of a chart over products are. */
  selection?: string;
  ids: Cell[];
  /** The parameter; for a chart over parameters the product. */
  of: Cell;
  /** The type of the only products that count. */
  productType?: Cell;
  type: Cell;
  /** It shows one value of each, whatever its type says. */
  isDial?: boolean;
  process: string;
}

/** Where designed reports have dials, chart reports have lines. */
const GAUGE = 10;

/** The plan for a chart report of this type. */
export function chartReport(type: string): (call: Call, report: Row) => Plan {
  const over = type.replace("Report", "") as Chart["over"];
  return (call, report) => ({
    title: String(report["ReportName"]),
    created: call.now,
    period: keptPeriod(call, report),
    charts: [
      {
        name: String(report["ChartName"] || report["ReportName"]),
        over,
        ...comparedBy(call, type, report),
        of: over === "Parameter" ? report["ProductId"] : report["ParameterId"],
        // A unit counts with all that it has.
        productType: over === "Unit" ? null : report["ProductTypeId"],
        type: report["ChartTypeId"],
        process: call.params["processType"] || "avg",
      },
    ],
  });
}

/** What a chart report compares: that of its link lists which is filled, such as ProductReportToFeatureValue. */
function comparedBy(call: Call, type: string, report: Row): { ids: Cell[]; selection?: string } {
  const { types } = services.system;
  const lists = [...types.get(type)!.navs.keys()].filter((name) => name.startsWith(`${type}To`));
  for (const list of lists) {
    const [own, id] = types.get(list)!.key;
    const ids = linked(call, list, own, report["Id"], id);
    if (ids.length) return { ids, selection: id[0].toLowerCase() + id.slice(1, -2) };
  }
  return { ids: [] };
}

export function generalReport(call: Call, report: Row): Plan {
  const { DatePeriodDays, MinDate: MinDateTime, MaxDate: MaxDateTime } = report;
  return {
    title: String(report["Name"]),
    created: call.now,
    period: askedPeriod(call) ?? keptPeriod(call, { DatePeriodDays, MinDateTime, MaxDateTime }),
    values: {
      products: linked(call, "GeneralReportToProduct", "GeneralReportId", report["Id"], "ProductId"),
      parameters: linked(call, "GeneralReportToParameter", "GeneralReportId", report["Id"], "ParameterId"),
    },
  };
}

/** A chart that every product of a type has, drawn for one of them. */
export function singleChart(call: Call, chart: Row, product: Cell): Plan {
  const { Id, ChartName, ChartTypeId, ReportDataProcessTypeId } = chart;
  const list = "ProductReportSingleChartToParameterDefinition";
  const definitions = linked(call, list, "ProductReportSingleChartId", Id, "ParameterDefinitionId");
  const process = call.db.source("system", "ReportDataProcessType").find(ReportDataProcessTypeId)?.["Name"];
  return {
    title: String(ChartName),
    created: call.now,
    period: keptPeriod(call, chart),
    charts: [
      {
        name: String(ChartName),
        over: "Parameter",
        ids: definitions.map((id) => call.db.source("system", "ParameterDefinition").find(id)?.["ParameterId"] ?? null),
        of: product,
        type: ChartTypeId,
        process: String(process ?? "avg").toLowerCase(),
      },
    ],
  };
}

/** A whole designed report, its areas from top to bottom. */
export function designedReport(call: Call, report: Row): Plan {
  const { db } = call;
  const areas = [...db.source("system", "Area").where("ReportId", report["Id"])];
  areas.sort((a, b) => Number(a["SortNumber"]) - Number(b["SortNumber"]));
  const charts = areas.flatMap((area) => db.source("system", "Chart").where("AreaId", area["Id"]));
  const [name] = db.source("system", "ReportNameTranslation").where("ReportId", report["Id"]);
  return designedCharts(call, String((name as Row | undefined)?.["Value"] ?? report["ReportName"]), charts);
}

/** Charts of a designed report, for the products and the period that the call names. */
export function designedCharts(call: Call, title: string, charts: readonly Row[]): Plan {
  const { products, period } = runOf(call);
  return {
    title,
    created: call.now,
    period,
    charts: charts.map((chart): Chart => {
      const shown = {
        name: String(chart["ChartName"]),
        type: chart["ChartTypeId"],
        isDial: chart["ChartTypeId"] === GAUGE,
        process: call.params["processType"] || "max",
      };
      // A chart shows one parameter of all products, or several of the only one.
      if (chart["ParameterId"] !== null)
        return { ...shown, over: "Product", selection: "product", ids: products, of: chart["ParameterId"] };
      const parameters = linked(call, "ChartToParameters", "ChartId", chart["Id"], "ParameterId");
      return { ...shown, over: "Parameter", ids: parameters, of: products[0] };
    }),
  };
}

/** What a designed report is run for: the product and the dates in the call, or what the user's stored settings say. */
function runOf(call: Call): { products: Cell[]; period: Period } {
  const product = Number(call.params["productId"] ?? 0);
  if (product) {
    const period = askedPeriod(call);
    if (!period) throw new Refusal(400, "minDate or maxDate is missing.");
    return { products: [need(call, "system", "Product", product, 400)["Id"]], period };
  }
  const settings = need(call, "system", "ReportFeatures", Number(call.params["reportFeatureId"]), 400);
  return {
    products: linked(call, "ReportFeaturesToProduct", "ReportFeaturesId", settings["Id"], "ProductId"),
    period: keptPeriod(call, settings),
  };
}

/** The period in the address of a call. */
function askedPeriod({ params }: Call): Period | undefined {
  const [start, end] = [params["minDate"], params["maxDate"]].map((text) => text && readTime(text));
  return start && end ? [start, end] : undefined;
}

/** The period that a record keeps: a code, or dates of its own, for which -1 may stand. */
function keptPeriod({ now }: Call, { DatePeriodDays: code, MinDateTime: start, MaxDateTime: end }: Row): Period {
  if (typeof code === "number" && code !== -1) return periodOf(code, now);
  return [String(start ?? periodOf(0, now)[0]), String(end ?? now)];
}

function linked({ db }: Call, type: string, field: string, owner: Cell, id: string): Cell[] {
  return db
    .source("system", type)
    .where(field, owner)
    .map((row) => row[id]);
}
