import type { Cell } from "../store.ts";

/**
 * How texts compare: without regard to case, I, ı, İ and i as one letter, in the order of the Turkish alphabet. Nothing is
 * turned into lower case on the way, which for a hundred thousand names would take longer than the whole search.
 */

/** Each letter's place in the order; what isn't in here follows by its code. */
const places = new Uint32Array(0x370).map((_, code) => placeOf(String.fromCharCode(code).toLowerCase()));
/** A dot that stands by itself above the letter before: i̇ is i. */
const loneDot = 0x307;
places[loneDot] = 0;

function placeOf(letter: string): number {
  const base = { ç: "c", ğ: "g", ö: "o", ş: "s", ü: "u" }[letter];
  if (base) return base.charCodeAt(0) * 2 + 1;
  return (letter === "ı" ? "i" : letter).charCodeAt(0) * 2;
}

/** 0 for texts that count as equal, else which one comes first. */
export function compareTexts(a: string, b: string): number {
  for (let i = 0, j = 0; ; i++, j++) {
    while (a.charCodeAt(i) === loneDot) i++;
    while (b.charCodeAt(j) === loneDot) j++;
    if (i >= a.length || j >= b.length) return Number(i < a.length) - Number(j < b.length);
    const difference = placeAt(a, i) - placeAt(b, j);
    if (difference) return difference;
  }
}

function placeAt(text: string, index: number): number {
  const code = text.charCodeAt(index);
  return code < places.length ? places[code] : code * 2;
}

/** Negative, 0 or positive as the first is smaller, equal or larger; NaN when just one is empty. */
export function compareCells(a: Cell, b: Cell): number {
  if (a === b) return 0;
  if (a === null || b === null) return NaN;
  if (typeof a === "string") return compareTexts(a, b as string);
  return Number(a) - Number(b);
}

/** The same text for all that count as equal. */
export function fold(text: string): string {
  return text
    .toLowerCase()
    .replace(/ı/g, "i")
    .replace(/i\u0307/g, "i");
}

export type Place = "contains" | "startswith" | "endswith";

/** Tests whether other texts contain this one, start or end with it. */
export function finder(text: string, place: Place): (other: string) => boolean {
  const letters = Array.from(fold(text), (letter) =>
    letter === "i" ? "[iIıİ]\\u0307?" : letter.replace(/\W/, "\\$&"),
  );
  const start = place === "startswith" ? "^" : "";
  const end = place === "endswith" ? "$" : "";
  const pattern = new RegExp(start + letters.join("") + end, "i");
  return (other) => pattern.test(other);
}
