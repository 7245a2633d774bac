import type { Type } from "@angular/core";

import type { Editor } from "~/components/frames/opened-record.component";
import type { CardLayout } from "~/components/list/card-list.component";
import type {
  DetailColumn,
  RowView,
  TableLayout,
  ZEPDataTableActionColumnData,
  ZEPDataTableColumnData,
} from "~/components/list/zep-data-table/columns";
import type { ZEPDetailedFilterData } from "~/components/list/zep-detailed-filter/filter-definition";
import type { SortProperty } from "~/components/list/zep-sorter/sort-lines";
import type { Abilities } from "~/models/abilities";
import type { QuickFilterFields } from "~/models/query/quick-filter";
import type { Sheet } from "~/models/workbook";

/** Where the record of a row opens: a button at the end of the row leads there. */
export interface RecordDefinition {
  /** The address that the record's id follows, or the editor that stands beside the list. */
  at: string | Editor;
  /** Key of the button's name. Without one a button of the page's own opens the record. */
  name?: string;
  /** The right that the button asks for. */
  ability?: Abilities;
}

/** All that a page has to say about its list. Its workbook may hold other records than its rows show. */
export interface ListDefinition<T, Saved = T> extends QuickFilterFields<T> {
  /** What the quick filter looks for on phones, where that isn't the same. */
  phoneSearch?: QuickFilterFields<T>;
  /** Related records that come with the rows, such as "Simcard". */
  expand?: string;
  order?: string;
  /** The page's own condition. It may read signals; no search and no filter of the user's ever lifts it. */
  fixed?: () => string | undefined;
  dataColumns: readonly ZEPDataTableColumnData<T>[];
  /** Draws each record as a card, where that tells more than a row of a table. */
  cards?: CardLayout;
  actionColumns?: readonly ZEPDataTableActionColumnData<T>[];
  /** Rows that are there by way of another record, where they can be changed. */
  isInherited?: (row: T) => boolean;
  /** Rows that somebody has to look after. */
  isAlarming?: (row: T) => boolean;
  /** The widths of the columns, for the widest table first, where equal ones don't do. */
  layouts?: readonly TableLayout[];
  /** Draws the whole row on phones, but for its buttons. */
  phoneRow?: RowView;
  record?: RecordDefinition;
  /** What a row shows below it when it is clicked, where that isn't all its values. With nothing it is only marked. */
  details?: readonly DetailColumn<T>[];
  /** The table shows all there is, so a click on a row opens nothing. */
  notExpandable?: boolean;
  detailedFilters?: readonly ZEPDetailedFilterData<T>[];
  /** What a dialog offers to sort by, where the headings don't. Without a choice the list has its usual order. */
  sorter?: readonly SortProperty[];
  /**
   * The rows need the whole width: the detailed filter opens as a dialog, as it does in narrow windows. With false
   * phones have no filter.
   */
  hasFilterDialog?: boolean;
  /** The button for a new record, which opens where the others do unless it does something else. */
  add?: {
    ability: Abilities;
    onClick?: () => void;
    /** Its symbol says enough; it is quiet where the page's main action is another one. */
    look?: "symbol" | "quiet";
    /** What is added is there already: a `<zep-pick-list>` that takes the list's place. */
    at?: Type<unknown>;
    /** Once that has ended, the list begins anew: with its first page, and without a search. */
    beginsAnew?: boolean;
  };
  /** The workbook of all records, whatever the user has filtered. It may need more than the rows show, and an order. */
  excel?: {
    title: string;
    columns?: readonly DetailColumn<Saved>[];
    expand?: string;
    order?: string;
    /** It holds the list alone, and no sheet that tells what that is. */
    isBare?: boolean;
    /** There may be too many records, so the user says how many. */
    isCounted?: boolean;
    /** Sheets behind that of the list. */
    more?: (rows: readonly Saved[]) => readonly Sheet[];
  };
}
