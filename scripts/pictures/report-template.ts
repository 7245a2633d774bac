import { brands } from "./brands.ts";
import { contours } from "./contours.ts";
import { type Point, smoothPath, Way } from "./curve.ts";
import { approach, frame, haulRoad, height } from "./terrain.ts";

// The ground behind the logo at the head of a report: a piece of the quarry beside the sign-in form, with one track. It
// is shown at half its size, which keeps it sharp on paper.

const size = { width: 550, height: 368 };
const scale = 2;
const corner: Point = { x: 428, y: 484 };

const isNear = ({ x, y }: Point) =>
  x > corner.x - 8 &&
  x < corner.x + size.width / scale + 8 &&
  y > corner.y - 8 &&
  y < corner.y + size.height / scale + 8;

/** The parts of a line that can be seen, in the picture's own units. */
function seen(line: readonly Point[]): Point[][] {
  const parts: Point[][] = [[]];
  for (const point of line) {
    if (isNear(point)) parts.at(-1)!.push({ x: (point.x - corner.x) * scale, y: (point.y - corner.y) * scale });
    else if (parts.at(-1)!.length) parts.push([]);
  }
  return parts.filter((part) => part.length > 1 && new Way(part).length > 24);
}

const draw = (lines: readonly (readonly Point[])[], error?: number) =>
  lines.flatMap(seen).map((line) => smoothPath(line, 1, error)).join(""); // prettier-ignore

const lineAt = contours(height, frame.width, frame.height, 2.5);
const plan = (...offsets: number[]) =>
  draw(offsets.flatMap((offset) => Array.from({ length: 20 }, (_, i) => lineAt(1000 + offset + i * 20)).flat()));

const road = new Way([...approach, ...haulRoad]);
const track = Array.from({ length: Math.floor(road.length / 4) }, (_, i) => road.at(i * 4));

export const reportTemplate =
  `<svg xmlns="http://www.w3.org/2000/svg" width="${size.width}" height="${size.height}" viewBox="0 0 ${size.width} ${size.height}" fill="none" stroke-linejoin="round">` +
  `<path fill="#f3f5f5" d="M0 0h${size.width}v${size.height}H0z"/>` +
  `<path stroke="#dbe0e4" stroke-width="2" d="${plan(5, 10, 15)}"/><path stroke="#c6ced4" stroke-width="2" d="${plan(0)}"/>` +
  `<path stroke="${brands[0].accent}" stroke-width="4" d="${draw([track])}"/></svg>\n`;
