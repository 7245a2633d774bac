/*
 * Writes the tree of product types into the database, parents before children. Groups become the
 * roots, kinds go below their group, and the finer excavator types go below the excavator or one
 * another. Each new id is stored under its key in one map, which later steps use to find the
 * parent and which the caller gets back.
 */
import { iconId } from "./icons.ts";
import { type Kind, kinds } from "./kinds.ts";
import { type Names, type Sample, translations } from "./sample.ts";

/** The tree of product types: a group each for road vehicles, earth movers, lifting gear and site equipment, and the kinds below. */

// prettier-ignore
export const groups: Record<Kind['group'], { code: string; icon: string; color: string; name: Names }> = {
  road: { code: 'KY', icon: 'truck', color: '#2f4858', name: { tr: 'Karayolu Araçları', en: 'Road vehicles', es: 'Vehículos de carretera' } },
  earth: { code: 'HF', icon: 'excavator', color: '#8a5a00', name: { tr: 'Hafriyat Makineleri', en: 'Earth movers', es: 'Maquinaria de movimiento de tierras' } },
  lifting: { code: 'KL', icon: 'mobile-crane', color: '#8a3f1f', name: { tr: 'Kaldırma Ekipmanları', en: 'Lifting equipment', es: 'Equipos de elevación' } },
  site: { code: 'SE', icon: 'generator-mobile', color: '#57616a', name: { tr: 'Saha Ekipmanları', en: 'Site equipment', es: 'Equipos de obra' } },
};

/** What excavators are told apart by, down to the fifth level. Each stands below the kind or type whose key it names. */
// prettier-ignore
const excavators: readonly { key: string; below: string; code: string; name: Names }[] = [
  { key: 'medium', below: 'excavator', code: 'HF-08-20', name: { tr: 'Orta Sınıf (20–30 t)', en: 'Medium class (20–30 t)', es: 'Clase media (20–30 t)' } },
  { key: 'short-boom', below: 'medium', code: 'HF-08-21', name: { tr: 'Kısa Kuyruk', en: 'Short tail', es: 'Cola corta' } },
  { key: 'heavy', below: 'excavator', code: 'HF-08-30', name: { tr: 'Ağır Sınıf (30–50 t)', en: 'Heavy class (30–50 t)', es: 'Clase pesada (30–50 t)' } },
  { key: 'boom', below: 'heavy', code: 'HF-08-31', name: { tr: 'Standart Bom', en: 'Standard boom', es: 'Pluma estándar' } },
  { key: 'quarry', below: 'heavy', code: 'HF-08-32', name: { tr: 'Taş Ocağı Donanımı', en: 'Quarry equipment', es: 'Equipo de cantera' } },
  { key: 'breaker', below: 'quarry', code: 'HF-08-32-1', name: { tr: 'Hidrolik Kırıcılı', en: 'With hydraulic breaker', es: 'Con martillo hidráulico' } },
  { key: 'rock', below: 'quarry', code: 'HF-08-32-2', name: { tr: 'Kaya Kovalı, Uzatılmış Yürüyüş Takımlı ve Alttan Korumalı', en: 'With rock bucket, long undercarriage and belly guard', es: 'Con cazo para roca, tren de rodaje largo y protección inferior' } },
  { key: 'long-boom', below: 'heavy', code: 'HF-08-33', name: { tr: 'Uzun Bom', en: 'Long boom', es: 'Pluma larga' } },
  { key: 'mining', below: 'excavator', code: 'HF-08-50', name: { tr: 'Maden Sınıfı (50 t ve üzeri)', en: 'Mining class (50 t and more)', es: 'Clase minera (50 t o más)' } },
  { key: 'rental', below: 'excavator', code: 'HF-08-90', name: { tr: 'Kiralık, Her Marka', en: 'Rental, any make', es: 'De alquiler, cualquier marca' } },
];

/** Ids of the product types by kind or group. */
export type TypeIds = Record<string, number>;

/**
 * Groups, kinds and excavator types share the map, so their keys must differ from one another: a
 * repeated key would replace the earlier id, and children added afterwards would hang below the
 * wrong type.
 */
export function addProductTypes(sample: Sample): TypeIds {
  const { db } = sample;
  const ids: TypeIds = {};
  for (const [key, { code, name, ...look }] of Object.entries(groups))
    ids[key] = addType(sample, null, code, name, look);
  for (const [index, { key, group, name, ...look }] of kinds.entries()) {
    // The number is the place among all kinds, not within the group, so inserting a kind renumbers
    // those after it. The eighth kind, if in earth, gets HF-08. The excavator types have that
    // prefix written out and match only while the excavator is eighth.
    const code = `${groups[group].code}-${String(index + 1).padStart(2, "0")}`;
    ids[key] = addType(sample, ids[group], code, name, look);
  }
  const look = kinds.find(({ key }) => key === "excavator")!;
  // The list has to name a parent before its children, because ids[below] is read at once: heavy,
  // then quarry, then breaker. All of them take the icon and colour of the excavator.
  for (const { key, below, code, name } of excavators) ids[key] = addType(sample, ids[below], code, name, look);
  // No longer bought: passive, named in one language only, and without a picture.
  const old = db.create("system", "ProductType", {
    ParentId: ids["site"],
    StatusId: 2,
    CreatedTime: sample.day(1400),
    ProductTypeTranslation: translations({ tr: "SE-99 Buharlı Silindir (hurda)" }),
    ProductTypeNameTranslation: translations({ tr: "Buharlı Silindir" }),
  });
  ids["old"] = old["Id"] as number;
  return ids;
}

function addType(
  sample: Sample,
  parent: number | null,
  code: string,
  name: Names,
  look: { icon: string; color: string },
): number {
  // Each type is named twice: with its code, as in "HF-08-20 Medium class (20–30 t)", and by the
  // bare name.
  const administrative = Object.entries(name).map(([language, text]) => [language, `${code} ${text as string}`]);
  const row = sample.db.create("system", "ProductType", {
    ParentId: parent,
    IconId: iconId(sample.db, look.icon),
    IconColorCode: look.color,
    StatusId: 1,
    CreatedTime: sample.day(1450),
    ProductTypeTranslation: translations(Object.fromEntries(administrative) as Partial<Names>),
    ProductTypeNameTranslation: translations(name),
  });
  return row["Id"] as number;
}
