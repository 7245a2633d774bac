import type { Draft } from "../store.ts";
import type { Customer } from "./customer.ts";
import { parametersOf } from "./parameters.ts";
import { type Names, translations } from "./sample.ts";
import { unitsOf } from "./units.ts";

/** Reports laid out in areas with charts: over several products, or over one product and several parameters. */

interface Chart {
  /** Id of the chart type. */
  type: number;
  /** One parameter, or all that a report over one product shows in this chart. */
  parameters: readonly number[];
  size: number;
  name: string;
}

interface Design {
  name: Names;
  text: Names;
  /** Kinds that it is for; none = all. */
  kinds: readonly string[];
  /** Whether it runs for one product with several parameters a chart. */
  single: boolean;
  areas: readonly { type: "row" | "column"; size: number; charts: readonly Chart[] }[];
}

// prettier-ignore
const designs: readonly Design[] = [
  {
    name: { tr: 'Yakıt Özeti', en: 'Fuel summary', es: 'Resumen de combustible' },
    text: { tr: 'Seviye ve toplam tüketim yan yana', en: 'Level and total consumption side by side', es: 'Nivel y consumo total, uno al lado del otro' },
    kinds: [], single: false,
    areas: [
      { type: 'row', size: 100, charts: [{ type: 1, parameters: [1], size: 65, name: 'Yakıt seviyesi' }, { type: 6, parameters: [40002], size: 35, name: 'Toplam tüketim' }] },
      { type: 'column', size: 50, charts: [{ type: 3, parameters: [9], size: 100, name: 'Anlık tüketim' }] },
      { type: 'column', size: 50, charts: [{ type: 10, parameters: [1], size: 100, name: 'Şu anki seviye' }] },
    ],
  },
  {
    name: { tr: 'Makine Çalışma Raporu', en: 'Machine working report', es: 'Informe de trabajo de máquinas' },
    text: { tr: 'Çalışma saatleri ve motor yükü', en: 'Working hours and engine load', es: 'Horas de trabajo y carga del motor' },
    kinds: ['excavator', 'wheel-loader', 'bulldozer'], single: false,
    areas: [
      { type: 'row', size: 100, charts: [{ type: 3, parameters: [95], size: 50, name: 'Çalışma saati' }, { type: 2, parameters: [8], size: 50, name: 'Motor yükü' }] },
      { type: 'row', size: 100, charts: [{ type: 5, parameters: [40002], size: 100, name: 'Yakıt payları' }] },
    ],
  },
  {
    name: { tr: 'Motor Sağlığı', en: 'Engine health', es: 'Estado del motor' },
    text: { tr: 'Sıcaklık ve basınçlar tek grafikte', en: 'Temperatures and pressures in one chart', es: 'Temperaturas y presiones en un gráfico' },
    kinds: ['excavator', 'tractor-unit', 'dump-truck'], single: true,
    areas: [
      { type: 'column', size: 100, charts: [{ type: 1, parameters: [3, 7, 6], size: 100, name: 'Sıcaklıklar' }, { type: 1, parameters: [2, 5], size: 100, name: 'Devir ve yağ basıncı' }] },
    ],
  },
  { name: { tr: 'Taslak', en: 'Draft', es: 'Borrador' }, text: { tr: 'Henüz boş', en: 'Still empty', es: 'Aún vacío' }, kinds: [], single: false, areas: [] },
];

/** What an excavator's dials show, two by two: so many reports that nobody finds one without looking for it. */
const dials = parametersOf("excavator")
  .filter(({ max }) => max > 1)
  .slice(0, 8);
const pairs = dials.flatMap((first, place) =>
  dials.slice(place + 1).map((second): Design => {
    const both = (join: (first: string, second: string) => string, language: keyof Names) =>
      join(first.name[language], second.name[language]);
    const parameters = [first.id, second.id];
    return {
      name: {
        tr: both((a, b) => `${a} ve ${b}`, "tr"),
        en: both((a, b) => `${a} and ${b.toLowerCase()}`, "en"),
        es: both((a, b) => `${a} y ${b.toLowerCase()}`, "es"),
      },
      text: {
        tr: "İki değerin günün saatlerine göre karşılaştırması",
        en: "Both values compared over the hours of the day",
        es: "Comparación de ambos valores a lo largo del día",
      },
      kinds: ["excavator"],
      single: true,
      areas: [
        { type: "row", size: 100, charts: [{ type: (place % 3) + 1, parameters, size: 100, name: "İki değer" }] },
      ],
    };
  }),
);

/** Which of a period's values counts: the highest of a counter, else the average. */
const processOf = (parameter: number) => ([95, 40002].includes(parameter) ? 3 : 1);

export function addDesignedReports({ sample, types, users, products }: Customer): void {
  const chartTypes = sample.db.table("system", "ChartType");
  const chartOf = ({ type, parameters, size, name }: Chart, single: boolean): Draft => ({
    ChartName: name,
    Size: size,
    ImagePath: chartTypes.find(type)!["Name"],
    ChartTypeId: type,
    ParameterId: single ? null : parameters[0],
    ReportDataProcessTypeId: processOf(parameters[0]),
    CompanyId: sample.company,
    ChartToParameters: single ? parameters.map((ParameterId) => ({ ParameterId })) : [],
  });
  for (const { name, text, kinds, single, areas } of [...designs, ...pairs]) {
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
      ReportToUnit: single ? [{ UnitId: unitsOf(sample.company)[0].id }] : [],
      ReportToProductType: kinds.map((kind) => ({ ProductTypeId: types[kind] })),
      ReportNameTranslation: translations(name).map((row) => ({ ...row, Description: null })),
      ReportDescriptionTranslation: translations(text).map((row) => ({ ...row, Description: null })),
    });
    const chosen = products
      .filter(({ $kind, StatusId }) => StatusId === 1 && kinds.includes(String($kind)))
      .slice(0, 4);
    if (!single && chosen.length)
      sample.add("system", "ReportFeatures", {
        UserId: users[0]["Id"],
        ReportId: Id,
        DatePeriodDays: 7,
        MinDateTime: null,
        MaxDateTime: null,
        ReportFeaturesToProduct: chosen.map((product) => ({ ProductId: product["Id"] })),
      });
  }
}
