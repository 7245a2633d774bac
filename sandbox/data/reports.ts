import { type Draft, type Row, utc } from "../store.ts";
import type { Customer } from "./customer.ts";
import { kinds } from "./kinds.ts";
import { chart, process } from "./lists.ts";
import type { Sample } from "./sample.ts";
import { type UnitKind, unitsOf } from "./units.ts";

/** Saved chart reports over units, products, fleets, features and parameters, and the tables of raw values. */

const IDLE_TIME = 22;
/** So many vehicles in one chart show what a full one looks like. */
const MANY = 300;
const FUEL_LEVEL = 1;
const ENGINE_SPEED = 2;
const SPEED = 4;
const ENGINE_LOAD = 8;
const WORKING_HOURS = 95;
const HOURS_OF_DAY = 40000;
const TOTAL_FUEL = 40002;

interface ChartReport {
  name: string;
  chart: number;
  parameter?: number;
  /** Otherwise the average. */
  process?: keyof typeof process;
  /** Past days; without them the last two full weeks by date. */
  days?: number;
  /** Milliseconds between two runs. */
  refresh?: number;
  /** Whose own it is, by the account's place; otherwise the whole company has it. */
  own?: number;
}

export function addReports(customer: Customer, fleets: readonly Row[]): void {
  const { sample, types, products } = customer;
  const units = unitsOf(sample.company).filter(({ closed }) => !closed);
  // The head office contains all others, and a small company has nothing but branches below it.
  const places = (kind: UnitKind) => units.filter(({ parent, kinds }) => parent !== null && kinds.includes(kind));
  const [regions, sites, branches] = (["region", "site", "branch"] as const).map((kind) =>
    linksTo(
      "UnitId",
      (places(kind).length ? places(kind) : places("branch")).map(({ id }) => id),
    ),
  );
  const groups = linksTo("ProductGroupId", idsOf(fleets));
  const [owned, contracts] = [1, 2].map((feature) =>
    linksTo("FeatureValueId", idsOf(sample.db.table("system", "FeatureValue").where("FeatureId", feature))),
  );
  const running = products.filter(({ StatusId, DeviceId }) => StatusId === 1 && DeviceId);
  const isOnRoad = ({ $kind }: Row) => kinds.find(({ key }) => key === $kind)!.moves === "road";
  const onRoad = running.filter(isOnRoad);
  const vehicles = sameKind(onRoad).slice(0, 4);
  const machines = sameKind(running.filter((product) => !isOnRoad(product))).slice(0, 5);
  const [machine] = machines;
  const [short] = String(machine["Name"]).split(" ");
  const parameters = (...ids: number[]) => ids.map((ParameterId) => ({ ParameterId, CompanyId: sample.company }));
  const [vehicleLinks, machineLinks] = [vehicles, machines].map((rows) => linksTo("ProductId", idsOf(rows)));
  // A small company may have none.
  const ofVehicles = { ProductTypeId: vehicles.at(0)?.["ProductTypeId"] ?? null };
  const ofMachines = { ProductTypeId: machine["ProductTypeId"] };

  // prettier-ignore
  const reports: (readonly [type: string, ChartReport, links: Draft])[] = [
    ['UnitReport', { name: 'Şantiye Çalışma Saatleri', chart: chart.donut, parameter: WORKING_HOURS, process: 'sum', days: 30 }, { ...ofMachines, UnitReportToUnit: sites.slice(0, 5) }],
    ['UnitReport', { name: 'Bölge Yakıt Tüketimi', chart: chart.donut, parameter: TOTAL_FUEL, process: 'sum', days: 30 }, { ...ofMachines, UnitReportToUnit: regions }],
    ['UnitReport', { name: 'Bölge Ortalama Hız', chart: chart.line, parameter: SPEED, own: 0 }, { ...ofVehicles, UnitReportToUnit: regions.slice(0, 3) }],
    ['UnitReport', { name: 'Şubelerin Tüketim Payları', chart: chart.pie, parameter: TOTAL_FUEL, process: 'sum', days: 30 }, { ...ofVehicles, UnitReportToUnit: branches.slice(0, 6) }],
    ['UnitReport', { name: 'Şantiyelerde Motor Yükü', chart: chart.area, parameter: ENGINE_LOAD, days: 7 }, { ...ofMachines, UnitReportToUnit: sites.slice(0, 2) }],
    ['ProductReport', { name: 'Araç Hızları', chart: chart.line, parameter: SPEED, days: 1, refresh: 60_000 }, { ...ofVehicles, ProductReportToProduct: vehicleLinks }],
    ['ProductReport', { name: 'Makine Yakıt Seviyesi', chart: chart.line, parameter: FUEL_LEVEL, own: 0 }, { ...ofMachines, ProductReportToProduct: machineLinks }],
    ['ProductReport', { name: 'Şube Makineleri Çalışma Saati', chart: chart.stacked, parameter: HOURS_OF_DAY, process: 'highest', days: 30 }, { ...ofMachines, ProductReportToUnit: branches.slice(0, 8) }],
    ['ProductReport', { name: 'Kiralık Ekskavatörlerin Rölantisi', chart: chart.bar, parameter: IDLE_TIME, process: 'highest', days: 7 }, { ...ofMachines, ProductReportToFeatureValue: owned.slice(1, 2) }],
    ['ProductReport', { name: 'Filo Motor Devri', chart: chart.heat, parameter: ENGINE_SPEED, days: 1 }, { ProductReportToProductGroup: groups.slice(0, 1) }],
    ['ProductReport', { name: 'Tüm Araçlar', chart: chart.line, parameter: ENGINE_SPEED, days: 1 }, { ProductReportToProduct: linksTo('ProductId', idsOf(running.slice(0, MANY))) }],
    ['ProductReport', { name: 'Makinelerin Yakıt Payları', chart: chart.pie, parameter: TOTAL_FUEL, process: 'sum', days: 7, own: 2 }, { ...ofMachines, ProductReportToProduct: machineLinks }],
    ['ProductGroupReport', { name: 'Filo Çalışma Saatleri', chart: chart.donut, parameter: WORKING_HOURS, process: 'sum', days: 30 }, { ProductGroupReportToProductGroup: groups.slice(0, 3) }],
    ['ProductGroupReport', { name: 'Filo Yakıt Payları', chart: chart.pie, parameter: TOTAL_FUEL, process: 'sum', days: 30 }, { ProductGroupReportToProductGroup: groups.slice(0, 3) }],
    ['FeatureReport', { name: 'Öz Mal ve Kiralık Çalışma', chart: chart.donut, parameter: WORKING_HOURS, process: 'sum', days: 30 }, { ...ofMachines, FeatureReportToFeatureValue: owned }],
    ['FeatureReport', { name: 'Kiralık Araç ve Makinelerin Sözleşmelerine Göre Yakıt Tüketimi', chart: chart.pie, parameter: TOTAL_FUEL, process: 'sum', days: 30 }, { FeatureReportToFeatureValue: contracts }],
    ['ParameterReport', { name: `${short} Motor Değerleri`, chart: chart.line, days: 1, refresh: 30_000 }, { ProductId: machine['Id'], ParameterReportToParameter: parameters(ENGINE_SPEED, 3, 5) }],
    ['ParameterReport', { name: `${short} Sıvı Seviyeleri`, chart: chart.rings, own: 0 }, { ProductId: machine['Id'], ParameterReportToParameter: parameters(FUEL_LEVEL, 11) }],
  ];
  for (const [type, report, links] of reports) addChartReport(customer, type, report, links);
  addProductCharts(sample, types);
  addGeneralReports(customer, [...vehicleLinks, ...machineLinks], parameters);
}

/** Only products of one type can be compared by a parameter that it defines. */
function sameKind(products: readonly Row[]): Row[] {
  return products.filter(({ ProductTypeId }) => ProductTypeId === products[0]["ProductTypeId"]);
}

function idsOf(rows: readonly Row[]): number[] {
  return rows.map(({ Id }) => Id as number);
}

function linksTo(field: string, ids: readonly number[]): Draft[] {
  return ids.map((id) => ({ [field]: id }));
}

function addChartReport({ sample, users }: Customer, type: string, report: ChartReport, more: Draft): void {
  const { days, name } = report;
  const row = sample.add("system", type, {
    ReportName: name,
    ChartName: name,
    ChartTypeId: report.chart,
    ReportDataProcessTypeId: process[report.process ?? "average"],
    UserId: report.own === undefined ? null : users[report.own]["Id"],
    CompanyId: sample.company,
    MinDateTime: days ? null : sample.day(14, 0),
    MaxDateTime: days ? null : sample.day(1, 1),
    DatePeriodDays: days ?? null,
    Interval: report.refresh ?? null,
    ...(report.parameter && { ParameterId: report.parameter, ProductTypeId: null }),
    ...more,
  });
  for (const ago of [23, 9, 2])
    sample.add("system", `${type}History`, {
      ReportId: row["Id"],
      CreatedTime: sample.day(ago, (name.length % 10) / 10),
    });
}

/** Charts that stand ready for each product of a type. */
function addProductCharts(sample: Sample, types: Customer["types"]): void {
  const definitionOf = (id: number) =>
    sample.db.table("system", "ParameterDefinition").where("ParameterId", id)[0]["Id"];
  for (const [type, name, parameter] of [
    ["excavator", "Motor Devri", ENGINE_SPEED],
    ["tractor-unit", "Hız", SPEED],
  ] as const)
    sample.add("system", "ProductReportSingleChart", {
      ChartName: name,
      ChartTypeId: chart.line,
      ProductTypeId: types[type],
      ReportDataProcessTypeId: process.average,
      MinDateTime: null,
      MaxDateTime: null,
      DatePeriodDays: 1,
      Interval: null,
      ProductReportSingleChartToParameterDefinition: [{ ParameterDefinitionId: definitionOf(parameter) }],
    });
}

function addGeneralReports(
  { sample, users }: Customer,
  products: Draft[],
  parameters: (...list: number[]) => Draft[],
): void {
  // prettier-ignore
  const reports = [
    { name: 'Günlük Yakıt ve Çalışma', ofCompany: true, days: 0, parameters: parameters(FUEL_LEVEL, WORKING_HOURS), sent: 1 },
    { name: 'Haftalık Hız Dökümü', ofCompany: true, days: -2, parameters: parameters(SPEED), sent: 7 },
    { name: 'Aylık Motor Değerleri', ofCompany: true, days: -3, parameters: parameters(ENGINE_SPEED, 3, 5), sent: 30 },
    { name: 'Denetim İçin Ham Veri', days: null, parameters: parameters(WORKING_HOURS, -1), sent: 0 },
  ];
  for (const [index, report] of reports.entries()) {
    const { Id } = sample.add("system", "GeneralReport", {
      Name: report.name,
      UserId: report.ofCompany ? null : users[0]["Id"],
      DatePeriodDays: report.days,
      MinDate: report.days === null ? sample.date(20) : null,
      MaxDate: report.days === null ? utc(Date.parse(sample.date(5)) - 1000) : null,
      GeneralReportToParameter: report.parameters,
      GeneralReportToProduct: products.slice(index),
    });
    for (const ago of [31, 17, 8, 3, 1])
      sample.add("system", "GeneralReportHistory", {
        ReportId: Id,
        CreatedTime: sample.day(ago + index, 0.1 * index),
        ExportType: report.sent && ago % 2 ? "LCOD_LBL_PERIODIC" : "LCOD_LBL_MANUEL",
      });
    if (report.sent)
      sample.add("event", "PeriodicReport", {
        GeneralReportId: Id,
        ReportRange: report.sent,
        SendPeriod: report.sent,
        SendDate: sample.day(-report.sent, 0.1),
        CreatedDate: sample.day(120 - 20 * index),
      });
  }
}
