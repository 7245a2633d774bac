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

/** Ids of the product types by kind or group. */
export type TypeIds = Record<string, number>;

export function addProductTypes(sample: Sample): TypeIds {
  const { db } = sample;
  const ids: TypeIds = {};
  for (const [key, { code, name, ...look }] of Object.entries(groups))
    ids[key] = addType(sample, null, code, name, look);
  for (const [index, { key, group, name, ...look }] of kinds.entries()) {
    const code = `${groups[group].code}-${String(index + 1).padStart(2, "0")}`;
    ids[key] = addType(sample, ids[group], code, name, look);
  }
  // No longer bought: passive, named in one language only, and without a picture.
  db.create("system", "ProductType", {
    ParentId: ids["site"],
    StatusId: 2,
    CreatedTime: sample.day(1400),
    ProductTypeTranslation: translations({ tr: "SE-99 Buharlı Silindir (hurda)" }),
    ProductTypeNameTranslation: translations({ tr: "Buharlı Silindir" }),
  });
  return ids;
}

function addType(
  sample: Sample,
  parent: number | null,
  code: string,
  name: Names,
  look: { icon: string; color: string },
): number {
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
