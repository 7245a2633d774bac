import { type Database } from '../store.ts';
import { type Names, translations } from './sample.ts';
import { worldCities } from './places.ts';

/** The short fixed lists that records point to. */

const states = ['LCOD_LBL_ACTIVE', 'LCOD_LBL_PASSIVE', 'LCOD_LBL_DELETED'];

// prettier-ignore
const chartTypes: readonly Names[] = [
  { tr: 'Çizgi Grafik', en: 'Line Chart', es: 'Gráfico de líneas' },
  { tr: 'Alan Grafik', en: 'Area Chart', es: 'Gráfico de áreas' },
  { tr: 'Sütun Grafik', en: 'Bar Chart', es: 'Gráfico de barras' },
  { tr: 'Yığılmış Sütun Grafik', en: 'Stack Bar Chart', es: 'Gráfico de barras apiladas' },
  { tr: 'Pasta Grafik', en: 'Pie Chart', es: 'Gráfico circular' },
  { tr: 'Halka Grafik', en: 'Donut Chart', es: 'Gráfico de anillo' },
  { tr: 'Dairesel Çubuk Grafik', en: 'Radial Bar Chart', es: 'Gráfico de barras radiales' },
  { tr: 'Devir Göstergesi', en: 'RPM Gauge', es: 'Indicador de revoluciones' },
  // The report designer knows the heat map by this text, whatever the language.
  { tr: 'Heatmap Chart', en: 'Heatmap Chart', es: 'Heatmap Chart' },
  { tr: 'Gösterge', en: 'Gauge Chart', es: 'Indicador' },
];

/** Id 3 is the one that card totals are asked for with. */
const processTypes = ['AVG', 'MIN', 'MAX', 'SUM'];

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
  37: 366, 38: 352, 40: 386, 41: 262, 42: 332, 43: 274, 44: 422, 45: 236, 46: 344, 55: 362, 59: 282, 61: 462, 71: 318,
  76: 476, 81: 380,
};

/** Other countries where the company works. The last one is a city of its own and has none below it. */
const countries = ['Germany', 'Azerbaijan', 'Georgia', 'Iraq', 'Spain', 'Singapore'];

export function addLists(db: Database): void {
  for (const name of states)
    for (const service of ['system', 'auth'] as const) db.table(service, 'Status').insert({ Name: name });
  for (const name of ['LCOD_LBL_CONTINUES', 'LCOD_LBL_FINISHED'])
    db.table('system', 'DebtStatus').insert({ Name: name });

  const languages = db.table('system', 'Language');
  languages.insert({ Id: 1, Code: 'tr', Name: 'Türkçe' });
  languages.insert({ Id: 2, Code: 'en', Name: 'English' });
  languages.insert({ Id: 3, Code: 'es', Name: 'Español' });

  for (const names of chartTypes)
    db.create('system', 'ChartType', { Name: names.en, ChartTypeTranslation: translations(names) });
  for (const name of processTypes) db.table('system', 'ReportDataProcessType').insert({ Name: name });

  db.table('system', 'Country').insert({ Name: 'LCOD_LBL_TURKIYE' });
  for (const name of provinces) db.table('system', 'City').insert({ Name: name, CountryId: 1 });
  for (const name of countries) {
    const country = db.table('system', 'Country').insert({ Name: name });
    for (const city of worldCities)
      if (city.country === name && city.name !== name)
        db.table('system', 'City').insert({ Name: city.name, CountryId: country['Id'] });
  }
}
