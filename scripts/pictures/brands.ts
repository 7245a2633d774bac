export interface Brand {
  code: string;
  name: string;
  /** The one colour that a brand sets, and the darker one for text on its tint. */
  accent: string;
  accentText: string;
  /** File name of the window icon; the first brand's is the site's own. */
  favicon: string;
}

export const brands: readonly Brand[] = [
  { code: "dvn", name: "Dorvin", accent: "#2149c1", accentText: "#173694", favicon: "favicon.ico" },
  { code: "hlv", name: "Halvane", accent: "#7a3b8f", accentText: "#5c2a6d", favicon: "hlv_favicon.ico" },
  { code: "qmr", name: "Qumero", accent: "#0a6480", accentText: "#084a5f", favicon: "qmr_favicon.ico" },
];
