import type { Workbook } from "./event/records";

export type Cell = string | number | null;
/** A column: its heading and its cells from top to bottom. */
export type Column = readonly [heading: string, cells: Cell[]];

export type Sheet = readonly [name: string, columns: readonly Column[]];

/** A sheet's columns by heading. Of columns with the same heading the later ones are numbered. */
export function columnsOf(columns: readonly Column[]): Record<string, Cell[]> {
  return named(columns, Infinity);
}

/** A workbook's sheets by name, at most 30 letters long; shortened ones stand behind the others. */
export function sheetsOf(sheets: readonly (readonly [string, Record<string, Cell[]>])[]): Workbook["Sheets"] {
  const isLong = ([name]: readonly [string, unknown]) => name.length > maxSheetNameLength;
  return named([...sheets.filter((sheet) => !isLong(sheet)), ...sheets.filter(isLong)], maxSheetNameLength);
}

/** What spreadsheet programs take as the name of a sheet. */
export const maxSheetNameLength = 30;

function named<T>(members: readonly (readonly [string, T])[], maxLength: number): Record<string, T> {
  const result = new Map<string, T>();
  for (const [name, value] of members) result.set(freeName(name, result, maxLength), value);
  return Object.fromEntries(result);
}

function freeName(name: string, taken: ReadonlyMap<string, unknown>, maxLength: number): string {
  for (let number = 1; ; number++) {
    const ending = number === 1 ? "" : ` (${number})`;
    const room = maxLength - ending.length;
    const candidate = inItsPlace((name.length > room ? `${name.slice(0, room - 3)}...` : name) + ending);
    if (!taken.has(candidate)) return candidate;
  }
}

/** Names made of digits alone would stand before all others in a record. The blank behind them is not to be seen. */
function inItsPlace(name: string): string {
  return /^(0|[1-9]\d*)$/.test(name) ? `${name} ` : name;
}
