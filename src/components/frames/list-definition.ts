import type { ZEPDataTableActionColumnData, ZEPDataTableColumnData } from "~/components/list/zep-data-table/columns";
import type { ZEPDetailedFilterData } from "~/components/list/zep-detailed-filter/filter-definition";
import type { Abilities } from "~/models/abilities";
import type { QuickFilterFields } from "~/models/query/quick-filter";

/** A column of a list's workbook, where it differs from those of the table. */
export type ExcelColumn<T> = Pick<ZEPDataTableColumnData<T>, "name" | "label" | "value" | "pipe">;

/** All that a page has to say about its list. */
export interface ListDefinition<T> extends QuickFilterFields<T> {
  /** Related records that come with the rows, such as "Simcard". */
  expand?: string;
  order: string;
  /** The page's own condition. It may read signals; no search and no filter of the user's ever lifts it. */
  fixed?: () => string | undefined;
  dataColumns: readonly ZEPDataTableColumnData<T>[];
  actionColumns?: readonly ZEPDataTableActionColumnData<T>[];
  /** The table shows all there is, so a click on a row opens nothing. */
  notExpandable?: boolean;
  detailedFilters?: readonly ZEPDetailedFilterData<T>[];
  /**
   * The rows need the whole width: the detailed filter opens as a dialog, as it does on phones. With false it never does,
   * and phones have no filter.
   */
  hasFilterDialog?: boolean;
  /** The button that leads to a new record. */
  add?: { link: string; ability: Abilities };
  /** The workbook of all records, whatever the user has filtered. */
  excel?: { title: string; columns?: readonly ExcelColumn<T>[] };
}
