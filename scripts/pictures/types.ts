import { readFileSync } from "node:fs";
import { machines } from "./machines.ts";

/** The types' pictures, named after what they show; where the free set calls it otherwise, its name stands behind. */
const fromSet: Record<string, string> = {
  // Vehicles and machines
  truck: "truck",
  "dump-truck": "dump-truck",
  "tanker-truck": "tanker-truck",
  "truck-snowflake": "truck-snowflake",
  flatbed: "truck-flatbed",
  "container-truck": "truck-cargo-container",
  "tow-truck": "tow-truck",
  "fire-truck": "fire-truck",
  ambulance: "ambulance",
  trailer: "truck-trailer",
  "van-utility": "van-utility",
  minibus: "van-passenger",
  pickup: "car-pickup",
  "car-side": "car-side",
  "bus-side": "bus-side",
  motorbike: "motorbike",
  boat: "ferry",
  excavator: "excavator",
  bulldozer: "bulldozer",
  forklift: "forklift",
  tractor: "tractor",
  "gantry-crane": "gantry-crane",
  "generator-mobile": "generator-mobile",
  generator: "generator-stationary",
  pump: "pump",
  // What is still being developed
  arge: "flask",
  // Units
  building: "domain",
  office: "office-building",
  site: "hard-hat",
  workshop: "hammer-wrench",
  warehouse: "warehouse",
  depot: "garage-variant",
  factory: "factory",
  port: "anchor",
  quarry: "pickaxe",
  dealer: "store",
  "fuel-station": "gas-station",
  farm: "barn",
  road: "road-variant",
};

export function pathFromSet(name: string): string {
  const file = new URL(`../../node_modules/@mdi/svg/svg/${name}.svg`, import.meta.url);
  const path = / d="([^"]+)"/.exec(readFileSync(file, "utf8"))?.[1];
  if (!path) throw new Error(`${name}.svg has no path`);
  return path;
}

/** Each picture as one path in a square of 24. */
export const types: Record<string, string> = {
  ...Object.fromEntries(Object.entries(fromSet).map(([icon, name]) => [icon, pathFromSet(name)])),
  ...machines,
};
