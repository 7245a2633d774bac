import { mkdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import type { Position } from "geojson";
import { format, resolveConfig } from "prettier";
import { feature, mesh } from "topojson-client";
import type { GeometryCollection, Topology } from "topojson-specification";

import { type Box, crop, sides, UNITS } from "../src/components/map/base/crop.ts";

// Cuts the land of world-atlas into the square pieces of the built-in map, as it is drawn there: nothing is left to project
// or to merge in the browser, which reads a few kilobytes for the part on view. Run it by hand (node scripts/land.ts) after a
// change here or of world-atlas: the build takes the files as they are.

type World = Topology<{ countries: GeometryCollection; land: GeometryCollection }>;

const components = new URL("../src/components/map/base/", import.meta.url);
const assets = new URL("../public/assets/land/", import.meta.url);
rmSync(assets, { recursive: true, force: true });

/** The coarse edition is one piece and comes with the client's scripts, the others lie in a folder each. */
const [[world]] = cut("110m", 1);
const config = await resolveConfig(new URL("world.json", components));
writeFileSync(new URL("world.json", components), await format(JSON.stringify(world), { ...config, parser: "json" }));
for (const [edition, side] of [
  ["50m", 4],
  ["10m", 16],
] as const) {
  mkdirSync(new URL(`${side}/`, assets), { recursive: true });
  cut(edition, side).forEach((row, top) =>
    row.forEach((piece, left) => writeFileSync(new URL(`${side}/${left}-${top}.json`, assets), JSON.stringify(piece))),
  );
}

/** The world in as many rows and columns of pieces, from the north-west. */
function cut(edition: string, side: number) {
  const file = new URL(`../node_modules/world-atlas/countries-${edition}.json`, import.meta.url);
  const atlas = JSON.parse(readFileSync(file, "utf8")) as World;
  const flat = (line: Position[]) => unroll(line).map((copy) => copy.flatMap((place) => project(place, UNITS * side)));
  const coasts = feature(atlas, atlas.objects.land).features.flatMap(({ geometry }) =>
    geometry.type === "MultiPolygon" ? geometry.coordinates.flat().flatMap(flat) : [],
  );
  const borders = mesh(atlas, atlas.objects.countries, (one, other) => one !== other).coordinates.flatMap(flat);
  return Array.from({ length: side }, (_, row) =>
    Array.from({ length: side }, (_, column) => {
      const box: Box = [column * UNITS, row * UNITS, (column + 1) * UNITS, (row + 1) * UNITS];
      return {
        coasts: coasts.filter((line) => reaches(line, box)).map((line) => steps(crop(line, box), box)),
        borders: borders.filter((line) => crosses(line, box)).map((line) => steps(crop(line, box), box)),
      };
    }),
  );
}

/**
 * The atlas has lines that leave the map at one side and come back at the other. Here they go on beyond the edge, and those
 * that do stand once on each side of the world.
 */
function unroll(line: Position[]): Position[][] {
  let turn = 0;
  const whole = line.map(([longitude, latitude], index) => {
    const step = index ? longitude - line[index - 1][0] : 0;
    if (Math.abs(step) > 180) turn -= 360 * Math.sign(step);
    return [longitude + turn, latitude];
  });
  const copies = [-360, 0, 360].map((shift) => whole.map(([longitude, latitude]) => [longitude + shift, latitude]));
  if (turn && line[0][0] === line.at(-1)![0]) {
    // Around the pole: the land lies between the coast and the map's lower edge.
    const coast = (turn > 0 ? copies : copies.reverse()).flat();
    return [[...coast, [coast.at(-1)![0], -90], [coast[0][0], -90], coast[0]]];
  }
  const longitudes = whole.map(([longitude]) => longitude);
  return Math.min(...longitudes) < -180 || Math.max(...longitudes) > 180 ? copies : [whole];
}

/** A place on the world's map, which is a square of so many units. */
function project([longitude, latitude]: Position, units: number): [x: number, y: number] {
  // The square ends at 85 degrees; what lies beyond stands just outside.
  const sine = Math.sin((Math.max(-85.2, Math.min(85.2, latitude)) * Math.PI) / 180);
  return [
    Math.round((0.5 + longitude / 360) * units),
    Math.round((0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * units),
  ];
}

/** Whether a line has a part that may lie in a box. */
function crosses(line: readonly number[], box: Box): boolean {
  for (let next = 2; next < line.length; next += 2)
    if (!(sides(line[next - 2], line[next - 1], box) & sides(line[next], line[next + 1], box))) return true;
  return false;
}

/** Whether a ring has a part in a box or goes around it. */
function reaches(ring: readonly number[], box: Box): boolean {
  return crosses(ring, box) || crop(ring, box).length > 6;
}

/** Each point as its distance from the one before, which takes the fewest digits; the first from the box's corner. */
function steps(line: readonly number[], [left, top]: Box): number[] {
  return line.map((value, index) => value - (index < 2 ? [left, top][index] : line[index - 2]));
}
