import type { Database, Draft } from "../store.ts";
import type { Kind } from "./kinds.ts";
import type { TypeIds } from "./product-types.ts";
import { type Names, pick, type Sample, scatter, translations } from "./sample.ts";

/** What is written down about a product by hand (attributes) and what is chosen from a list (features). */

const formats = { text: "TEXT", number: "NUMBER", date: "DATE", boolean: "YES_NO" };

interface Attribute {
  format: keyof typeof formats;
  /** The groups or kinds of product types that have it; a group's kinds inherit it. */
  types: readonly string[];
  name: Names;
  /** What stands there for the product of this number. */
  value: (sample: Sample, index: number, chance: number) => string;
}

// prettier-ignore
const attributes: readonly Attribute[] = [
  { format: 'text', types: ['road'], name: { tr: 'Ruhsat Seri No', en: 'Registration number', es: 'Número de matriculación' }, value: (_, index) => `AB ${String(scatter(index, 10 ** 6, 214_533)).padStart(6, '0')}` },
  { format: 'date', types: ['road'], name: { tr: 'Muayene Bitiş Tarihi', en: 'Inspection valid until', es: 'Inspección válida hasta' }, value: (sample, _, chance) => sample.day(40 - Math.round(chance * 700)) },
  { format: 'boolean', types: ['tractor-unit', 'dump-truck', 'tanker', 'refrigerated', 'bus'], name: { tr: 'Takograf Var', en: 'Has tachograph', es: 'Tiene tacógrafo' }, value: (_, __, chance) => String(chance < 0.9) },
  { format: 'number', types: ['earth', 'lifting'], name: { tr: 'Çalışma Ağırlığı (t)', en: 'Operating weight (t)', es: 'Peso operativo (t)' }, value: (_, __, chance) => (8 + chance * 40).toFixed(1) },
  { format: 'number', types: ['excavator', 'wheel-loader'], name: { tr: 'Kova Hacmi (m³)', en: 'Bucket capacity (m³)', es: 'Capacidad del cucharón (m³)' }, value: (_, __, chance) => (0.8 + chance * 3.4).toFixed(1) },
  { format: 'number', types: ['generator'], name: { tr: 'Anma Gücü (kVA)', en: 'Rated power (kVA)', es: 'Potencia nominal (kVA)' }, value: (_, __, chance) => String(50 + 25 * Math.floor(chance * 14)) },
  { format: 'date', types: ['earth', 'lifting', 'site'], name: { tr: 'Garanti Bitiş Tarihi', en: 'Warranty until', es: 'Garantía hasta' }, value: (sample, _, chance) => sample.day(500 - Math.round(chance * 1100)) },
];

interface Feature {
  key: string;
  /** A feature whose values depend on this one's. */
  parent?: string;
  types: readonly string[];
  name: Names;
  values: readonly (Names & { parent?: string })[];
}

const everything: readonly Kind["group"][] = ["road", "earth", "lifting", "site"];

// prettier-ignore
const features: readonly Feature[] = [
  { key: 'ownership', types: everything, name: { tr: 'Mülkiyet', en: 'Ownership', es: 'Propiedad' }, values: [
    { tr: 'Öz Mal', en: 'Owned', es: 'Propio' }, { tr: 'Kiralık', en: 'Rented', es: 'Alquilado' }, { tr: 'Taşeron', en: 'Subcontractor', es: 'Subcontratista' } ] },
  { key: 'contract', parent: 'ownership', types: everything, name: { tr: 'Sözleşme', en: 'Contract', es: 'Contrato' }, values: [
    { parent: 'Rented', tr: 'Aylık', en: 'Monthly', es: 'Mensual' }, { parent: 'Rented', tr: 'Yıllık', en: 'Yearly', es: 'Anual' },
    { parent: 'Subcontractor', tr: 'Sefer Başına', en: 'Per trip', es: 'Por viaje' }, { parent: 'Subcontractor', tr: 'Saatlik', en: 'Per hour', es: 'Por hora' } ] },
  { key: 'color', types: everything, name: { tr: 'Renk', en: 'Color', es: 'Color' }, values: [
    { tr: 'Beyaz', en: 'White', es: 'Blanco' }, { tr: 'Sarı', en: 'Yellow', es: 'Amarillo' }, { tr: 'Kırmızı', en: 'Red', es: 'Rojo' }, { tr: 'Gri', en: 'Gray', es: 'Gris' } ] },
  { key: 'emission', types: ['road'], name: { tr: 'Emisyon Sınıfı', en: 'Emission class', es: 'Clase de emisiones' }, values: [
    { tr: 'Euro 5', en: 'Euro 5', es: 'Euro 5' }, { tr: 'Euro 6', en: 'Euro 6', es: 'Euro 6' } ] },
];

/** For each kind, its attributes and the values of its features by feature. */
export interface Traits {
  attributes: readonly (Attribute & { id: number })[];
  features: readonly { values: readonly { id: number; parent: number | null }[] }[];
}

export function addTraits(db: Database, types: TypeIds, kinds: readonly Kind[]): Record<string, Traits> {
  const formatIds = Object.fromEntries(
    Object.entries(formats).map(([name, key]) => {
      const row = db.table("system", "AttributeFormat").insert({ Name: name, Lcode: `LCOD_LBL_FORMAT_${key}` });
      return [name, row["Id"] as number];
    }),
  );
  const stored = attributes.map((attribute, index) => {
    const row = db.create("system", "Attribute", {
      AttributeFormatId: formatIds[attribute.format],
      Name: attribute.name.tr,
      CustomOrder: index + 1,
      AttributeTranslation: translations(attribute.name),
      ProductTypeToAttribute: attribute.types.map((type) => ({ ProductTypeId: types[type] })),
    });
    return { ...attribute, id: row["Id"] as number };
  });
  const lists = addFeatures(db, types, kinds);
  return Object.fromEntries(
    kinds.map(({ key, group }) => {
      const has = (entry: { types: readonly string[] }) => entry.types.includes(key) || entry.types.includes(group);
      return [key, { attributes: stored.filter(has), features: lists.filter(has) }];
    }),
  );
}

function addFeatures(db: Database, types: TypeIds, kinds: readonly Kind[]) {
  const featureIds: Record<string, number> = {};
  const valueIds: Record<string, number> = {};
  return features.map((feature, index) => {
    const row = db.create("system", "Feature", {
      ParentId: feature.parent ? featureIds[feature.parent] : null,
      Name: feature.name.tr,
      CustomOrder: index + 1,
      FeatureTranslation: translations(feature.name),
    });
    featureIds[feature.key] = row["Id"] as number;
    const allowed = kinds.filter(({ group }) => feature.types.includes(group)).map(({ key }) => key);
    const values = feature.values.map(({ parent, ...name }) => {
      const parentId = parent ? valueIds[parent] : null;
      const value = db.create("system", "FeatureValue", {
        FeatureId: row["Id"],
        ParentId: parentId,
        Name: name.tr,
        FeatureValueTranslation: translations(name),
        ProductTypeToFeatureValue: [...feature.types, ...allowed].map((type) => ({ ProductTypeId: types[type] })),
      });
      valueIds[name.en] = value["Id"] as number;
      return { id: value["Id"] as number, parent: parentId };
    });
    return { ...feature, values };
  });
}

/** The feature values of one product: one of each feature, and of a dependent one only below the value chosen before. */
export function chooseFeatures(traits: Traits, random: () => number): Draft[] {
  const chosen: number[] = [];
  for (const { values } of traits.features) {
    const open = values.filter(({ parent }) => parent === null || chosen.includes(parent));
    if (open.length) chosen.push(pick(open, random() ** 1.5).id);
  }
  return chosen.map((FeatureValueId) => ({ FeatureValueId }));
}
