import type { Draft } from "../store.ts";
import { addCatalogues } from "./catalogues.ts";
import { kinds } from "./kinds.ts";
import { parameters, type SampleParameter } from "./parameters.ts";
import type { TypeIds } from "./product-types.ts";
import { type Sample, translations } from "./sample.ts";

/** The catalogue of what devices measure: units of measure, parameters, and where a device takes their values from. */

/** Units of measure by id: the end of their text key, and how a value is drawn. */
// prettier-ignore
const unitTypes: readonly (readonly [id: number, key: string, drawn: string])[] = [
  [1, 'CELSIUS', 'gauge'], [2, 'BAR', 'gauge'], [3, 'METER', 'standart'], [4, 'PERCENT', 'gauge'], [5, 'RPM', 'gauge'],
  [6, 'KMH', 'gauge'], [7, 'KPA', 'gauge'], [8, 'VOLT', 'gauge'], [9, 'MILLIVOLT', 'standart'], [10, 'NONE', 'standart'],
  [11, 'DEGREE', 'standart'], [12, 'HOUR', 'standart'], [13, 'MINUTE', 'table'], [14, 'SEC', 'table'],
  [15, 'LITER', 'standart'], [16, 'LITER_PER_HOUR', 'standart'], [17, 'GALLON_PER_HOUR', 'standart'],
  [18, 'KM', 'standart'], [19, 'CENTIMETER', 'standart'], [20, 'MILLIMETER', 'standart'], [21, 'MICROMETER', 'standart'],
  [22, 'OPEN_CLOSE', 'custom-label'], [23, 'WORKING_STATUS', 'custom-label'], [24, 'GEAR_STATUS', 'custom-label'],
  [25, 'ENABLED', 'toggle'], [26, 'GEAR', 'standart'], [27, 'GEAR_DIRECTION', 'custom-label'],
  [28, 'ON_OFF', 'custom-label'], [29, 'GSM', 'gpsSignalSvg'], [30, 'POWER_BOOST', 'custom-label'],
  [31, 'POWER_MODE', 'custom-label'], [32, 'WORK_MODE', 'custom-label'], [33, 'BATTERY_LEVEL', 'batteryLevel'],
  [37, 'DYNAMIC_PERCENT', 'gauge'],
];

/** What stands behind a value, in whatever language. */
const signs: Readonly<Record<number, string>> = {
  1: "°C", 2: "bar", 4: "%", 5: "1/min", 6: "km/h", 7: "kPa", 8: "V", 12: "h", 14: "s", 15: "L", 16: "L/h", 18: "km",
}; // prettier-ignore

const CAN_FRAME = 1;
const GENERATED = 2;
const PGN_REQUEST = 3;
const SENSOR = 4;
const PADAS = 6;
const SERIAL_PORT = 7;

const WHOLE = 12;
const DECIMAL = 13;
const DOUBLE = 14;

/** Where the well-known engine values stand on the CAN bus: identifier, bit position, length, resolution and offset. */
const frames: Record<
  string,
  readonly [id: string, position: number, length: number, resolution: number, offset: number]
> = {
  ENGINE_SPEED: ["0CF00400", 24, 16, 0.125, 0],
  ENGINE_LOAD: ["0CF00300", 16, 8, 1, 0],
  FUEL_LEVEL: ["18FEFC00", 8, 8, 0.4, 0],
  ADBLUE_LEVEL: ["18FE5600", 0, 8, 0.4, 0],
  COOLANT_TEMPERATURE: ["18FEEE00", 0, 8, 1, -40],
  FUEL_TEMPERATURE: ["18FEEE00", 8, 8, 1, -40],
  ENGINE_OIL_TEMPERATURE: ["18FEEE00", 16, 16, 0.03125, -273],
  ENGINE_OIL_PRESSURE: ["18FEEF00", 24, 8, 4, 0],
  FUEL_RATE: ["18FEF200", 0, 16, 0.05, 0],
  GEAR: ["18F00503", 24, 8, 1, -125],
};

// prettier-ignore
const makers = ["Ormaks", "Kavrak", "Tunay", "Demirsan", "Akpınar", "Boran", "Çelikel", "Doruk", "Efe", "Gökalp", "Ilgaz", "İnanlı"];

/** The first frame of each, when a maker has one of his own. */
const engineFrames: Readonly<Record<string, number>> = {
  ENGINE_SPEED: 0xa0,
  COOLANT_TEMPERATURE: 0xb0,
  ENGINE_LOAD: 0xc0,
};

export function addMeasurements(sample: Sample, types: TypeIds): void {
  const { db } = sample;
  for (const [index, [Id, key, DashboardType]] of unitTypes.entries())
    db.table("system", "ParameterUnitType").insert({
      Id,
      Name: ["HOUR", "KM"].includes(key) ? `LCOD_LBL_${key}` : `LCOD_LBL_UNIT_TYPE_${key}`,
      Desc: key.toLowerCase().replaceAll("_", " "),
      CustomOrder: index + 1,
      DashboardType,
    });
  addCatalogues(db);
  for (const [index, parameter] of parameters.entries()) {
    const { id, code, min, max, bands, name } = parameter;
    db.create("system", "Parameter", {
      Id: id,
      ShortDesc: code,
      LongDesc: `Cihazın bildirdiği değer: ${name.tr}`,
      CustomOrder: index + 1,
      IsCanBusOn: parameter.canBus,
      MinValue: min,
      MaxValue: max,
      ValueUnit: signs[parameter.unit] ?? null,
      colorJSON: bands && JSON.stringify(bands),
      CompanyId: sample.company,
      StatusId: 1,
      CreatedTime: sample.day(1440),
      ParameterTranslation: translations(name),
    });
    db.create("system", "ParameterDefinition", definition(parameter));
  }
  // Some values can be had in a second way, which no product type uses yet.
  for (const parameter of parameters.filter(({ code }) => ["FUEL_LEVEL", "ENGINE_SPEED", "SPEED"].includes(code)))
    db.create("system", "ParameterDefinition", {
      ...common(parameter),
      Desc: `${parameter.code} (PADAS)`,
      ParameterSourceId: PADAS,
      PadasSourceId: 2,
      PadasSourceValue: "(1,250)",
    });
  // Every maker puts what the engine says into frames of its own.
  for (const parameter of parameters.filter(({ code }) => engineFrames[code]))
    for (const [index, maker] of makers.entries())
      db.create("system", "ParameterDefinition", {
        ...definition(parameter),
        Desc: `${parameter.code} (${maker})`,
        CanRxCanIdValue: `18FF${(engineFrames[parameter.code] + index).toString(16).toUpperCase()}00`,
      });
  // Nobody has said yet where its value comes from.
  db.create("system", "Parameter", {
    Id: 25,
    ShortDesc: "PITCH",
    LongDesc: null,
    CustomOrder: parameters.length + 1,
    IsCanBusOn: false,
    MinValue: 0,
    MaxValue: 0,
    CompanyId: sample.company,
    StatusId: 2,
    CreatedTime: sample.day(3),
    ParameterTranslation: translations({ tr: "Eğim (Boyuna)", en: "Pitch", es: "Inclinación (longitudinal)" }),
  });
  // Given up with the devices that had such a port. What it is put together from is still in use by it.
  const [fuelLevel] = parameters.filter(({ code }) => code === "FUEL_LEVEL");
  db.create("system", "ParameterDefinition", {
    ...common(fuelLevel),
    Desc: "FUEL_LEVEL (RS-232)",
    ParameterSourceId: SERIAL_PORT,
    VariableTypeId: DOUBLE,
    StatusId: 2,
  });
  assign(sample, types);
  assignAnyMake(sample, types["rental"]);
}

function common({ id, unit, min, max, bands }: SampleParameter): Draft {
  const scale = max > min;
  return {
    ParameterId: id,
    VariableTypeId: bands ? DECIMAL : WHOLE,
    ParameterUnitTypeId: unit,
    DefaultValue: 0,
    MinValue: scale ? min : null,
    MaxValue: scale ? max : null,
    StatusId: 1,
  };
}

/** How a device gets at the value: from the CAN bus, by asking for it, by working it out, or from its own inputs. */
function definition(parameter: SampleParameter): Draft {
  const { id, code, canBus } = parameter;
  const all = common(parameter);
  if (code === "WORKING_TIME_TODAY")
    return {
      ...all,
      Desc: `${code} (GEN)`,
      ParameterSourceId: GENERATED,
      GeneratedOperationId: 3,
      GeneratedOperationValue: "(1)",
      GeneratedInputParameterOneId: 95,
      GeneratedInputParameterTwoId: 264,
    };
  if (code === "TOTAL_FUEL")
    return {
      ...all,
      Desc: `${code} (PGN)`,
      ParameterSourceId: PGN_REQUEST,
      PgnRxCanIdValue: "18FEE900",
      PgnTxCanIdValue: "18EA00F9",
      PgnTxData: "E9FE00",
      PgnTxDataLength: 3,
      PgnDataPosition: 32,
      PgnLength: 32,
      PgnResolution: 0.5,
      PgnOffset: 0,
      PgnPeriod: 60,
    };
  if (canBus) {
    const own = `18FF${id.toString(16).toUpperCase().padStart(2, "0")}00`;
    const [frame, position, length, resolution, offset] = frames[code] ?? [own, 0, 8, 1, 0];
    return {
      ...all,
      Desc: `${code} (CAN)`,
      ParameterSourceId: CAN_FRAME,
      CanRxCanIdValue: frame,
      CanPosition: position,
      CanLength: length,
      CanResolution: resolution,
      CanOffset: offset,
    };
  }
  if (code === "IGNITION")
    return { ...all, Desc: code, ParameterSourceId: PADAS, PadasSourceId: 1, PadasSourceValue: "(1)" };
  return { ...all, Desc: code, ParameterSourceId: SENSOR };
}

/** What the device reports about itself belongs to the groups of product types; their kinds inherit it. */
const ofDevice = ["SIGNAL_LEVEL", "DEVICE_BATTERY", "CAN_BUS", "SOFTWARE_VERSION", "CONFIGURATION_VERSION"];

function assign({ db }: Sample, types: TypeIds): void {
  const definitions = db.table("system", "ParameterDefinition");
  const groups = [...new Set(kinds.map(({ group }) => group))];
  for (const [index, { id, code, min, max, bands, ...parameter }] of parameters.entries()) {
    const [own] = definitions.where("ParameterId", id);
    for (const type of ofDevice.includes(code) ? groups : parameter.kinds)
      db.table("system", "ProductTypeToParameterDefinition").insert({
        ProductTypeId: types[type],
        ParameterDefinitionId: own["Id"],
        ParameterId: id,
        LocalParameterNumber: index + 1,
        MinValue: min,
        MaxValue: max,
        ColorJSON: bands && JSON.stringify(bands),
        IsParserActive: true,
        IsVisibleInDashboard: code !== "CAN_BUS",
        IsVisibleInReports: !code.endsWith("VERSION"),
        IsVisibleInCockpit: max > 1,
      });
  }
}

/** Rented machines come from any maker, so their units look for the frames of all of them. */
function assignAnyMake({ db }: Sample, type: number): void {
  const definitions = db.table("system", "ParameterDefinition").all();
  const ofMakers = definitions.filter(({ Desc }) => makers.some((maker) => String(Desc).endsWith(`(${maker})`)));
  for (const [index, { Id, ParameterId, MinValue, MaxValue }] of ofMakers.entries())
    db.table("system", "ProductTypeToParameterDefinition").insert({
      ProductTypeId: type,
      ParameterDefinitionId: Id,
      ParameterId,
      LocalParameterNumber: 101 + index,
      MinValue,
      MaxValue,
      ColorJSON: null,
      IsParserActive: true,
      IsVisibleInDashboard: false,
      IsVisibleInReports: index % 2 === 0,
      IsVisibleInCockpit: false,
    });
}
