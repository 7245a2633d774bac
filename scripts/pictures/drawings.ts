import { contours } from "./contours.ts";
import { smoothPath, Way } from "./curve.ts";
import { height } from "./terrain.ts";

// Small pictures for places and questions that need one: an object on a piece of the map, with one line in the accent.
// That line takes the colour of the text around it, so that each brand has its own.

const size = 150;

/** Hills beside the quarry, at this scale. */
const piece = { x: 40, y: 560, scale: 2 };
const lineAt = contours((x, y) => height(piece.x + x * piece.scale, piece.y + y * piece.scale), size, size, 3);

const lines = (first: number, step: number) =>
  Array.from({ length: 20 }, (_, i) => lineAt(first + i * step))
    .flat()
    .filter((line) => new Way(line).length > 24)
    .map((line) => smoothPath(line, 1))
    .join("");

const map =
  `<path fill="#f3f5f5" stroke="none" d="M0 0h${size}v${size}H0z"/>` +
  `<path stroke="#dbe0e4" d="${lines(1070, 20)}"/><path stroke="#b9c2c9" d="${lines(1080, 20)}"/>`;

const drawing = (object: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" id="picture" viewBox="0 0 ${size} ${size}" fill="none" stroke-linecap="round" stroke-linejoin="round">${map}${object}</svg>\n`;

/** A point of the dial around the middle; angles run clockwise from twelve o'clock. */
function onDial(degrees: number, radius: number): string {
  const angle = ((degrees - 90) * Math.PI) / 180;
  return [Math.cos(angle), Math.sin(angle)].map((part) => (size / 2 + part * radius).toFixed(1)).join(" ");
}

const ticks = Array.from({ length: 19 }, (_, i) => ({ angle: i * 15 - 135, isLong: i % 3 === 0 }))
  .map(({ angle, isLong }) => `M${onDial(angle, isLong ? 31 : 35)}L${onDial(angle, 39)}`)
  .join("");

/** A dial whose pointer rests at its beginning: nothing has been measured. */
export const emptyDial = drawing(
  `<circle cx="75" cy="75" r="48" fill="#fff" stroke="#87919a" stroke-width="1.5"/>` +
    `<path stroke="#59636c" stroke-width="1.5" d="${ticks}"/>` +
    `<path stroke="currentColor" stroke-width="3" d="M75 75L${onDial(-135, 30)}"/>` +
    `<circle cx="75" cy="75" r="4.5" fill="#fff" stroke="#59636c" stroke-width="1.5"/>`,
);

/** A basket with its lid open. */
export const basket = drawing(
  `<g stroke="#59636c" stroke-width="1.5"><path fill="#fff" d="M50 60h50l-4.5 52a5 5 0 0 1-5 4.5h-31a5 5 0 0 1-5-4.5z"/>` +
    `<path d="M64.5 71l2 35M75 71v35M85.5 71l-2 35M67 43l-1.5-5.5 14-3.8 1.5 5.5"/></g>` +
    `<path stroke="currentColor" stroke-width="3" d="M46 49l56-15"/>`,
);
