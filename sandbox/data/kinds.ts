/** The kinds of vehicles and machines in the sample company: one product type each. */
export interface Kind {
  /**
   * Fleets, geofences, faults and maintenance name kinds by this text, for example "tractor-unit"
   * or "crane". It is a plain string, so the type checker does not notice when a renamed key no
   * longer matches them. Faults and maintenance look up keys and groups in the same table of type
   * ids, so a key must differ from every group name.
   */
  key: string;
  /** File name of the type's picture, without ending. */
  icon: string;
  /**
   * Six hex digits, all of them dark tones so far. It does not identify a kind: excavator, wheel
   * loader and bulldozer share #3f3115.
   */
  color: string;
  /**
   * Independent of how the kind moves, although "road" and "site" occur in both: a crane is in
   * "lifting" but moves around its site, and a generator is in "site" but stays fixed. Faults are
   * given to whole groups, and one of the fleets is made of "earth", so moving a kind to another
   * group changes both.
   */
  group: "road" | "earth" | "lifting" | "site";
  /** How it spends its day: along roads, around its site, or at one spot. */
  moves: "road" | "site" | "fixed";
  /** Machines are named by this and a number, vehicles by their plate. */
  code?: string;
  /** How many of a thousand products are of this kind. */
  share: number;
  /**
   * All three languages are required, so a kind with a missing translation does not compile. The
   * texts may be equal: "Forklift" is the same in Turkish and English, "Tractor" in English and
   * Spanish.
   */
  name: { tr: string; en: string; es: string };
}

// prettier-ignore
export const kinds: readonly Kind[] = [
  { key: "tractor-unit", icon: "truck", color: "#1f2b34", group: "road", moves: "road", share: 150, name: { tr: "Çekici", en: "Tractor unit", es: "Cabeza tractora" } },
  { key: "dump-truck", icon: "dump-truck", color: "#392b1b", group: "road", moves: "road", share: 130, name: { tr: "Damperli Kamyon", en: "Dump truck", es: "Camión volquete" } },
  { key: "tanker", icon: "tanker-truck", color: "#3f2225", group: "road", moves: "road", share: 50, name: { tr: "Akaryakıt Tankeri", en: "Fuel tanker", es: "Camión cisterna" } },
  { key: "refrigerated", icon: "truck-snowflake", color: "#1a3240", group: "road", moves: "road", share: 40, name: { tr: "Frigorifik Kamyon", en: "Refrigerated truck", es: "Camión frigorífico" } },
  { key: "van", icon: "van-utility", color: "#243128", group: "road", moves: "road", share: 120, name: { tr: "Hafif Ticari", en: "Light commercial", es: "Comercial ligero" } },
  { key: "car", icon: "car-side", color: "#282d45", group: "road", moves: "road", share: 80, name: { tr: "Binek Araç", en: "Passenger car", es: "Turismo" } },
  { key: "bus", icon: "bus-side", color: "#332b40", group: "road", moves: "road", share: 30, name: { tr: "Personel Servisi", en: "Staff bus", es: "Autobús de personal" } },
  { key: "excavator", icon: "excavator", color: "#3f3115", group: "earth", moves: "site", code: "EX", share: 110, name: { tr: "Paletli Ekskavatör", en: "Crawler excavator", es: "Excavadora de orugas" } },
  { key: "wheel-loader", icon: "wheel-loader", color: "#3f3115", group: "earth", moves: "site", code: "WL", share: 80, name: { tr: "Lastikli Yükleyici", en: "Wheel loader", es: "Cargadora de ruedas" } },
  { key: "bulldozer", icon: "bulldozer", color: "#3f3115", group: "earth", moves: "site", code: "DZ", share: 40, name: { tr: "Dozer", en: "Bulldozer", es: "Topadora" } },
  { key: "roller", icon: "road-roller", color: "#2e2b29", group: "earth", moves: "site", code: "SL", share: 25, name: { tr: "Silindir", en: "Road roller", es: "Compactadora" } },
  { key: "crane", icon: "mobile-crane", color: "#3f2820", group: "lifting", moves: "site", code: "VN", share: 30, name: { tr: "Mobil Vinç", en: "Mobile crane", es: "Grúa móvil" } },
  { key: "forklift", icon: "forklift", color: "#193734", group: "lifting", moves: "site", code: "FL", share: 55, name: { tr: "Forklift", en: "Forklift", es: "Carretilla elevadora" } },
  { key: "tractor", icon: "tractor", color: "#1f3724", group: "site", moves: "site", code: "TR", share: 35, name: { tr: "Traktör", en: "Tractor", es: "Tractor" } },
  { key: "generator", icon: "generator-mobile", color: "#2d343a", group: "site", moves: "fixed", code: "GN", share: 25, name: { tr: "Jeneratör", en: "Generator", es: "Generador" } },
];
