/**
 * What somebody has typed, laid over what was stored since he began. What he left as it was is as it stands today; what he
 * put into a list, changed in it or took out happens to today's list. Where others have changed the same, his word counts.
 */
export function rebased<T>(before: T, typed: T, today: T): T {
  if (isSame(typed, before)) return today;
  if (isSame(today, before)) return typed;
  if (Array.isArray(before) && Array.isArray(typed) && Array.isArray(today))
    return rebasedRows(before, typed, today) as T;
  // A record that was picked is one value, whatever it brings along.
  if (![before, typed, today].every((value) => isObject(value) && !keyOf(value))) return typed;
  const [old, own, now] = [before, typed, today] as Record<string, unknown>[];
  const names = Object.keys({ ...now, ...own });
  return Object.fromEntries(names.map((name) => [name, rebased(old[name], own[name], now[name])])) as T;
}

function rebasedRows(before: readonly unknown[], typed: readonly unknown[], today: readonly unknown[]): unknown[] {
  const [old, own, now] = [before, typed, today].map((rows) => new Map(rows.map((row) => [rowKey(row), row])));
  const left = today
    .filter((row) => own.has(rowKey(row)) || !old.has(rowKey(row)))
    .map((row) => {
      const key = rowKey(row);
      return own.has(key) ? rebased(old.get(key), own.get(key), row) : row;
    });
  const added = typed.filter((row) => !now.has(rowKey(row)) && !isSame(row, old.get(rowKey(row))));
  return [...left, ...added];
}

/** What tells a row from its neighbours: its number, its language, or what it links. */
function rowKey(row: unknown): unknown {
  if (!isObject(row)) return row;
  return keyOf(row) || JSON.stringify(Object.entries(row).filter(([, value]) => !isObject(value)));
}

function keyOf({ Id, id, LanguageCode, Value }: Record<string, unknown>): unknown {
  return typeof Value === "string" && LanguageCode ? LanguageCode : Id || id;
}

/** Whether two values hold the same, however deep. */
export function isSame(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (one instanceof Date && other instanceof Date) return one.getTime() === other.getTime();
  if (!isObject(one) || !isObject(other) || Array.isArray(one) !== Array.isArray(other)) return false;
  const names = new Set([...Object.keys(one), ...Object.keys(other)]);
  return [...names].every((name) => isSame(one[name], other[name]));
}

/** Files are what they are: nothing that can be compared. */
function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !(value instanceof Blob) && !(value instanceof Date);
}
