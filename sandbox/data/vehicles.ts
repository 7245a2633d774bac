import { type Cell, COMPANY, type Draft, type Row } from "../store.ts";
import { chooseFeatures, type Traits } from "./attributes.ts";
import type { ModelIds } from "./brands.ts";
import { DORVIN } from "./companies.ts";
import { addDevice, addSimcard } from "./devices.ts";
import { type Kind, kinds } from "./kinds.ts";
import type { TypeIds } from "./product-types.ts";
import { pick, type Sample, scatter } from "./sample.ts";
import { type SampleUnit, type UnitTypeIds, unitsOf } from "./units.ts";

/** The company's vehicles and machines. */

export interface Catalogue {
  types: TypeIds;
  models: ModelIds;
  traits: Record<string, Traits>;
}

/** Vehicles with a name of their own, where the others get a plate or a number: [name, kind, unit, place if not the unit's]. */
// prettier-ignore
const named: readonly (readonly [string, kind: string, unit: number, latitude?: number, longitude?: number])[] = [
  ['EX-04 Seyitömer Ocağı', 'excavator', 40, 39.575, 29.87],
  ['34 MGZ 536', 'tractor-unit', 10, 41.1113, 29.0108],
  ['43 UVY 241', 'car', 17, 37.8116, 29.0162],
  ['Lastikli Yükleyici 07 – Karadeniz Bağlantı Yolu 3. Etap Gümüşhane Ayrımı', 'wheel-loader', 50],
  ['41 PFE 929', 'forklift', 11, 40.6135, 30.0237],
  ['42 ZNN 143', 'tanker', 19, 37.7525, 32.445],
  ['07 FTM 779', 'dump-truck', 22],
  ['16 EMV 812', 'tractor-unit', 12],
  ['35 RLD 559', 'generator', 14],
  ['06 NEB 971', 'van', 18],
  ["O'Neil Işık Kulesi 02", 'generator', 43],
  ['Kazıcı Yükleyici & Kırıcı #3', 'excavator', 44],
  ['GN-11 %100 Yedek (Şantiye + Ofis)', 'generator', 48],
  ['İstanbul Isı Pompası Servisi', 'van', 10],
  ['TR-07', 'tractor', 46],
  ['DZ-11', 'bulldozer', 47],
];

/** Letters that stand on plates. */
const letters = "ABCDEFGHIJKLMNOPRSTUVYZ";

/** A plate that no other number has. */
function plate(index: number, city: number): string {
  const number = scatter(index, 23 ** 3 * 900, 4_713_536);
  const block = Math.floor(number / 900);
  const text = [block / 529, block / 23, block].map((place) => letters[Math.floor(place) % 23]).join("");
  return `${String(city).padStart(2, "0")} ${text} ${100 + (number % 900)}`;
}

/**
 * Adds `count` products. Each carries what other sample data needs to know: its kind, the unit that works with it, and its
 * home, which is empty for one whose device never found a position.
 */
export function addVehicles(
  sample: Sample,
  count: number,
  { types, models, traits }: Catalogue,
  unitTypes: UnitTypeIds,
): readonly Row[] {
  const units = unitsOf(sample.company).filter(({ closed }) => !closed);
  const homes = {
    road: units.filter(({ kinds }) => kinds.includes("branch")),
    site: units.filter(({ kinds }) => kinds.includes("site") || kinds.includes("branch")),
  };
  const products = sample.db.table("system", "Product");
  const links = sample.db.table("system", "ProductToUnitToUnitType");
  const first = products.all().length;
  const numbers: Record<string, number> = {};
  const added: Row[] = [];
  let hasOldOne = sample.company !== DORVIN;

  for (let index = 0; index < count; index++) {
    const random = sample.random("vehicle", index);
    const own = sample.company === DORVIN ? named[index] : undefined;
    const kind = own ? kinds.find(({ key }) => key === own[1])! : kindFor(random(), sample.company);
    const unit = own
      ? units.find(({ id }) => id === own[2])!
      : pick(homes[kind.moves === "road" ? "road" : "site"], random());
    const state = own ? 1 : random() < 0.04 ? 2 : random() < 0.015 ? 3 : 1;
    const age = 60 + Math.floor(random() * 1300);
    const device = state === 3 || (!own && random() < 0.03) ? null : addDevice(sample, first + index, age);
    const position = own?.[3] ? { latitude: own[3], longitude: own[4]! } : near(unit, kind, random);
    const placed = own !== undefined || random() > 0.03;

    // One that no longer works is of a type that is no longer bought.
    const isOld = state === 2 && !hasOldOne;
    hasOldOne ||= isOld;

    const number = (numbers[kind.key] = (numbers[kind.key] ?? 11) + 1);
    const product = products.insert({
      Name: isOld ? "SE-99 Buharlı Silindir" : (own?.[0] ?? nameOf(kind, number, first + index, unit, random())),
      SerialNo:
        random() < 0.03
          ? null
          : `${kind.code ?? "AR"}${unit.city}-${String(scatter(first + index, 10 ** 6, 412_907)).padStart(6, "0")}`,
      StatusId: state,
      ProductTypeId: types[isOld ? "old" : kind.key],
      ProductModelId: random() < 0.05 ? null : pick(models[kind.key], random()),
      DeviceId: device && device["Id"],
      DeliveryDate: random() < 0.05 ? null : sample.date(age + 10 + random() * 400),
      CreatedTime: sample.day(age, random()),
      UpdatedTime: random() < 0.4 ? null : sample.day(random() * (age - 1), random()),
      $kind: kind.key,
      $unit: unit.id,
      $latitude: placed ? position.latitude : null,
      $longitude: placed ? position.longitude : null,
      [COMPANY]: sample.company,
    });
    added.push(product);
    const ProductId = product["Id"];
    for (const [UnitId, UnitTypeId] of unitsFor(unit, units, unitTypes))
      links.insert({ ProductId, UnitId, UnitTypeId });
    addValues(sample, product, index, traits[kind.key], random);
  }
  // Spare devices and cards lie in the store room, with numbers far from those in use.
  for (let index = 0; index < Math.min(40, count / 20); index++) {
    addDevice(sample, 400_000 + first + index, 12 + index);
    addSimcard(sample, 600_000 + first + index, 9 + index);
  }
  return added;
}

/** What a farm has, as the second company runs some. */
const farm = ["tractor", "van", "refrigerated", "tanker", "forklift", "car", "generator"];

function kindFor(chance: number, company: number): Kind {
  const owned = company === DORVIN ? kinds : kinds.filter(({ key }) => farm.includes(key));
  let rest = chance * owned.reduce((sum, { share }) => sum + share, 0);
  return owned.find(({ share }) => (rest -= share) < 0) ?? owned[0];
}

function nameOf(kind: Kind, number: number, index: number, unit: SampleUnit, chance: number): string {
  if (!kind.code) return plate(index, unit.city);
  const code = `${kind.code}-${String(number).padStart(2, "0")}`;
  if (chance < 0.03) return `${kind.name.tr} ${number} – ${unit.name} Yedek Makine Parkı`;
  return chance < 0.6 ? `${code} ${unit.name.replace(/ (Şubesi|Çiftliği)$/, "")}` : code;
}

/** A machine stands on its unit's ground, a vehicle a few kilometres around. */
function near({ latitude, longitude }: SampleUnit, kind: Kind, random: () => number) {
  const reach = kind.moves === "road" ? 0.035 : 0.012;
  const round = (value: number) => Math.round(value * 10_000) / 10_000;
  return {
    latitude: round(latitude + (random() - 0.5) * 2 * reach),
    longitude: round(longitude + (random() - 0.5) * 2 * reach),
  };
}

/** Where a product belongs: the unit that works with it, and the workshop that looks after it. */
function unitsFor(unit: SampleUnit, units: readonly SampleUnit[], types: UnitTypeIds): [number, number][] {
  const workshop = units.find(({ parent, kinds }) => parent === unit.parent && kinds.includes("service"));
  const place: [number, number] = [unit.id, types[unit.kinds[0]]];
  return workshop ? [place, [workshop.id, types.service]] : [place];
}

function addValues(sample: Sample, { Id }: Row, index: number, traits: Traits, random: () => number): void {
  const store = (type: string, rows: readonly Draft[]) => {
    for (const row of rows) sample.db.table("system", type).insert({ ...row, ProductId: Id });
  };
  store(
    "ProductToAttributeValue",
    traits.attributes.map(({ id, value }) => {
      const Value: Cell = random() < 0.1 ? null : value(sample, index, random());
      return { AttributeId: id, Value };
    }),
  );
  store("ProductToFeatureValue", chooseFeatures(traits, random));
}
