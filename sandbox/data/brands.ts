/*
 * Stores the makers and their models in two system tables and returns, for each kind, the ids of
 * the models it may have. A maker goes in before its models because they carry its new id, and the
 * ids are gathered by group on the way.
 */
import type { Database } from "../store.ts";
import { type Kind, kinds } from "./kinds.ts";

/** Makers and their models. All of them are invented. */

// prettier-ignore
const brands: readonly (readonly [name: string, group: Kind['group'] | 'all', models: readonly string[]])[] = [
  ['Vorzan', 'road', ['Atlas 480', 'Atlas 520 XL', 'Menzil 18', 'Kargo 350']],
  ['Altaren', 'road', ['Yol 440', 'Yol 460 LX', 'Servis 27']],
  ['Kestrom', 'road', ['K3 Panel', 'K5 Kamyonet', 'City 1.6']],
  ['Ormaks', 'earth', ['OX 210', 'OX 330 LC', 'OX 500 ME', 'OD 8']],
  ['Bozkır Makine', 'earth', ['BL 120', 'BL 180 Z', 'BS 13 D']],
  ['Dunavik', 'lifting', ['DV 60', 'DV 100-5', 'Lift 25', 'Lift 35 E']],
  ['Yelkora', 'site', ['Tarla 95', 'Tarla 110 4x4', 'JN 150', 'JN 400 S']],
  ['LCOD_LBL_OTHER', 'all', ['LCOD_LBL_OTHER']],
];

/** Ids of the models that a kind can be. */
export type ModelIds = Record<string, readonly number[]>;

export function addBrands(db: Database): ModelIds {
  const byGroup = new Map<string, number[]>();
  for (const [name, group, models] of brands) {
    const brand = db.table("system", "ProductBrand").insert({ Name: name });
    for (const model of models) {
      const row = db.table("system", "ProductModel").insert({ Name: model, ProductBrandId: brand["Id"] });
      byGroup.set(group, [...(byGroup.get(group) ?? []), row["Id"] as number]);
    }
  }
  // Spreading a group without ids throws, so each group that a kind names needs a model above. A
  // road kind gets ten ids of its own and the shared one last.
  return Object.fromEntries(kinds.map(({ key, group }) => [key, [...byGroup.get(group)!, ...byGroup.get("all")!]]));
}
