/**
 * How texts compare: without regard to case, and I, ı, İ and i are one letter. Each text is folded once and then kept,
 * since a quick search looks at the same names again and again.
 */

const folded = new Map<string, string>();
const ranked = new Map<string, string>();
const limit = 2_000_000;

/** Equal texts fold to the same text. */
export function fold(text: string): string {
  return folded.get(text) ?? keep(folded, text, foldAnew(text));
}

/** Folded texts whose order is that of the Turkish alphabet. */
export function rank(text: string): string {
  return ranked.get(text) ?? keep(ranked, text, foldAnew(text).replace(/[çğöşü]/g, behindPlainLetter));
}

function foldAnew(text: string): string {
  const lower = text.toLowerCase();
  return /ı|\u0307/.test(lower) ? lower.replace(/ı/g, 'i').replace(/i\u0307/g, 'i') : lower;
}

/** ç stands behind every c and before d. */
function behindPlainLetter(letter: string): string {
  return { ç: 'c', ğ: 'g', ö: 'o', ş: 's', ü: 'u' }[letter] + '\u007f';
}

function keep(texts: Map<string, string>, text: string, result: string): string {
  if (texts.size >= limit) texts.clear();
  texts.set(text, result);
  return result;
}
