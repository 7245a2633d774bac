/** A part of a scale with a colour of its own, from one share of it to another. */
export interface GaugeBand {
  from: number;
  to: number;
  color: string;
}

/** Reads bands that are stored as a list of ends and colours. What can't be read says nothing. */
export function readBands(json: string | null | undefined): GaugeBand[] {
  let ends: unknown;
  try {
    ends = JSON.parse(json || "[]");
  } catch {
    return [];
  }
  if (!Array.isArray(ends) || !ends.every(isEnd)) return [];
  return ends.map(([to, color], place) => ({ from: place ? ends[place - 1][0] : 0, to, color }));
}

/** How far a band goes, as a share of the scale, and its colour. */
function isEnd(value: unknown): value is [end: number, color: string] {
  return Array.isArray(value) && value[0] >= 0 && value[0] <= 1 && typeof value[1] === "string";
}
