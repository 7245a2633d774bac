/*
 * Holds the catalogue of sample parameters and answers which of them a kind of vehicle or machine
 * reports. The keys from kinds.ts are sorted into lists once, when the module loads, and a
 * catalogue row either points at one of those lists or spells out its own keys. parametersOf then
 * searches the finished rows by key. Rows share band and key arrays, so a change made to one of
 * these arrays would show in several parameters at once.
 */
import { kinds } from "./kinds.ts";

/** What vehicles and machines measure: the parameters of the sample catalogue, in the order in which they are shown. */
export interface SampleParameter {
  /**
   * Rows are not in order of id, and -1 is an ordinary id here. Other files write ids as plain
   * numbers: reports.ts has 4 for SPEED, and people.ts links 46 and 47 to three roles. A changed
   * id has to be changed there too, since no import ties them together.
   */
  id: number;
  /** Short name by which configuration files call it. */
  code: string;
  /** Id of the parameter unit type. */
  unit: number;
  /** 0 to 1 is an on/off picture, 0 to 0 a plain number, all else a gauge. */
  min: number;
  /**
   * Read together with min: IGNITION with 0 to 1 is on or off, WORKING_HOUR with 0 to 0 is a plain
   * number, and CARGO_TEMPERATURE with -30 to 30 is a gauge. A gauge may go without bands, as
   * BATTERY_VOLTAGE does with 0 to 32.
   */
  max: number;
  /** Read from the vehicle's CAN bus, so unknown while that is off. */
  canBus: boolean;
  /** Bands of a gauge: the upper end as a fraction of its range, and the colour. */
  bands: readonly (readonly [end: number, color: string])[] | null;
  /** Keys of the kinds that report it. */
  kinds: readonly string[];
  /**
   * All three languages are required, so a row that lacks one does not compile.
   */
  name: { tr: string; en: string; es: string };
}

/**
 * The two scales below and the rows with bands of their own, SPEED and ENGINE_OIL_PRESSURE, take
 * their colours from these three constants, so a change here reaches every gauge that has bands.
 */
const GOOD = "#0f7a55";
const SOON = "#955300";
const BAD = "#b3261e";
/**
 * Ends rise, each band starts where the one before it stops, and the last end is 1 so that the
 * whole range has a colour. FUEL_LEVEL, 0 to 100, is BAD up to 12, SOON up to 25 and GOOD up to
 * 100; with highIsBad, COOLANT_TEMPERATURE, 0 to 120, is GOOD up to 96 and SOON up to 108. Without
 * "as const" the pairs would widen to arrays of mixed values and no longer fit the type of bands.
 */
const lowIsBad = [[0.12, BAD], [0.25, SOON], [1, GOOD]] as const; // prettier-ignore
const highIsBad = [[0.8, GOOD], [0.9, SOON], [1, BAD]] as const; // prettier-ignore

const all = kinds.map(({ key }) => key);
/**
 * Narrower than driven: GEAR uses it, so a kind that moves, but not by road, has no gear.
 */
const road = kinds.filter(({ moves }) => moves === "road").map(({ key }) => key);
/**
 * Everything that is not fixed, so it contains all of road and also the kinds that move in some
 * other way.
 */
const driven = kinds.filter(({ moves }) => moves !== "fixed").map(({ key }) => key);
/**
 * Works by exclusion: a kind newly added to kinds.ts counts as heavy, and so reports AdBlue, oil
 * and fuel temperature and the fuel filter, until its key is named here.
 */
const heavy = all.filter((key) => !["van", "car", "forklift", "generator"].includes(key));
/**
 * Works the other way round from heavy: a new kind has no hydraulics until it is listed. The keys
 * are plain strings, so a misspelt one compiles and the kind merely lacks these parameters. A
 * forklift is in this list but not in heavy, so it reports HYDRAULIC_PRESSURE but no ADBLUE_LEVEL.
 */
const hydraulic = ["excavator", "wheel-loader", "bulldozer", "roller", "crane", "forklift", "tractor"];

/**
 * Values that are shown as words count from 0: work mode economy, standard, power; gear direction neutral, forward,
 * reverse; all others no and yes.
 */
// prettier-ignore
export const parameters: readonly SampleParameter[] = [
  { id: 264, code: 'IGNITION', unit: 22, min: 0, max: 1, canBus: false, bands: null, kinds: all, name: { tr: 'Kontak', en: 'Ignition', es: 'Contacto' } },
  { id: 95, code: 'WORKING_HOUR', unit: 12, min: 0, max: 0, canBus: false, bands: null, kinds: all, name: { tr: 'Çalışma Saati', en: 'Working hours', es: 'Horas de trabajo' } },
  { id: -1, code: 'TOTAL_DISTANCE', unit: 18, min: 0, max: 0, canBus: false, bands: null, kinds: driven, name: { tr: 'Toplam Mesafe', en: 'Total distance', es: 'Distancia total' } },
  { id: 4, code: 'SPEED', unit: 6, min: 0, max: 140, canBus: false, bands: [[0.65, GOOD], [0.8, SOON], [1, BAD]], kinds: driven, name: { tr: 'Hız', en: 'Speed', es: 'Velocidad' } },
  { id: 2, code: 'ENGINE_SPEED', unit: 5, min: 0, max: 3000, canBus: true, bands: highIsBad, kinds: all, name: { tr: 'Motor Devri', en: 'Engine speed', es: 'Régimen del motor' } },
  { id: 1, code: 'FUEL_LEVEL', unit: 4, min: 0, max: 100, canBus: true, bands: lowIsBad, kinds: all, name: { tr: 'Yakıt Seviyesi', en: 'Fuel level', es: 'Nivel de combustible' } },
  { id: 11, code: 'ADBLUE_LEVEL', unit: 4, min: 0, max: 100, canBus: true, bands: lowIsBad, kinds: heavy, name: { tr: 'AdBlue Seviyesi', en: 'AdBlue level', es: 'Nivel de AdBlue' } },
  { id: 3, code: 'COOLANT_TEMPERATURE', unit: 1, min: 0, max: 120, canBus: true, bands: highIsBad, kinds: all, name: { tr: 'Soğutma Suyu Sıcaklığı', en: 'Coolant temperature', es: 'Temperatura del refrigerante' } },
  { id: 7, code: 'ENGINE_OIL_TEMPERATURE', unit: 1, min: 0, max: 140, canBus: true, bands: highIsBad, kinds: heavy, name: { tr: 'Motor Yağ Sıcaklığı', en: 'Engine oil temperature', es: 'Temperatura del aceite del motor' } },
  { id: 5, code: 'ENGINE_OIL_PRESSURE', unit: 7, min: 0, max: 700, canBus: true, bands: [[0.15, BAD], [1, GOOD]], kinds: all, name: { tr: 'Motor Yağ Basıncı', en: 'Engine oil pressure', es: 'Presión del aceite del motor' } },
  { id: 6, code: 'FUEL_TEMPERATURE', unit: 1, min: 0, max: 90, canBus: true, bands: highIsBad, kinds: heavy, name: { tr: 'Yakıt Sıcaklığı', en: 'Fuel temperature', es: 'Temperatura del combustible' } },
  { id: 8, code: 'ENGINE_LOAD', unit: 4, min: 0, max: 100, canBus: true, bands: highIsBad, kinds: all, name: { tr: 'Motor Yükü', en: 'Engine load', es: 'Carga del motor' } },
  { id: 9, code: 'FUEL_RATE', unit: 16, min: 0, max: 0, canBus: true, bands: null, kinds: all, name: { tr: 'Anlık Yakıt Tüketimi', en: 'Current fuel consumption', es: 'Consumo instantáneo' } },
  { id: 40002, code: 'TOTAL_FUEL', unit: 15, min: 0, max: 0, canBus: true, bands: null, kinds: all, name: { tr: 'Toplam Yakıt Tüketimi', en: 'Total fuel used', es: 'Combustible total consumido' } },
  { id: 40000, code: 'WORKING_TIME_TODAY', unit: 12, min: 0, max: 0, canBus: false, bands: null, kinds: all, name: { tr: 'Günlük Çalışma Süresi', en: 'Daily working time', es: 'Tiempo de trabajo diario' } },
  { id: 22, code: 'IDLE_TIME', unit: 14, min: 0, max: 0, canBus: false, bands: null, kinds: all, name: { tr: 'Günlük Rölanti Süresi', en: 'Daily idle time', es: 'Tiempo diario en ralentí' } },
  { id: 53, code: 'BATTERY_VOLTAGE', unit: 8, min: 0, max: 32, canBus: false, bands: null, kinds: all, name: { tr: 'Akü Gerilimi', en: 'Battery voltage', es: 'Tensión de la batería' } },
  { id: 59, code: 'SIGNAL_LEVEL', unit: 29, min: 0, max: 100, canBus: false, bands: null, kinds: all, name: { tr: 'Sinyal Seviyesi', en: 'Signal level', es: 'Nivel de señal' } },
  { id: 54, code: 'DEVICE_BATTERY', unit: 33, min: 0, max: 100, canBus: false, bands: null, kinds: all, name: { tr: 'Cihaz Pil Seviyesi', en: 'Device battery', es: 'Batería del dispositivo' } },
  { id: 18, code: 'GEAR', unit: 26, min: 0, max: 0, canBus: true, bands: null, kinds: road, name: { tr: 'Vites', en: 'Gear', es: 'Marcha' } },
  { id: 17, code: 'PARKING_BRAKE', unit: 28, min: 0, max: 1, canBus: true, bands: null, kinds: driven, name: { tr: 'El Freni', en: 'Parking brake', es: 'Freno de estacionamiento' } },
  { id: 24, code: 'BODY_RAISED', unit: 22, min: 0, max: 1, canBus: true, bands: null, kinds: ['dump-truck'], name: { tr: 'Damper', en: 'Tipper body', es: 'Volquete' } },
  { id: 21, code: 'CARGO_TEMPERATURE', unit: 1, min: -30, max: 30, canBus: false, bands: null, kinds: ['refrigerated'], name: { tr: 'Kasa Sıcaklığı', en: 'Cargo temperature', es: 'Temperatura de la carga' } },
  { id: 13, code: 'HYDRAULIC_PRESSURE', unit: 2, min: 0, max: 400, canBus: true, bands: highIsBad, kinds: hydraulic, name: { tr: 'Hidrolik Basıncı', en: 'Hydraulic pressure', es: 'Presión hidráulica' } },
  { id: 12, code: 'HYDRAULIC_OIL_TEMPERATURE', unit: 1, min: 0, max: 110, canBus: true, bands: highIsBad, kinds: hydraulic, name: { tr: 'Hidrolik Yağ Sıcaklığı', en: 'Hydraulic oil temperature', es: 'Temperatura del aceite hidráulico' } },
  { id: 15, code: 'BREAKER_PRESSURE', unit: 2, min: 0, max: 250, canBus: true, bands: highIsBad, kinds: ['excavator'], name: { tr: 'Kırıcı Ataşman Basıncı', en: 'Breaker pressure', es: 'Presión del martillo' } },
  { id: 14, code: 'LATERAL_TILT', unit: 11, min: 0, max: 0, canBus: false, bands: null, kinds: hydraulic, name: { tr: 'Eğim (Yanal)', en: 'Tilt (lateral)', es: 'Inclinación (lateral)' } },
  { id: 20, code: 'WORK_MODE', unit: 32, min: 0, max: 0, canBus: true, bands: null, kinds: ['excavator', 'wheel-loader', 'crane'], name: { tr: 'Çalışma Modu', en: 'Work mode', es: 'Modo de trabajo' } },
  { id: 19, code: 'GEAR_DIRECTION', unit: 27, min: 0, max: 0, canBus: true, bands: null, kinds: ['wheel-loader', 'bulldozer', 'roller', 'forklift', 'tractor'], name: { tr: 'Vites Yönü', en: 'Gear direction', es: 'Sentido de marcha' } },
  { id: 23, code: 'OUTPUT_VOLTAGE', unit: 8, min: 0, max: 480, canBus: true, bands: null, kinds: ['generator'], name: { tr: 'Çıkış Gerilimi', en: 'Output voltage', es: 'Tensión de salida' } },
  { id: 16, code: 'FUEL_FILTER_WARNING', unit: 28, min: 0, max: 1, canBus: true, bands: null, kinds: heavy, name: { tr: 'Yakıt Filtresi Uyarısı', en: 'Fuel filter warning', es: 'Aviso del filtro de combustible' } },
  { id: 245, code: 'CAN_BUS', unit: 28, min: 0, max: 1, canBus: false, bands: null, kinds: all, name: { tr: 'CAN Hattı', en: 'CAN bus', es: 'Bus CAN' } },
  { id: 46, code: 'SOFTWARE_VERSION', unit: 10, min: 0, max: 0, canBus: false, bands: null, kinds: all, name: { tr: 'Yazılım Sürümü', en: 'Software version', es: 'Versión de software' } },
  { id: 47, code: 'CONFIGURATION_VERSION', unit: 10, min: 0, max: 0, canBus: false, bands: null, kinds: all, name: { tr: 'Konfigürasyon Sürümü', en: 'Configuration version', es: 'Versión de configuración' } },
  { id: 26, code: 'BREAKER_TIME', unit: 14, min: 0, max: 0, canBus: true, bands: null, kinds: ['excavator'], name: { tr: 'Kırıcı Çalışma Süresi', en: 'Breaker working time', es: 'Tiempo de trabajo del martillo' } },
  { id: 27, code: 'TRAVEL_TIME', unit: 13, min: 0, max: 0, canBus: true, bands: null, kinds: ['excavator'], name: { tr: 'Yürüyüş Süresi', en: 'Travel time', es: 'Tiempo de desplazamiento' } },
  { id: 28, code: 'WARM_UP_TIME', unit: 14, min: 0, max: 0, canBus: true, bands: null, kinds: ['excavator'], name: { tr: 'Isınma Süresi', en: 'Warm-up time', es: 'Tiempo de calentamiento' } },
  { id: 29, code: 'AUTO_IDLE', unit: 25, min: 0, max: 1, canBus: true, bands: null, kinds: ['excavator'], name: { tr: 'Otomatik Rölanti', en: 'Automatic idle', es: 'Ralentí automático' } },
];

/** What a kind of vehicle or machine reports. */
export function parametersOf(kind: string): readonly SampleParameter[] {
  // Keys must match exactly, and an unknown kind gives an empty list rather than an error. The
  // filter keeps the catalogue's order, so IGNITION comes first for every kind in kinds.ts. The
  // array is new for each call, but its elements are the catalogue's own objects.
  return parameters.filter((parameter) => parameter.kinds.includes(kind));
}
