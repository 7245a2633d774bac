/** The kinds of base map, by the names under which the settings hold their tiles. */
export type MapType = "road" | "terrain" | "hybrid" | "satellite";

/** One of the maps that a page shows. */
export interface MapEntry {
  colspan: number;
  rowspan: number;
  mapType: MapType;
  isTrafficLayer: boolean;
}

export const firstMap: MapEntry = { colspan: 2, rowspan: 2, mapType: "road", isTrafficLayer: false };
