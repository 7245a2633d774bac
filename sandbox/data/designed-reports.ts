/*
 * Turns short descriptions of reports into stored ones, with their areas, charts, links and
 * translations. Three sets are joined: designs written out by hand, one report for each of many
 * excavator values, and one for each pair of its leading dials. Small helpers expand tuples into
 * charts and areas, and processOf chooses how a chart condenses its values. Where a design says
 * how it was last run and the company has fitting products, that choice is stored for the first
 * user too.
 */
import type { Draft } from "../store.ts";
import type { Customer } from "./customer.ts";
import { chart, process } from "./lists.ts";
import { parametersOf } from "./parameters.ts";
import { type Names, translations } from "./sample.ts";
import { counters, daily } from "./telemetry/values.ts";
import { unitsOf } from "./units.ts";

/** Reports laid out in areas with charts: over several products, or over one product and several parameters. */

interface Chart {
  /** Id of the chart type. */
  type: number;
  /** One parameter, or all that a report over one product shows in this chart. */
  parameters: readonly number[];
  /**
   * Percent of the area: the charts of a row add up to 100, such as 65 and 35, while each chart of
   * a column has 100.
   */
  size: number;
  name: string;
}

interface Design {
  /**
   * The Turkish name is also stored on the report itself; the whole set goes into the
   * translations.
   */
  name: Names;
  text: Names;
  /** Kinds of vehicles and machines that it is for. */
  kinds: readonly string[];
  /** Whether it runs for one product with several parameters a chart. */
  single: boolean;
  /**
   * Stored in this order, numbered from 1. Areas meant to share a line follow each other with
   * sizes that add up to 100, such as 60 and 40. The list may be empty, as in the draft.
   */
  areas: readonly Area[];
  /** How the first user ran it last: a code, or the first and the last day counted back from today. */
  run?: number | readonly [from: number, to: number];
}

interface Area {
  type: "row" | "column";
  size: number;
  charts: readonly Chart[];
}

const earth = ["excavator", "wheel-loader", "bulldozer", "dump-truck"];
const trucks = ["tractor-unit", "tanker", "refrigerated"];

/**
 * Everything after the name is a parameter id. More than one makes sense only in a report over a
 * single product, since the other sort stores just the first.
 */
type Drawn = readonly [type: keyof typeof chart, name: string, ...parameters: number[]];

/** Charts with equal shares of their area. */
const charts = (...list: Drawn[]) =>
  list.map(([type, name, ...parameters]): Chart => ({ type: chart[type], name, parameters, size: 100 / list.length }));
/**
 * Two charts in a row get 50 each, and one alone gets 100; unequal shares, as in the fuel summary,
 * have to be written out without this helper.
 */
const row = (size: number, ...list: Drawn[]): Area => ({
  type: "row",
  size,
  charts: charts(...list),
});
/**
 * Charts in a column lie one below the other, so each takes the full 100 in place of its equal
 * share, which would be about 33 for three. Inside the arrow, chart is the single chart and hides
 * the imported chart types.
 */
const column = (size: number, ...list: Drawn[]): Area => ({
  type: "column",
  size,
  charts: charts(...list).map((chart) => ({ ...chart, size: 100 })),
});

// prettier-ignore
const designs: readonly Design[] = [
  {
    name: { tr: 'Yakıt Özeti', en: 'Fuel summary', es: 'Resumen de combustible' },
    text: { tr: 'Seviye ve toplam tüketim yan yana', en: 'Level and total consumption side by side', es: 'Nivel y consumo total, uno al lado del otro' },
    kinds: [...earth, ...trucks], single: false, run: 7,
    areas: [
      { type: 'row', size: 100, charts: [{ type: chart.line, parameters: [1], size: 65, name: 'Yakıt seviyesi' }, { type: chart.donut, parameters: [40002], size: 35, name: 'Toplam tüketim' }] },
      column(50, ['bar', 'Anlık tüketim', 9]),
      column(50, ['gauge', 'Ortalama seviye', 1]),
    ],
  },
  {
    name: { tr: 'Makine Çalışma Raporu', en: 'Machine working report', es: 'Informe de trabajo de máquinas' },
    text: { tr: 'Çalışma saatleri ve motor yükü', en: 'Working hours and engine load', es: 'Horas de trabajo y carga del motor' },
    kinds: ['excavator', 'wheel-loader', 'bulldozer'], single: false, run: [9, 3],
    areas: [row(100, ['bar', 'Çalışma saati', 40000], ['area', 'Motor yükü', 8]), row(100, ['pie', 'Yakıt payları', 40002])],
  },
  {
    name: { tr: 'Motor Sağlığı', en: 'Engine health', es: 'Estado del motor' },
    text: { tr: 'Sıcaklık ve basınçlar tek grafikte', en: 'Temperatures and pressures in one chart', es: 'Temperaturas y presiones en un gráfico' },
    kinds: ['excavator', 'tractor-unit', 'dump-truck'], single: true,
    areas: [column(100, ['line', 'Sıcaklıklar', 3, 7, 6], ['line', 'Devir ve yağ basıncı', 2, 5])],
  },
  {
    name: { tr: 'Taslak', en: 'Draft', es: 'Borrador' }, text: { tr: 'Henüz boş', en: 'Still empty', es: 'Aún vacío' },
    kinds: earth, single: false, areas: [],
  },
  {
    name: { tr: 'Haftalık Yönetim Raporu', en: 'Weekly management report', es: 'Informe semanal de gestión' },
    text: { tr: 'Bütün göstergeler, müşteriye verildiği gibi', en: 'All figures, as the customer gets them', es: 'Todas las cifras, tal como las recibe el cliente' },
    kinds: earth, single: false, run: 7,
    areas: [
      row(100, ['stacked', 'Günlere göre', 40000], ['donut', 'Paylar', 40002]),
      row(50, ['line', 'Depodaki yakıt', 1]), row(50, ['area', 'Ortalama yük', 8]),
      column(60, ['bar', 'Saatlik tüketim', 9], ['heat', 'Yoğun saatler', 2], ['line', 'Isınma', 3]),
      column(40, ['rings', 'AdBlue', 11], ['pie', 'Rölanti payları', 22], ['ring', 'Yükün ortalaması', 8]),
      row(25, ['gauge', 'Isınma', 3]), row(75, ['line', 'Yağ basıncı', 5]),
    ],
  },
  {
    name: { tr: 'Günlük Makine Kontrolü', en: 'Daily machine check', es: 'Control diario de la máquina' },
    text: { tr: 'Vardiya başında bakılacak değerler', en: 'What to look at when a shift begins', es: 'Qué mirar al empezar el turno' },
    kinds: ['excavator'], single: true,
    areas: [
      row(100, ['gauge', 'Göstergeler', 3, 2, 1, 5], ['rings', 'Seviyeler', 1, 11], ['ring', 'Yük', 8]),
      row(100, ['bar', 'Sıcaklıklar', 3, 12], ['donut', 'Basınçlar', 5, 13]),
    ],
  },
];

/** A name that doesn't begin its text. One that has capitals of its own, such as AdBlue, keeps them. */
const withinText = (name: string) =>
  /^\p{Lu}\p{Ll}*\p{Lu}/u.test(name) ? name : name[0].toLowerCase() + name.slice(1);

/** What an excavator's dials show, two by two: so many reports that nobody finds one without looking for it. */
const dials = parametersOf("excavator")
  .filter(({ max }) => max > 1)
  .slice(0, 8);
/**
 * Each dial is joined only with those after it, so no pair comes twice and none joins a dial with
 * itself: eight dials give 7 + 6 + 5 + 4 + 3 + 2 + 1 = 28 reports.
 */
const pairs = dials.flatMap((first, place) =>
  dials.slice(place + 1).map((second): Design => {
    const both = (join: (first: string, second: string) => string, language: keyof Names) =>
      join(first.name[language], second.name[language]);
    const parameters = [first.id, second.id];
    // The place of the first dial picks the chart type, so all pairs that begin with the same dial
    // look alike: line for the first, area for the second, bar for the third, then line again.
    return {
      name: {
        tr: both((a, b) => `${a} ve ${b}`, "tr"),
        en: both((a, b) => `${a} and ${withinText(b)}`, "en"),
        es: both((a, b) => `${a} y ${withinText(b)}`, "es"),
      },
      text: {
        tr: "İki değerin günün saatlerine göre karşılaştırması",
        en: "Both values compared over the hours of the day",
        es: "Comparación de ambos valores a lo largo del día",
      },
      kinds: ["excavator"],
      single: true,
      areas: [row(100, [(["line", "area", "bar"] as const)[place % 3], "İki değer", ...parameters])],
    };
  }),
);

/** One value of many machines: more of them than a page of the list holds. */
const singles = parametersOf("excavator")
  .filter(({ unit, code }) => unit < 20 && code !== "SOFTWARE_VERSION")
  .map(({ id, name }): Design => ({
    name: { tr: `${name.tr} Karşılaştırması`, en: `${name.en} compared`, es: `${name.es}: comparación` },
    text: { tr: "Makinelere göre", en: "By machine", es: "Por máquina" },
    kinds: earth,
    single: false,
    areas: [row(100, [counters.includes(id) ? "donut" : daily.includes(id) ? "bar" : "line", "Makinelere göre", id])],
  }));

/** Of what is counted, shares show what a period has added, and all else where each time ends; of other values the average says most. */
function processOf(type: number, parameter: number): number {
  if (![...counters, ...daily].includes(parameter)) return process.average;
  // The chart type matters only for counted values: they are summed in a pie or donut, and the
  // highest is taken in all other charts, rings and stacked bars included. A temperature in a
  // donut is still averaged.
  return [chart.pie, chart.donut].includes(type) ? process.sum : process.highest;
}

export function addDesignedReports({ sample, types, users, products }: Customer): void {
  // The chart types have to be stored before this runs: chartOf takes the picture's name from them
  // and throws for one that is not found.
  const chartTypes = sample.db.table("system", "ChartType");
  // A report over one product lists its parameters in ChartToParameters and leaves ParameterId
  // null; a report over several does the reverse, with the first parameter. The process follows
  // the first parameter in both cases, so the order within a mixed chart counts.
  const chartOf = ({ type, parameters, size, name }: Chart, single: boolean): Draft => ({
    ChartName: name,
    Size: size,
    ImagePath: chartTypes.find(type)!["Name"],
    ChartTypeId: type,
    ParameterId: single ? null : parameters[0],
    ReportDataProcessTypeId: processOf(type, parameters[0]),
    CompanyId: sample.company,
    ChartToParameters: single ? parameters.map((ParameterId) => ({ ParameterId })) : [],
  });
  for (const { name, text, kinds, single, areas, run } of [...designs, ...singles, ...pairs]) {
    // Only a report over one product that suits several kinds goes into the tree, which of all
    // these is the one on engine health. Each report is tied to the first unit of the company.
    const { Id } = sample.add("system", "Report", {
      ReportName: name.tr,
      Description: text.tr,
      IncludeInTree: single && kinds.length > 1,
      MultipleParameterReport: single,
      CompanyId: sample.company,
      Area: areas.map(({ type, size, charts }, index) => ({
        SortNumber: index + 1,
        Type: type,
        Size: size,
        Chart: charts.map((chart) => chartOf(chart, single)),
      })),
      ReportToUnit: [{ UnitId: unitsOf(sample.company)[0].id }],
      ReportToProductType: kinds.map((kind) => ({ ProductTypeId: types[kind] })),
      ReportNameTranslation: translations(name).map((row) => ({ ...row, Description: null })),
      ReportDescriptionTranslation: translations(text).map((row) => ({ ...row, Description: null })),
    });
    // At most four products in use, in the order in which they were added, of the kinds that the
    // report is for.
    const chosen = products
      .filter(({ $kind, StatusId }) => StatusId === 1 && kinds.includes(String($kind)))
      .slice(0, 4);
    // The reports made from single values and pairs have no run and end here, as does a design for
    // which the company has no product in use. Comparing with undefined lets a code of 0 count as
    // a run.
    if (run === undefined || !chosen.length) continue;
    // A code is stored in DatePeriodDays and leaves both times null. A pair is marked by -1 and
    // gives the times instead: [9, 3] reaches from nine days ago to three days ago, so the larger
    // number has to come first.
    sample.add("system", "ReportFeatures", {
      UserId: users[0]["Id"],
      ReportId: Id,
      DatePeriodDays: typeof run === "number" ? run : -1,
      MinDateTime: typeof run === "number" ? null : sample.day(run[0], 0.25),
      MaxDateTime: typeof run === "number" ? null : sample.day(run[1], 0.75),
      ReportFeaturesToProduct: chosen.map((product) => ({ ProductId: product["Id"] })),
    });
  }
}
