import { type Row, COMPANY, type Database } from "../store.ts";
import { kinds } from "./kinds.ts";

/** Pictures to choose from for product types and unit types, by the names of their files in a brand's folder. */

// prettier-ignore
const further = [
  'ambulance', 'backhoe-loader', 'boat', 'building', 'container-truck', 'dealer', 'depot', 'drill', 'factory', 'farm',
  'fire-truck', 'flatbed', 'fuel-station', 'gantry-crane', 'generator', 'grader', 'minibus', 'mixer', 'motorbike', 'office',
  'pickup', 'port', 'pump', 'quarry', 'road', 'site', 'telehandler', 'tow-truck', 'trailer', 'warehouse', 'workshop',
];
/** Those of parameters have no files: the client draws its own symbols. */
const parameterIcons = ["Yakıt", "Sıcaklık", "Basınç", "Hız", "Süre", "Akü", "Sinyal"];

/** Vehicles and machines from above, on a field of 600 by 1000, for maps that draw outlines. */
const fromAbove = {
  road: "M160 20H440V250H160ZM130 290H470V980H130Z",
  site: "M90 300H190V900H90ZM410 300H510V900H410ZM210 330H390V870H210ZM270 20H330V310H270Z",
};

export function addIcons(db: Database, owner: number, companies: readonly number[]): void {
  const add = (Name: string, more: Record<string, string | boolean | number | null>): Row =>
    db.table("system", "Icon").insert({ Name, ImagePath: Name, CompanyId: owner, IsParameterIcon: false, ...more });
  for (const { icon, moves } of kinds) add(icon, { Path: btoa(fromAbove[moves === "road" ? "road" : "site"]) });
  for (const name of further) add(name, {});
  for (const name of parameterIcons) add(name, { ImagePath: null, IsParameterIcon: true });
  // A new product type starts with this one of its company.
  for (const company of companies) add("Arge", { ImagePath: "arge", CompanyId: company, [COMPANY]: company });
  // Nobody has drawn it yet.
  add("Diğer", { ImagePath: null });
}

export function iconId(db: Database, name: string): number {
  return db.table("system", "Icon").where("Name", name)[0]["Id"] as number;
}
