/*
 * Fills the database with the definitions of attributes and features and works out which of them
 * each kind of product has. `addTraits` stores the formats first, because attributes refer to
 * their ids, then the attributes, and then the features through `addFeatures`. What it returns
 * keeps the new ids by kind, and `chooseFeatures` draws the values of a single product from that.
 * The ids of the product types come in from outside, so the types have to be stored before. In the
 * lists of features a parent has to stand before those that depend on it.
 */
import type { Database, Draft } from "../store.ts";
import type { Kind } from "./kinds.ts";
import type { TypeIds } from "./product-types.ts";
import { type Names, pick, type Sample, scatter, translations } from "./sample.ts";

/** What is written down about a product by hand (attributes) and what is chosen from a list (features). */

const formats = { text: "TEXT", number: "NUMBER", date: "DATE", boolean: "YES_NO" };

/**
 * What used and spare attributes have in common, so that both can be stored in one pass.
 */
interface Definition {
  /**
   * The short name on the left of `formats`; `addTraits` turns it into the id of the format's row.
   */
  format: keyof typeof formats;
  /**
   * Languages may be missing, as with 'HGS Etiket No', which has only Turkish. The Turkish name
   * also becomes the `Name` of the row, so an entry shouldn't go without it.
   */
  name: Partial<Names>;
}

/**
 * Values are texts whatever the format, so a boolean comes as "true" or "false". The functions
 * count on a `chance` from 0 up to, but not including, 1: for a generator, 0.5 gives 50 + 25 × 7 =
 * "225", and the range runs from "50" to "375".
 */
interface Attribute extends Definition {
  /** The groups or kinds of product types that have it; a group's kinds inherit it. */
  types: readonly string[];
  /** What stands there for the product of this number. */
  value: (sample: Sample, index: number, chance: number) => string;
}

// prettier-ignore
const attributes: readonly Attribute[] = [
  { format: 'text', types: ['road'], name: { tr: 'Ruhsat Seri No', en: 'Registration number', es: 'Número de matriculación' }, value: (_, index) => `AB ${String(scatter(index, 10 ** 6, 214_533)).padStart(6, '0')}` },
  { format: 'date', types: ['road'], name: { tr: 'Muayene Bitiş Tarihi', en: 'Inspection valid until', es: 'Inspección válida hasta' }, value: (sample, _, chance) => sample.date(40 - Math.round(chance * 700)) },
  { format: 'boolean', types: ['tractor-unit', 'dump-truck', 'tanker', 'refrigerated', 'bus'], name: { tr: 'Takograf Var', en: 'Has tachograph', es: 'Tiene tacógrafo' }, value: (_, __, chance) => String(chance < 0.9) },
  { format: 'number', types: ['earth', 'lifting'], name: { tr: 'Çalışma Ağırlığı (t)', en: 'Operating weight (t)', es: 'Peso operativo (t)' }, value: (_, __, chance) => (8 + chance * 40).toFixed(1) },
  { format: 'number', types: ['excavator', 'wheel-loader'], name: { tr: 'Kova Hacmi (m³)', en: 'Bucket capacity (m³)', es: 'Capacidad del cucharón (m³)' }, value: (_, __, chance) => (0.8 + chance * 3.4).toFixed(1) },
  { format: 'number', types: ['generator'], name: { tr: 'Anma Gücü (kVA)', en: 'Rated power (kVA)', es: 'Potencia nominal (kVA)' }, value: (_, __, chance) => String(50 + 25 * Math.floor(chance * 14)) },
  { format: 'date', types: ['earth', 'lifting', 'site'], name: { tr: 'Garanti Bitiş Tarihi', en: 'Warranty until', es: 'Garantía hasta' }, value: (sample, _, chance) => sample.date(500 - Math.round(chance * 1100)) },
];

/** Those that no product type has yet. Some still lack a name in other languages. */
// prettier-ignore
const spareAttributes: readonly Definition[] = [
  { format: 'text', name: { tr: 'Şasi Numarası', en: 'Chassis number', es: 'Número de chasis' } },
  { format: 'text', name: { tr: 'Ruhsat Sahibi', en: 'Registered owner', es: 'Titular del vehículo' } },
  { format: 'number', name: { tr: 'Azami Güç (kW)', en: 'Maximum power (kW)', es: 'Potencia máxima (kW)' } },
  { format: 'number', name: { tr: 'Yakıt Deposu (L)', en: 'Fuel tank (L)', es: 'Depósito de combustible (L)' } },
  { format: 'number', name: { tr: 'AdBlue Deposu (L)', en: 'AdBlue tank (L)', es: 'Depósito de AdBlue (L)' } },
  { format: 'number', name: { tr: 'Azami Yüklü Ağırlık (t)', en: 'Gross weight (t)', es: 'Peso máximo autorizado (t)' } },
  { format: 'text', name: { tr: 'Lastik Ölçüsü', en: 'Tire size', es: 'Medida de los neumáticos' } },
  { format: 'date', name: { tr: 'Kasko Bitiş Tarihi', en: 'Comprehensive insurance until', es: 'Seguro a todo riesgo hasta' } },
  { format: 'date', name: { tr: 'Trafik Sigortası Bitiş Tarihi', en: 'Liability insurance until', es: 'Seguro obligatorio hasta' } },
  { format: 'date', name: { tr: 'Egzoz Gazı Emisyon Ölçümünün Geçerli Olduğu Son Tarih', en: 'Exhaust emission test valid until', es: 'Prueba de emisiones de escape válida hasta' } },
  { format: 'boolean', name: { tr: 'Merkezi Yağlama Var', en: 'Has central lubrication', es: 'Tiene lubricación centralizada' } },
  { format: 'boolean', name: { tr: 'Klima Var', en: 'Has air conditioning', es: 'Tiene aire acondicionado' } },
  { format: 'number', name: { tr: 'Kaldırma Kapasitesi (t)', en: 'Lifting capacity (t)', es: 'Capacidad de elevación (t)' } },
  { format: 'number', name: { tr: 'Bom Uzunluğu (m)', en: 'Boom length (m)', es: 'Longitud de la pluma (m)' } },
  { format: 'number', name: { tr: 'Kazma Derinliği (m)', en: 'Digging depth (m)', es: 'Profundidad de excavación (m)' } },
  { format: 'text', name: { tr: 'Periyodik Kontrol Rapor No', en: 'Inspection report number', es: 'Número del informe de inspección' } },
  { format: 'boolean', name: { tr: 'Geri Görüş Kamerası Var', en: 'Has reversing camera' } },
  { format: 'number', name: { tr: 'Dingil Sayısı', en: 'Number of axles', es: 'Número de ejes' } },
  { format: 'number', name: { tr: 'Koltuk Sayısı', es: 'Número de asientos' } },
  { format: 'text', name: { tr: 'HGS Etiket No' } },
  { format: 'date', name: { tr: 'İş Ekipmanlarının Kullanımında Sağlık ve Güvenlik Şartları Yönetmeliğine Göre Yapılan Son Periyodik Kontrolün Tarihi', en: 'Date of the last periodic inspection under the regulation on health and safety in the use of work equipment', es: 'Fecha de la última inspección periódica según el reglamento de seguridad y salud en el uso de equipos de trabajo' } },
  { format: 'text', name: { tr: 'Ehliyet Sınıfı', en: "Driver's license class", es: 'Clase de permiso de conducir' } },
  { format: 'date', name: { tr: 'Satın Alma Tarihi', en: 'Purchase date', es: 'Fecha de compra' } },
  { format: 'number', name: { tr: 'Satın Alma Bedeli (₺)', en: 'Purchase price (₺)', es: 'Precio de compra (₺)' } },
  { format: 'text', name: { tr: 'Fatura No', en: 'Invoice number', es: 'Número de factura' } },
  { format: 'date', name: { tr: 'Son Lastik Değişimi', en: 'Last tire change' } },
  { format: 'boolean', name: { tr: 'Yangın Söndürücü Var', en: 'Has fire extinguisher', es: 'Tiene extintor' } },
  { format: 'date', name: { tr: 'Yangın Söndürücü Dolum Tarihi', en: 'Fire extinguisher filled on', es: 'Fecha de recarga del extintor' } },
  { format: 'text', name: { tr: 'Telsiz Kanalı', en: 'Radio channel', es: 'Canal de radio' } },
  { format: 'text', name: { tr: 'Renk Kodu', en: 'Color code', es: 'Código de color' } },
  { format: 'boolean', name: { tr: 'Yedek Anahtar Merkezde', en: 'Spare key at head office', es: 'Llave de repuesto en la oficina central' } },
];

/**
 * Unlike an attribute, a feature offers a fixed list of values, and both the feature and its
 * values can hang on a parent.
 */
interface Feature {
  /**
   * Isn't stored in the database. It links a dependent feature to its parent and lets `addTraits`
   * find 'model' again.
   */
  key: string;
  /** A feature whose values depend on this one's. */
  parent?: string;
  /**
   * Groups of product types, which `addFeatures` spells out to their kinds. An empty list leaves
   * the feature without a type.
   */
  types: readonly string[];
  /**
   * All languages are required here, other than in a `Definition`.
   */
  name: Names;
  /**
   * A value's `parent` is the English name of a value of the parent feature: 'Monthly' names
   * 'Rented'. Changing that English name means changing it in the dependent values too.
   */
  values: readonly (Names & { parent?: string })[];
}

/**
 * Typed by `Kind`, so the compiler refuses a group that no kind can have; `types` itself would
 * take any text.
 */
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

/** Those that no product type has yet: a long list below each brand, and some that still wait for their values. */
// prettier-ignore
const models: Readonly<Record<string, readonly string[]>> = {
  Ormaks: ['OX 140', 'OX 210', 'OX 250 LC', 'OX 330 LC', 'OX 380 LC', 'OX 480', 'OL 120', 'OL 150', 'OL 180', 'OL 220', 'OL 260', 'OL 300', 'OD 140', 'OD 180'],
  Kavrak: ['K 18', 'K 24', 'K 32 Yol'],
};

/**
 * For names that read alike in all languages. As the English name is also what dependent values
 * refer to, 'Ormaks' serves both as a value of 'make' and as the parent of its models.
 */
const same = (name: string): Names => ({ tr: name, en: name, es: name });

// prettier-ignore
const spareFeatures: readonly Feature[] = [
  { key: 'make', types: [], name: { tr: 'Ataşman Markası', en: 'Attachment make', es: 'Marca del implemento' }, values: [...Object.keys(models).map(same), { tr: 'Diğer', en: 'Other', es: 'Otra' }] },
  { key: 'model', parent: 'make', types: [], name: { tr: 'Ataşman Modeli', en: 'Attachment model', es: 'Modelo del implemento' }, values: Object.entries(models).flatMap(([parent, names]) => names.map((name) => ({ parent, ...same(name) }))) },
  { key: 'cab', types: [], name: { tr: 'Kabin', en: 'Cab', es: 'Cabina' }, values: [{ tr: 'Kapalı', en: 'Closed', es: 'Cerrada' }, { tr: 'Açık', en: 'Open', es: 'Abierta' }] },
  { key: 'drive', types: [], name: { tr: 'Çekiş', en: 'Drive', es: 'Tracción' }, values: ['4×2', '4×4', '6×4', '8×4'].map(same) },
  ...[
    { tr: 'Araç Sınıfı', en: 'Vehicle class', es: 'Clase de vehículo' }, { tr: 'Bakım Anlaşması', en: 'Service agreement', es: 'Acuerdo de mantenimiento' },
    { tr: 'Dingil Düzeni', en: 'Axle layout', es: 'Disposición de ejes' }, { tr: 'Direksiyon', en: 'Steering', es: 'Dirección' },
    { tr: 'Fren Türü', en: 'Brake type', es: 'Tipo de freno' }, { tr: 'Güvenlik Donanımı', en: 'Safety equipment', es: 'Equipo de seguridad' },
    { tr: 'Isıtıcı', en: 'Heater', es: 'Calefactor' }, { tr: 'İş Ekipmanlarının Periyodik Kontrolünü Yapan Yetkili Kuruluş', en: 'Body approved for the periodic inspection of work equipment', es: 'Organismo autorizado para la inspección periódica de equipos de trabajo' },
    { tr: 'Kasa Tipi', en: 'Body type', es: 'Tipo de carrocería' }, { tr: 'Klima', en: 'Air conditioning', es: 'Aire acondicionado' },
    { tr: 'Kullanım Amacı', en: 'Purpose', es: 'Uso' }, { tr: 'Lastik Türü', en: 'Tire type', es: 'Tipo de neumático' },
    { tr: 'Palet Genişliği', en: 'Track width', es: 'Ancho de oruga' }, { tr: 'Sigorta Şirketi', en: 'Insurer', es: 'Aseguradora' },
    { tr: 'Şanzıman', en: 'Transmission', es: 'Transmisión' }, { tr: 'Tedarikçi', en: 'Supplier', es: 'Proveedor' },
    { tr: 'Vardiya Düzeni', en: 'Shift pattern', es: 'Turnos' }, { tr: 'Yağ Türü', en: 'Oil type', es: 'Tipo de aceite' },
    { tr: 'Yakıt Türü', en: 'Fuel type', es: 'Tipo de combustible' }, { tr: 'Yedek Parça Grubu', en: 'Spare part group', es: 'Grupo de repuestos' },
  ].map((name) => ({ key: name.en, types: [], name, values: [] })),
];

/** For each kind, its attributes and the values of its features by feature. */
export interface Traits {
  /**
   * The whole definition stays with the id, so that `value` can be called for each product.
   */
  attributes: readonly (Attribute & { id: number })[];
  /**
   * In the order of storing, parents first, which `chooseFeatures` relies on. `parent` is the id
   * of a value here, no longer its name; null means that the value depends on nothing.
   */
  features: readonly { values: readonly { id: number; parent: number | null }[] }[];
}

/**
 * `types` has to know the id of each group and kind named in the lists above, and of "quarry" and
 * "rental" besides; for a missing one the link would be stored without a product type.
 */
export function addTraits(db: Database, types: TypeIds, kinds: readonly Kind[]): Record<string, Traits> {
  const formatIds = Object.fromEntries(
    Object.entries(formats).map(([name, key]) => {
      // The row gets the short name and a label code made from the right side of `formats`:
      // 'boolean' is stored with LCOD_LBL_FORMAT_YES_NO.
      const row = db.table("system", "AttributeFormat").insert({ Name: name, Lcode: `LCOD_LBL_FORMAT_${key}` });
      return [name, row["Id"] as number];
    }),
  );
  // Brings the spare ones into the form of an `Attribute`. With no types they get no links and
  // match no kind below, so their `value` is only there for the compiler.
  const spare = spareAttributes.map((attribute) => ({ ...attribute, types: [], value: () => "" }));
  // Used attributes come first, and the order runs on through both lists: with seven of them, the
  // first spare one, 'Şasi Numarası', gets 8.
  const stored = [...attributes, ...spare].map((attribute, index) => {
    // One link for each entry of `types` is enough, even if it is a group, because kinds inherit
    // attributes. Feature values need more links than that; see `addFeatures`.
    const row = db.create("system", "Attribute", {
      AttributeFormatId: formatIds[attribute.format],
      Name: attribute.name.tr,
      CustomOrder: index + 1,
      AttributeTranslation: translations(attribute.name),
      ProductTypeToAttribute: attribute.types.map((type) => ({ ProductTypeId: types[type] })),
    });
    return { ...attribute, id: row["Id"] as number };
  });
  // Has to come before the loop, which links stored values of 'model' to the quarry by their ids.
  // These links exist in the database alone: 'model' has no types, so it doesn't get into the
  // traits of a kind.
  const lists = addFeatures(db, types, kinds);
  // Most of a long list.
  for (const { id } of lists.find(({ key }) => key === "model")!.values.slice(0, 12))
    db.table("system", "ProductTypeToFeatureValue").insert({ ProductTypeId: types["quarry"], FeatureValueId: id });
  // The result is keyed by kind, not by group, and a kind for which nothing is defined still gets
  // its entry, with empty lists.
  return Object.fromEntries(
    kinds.map(({ key, group }) => {
      // An entry counts if it names the kind itself or its group. So each kind of the group 'road'
      // has 'Muayene Bitiş Tarihi', but 'Takograf Var' only if it is listed by its own key.
      const has = (entry: { types: readonly string[] }) => entry.types.includes(key) || entry.types.includes(group);
      return [key, { attributes: stored.filter(has), features: lists.filter(has) }];
    }),
  );
}

/**
 * Stores features and values in one pass over both lists and returns them in that order, with the
 * ids that the database gave. The two maps below fill up on the way, so a lookup finds just what
 * was stored earlier.
 */
function addFeatures(db: Database, types: TypeIds, kinds: readonly Kind[]) {
  // By the feature's key. If 'contract' stood before 'ownership', its parent's id would still be
  // missing here.
  const featureIds: Record<string, number> = {};
  // By English name and across all features: a second value of the same name replaces the first. A
  // value that others name as their parent therefore needs a name that isn't used again before
  // them.
  const valueIds: Record<string, number> = {};
  return [...features, ...spareFeatures].map((feature, index) => {
    // The position counts through used and spare features alike: 'emission' gets 4, and 'make',
    // the first spare one, gets 5.
    const row = db.create("system", "Feature", {
      ParentId: feature.parent ? featureIds[feature.parent] : null,
      Name: feature.name.tr,
      CustomOrder: index + 1,
      FeatureTranslation: translations(feature.name),
    });
    // Noted only now, because the id comes with the stored row; dependent features further down
    // the list look it up.
    featureIds[feature.key] = row["Id"] as number;
    // Spells the groups out to the keys of their kinds: ['road'] gives each kind of that group. A
    // feature without types gives an empty list and so doesn't reach "rental" either.
    const allowed = kinds.filter(({ group }) => feature.types.includes(group)).map(({ key }) => key);
    // Features hold for a type alone, not for those below it.
    if (allowed.includes("excavator")) allowed.push("rental");
    // Takes `parent` out, so that only the languages go on to `translations`.
    const values = feature.values.map(({ parent, ...name }) => {
      // The parent feature has been through this loop already, so its values are in the map: for
      // 'Monthly' this finds the id of 'Rented'.
      const parentId = parent ? valueIds[parent] : null;
      // The value is linked both to the groups and to each of their kinds, since it isn't
      // inherited.
      const value = db.create("system", "FeatureValue", {
        FeatureId: row["Id"],
        ParentId: parentId,
        Name: name.tr,
        FeatureValueTranslation: translations(name),
        ProductTypeToFeatureValue: [...feature.types, ...allowed].map((type) => ({ ProductTypeId: types[type] })),
      });
      // Makes the value known to the features that follow; those of the same feature don't need
      // it.
      valueIds[name.en] = value["Id"] as number;
      return { id: value["Id"] as number, parent: parentId };
    });
    // Replaces the written values by the stored ones, ids instead of names, while key and types
    // stay for the filters in `addTraits`.
    return { ...feature, values };
  });
}

/** The feature values of one product: one of each feature, and of a dependent one only below the value chosen before. */
export function chooseFeatures(traits: Traits, random: () => number): Draft[] {
  // Ids of values from all features so far. A single list will do, because ids of parents are ids
  // of feature values as well.
  const chosen: number[] = [];
  for (const { values } of traits.features) {
    // After 'Rented', 'contract' is left with 'Monthly' and 'Yearly'. After 'Owned' nothing is
    // left, since no contract has it as its parent, and the product goes without one.
    const open = values.filter(({ parent }) => parent === null || chosen.includes(parent));
    // The power draws numbers between 0 and 1 towards 0: 0.5 becomes about 0.35. Without open
    // values `random` isn't called, so the number of draws depends on what was chosen before.
    if (open.length) chosen.push(pick(open, random() ** 1.5).id);
  }
  // Drafts hold just the value's id; the product that they belong to isn't known here and has to
  // come from the caller.
  return chosen.map((FeatureValueId) => ({ FeatureValueId }));
}
