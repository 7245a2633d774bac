/*
 * Builds the tree of units for a company and stores it. Handwritten lines and a generated project
 * both become the same plain records, which can be read without a database. addUnits stores the
 * unit types first, because each unit is then linked to its types by the ids collected there. In
 * both sources a parent stands ahead of its children, and the units are stored in that order.
 */
import type { Row } from "../store.ts";
import { DORVIN } from "./companies.ts";
import { iconId } from "./icons.ts";
import { areaCodes, provinces } from "./lists.ts";
import { type Names, type Sample, translations } from "./sample.ts";

/** Where a company works: regions, branches, construction sites and the workshops that look after its vehicles. */

export type UnitKind = "region" | "branch" | "site" | "service";

export interface SampleUnit {
  /**
   * Used as the row id in both Unit tables, and the postal code, phone and ErpId are derived from
   * it, so it must be unique among all units of the sample.
   */
  id: number;
  /**
   * Null for the top of a company's tree, units 1 and 101.
   */
  parent: number | null;
  /** Most units are one kind of place; one that is two has both. */
  kinds: readonly UnitKind[];
  name: string;
  /** Plate code of its province. */
  city: number;
  latitude: number;
  longitude: number;
  /** Closed for good, but its history still names it. */
  closed: boolean;
}

/**
 * One line becomes one UnitType row for each company. `name` is translated, while `text` is stored
 * as it is, in one language.
 */
interface UnitTypeLine {
  kind: UnitKind;
  icon: string;
  color: string;
  mapView: boolean;
  canChange: boolean;
  approval: boolean;
  detail: boolean;
  name: Names;
  text: string;
}

// prettier-ignore
const unitTypes: readonly UnitTypeLine[] = [
  { kind: 'region', icon: 'office', color: '#2149c1', mapView: true, canChange: false, approval: false, detail: false, name: { tr: 'Bölge Müdürlüğü', en: 'Regional office', es: 'Dirección regional' }, text: 'Şube ve şantiyelerin bağlı olduğu yönetim' },
  { kind: 'branch', icon: 'warehouse', color: '#215e7a', mapView: true, canChange: true, approval: true, detail: true, name: { tr: 'Şube', en: 'Branch', es: 'Sucursal' }, text: 'Bir ilin araçlarından sorumlu birim' },
  { kind: 'site', icon: 'site', color: '#8a5a00', mapView: true, canChange: true, approval: false, detail: true, name: { tr: 'Şantiye', en: 'Construction site', es: 'Obra' }, text: 'Makinelerin çalıştığı geçici saha' },
  { kind: 'service', icon: 'workshop', color: '#8a2f2f', mapView: true, canChange: false, approval: true, detail: true, name: { tr: 'Yetkili Servis', en: 'Authorized service', es: 'Servicio autorizado' }, text: 'Bakım ve onarım yapan atölye' },
];

/**
 * Latitude and longitude are both plain numbers, and `kinds` is a plain string of words parted by
 * spaces, so the compiler notices neither swapped coordinates nor a misspelt kind.
 */
type Line = readonly [id: number, parent: number | null, kinds: string, name: string, city: number, latitude: number, longitude: number]; // prettier-ignore

// prettier-ignore
const dorvinUnits: readonly Line[] = [
  [1, null, 'region', 'Genel Müdürlük', 34, 41.112, 28.797],
  [2, 1, 'region', 'Batı Bölge Müdürlüğü', 43, 39.45, 30.02],
  [3, 1, 'region', 'Marmara Bölge Müdürlüğü', 41, 40.86, 29.47],
  [4, 1, 'region', 'İç Anadolu Bölge Müdürlüğü', 6, 39.98, 32.62],
  [5, 1, 'region', 'Akdeniz Bölge Müdürlüğü', 1, 37.05, 35.38],
  [6, 1, 'region', 'Karadeniz Bölge Müdürlüğü', 55, 41.14, 36.21],
  [7, 1, 'region', 'Doğu Bölge Müdürlüğü', 25, 39.93, 41.18],
  [10, 3, 'branch', 'Hadımköy Şubesi', 34, 41.147, 28.63],
  [11, 3, 'branch', 'Gebze Şubesi', 41, 40.87, 29.45],
  [12, 3, 'branch', 'Bursa Şubesi', 16, 40.21, 28.93],
  [13, 3, 'branch', 'Çorlu Şubesi', 59, 41.17, 27.78],
  [14, 2, 'branch', 'İzmir Şubesi', 35, 38.19, 27.37],
  [15, 2, 'branch', 'Manisa Şubesi', 45, 38.65, 27.35],
  [16, 2, 'branch service', 'Kütahya Şubesi ve Atölyesi', 43, 39.43, 30.0],
  [17, 2, 'branch', 'Denizli Şubesi', 20, 37.82, 29.04],
  [18, 4, 'branch', 'Ankara Şubesi', 6, 39.96, 32.58],
  [19, 4, 'branch', 'Konya Şubesi', 42, 37.95, 32.57],
  [20, 4, 'branch', 'Kayseri Şubesi', 38, 38.74, 35.39],
  [21, 4, 'branch', 'Eskişehir Şubesi', 26, 39.75, 30.62],
  [22, 5, 'branch', 'Antalya Şubesi', 7, 37.07, 30.59],
  [23, 5, 'branch', 'Adana Şubesi', 1, 37.03, 35.4],
  [24, 5, 'branch', 'Tarsus Şubesi', 33, 36.97, 34.88],
  [25, 5, 'branch', 'Gaziantep Şubesi', 27, 37.13, 37.36],
  [26, 6, 'branch', 'Samsun Şubesi', 55, 41.16, 36.18],
  [27, 6, 'branch', 'Düzce Şubesi', 81, 40.83, 31.14],
  [28, 7, 'branch', 'Erzurum Şubesi', 25, 39.92, 41.21],
  [29, 7, 'branch', 'Malatya Şubesi', 44, 38.37, 38.22],
  [30, 7, 'branch', 'Diyarbakır Şubesi', 21, 37.97, 40.14],
  [40, 2, 'site', 'Seyitömer Ocağı', 43, 39.575, 29.87],
  [41, 2, 'site', 'Soma Dekapaj Sahası', 45, 39.2, 27.63],
  [42, 2, 'site', 'Kırkağaç Taş Ocağı', 45, 39.09, 27.71],
  [43, 3, 'site', 'Kuzey Marmara Bağlantı Yolu', 34, 41.17, 28.74],
  [44, 3, 'site', 'İnegöl Taş Ocağı', 16, 40.05, 29.56],
  [45, 4, 'site', 'Kırıkkale Demiryolu 2. Kısım', 71, 39.82, 33.57],
  [46, 4, 'site', 'Çumra Sulama Kanalı', 42, 37.6, 32.8],
  [47, 4, 'site', 'Sivrihisar Viyadüğü', 26, 39.47, 31.5],
  [48, 5, 'site', 'Pozantı Tünelleri', 1, 37.43, 34.88],
  [49, 5, 'site', 'Elbistan Kömür Sahası', 46, 38.33, 37.05],
  [50, 6, 'site', 'Karadeniz Bağlantı Yolu 3. Etap', 61, 40.8, 39.6],
  [51, 6, 'site', 'Ilgaz Geçidi Bakım Şantiyesi', 37, 41.07, 33.74],
  [52, 7, 'site', 'Iğdır Ovası Sulama', 76, 39.95, 43.96],
  [53, 7, 'site', 'Tercan Barajı Yol Yenileme', 24, 39.78, 40.42],
  [60, 3, 'service', 'Marmara Merkez Atölye', 41, 40.88, 29.5],
  [61, 4, 'service', 'Ankara Yetkili Servis', 6, 39.95, 32.66],
  [62, 5, 'service', 'Çukurova Yetkili Servis', 1, 37.04, 35.31],
  [63, 6, 'service', 'Karadeniz Yetkili Servis', 55, 41.12, 36.25],
  [64, 7, 'service', 'Doğu Yetkili Servis', 25, 39.94, 41.15],
  [65, 4, 'branch', 'Kırşehir Deposu', 40, 39.16, 34.13],
];

// prettier-ignore
const halvaneUnits: readonly Line[] = [
  [101, null, 'region', 'Çınarsu Merkez', 20, 37.83, 29.13],
  [102, 101, 'branch', 'Sarayköy Çiftliği', 20, 37.92, 28.95],
  [103, 101, 'branch', 'Nazilli Toplama Merkezi', 9, 37.93, 28.34],
  [104, 101, 'service', 'Denizli Tarım Servisi', 20, 37.8, 29.07],
];

/**
 * The ids 8 and 9 lie in the gap that dorvinUnits leaves between its regions and its branches.
 */
const PROJECT = 8;
/** Grants no more than two roles. */
export const OFFICE = 9;
const CLOSED = 65;
/** Nobody has put it on the map yet. */
const UNPLACED = 47;

/**
 * Every company other than DORVIN gets the second list; there is no empty result. The records are
 * made anew on each call.
 */
export function unitsOf(company: number): readonly SampleUnit[] {
  return (company === DORVIN ? dorvinUnits : halvaneUnits).map(
    ([id, parent, kinds, name, city, latitude, longitude]) => {
      return {
        id,
        parent,
        kinds: kinds.split(" ") as UnitKind[],
        name,
        city,
        latitude,
        longitude,
        closed: id === CLOSED,
      };
    },
  );
}

/**
 * A large building project: a region of its own with 300 sites, five levels deep, and a small office that grants few
 * roles. No vehicle and nobody works there yet.
 */
export function projectsOf(company: number): readonly SampleUnit[] {
  if (company !== DORVIN) return [];
  // The two regions share this one position; the sites below are spread around it.
  const place = { city: 63, latitude: 37.15, longitude: 38.8, closed: false };
  const project: SampleUnit = { ...place, id: PROJECT, parent: 1, kinds: ["region"], name: "Harran Ovası Sulama" };
  const office: SampleUnit = { ...place, id: OFFICE, parent: 1, kinds: ["region"], name: "Güneydoğu İrtibat Bürosu" };
  const units = [project, office];
  // The units whose children come next, each with its numbering so far. The project starts with an
  // empty path, so its number does not show in the names of its sites.
  let level = [{ id: PROJECT, path: "" }];
  for (const name of ["Ana Kanal", "Yedek Kanal", "Tersiyer", "Hat", "Kazı Noktası"]) {
    const below: typeof level = [];
    // Here `place` is the position within the level and hides the shared fields above, which is
    // why the sites spell out their city again.
    for (const [place, { id: parent, path }] of level.entries()) {
      // One is much longer than the others, and the last ones are yet to be dug.
      const count = name !== "Kazı Noktası" ? 3 : place ? 2 : 60;
      // The limit counts the two regions as well, so it leaves 300 sites. The first four levels
      // take 3 + 9 + 27 + 81 = 120; of the last 180, the first line gets 60 and the next sixty get
      // 2 each, which leaves 20 lines without any.
      for (let part = 1; part <= count && units.length < 302; part++) {
        // Taken before the push, while the length is still 2 for the first site: the ids run from
        // 201 to 500.
        const unit = { id: 199 + units.length, path: `${path}${part}.` };
        below.push(unit);
        // Latitude falls steadily, while longitude jumps by 7 steps of 60. As 7 and 60 share no
        // factor, sixty units in a row get sixty different longitudes.
        const [latitude, longitude] = [37.15 - units.length / 900, 38.8 + ((units.length * 7) % 60) / 90];
        // Closes six sites, at the lengths 49, 99 and so on up to 299, which are the ids 248 to
        // 498 in steps of 50.
        const at = { city: 63, latitude, longitude, closed: units.length % 50 === 49 };
        // The slice drops the last dot: path "1.2." on the second level gives "Yedek Kanal 1.2".
        units.push({ ...at, id: unit.id, parent, kinds: ["site"], name: `${name} ${unit.path.slice(0, -1)}` });
      }
    }
    // The children are gathered apart because entries() would walk on into units added to the
    // array it is reading.
    level = below;
  }
  return units;
}

/** Ids of a company's unit types. Each company names its own. */
export type UnitTypeIds = Record<UnitKind, number>;

export function addUnits(sample: Sample): UnitTypeIds {
  // Empty until the loop has run. The cast hides this from the compiler, so a new UnitKind also
  // needs a line in unitTypes, or its units are linked to an undefined type.
  const types = {} as UnitTypeIds;
  for (const { kind, icon, color, mapView, canChange, approval, detail, name, text } of unitTypes) {
    const row = sample.add("system", "UnitType", {
      CompanyId: sample.company,
      Description: text,
      IconId: iconId(sample.db, icon),
      IconColorCode: color,
      MapView: mapView,
      CanChange: canChange,
      RequestAdminApproval: approval,
      ShowProductDetail: detail,
      UnitTypeTranslation: translations(name),
      $kind: kind,
    });
    types[kind] = row["Id"] as number;
  }
  for (const unit of [...unitsOf(sample.company), ...projectsOf(sample.company)]) addUnit(sample, unit, types);
  return types;
}

/**
 * Stores one unit twice under the same id, once for "auth" and once for "system". Parent and
 * status are repeated in both rows and have to agree.
 */
function addUnit(sample: Sample, unit: SampleUnit, types: UnitTypeIds): Row {
  const { id, parent, city, name, closed } = unit;
  const status = closed ? 2 : 1;
  // Only the stored row loses its coordinates; the record from unitsOf still has them.
  const placed = id !== UNPLACED;
  // The list of provinces starts at index 0 and plate codes at 1, hence the minus one, whereas
  // areaCodes is read by the plate code itself. Padding keeps postal codes at five digits: city 1
  // and id 5 give 01105.
  const [province, code] = [provinces[city - 1], String(city).padStart(2, "0")];
  sample.add("auth", "Unit", { Id: id, CompanyId: sample.company, ParentId: parent, StatusId: status });
  return sample.add("system", "Unit", {
    Id: id,
    ShortName: name,
    // Behind a name of its own the noun takes an ending.
    FullName: name.includes(province) ? name : `${province} ${name.replace(/Müdürlük$/, "Müdürlüğü")}`,
    ParentId: parent,
    CityId: city,
    Address: unit.kinds.includes("site") ? `${name} Mevkii` : `Organize Sanayi Bölgesi ${id}. Cadde No: ${id + 7}`,
    PostalCode: `${code}${100 + id}`,
    Phone: `+90${areaCodes[city]}555${1000 + id}`,
    ErpId: `U-${1000 + id}`,
    Latitude: placed ? unit.latitude : null,
    Longitude: placed ? unit.longitude : null,
    StatusId: status,
    UnitToUnitType: unit.kinds.map((kind) => ({ UnitTypeId: types[kind] })),
  });
}
