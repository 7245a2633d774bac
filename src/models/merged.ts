/**
 * A copy of a value with another laid over it: records field by field, lists place by place. What is given without a
 * value leaves the old one.
 */
export function merged<T>(old: T, given: unknown): T {
  if (given === undefined) return old;
  if (Array.isArray(old) && Array.isArray(given)) {
    const length = Math.max(old.length, given.length);
    return Array.from({ length }, (_, index): unknown => merged(old[index], given[index])) as T;
  }
  if (!isRecord(old) || !isRecord(given)) return given as T;
  const changes = Object.entries(given).map(([name, value]) => [name, merged(old[name], value)]);
  return { ...old, ...Object.fromEntries(changes) } as T;
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}
