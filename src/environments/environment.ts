/** Settings of an installation. `/config.json` replaces them key by key before anything else starts. */
export interface Environment {
  production: boolean;
  systemUrl: string;
  historyUrl: string;
  authUrl: string;
  eventUrl: string;
  /** Reverse lookup of an address, with its query; the position is put behind it. */
  addressUrl: string;
  /** The company that this installation serves; null where it serves several. */
  companyId: number | null;
  /** What this application is called at the authorisation back end: 32 hexadecimal digits. */
  clientId: string;
  /** Accounts that the addresses /login/NAME and /sign-in/NAME fill in. */
  demoAccounts: Partial<Record<string, DemoAccount>>;
  /** Where the sign-in page sends people who want the client on their phone, and those who want to read how it works. */
  installUrl: string;
  guideUrl: string;
  version: string;
  /** Settings of the push messages; empty where there are none. */
  firebase: Record<string, string>;
  /**
   * Map tiles by type, with {x}, {y} and {z} in the address, {a-c} for one of several hosts and {r} for "@2x" on dense
   * screens. A type without an address isn't offered.
   */
  tiles: Partial<Record<"road" | "terrain" | "hybrid" | "satellite", TileSource>>;
  /** A directions service that speaks the OSRM protocol; without one routes are straight lines. */
  directionsUrl: string;
  /** Where places open outside the client: the map application of Apple's devices, and a map search for all others. */
  deviceMapUrl: string;
  webMapUrl: string;
}

export interface DemoAccount {
  email?: string;
  password?: string;
}

export interface TileSource {
  url: string;
  attribution: string;
}

export const environment: Environment = {
  production: false,
  systemUrl: "/system-api",
  historyUrl: "/history-api",
  authUrl: "/auth-api",
  eventUrl: "/event-api",
  addressUrl: "https://nominatim.openstreetmap.org/reverse?format=jsonv2",
  companyId: 29,
  clientId: "00000000000000000000000000000000",
  demoAccounts: {},
  installUrl: "",
  guideUrl: "",
  version: "1.1.3",
  firebase: {},
  tiles: {},
  directionsUrl: "",
  deviceMapUrl: "https://maps.apple.com",
  webMapUrl: "https://www.google.com",
};
