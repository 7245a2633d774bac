/*
 * Reads a list through the function that the caller hands over and turns its records into columns
 * of cells for a workbook. The query is built from the list's definition alone, so nothing the
 * user has set in the list gets in, while the page's fixed condition still holds. Each column
 * pairs a translated heading with one cell per record. One flag spans reading and writing, and a
 * failure in either ends as a notice.
 */
import { inject, signal } from "@angular/core";
import { isValid, parseISO } from "date-fns";

import type { ListDefinition } from "~/components/frames/list-definition";
import { CellTexts } from "~/components/list/zep-data-table/cell-texts";
import type { DetailColumn } from "~/components/list/zep-data-table/columns";
import { isoLocal } from "~/models/iso-local";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import { type Cell, type Column, columnsOf } from "~/models/workbook";
import { InformationService } from "~/providers/platform/information.service";
import { ExportService } from "~/providers/rest/export.service";
import { reasonOf } from "~/providers/rest/reason";
import { isDatePattern } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";

/** Saves a list as a workbook: all its records, whatever page, order and filter it shows. Each page has one of its own. */
export class ListExport {
  readonly #cells = inject(CellTexts);
  readonly #exports = inject(ExportService);
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);
  readonly #isRunning = signal(false);

  /** The records are on their way, which may take a while. */
  readonly isRunning = this.#isRunning.asReadonly();

  async save<T extends object, Saved extends object>(
    read: (query: QueryBuilder) => Promise<Response<Saved> | undefined>,
    { dataColumns, excel, expand, fixed }: ListDefinition<T, Saved>,
  ): Promise<void> {
    // A second call while one is running does nothing, so two clicks give one workbook.
    if (!excel || this.#isRunning()) return;
    this.#isRunning.set(true);
    try {
      const query = new QueryBuilder()
        .setSelect("*")
        .setExpand(excel.expand ?? expand)
        .setOrder(excel.order)
        .setSkip(0)
        .setWhole()
        .within(fixed?.());
      const reply = await read(query);
      // Without a reply it ends quietly: no workbook and no notice, though the flag is still reset
      // below.
      if (!reply) return;
      const { dataList } = reply;
      // A workbook without columns of its own holds the rows.
      const own = excel.columns ?? (dataColumns as unknown as readonly DetailColumn<Saved>[]);
      const columns = own.map((column) => this.#columnOf(column, dataList));
      const title = this.#texts.get(excel.title);
      await this.#exports.exportAsExcel(
        excel.isBare
          ? { Title: title, Sheets: { [title]: columnsOf(columns) } }
          : this.#exports.describeList(title, columns, excel.more?.(dataList)),
      );
    } catch (error) {
      this.#notices.showSnackBar("error", reasonOf(error, this.#texts));
    } finally {
      this.#isRunning.set(false);
    }
  }

  #columnOf<T>(column: DetailColumn<T>, rows: readonly T[]): Column {
    // The cells keep the order of the rows, so the same position in every column belongs to the
    // same record.
    return [this.#texts.get(column.label), rows.map((row) => this.#cellOf(row, column))];
  }

  /** Spreadsheets count with numbers and times; an empty cell says that there is nothing. */
  #cellOf<T>(row: T, column: DetailColumn<T>): Cell {
    const { pipe } = column;
    const value = this.#cells.columnValue(row, column);
    // Compared one by one because 0 and false are values and must not become empty cells.
    if (value === undefined || value === null || value === "") return null;
    if (isDatePattern(pipe)) {
      // Text that can't be parsed as a date gives an empty cell below, not an error that would end
      // the whole export.
      const time = value instanceof Date ? value : parseISO(value as string);
      return isValid(time) ? isoLocal(time) : null;
    }
    // A number stays a number only without a pipe: 5 is saved as 5, but with a pipe as the text
    // which that makes of it.
    return typeof value === "number" && !pipe ? value : this.#cells.textOf(value, pipe);
  }
}
