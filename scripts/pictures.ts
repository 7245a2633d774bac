/*
 * Collects symbols, logos, charts, maps and flags as SVG text or paths and writes them as SVG,
 * PNG, JPEG or ICO files. What has to become pixels goes through one painter, opened before the
 * first picture and closed after the last. The symbols of the types are painted once and kept in a
 * map, from which the loop over the brands copies them into each brand's folder. After that come
 * the pictures that exist once for the whole site.
 */
import { mkdirSync, writeFileSync } from "node:fs";
import { brands } from "./pictures/brands.ts";
import { boardCharts, paletteCharts } from "./pictures/charts.ts";
import { basket, emptyDial } from "./pictures/drawings.ts";
import { flags } from "./pictures/flags.ts";
import { appIcon, initial, logo, logoSymbol, reportLogo, windowIcon } from "./pictures/logos.ts";
import { mapKinds } from "./pictures/map-kinds.ts";
import { openPainter } from "./pictures/painter.ts";
import { ico, shapePng } from "./pictures/png.ts";
import { reportTemplate } from "./pictures/report-template.ts";
import { signInPicture } from "./pictures/sign-in.ts";
import { symbolPath } from "./pictures/symbols.ts";
import { pathFromSet, types } from "./pictures/types.ts";

// Draws all pictures of the client into public/assets. Run it by hand (node scripts/pictures.ts) after a change here: the
// build takes the files as they are. It needs an installed Chromium; CHROMIUM names one that lies elsewhere.

const assets = new URL("../public/assets/", import.meta.url);
/**
 * Paths count from the assets folder, so "../favicon.ico" lands one level above it. Missing
 * folders are made on the way.
 */
const write = (file: string, content: string | Uint8Array) => {
  const path = new URL(file, assets);
  mkdirSync(new URL(".", path), { recursive: true });
  writeFileSync(path, content);
};

const painter = await openPainter();

const ink = [22, 27, 32, 255] as const;
/** The bare symbol, for lists and cards and, drawn at 22 pixels, for the map. */
async function typePictures(path: string) {
  // Ground and ink differ only in their alpha, so a mix of the two at an edge keeps the ink's hue.
  const draw = async (size: number) => shapePng(await painter.coverage(path, size, 24), size, [22, 27, 32, 0], ink);
  return { ".png": await draw(192), "+.png": await draw(88) };
}

const pictures = new Map<string, Uint8Array>();
for (const [icon, path] of Object.entries(types)) {
  // The keys are the file names without a folder: an icon "x" gives "x.png" with 192 pixels and
  // "x+.png" with 88, four times the 22 of the map.
  for (const [ending, png] of Object.entries(await typePictures(path))) pictures.set(icon + ending, png);
}

for (const brand of brands) {
  const folder = `images/${brand.code}/`;
  const fallback = await typePictures(symbolPath(brand.code));
  for (const [name, png] of pictures) write(`${folder}hvIcons/${name}`, png);
  for (const [ending, png] of Object.entries(fallback)) write(`${folder}hvIcons/hv-logo${ending}`, png);
  const wide = logo(brand);
  for (const name of ["dorvin-logo", "dorvin-logo-dark", "halvane-logo"]) write(`${folder}logos/${name}.svg`, wide);
  write(`${folder}logos/dorvin-logo-icon.svg`, logoSymbol(brand));
  write(`${folder}logos/halvane-logo-dark.svg`, reportLogo(brand));
  write(`${folder}avatars/halvane-logo-small.svg`, initial(brand));

  // The symbol is drawn in a square of 24, so a shift of 8 puts it in the middle of 40: 8 + 24 +
  // 8.
  const person = `<path fill="#f2f4f5" d="M0 0h40v40H0z"/><path fill="#87919a" transform="translate(8 8)" d="${pathFromSet("account-hard-hat")}"/>`;
  const profile = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">${person}</svg>`;
  write(`${folder}avatars/profile.jpg`, await painter.jpeg(profile, 256, 256));

  const signIn = signInPicture(brand);
  write(`${folder}login/sign-in.svg`, signIn);
  write(`${folder}login/login-right.jpg`, await painter.jpeg(signIn, 1000, 900));

  const icons = [];
  for (const size of [16, 32, 48]) icons.push({ size, png: await painter.png(windowIcon(brand), size) });
  write(`images/logos/${brand.favicon}`, ico(icons));
  // Compares the object itself, so the order in brands.ts decides whose icon becomes the site's.
  if (brand === brands[0]) write("../favicon.ico", ico(icons));
}

/**
 * Goes by position: the list needs at least two brands, and a swap of the first two would swap
 * these logos as well.
 */
const [own, customer] = brands;
write("images/logos/dorvin-logo.svg", logo(own));
write("images/logos/halvane-logo+.svg", logo(customer));
write("images/logos/no_data_found.svg", emptyDial);
write("images/logos/delete.svg", basket);
write("icons/reportTemplate.svg", reportTemplate);
/**
 * A copy with a grey accent; the brand itself keeps its colour.
 */
const waiting = { ...own, accent: "#87919a" };
write("images/logos/loading.png", await painter.png(windowIcon(waiting), 32));
for (const size of [192, 512]) write(`images/logos/app-${size}.png`, await painter.png(appIcon(own), size));

/** For the map, which draws the symbols itself to keep them sharp. A brand's own stands under its code. */
const paths = { ...types, ...Object.fromEntries(brands.map(({ code }) => [code, symbolPath(code)])) };
// The brands' codes are spread in last, so a code would win over a type of the same name.
write("images/type-paths.json", JSON.stringify(paths));

for (const [name, svg] of Object.entries(paletteCharts)) write(`images/report-types/${name}.svg`, svg);
for (const [name, svg] of Object.entries(boardCharts)) write(`images/reports/${name}.svg`, svg);
for (const [name, svg] of Object.entries(mapKinds)) write(`images/maps/${name}.png`, await painter.png(svg, 128));
for (const [code, svg] of Object.entries(flags)) write(`icons/flags/${code}.png`, await painter.png(svg, 80, 60));
for (const [name, symbol] of [
  ["excel", "file-excel-box"],
  ["pdf", "file-pdf-box"],
]) {
  write(
    `icons/${name}.svg`,
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path d="${pathFromSet(symbol)}"/></svg>\n`,
  );
}

// Nothing can be painted after this, so new pictures belong above it.
await painter.close();
