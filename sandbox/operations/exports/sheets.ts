/*
 * Turns a plan into a workbook: a sheet about the report, then one for each chart, then one of
 * bare values if the plan asks for them. Chart figures come from the handlers of the history
 * service, called directly with parameters and a body made from the chart. Bare values are read
 * straight from the stored parameter history. Times and values in seconds pass through the same
 * helpers on both ways, so they look alike on all sheets.
 */
import type { Call } from "../../call.ts";
import type { Period } from "../../period.ts";
import { type Cell, Refusal, type Row, utc } from "../../store.ts";
import { localTime } from "../../times.ts";
import { type Sheet, workbook } from "../../workbook.ts";
import { history } from "../history.ts";
import { nameOf } from "../system/names.ts";
import type { Chart, Plan } from "./plans.ts";

/** Makes the workbook of a plan, with headings in the user's language. Refuses before it returns, not later. */
export function workbookOf(call: Call, plan: Plan): Promise<{ file: Uint8Array }> {
  const { title, created, period, charts = [], values } = plan;
  const sheets: Sheet[] = [
    {
      name: text(call, "LCOD_LBL_INFO"),
      headed: true,
      rows: [
        ["REPORT_NAME", "CREATE_TIME", "START_DATE", "FINISH_DATE"].map((key) => text(call, `LCOD_LBL_${key}`)),
        [title, ...[created, ...period].map(shownTime)],
      ],
    },
  ];
  for (const chart of charts) sheets.push(chartSheet(call, chart, period));
  if (values) sheets.push({ name: title, headed: true, rows: valueRows(call, values, period) });
  // Not an async function on purpose of order: all rows are gathered before this line, so a
  // Refusal is thrown to the caller directly instead of arriving as a rejected promise. The export
  // handler relies on that.
  return workbook(sheets).then((file) => ({ file }));
}

/**
 * With a time axis Data holds pairs of time and value; without one, its first item holds the
 * single value, and an empty Data means that nothing was reported.
 */
interface Series {
  Name: string;
  Data: number[][];
}

/** Pie, donut, radial bar and radial gauge show one value a series instead of a line through time. */
const withoutAxis: readonly Cell[] = [5, 6, 7, 8];
/** The unit type of seconds. */
const SECOND = 14;

function chartSheet(call: Call, chart: Chart, [start, end]: Period): Sheet {
  const { name, over, selection = "", ids, of, productType, process } = chart;
  const axis = !withoutAxis.includes(chart.type) && !chart.isDial;
  // The operation's name is built from the chart, so "ProductGroup" calls "POST
  // Reports/GetProductGroupBasedReportResults". Each name that a chart can carry needs such a key
  // in the history table. The result is used at once, so these handlers must not answer with a
  // promise.
  const series = history[`POST Reports/Get${over}BasedReportResults`]({
    ...call,
    params: { selectionType: selection, processType: process, forAxisChart: String(axis) },
    body: { Ids: ids, ParameterId: of, ProductTypeId: productType, MinDate: start, MaxDate: end },
  }) as Series[];

  // Series over parameters are named by number.
  const names = series.map(({ Name }) => (over === "Parameter" ? nameOf(call, "Parameter", Number(Name)) : Name));
  // Series over parameters may differ in unit, so each looks up its own by the number in its name.
  // Otherwise all series show the one parameter in "of".
  const shown = series.map(({ Name }) => shownValue(call, over === "Parameter" ? Number(Name) : of));
  const rows = axis
    ? [[text(call, "LCOD_LBL_DATETIME"), ...names], ...throughTime(series, shown)]
    : [
        [text(call, "LCOD_LBL_NAME"), text(call, "LCOD_LBL_VALUE")],
        ...series.map(({ Data }, index) => [names[index], shown[index](Data[0]?.[0] ?? null)]),
      ];
  return { name, headed: true, rows };
}

/** Hours say more than seconds, so workbooks tell them as the pages do. */
function shownValue({ db }: Call, parameter: Cell): (value: Cell) => Cell {
  const [definition] = db.source("system", "ParameterDefinition").where("ParameterId", parameter);
  const isSeconds = (definition as Row | undefined)?.["ParameterUnitTypeId"] === SECOND;
  // Dividing by 36, rounding and dividing by 100 gives hours with two decimals: 5400 seconds
  // become 150, then 1.5.
  return (value) => (isSeconds && typeof value === "number" ? Math.round(value / 36) / 100 : value);
}

/** One row a time, one column a series. */
function throughTime(series: readonly Series[], shown: readonly ((value: Cell) => Cell)[]): Cell[][] {
  const rows = new Map<number, Cell[]>();
  for (const [index, { Data }] of series.entries())
    for (const [time, value] of Data) {
      // A row starts with null for every series, because a series may have no value at this time.
      // Column 0 is the time, hence index + 1 below: with three series, a value of the second
      // alone gives time, null, value, null.
      const row = rows.get(time) ?? [shownTime(utc(time)), ...series.map(() => null)];
      row[index + 1] = shown[index](value);
      rows.set(time, row);
    }
  // The map keeps the order of insertion, in which times found only in a later series come last,
  // so the rows need sorting.
  return [...rows].sort(([a], [b]) => a - b).map(([, row]) => row);
}

/** A workbook of more takes minutes to open, where a program opens it at all. */
const mostValues = 200_000;

/** What the products reported of the parameters, newest first. */
function valueRows(call: Call, { products, parameters }: NonNullable<Plan["values"]>, [min, max]: Period): Cell[][] {
  const { db } = call;
  const source = db.source("history", "ParameterHistory");
  const reported: Row[] = [];
  for (const product of products)
    for (const parameter of parameters) {
      const wanted = { ProductId: { eq: product }, ParameterId: { eq: parameter }, DeviceDateTime: { min, max } };
      for (const row of source.candidates(wanted)) {
        const { ProductId, ParameterId, DeviceDateTime: time } = row;
        // The candidates are checked again against the exact bounds, both ends included. Times are
        // compared as texts, which follows their order only while they share one format.
        if (ProductId === product && ParameterId === parameter && String(time) >= min && String(time) <= max)
          reported.push(row);
      }
      // Checked after each pair of product and parameter, so a request that is too large stops
      // before the remaining pairs are read. Exactly 200,000 values still pass.
      if (reported.length > mostValues)
        throw new Refusal(400, `These are more than ${mostValues} values: choose fewer products, parameters or days.`);
    }
  reported.sort((a, b) => (a["DeviceDateTime"]! < b["DeviceDateTime"]! ? 1 : -1));

  // Names and conversions are looked up once for each id instead of once a row. The rows were
  // matched against these same ids, so the lookups below find an entry.
  const productNames = new Map(products.map((id) => [id, db.source("system", "Product").find(id)?.["Name"] ?? null]));
  const parameterNames = new Map(parameters.map((id) => [id, nameOf(call, "Parameter", id)]));
  const shown = new Map(parameters.map((id) => [id, shownValue(call, id)]));
  return [
    ["PRODUCT", "SERIAL_CODE", "PARAMETER", "VALUE", "DEVICE_DATE"].map((key) => text(call, `LCOD_LBL_${key}`)),
    ...reported.map((row): Cell[] => [
      productNames.get(row["ProductId"])!,
      row["DeviceSerialCode"],
      parameterNames.get(row["ParameterId"])!,
      shown.get(row["ParameterId"])!(row["Value"]),
      shownTime(String(row["DeviceDateTime"])),
    ]),
  ];
}

function shownTime(time: string): string {
  return localTime(time).replace("T", " ");
}

/** An interface text in the user's language. */
function text({ db, session }: Call, code: string): string {
  const language = db.source("system", "User").find(session.userId)?.["LanguageCode"] ?? "tr";
  const [row] = db.source("system", "Translation").where(["Code", "LanguageCode"], [code, language]);
  // Without a translation the code itself becomes the text, so a heading is never empty for want
  // of a row.
  return String((row as Row | undefined)?.["Value"] ?? code);
}
