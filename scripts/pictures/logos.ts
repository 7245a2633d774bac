import type { Brand } from "./brands.ts";
import { lettering, textWidth } from "./lettering.ts";
import { smallSymbols, symbols } from "./symbols.ts";

const ink = "#161b20";
const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>\n`;

/** The symbol fills the first 32 pixels, so that a folded side bar shows it alone. */
function symbol({ code, accent }: Brand): string {
  const { scale, pointer } = symbols[code];
  return `<g transform="scale(1.33333)"><path fill="${ink}" d="${scale}"/><path fill="${accent}" d="${pointer}"/></g>`;
}

export const logoSymbol = (brand: Brand) => svg(32, 32, symbol(brand));

const logoWidth = ({ name }: Brand) => Math.ceil(42.5 + textWidth(name, 600) * 22.4);
const symbolWithName = (brand: Brand) =>
  `${symbol(brand)}<path fill="${ink}" d="${lettering(brand.name, 600, 22.4, 42.5, 23.8)}"/>`;

export const logo = (brand: Brand) => svg(logoWidth(brand), 32, symbolWithName(brand));

/** For the head of a report, where it is shown at half its size. */
export const reportLogo = (brand: Brand) =>
  svg(
    222,
    108,
    `<g transform="translate(22 17)scale(${(200 / logoWidth(brand)).toFixed(4)})">${symbolWithName(brand)}</g>`,
  );

/** The brand's initial, for the round frame in the side bar. */
export function initial({ name }: Brand): string {
  const width = textWidth(name[0], 600) * 18;
  return svg(40, 40, `<path fill="${ink}" d="${lettering(name[0], 600, 18, 20 - width / 2, 26.3)}"/>`);
}

const tile = (accent: string, corner: number, place: string, path: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><rect width="32" height="32" rx="${corner}" fill="${accent}"/>` +
  `<path fill="#fff" transform="${place}" d="${path}"/></svg>`;

/** White on the accent, which shows on light and on dark window bars. */
export function windowIcon({ code, accent }: Brand): string {
  const { scale, pointer } = smallSymbols[code];
  return tile(accent, 6, "translate(3.4 3.4)scale(1.05)", scale + pointer);
}

/** For the home screen, which cuts the corners as it likes: nothing but colour outside the middle circle. */
export function appIcon({ code, accent }: Brand): string {
  const { scale, pointer } = symbols[code];
  return tile(accent, 0, "translate(5.8 5.8)scale(.85)", scale + pointer);
}
