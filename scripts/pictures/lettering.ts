import { readFileSync } from "node:fs";

/** Outlines of IBM Plex Sans, as a picture file can't use the page's fonts: weight → letter → [width, path], 1000 to the em. */
const letters = JSON.parse(readFileSync(new URL("letters.json", import.meta.url), "utf8")) as Record<
  number,
  Record<string, [number, string]>
>;

/** The width of a text in ems. */
export const textWidth = (text: string, weight: 400 | 600) =>
  [...text].reduce((sum, letter) => sum + letters[weight][letter][0] / 1000, 0);

/** A text as one path that begins at `x` on the base line `y`. */
export function lettering(text: string, weight: 400 | 600, size: number, x: number, y: number): string {
  const digits = size < 100 ? 2 : 0;
  let start = x;
  return [...text]
    .map((letter) => {
      const [width, path] = letters[weight][letter];
      const from = start;
      start += (width * size) / 1000;
      return place(path, size / 1000, from, y, digits);
    })
    .join("");
}

/** The letters' paths have only the absolute commands M, L, Q and Z, whose numbers all come in pairs. */
function place(path: string, scale: number, x: number, y: number, digits: number): string {
  let across = false;
  return path
    .replace(/-?\d+/g, (number) => {
      across = !across;
      return ` ${Number((Number(number) * scale + (across ? x : y)).toFixed(digits))}`;
    })
    .replace(/([A-Z]) /g, "$1")
    .replace(/ -/g, "-");
}
