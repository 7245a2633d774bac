import type { Database } from "../store.ts";
import { type Names, translations } from "./sample.ts";
import { worldCities } from "./places.ts";

/** The short fixed lists that records point to. */

const states = ["LCOD_LBL_ACTIVE", "LCOD_LBL_PASSIVE", "LCOD_LBL_DELETED"];

/** English comes first: the report designer names pictures by the first row, and knows the heat map by it. */
// prettier-ignore
const chartTypes: readonly Names[] = [
  { en: 'Line Chart', tr: 'Çizgi Grafik', es: 'Gráfico de líneas' },
  { en: 'Area Chart', tr: 'Alan Grafik', es: 'Gráfico de áreas' },
  { en: 'Bar Chart', tr: 'Sütun Grafik', es: 'Gráfico de barras' },
  { en: 'Stack Bar Chart', tr: 'Yığılmış Sütun Grafik', es: 'Gráfico de barras apiladas' },
  { en: 'Pie Chart', tr: 'Pasta Grafik', es: 'Gráfico circular' },
  { en: 'Donut Chart', tr: 'Halka Grafik', es: 'Gráfico de anillo' },
  { en: 'Radial Bar Chart', tr: 'Dairesel Çubuk Grafik', es: 'Gráfico de barras radiales' },
  { en: 'Gauge Chart', tr: 'Yarım Gösterge', es: 'Indicador semicircular' },
  { en: 'Heatmap Chart', tr: 'Isı Haritası', es: 'Mapa de calor' },
  { en: 'RPM Gauge', tr: 'Kadranlı Gösterge', es: 'Indicador de aguja' },
];

/** Id 3 is the one that card totals are asked for with. */
const processTypes = ["AVG", "MIN", "MAX", "SUM"];

/** Provinces in the order of their plate codes, which are their ids. */
// prettier-ignore
export const provinces = [
  'Adana', 'Adıyaman', 'Afyonkarahisar', 'Ağrı', 'Amasya', 'Ankara', 'Antalya', 'Artvin', 'Aydın', 'Balıkesir',
  'Bilecik', 'Bingöl', 'Bitlis', 'Bolu', 'Burdur', 'Bursa', 'Çanakkale', 'Çankırı', 'Çorum', 'Denizli',
  'Diyarbakır', 'Edirne', 'Elazığ', 'Erzincan', 'Erzurum', 'Eskişehir', 'Gaziantep', 'Giresun', 'Gümüşhane', 'Hakkâri',
  'Hatay', 'Isparta', 'Mersin', 'İstanbul', 'İzmir', 'Kars', 'Kastamonu', 'Kayseri', 'Kırklareli', 'Kırşehir',
  'Kocaeli', 'Konya', 'Kütahya', 'Malatya', 'Manisa', 'Kahramanmaraş', 'Mardin', 'Muğla', 'Muş', 'Nevşehir',
  'Niğde', 'Ordu', 'Rize', 'Sakarya', 'Samsun', 'Siirt', 'Sinop', 'Sivas', 'Tekirdağ', 'Tokat',
  'Trabzon', 'Tunceli', 'Şanlıurfa', 'Uşak', 'Van', 'Yozgat', 'Zonguldak', 'Aksaray', 'Bayburt', 'Karaman',
  'Kırıkkale', 'Batman', 'Şırnak', 'Bartın', 'Ardahan', 'Iğdır', 'Yalova', 'Karabük', 'Kilis', 'Osmaniye', 'Düzce',
];

/** Telephone area codes of the provinces in which there are units. */
// prettier-ignore
export const areaCodes: Readonly<Record<number, number>> = {
  1: 322, 6: 312, 7: 242, 9: 256, 16: 224, 20: 258, 21: 412, 24: 446, 25: 442, 26: 222, 27: 342, 33: 324, 34: 212, 35: 232,
  37: 366, 38: 352, 40: 386, 41: 262, 42: 332, 43: 274, 44: 422, 45: 236, 46: 344, 55: 362, 59: 282, 61: 462, 63: 414,
  71: 318, 76: 476, 81: 380,
};

/** Other countries where the company works. The last one is a city of its own and has none below it. */
const countries = ["Germany", "Azerbaijan", "Georgia", "Iraq", "Spain", "Singapore"];

/** The ids of the chart types, in their order above. */
export const chart = { line: 1, area: 2, bar: 3, stacked: 4, pie: 5, donut: 6, rings: 7, ring: 8, heat: 9, gauge: 10 };
/** The ids of the ways to make one value of many, in their order above. */
export const process = { average: 1, lowest: 2, highest: 3, sum: 4 };

export function addLists(db: Database): void {
  for (const name of states)
    for (const service of ["system", "auth"] as const) db.table(service, "Status").insert({ Name: name });
  for (const name of ["LCOD_LBL_CONTINUES", "LCOD_LBL_FINISHED"])
    db.table("system", "DebtStatus").insert({ Name: name });

  const languages = db.table("system", "Language");
  languages.insert({ Id: 1, Code: "tr", Name: "Türkçe" });
  languages.insert({ Id: 2, Code: "en", Name: "English" });
  languages.insert({ Id: 3, Code: "es", Name: "Español" });

  for (const names of chartTypes)
    db.create("system", "ChartType", { Name: names.en, ChartTypeTranslation: translations(names) });
  for (const name of processTypes) db.table("system", "ReportDataProcessType").insert({ Name: name });

  db.table("system", "Country").insert({ Name: "LCOD_LBL_TURKIYE" });
  for (const name of provinces) db.table("system", "City").insert({ Name: name, CountryId: 1 });
  for (const name of countries) {
    const country = db.table("system", "Country").insert({ Name: name });
    for (const city of worldCities)
      if (city.country === name && city.name !== name)
        db.table("system", "City").insert({ Name: city.name, CountryId: country["Id"] });
  }
}
