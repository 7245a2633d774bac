/** Random numbers from 0 to 1 that are the same for the same seed, whatever else was drawn before. */
export function random(...seed: readonly (string | number)[]): () => number {
  let state = 2166136261;
  for (const letter of seed.join("\u0000")) state = Math.imul(state ^ letter.codePointAt(0)!, 16777619);
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}
