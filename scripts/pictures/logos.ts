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

export function logo(brand: Brand): string {
  const name = lettering(brand.name, 600, 22.4, 42.5, 23.8);
  const width = Math.ceil(42.5 + textWidth(brand.name, 600) * 22.4);
  return svg(width, 32, `${symbol(brand)}<path fill="${ink}" d="${name}"/>`);
}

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
