/** Whether two records hold the same, however deep. Missing, null, "" and an empty list are the same. */
export function isSame(one: unknown, other: unknown): boolean {
  return areAlike(one, other, false);
}

/** The same for what was entered: a picked record is its number, whatever it brings along. */
export function isSameChoice(one: unknown, other: unknown): boolean {
  return areAlike(one, other, true);
}

function areAlike(one: unknown, other: unknown, isChoice: boolean): boolean {
  const [a, b] = [one, other].map((value) => (isEmpty(value) ? undefined : value));
  if (Object.is(a, b)) return true;
  if (a instanceof Date && b instanceof Date) return a.getTime() === b.getTime();
  if (!isObject(a) || !isObject(b)) return false;
  if (isChoice && a["Id"] && b["Id"]) return a["Id"] === b["Id"];
  return Object.keys({ ...a, ...b }).every((name) => areAlike(a[name], b[name], isChoice));
}

const isEmpty = (value: unknown) => value === null || value === "" || (Array.isArray(value) && !value.length);

/** Files are what they are: nothing that can be compared. */
const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !(value instanceof Blob) && !(value instanceof Date);
