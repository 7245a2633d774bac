import { toPoint } from "~/components/map/projection";
import { themeColor } from "~/components/map/scene/colors";
import type { Name } from "~/components/map/scene/names";
import { drawPicture, type Picture } from "~/components/map/scene/picture";
import type { Area, Spot, Thing, ThingGroup } from "~/components/map/scene/thing";
import { cities } from "./cities";
import { WORLD } from "./pieces";
import { oceans, type SeaRow, seas, smallSeas } from "./seas";
import { turkishTowns } from "./turkish-towns";

/** The rank is 1 for the greatest. Behind it stand the Turkish and the Spanish name where they are other ones. */
export type PlaceRow = readonly [
  name: string,
  longitude: number,
  latitude: number,
  rank: 1 | 2 | 3 | 4,
  tr?: string,
  es?: string,
];

/** Names that look alike and show at the same scales, in metres of the map a pixel. */
interface Kind {
  readonly finest: number;
  readonly coarsest: number;
  readonly things: readonly Thing[];
}

/** Beside the ring, then above and below it, then past a vehicle or a group that stands on it. */
const beside: readonly Spot[] = [
  [5, -8, 1],
  [-5, -8, -1],
  [0, 3, 0],
  [0, -19, 0],
  [28, -8, 1],
  [-28, -8, -1],
];

/** The names of towns and seas on the built-in map, which move aside for whatever else stands there. */
export class Places implements ThingGroup {
  readonly rank = 0;
  #kinds?: readonly Kind[];

  constructor(private readonly language: string) {}

  thingsIn([left, bottom, right, top]: Area, resolution: number): readonly Thing[] {
    this.#kinds ??= kindsIn(this.language);
    const shown = this.#kinds.filter(({ finest, coarsest }) => finest <= resolution && resolution < coarsest);
    const things: Thing[] = [];
    // The map goes round the world any number of times.
    for (let world = Math.floor(left / WORLD + 0.5); world <= Math.floor(right / WORLD + 0.5); world++)
      for (const thing of shown.flatMap((kind) => kind.things)) {
        const x = thing.x + world * WORLD;
        if (x >= left && x <= right && thing.y >= bottom && thing.y <= top)
          things.push(world ? { ...thing, x } : thing);
      }
    return things;
  }
}

function kindsIn(language: string): readonly Kind[] {
  const ring = drawRing();
  // Whatever comes later has the first choice of its spot.
  const towns = [...turkishTowns, ...cities].reverse();
  const townsOf = (rank: number, finest: number, coarsest: number, font: string): Kind => ({
    finest,
    coarsest,
    things: towns.filter((row) => row[3] === rank).map((row) => town(row, language, font, ring)),
  });
  const seasOf = (rows: readonly SeaRow[], finest: number, coarsest: number, letterSpacing: number): Kind => ({
    finest,
    coarsest,
    things: rows.map((row) => sea(row, language, letterSpacing)),
  });
  return [
    townsOf(4, 0, 900, "400 11px"),
    townsOf(3, 0, 2500, "400 11px"),
    townsOf(2, 0, 8000, "500 12px"),
    townsOf(1, 0, 8000, "600 13px"),
    townsOf(1, 8000, Infinity, "500 11px"),
    seasOf(smallSeas, 100, 3000, 1),
    seasOf(seas, 300, 9000, 4),
    seasOf(oceans, 3000, Infinity, 4),
  ];
}

function town([own, Longitude, Latitude, , tr, es]: PlaceRow, language: string, font: string, ring: Picture): Thing {
  const text = { tr, es }[language] || own;
  const name: Name = { text, font, color: themeColor("--zep-map-label"), rim: themeColor("--zep-map-land") };
  const [x, y] = toPoint({ Latitude, Longitude });
  return { x, y, picture: ring, name, spots: beside, isWhole: true };
}

function sea([tr, en, es, Longitude, Latitude]: SeaRow, language: string, letterSpacing: number): Thing {
  const text = { tr, es }[language] ?? en;
  const color = themeColor("--zep-map-sea-label");
  const name: Name = { text, font: "400 11px", color, rim: themeColor("--zep-map-sea"), letterSpacing };
  const [x, y] = toPoint({ Latitude, Longitude });
  return { x, y, name, spots: [[0, -8, 0]] };
}

function drawRing(): Picture {
  return drawPicture(7, 7, [3.5, 3.5], (context) => {
    context.beginPath();
    context.arc(3.5, 3.5, 2.25, 0, 2 * Math.PI);
    context.fillStyle = "#fff";
    context.fill();
    context.strokeStyle = themeColor("--zep-map-label");
    context.stroke();
  });
}
