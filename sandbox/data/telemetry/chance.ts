/** Numbers from 0 to 1 that look like chance, yet are always the same for the same question. */
export function chance(seed: number, index: number, topic = 0): number {
  let mixed = seed ^ Math.imul(index, 0x9e3779b1) ^ Math.imul(topic + 1, 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 16), 0x7feb352d);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x846ca68b);
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 4294967296;
}

/** A value from 0 to 1 that wanders smoothly as `at` grows, to another level with each whole step. */
export function drift(seed: number, at: number, topic = 0): number {
  const step = Math.floor(at);
  const part = at - step;
  const from = chance(seed, step, topic);
  return from + (chance(seed, step + 1, topic) - from) * part * part * (3 - 2 * part);
}

export function between(low: number, high: number, share: number): number {
  return low + (high - low) * share;
}
