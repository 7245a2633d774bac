import writeExcelFile from "write-excel-file/node";

import type { Cell } from "./store.ts";

/** Workbooks (.xlsx) as the services send them. */

export interface Sheet {
  name: string;
  /** From top to bottom, each from left to right. Times are texts, so that every program shows them alike. */
  rows: Cell[][];
  /** Whether the first row is made of headings. */
  headed: boolean;
}

/** Rows of a sheet that is given column by column: heading, cells from top to bottom. */
export function rowsOf(columns: readonly (readonly Cell[])[]): Cell[][] {
  const height = Math.max(0, ...columns.map((cells) => cells.length));
  return Array.from({ length: height }, (_, row) => columns.map((cells) => cells[row] ?? null));
}

export async function workbook(sheets: readonly Sheet[]): Promise<Uint8Array> {
  const names = new Set<string>();
  return await writeExcelFile(
    sheets.map(({ name, rows, headed }) => ({
      sheet: sheetName(name, names),
      data: rows.map((row, index) => (headed && index === 0 ? row.map(heading) : row)),
      columns: widths(rows),
      stickyRowsCount: headed ? 1 : undefined,
    })),
  ).toBuffer();
}

function heading(value: Cell): { value: string; fontWeight: "bold" } {
  return { value: String(value ?? ""), fontWeight: "bold" };
}

/** Wide enough for the first rows, within what fits a screen. */
function widths(rows: Sheet["rows"]): { width: number }[] {
  const shown = rows.slice(0, 100);
  return (shown[0] ?? []).map((_, column) => ({
    width: Math.min(60, 3 + Math.max(5, ...shown.map((row) => String(row[column] ?? "").length))),
  }));
}

/** A name that spreadsheet programs take: without their special letters, 31 letters at most, and unlike the others. */
function sheetName(wished: string, taken: Set<string>): string {
  const plain = wished.replace(/[[\]/\\:*?]/g, " ").replace(/^[' ]+|[' ]+$/g, "") || "Sheet";
  let name = plain.slice(0, 31);
  for (let number = 2; taken.has(name.toLowerCase()); number++) {
    const end = ` (${number})`;
    name = plain.slice(0, 31 - end.length) + end;
  }
  taken.add(name.toLowerCase());
  return name;
}
