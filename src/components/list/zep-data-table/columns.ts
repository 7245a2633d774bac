import type { Params } from "@angular/router";

import type { Abilities } from "~/models/abilities";
import type { RecordPath } from "~/models/query/record-path";
import type { CellPipe } from "./cell-texts";

/** From which width of the window on a column shows. Without one it shows in a row's details alone. */
export type WidthClass = "xs" | "sm" | "md" | "lg";

/** A column of values. */
export interface ZEPDataTableColumnData<T> {
  /** Where the value stands in a row; also what the back end sorts by. */
  name: RecordPath<T>;
  /** Key of the heading. */
  label: string;
  fxShow?: WidthClass;
  /** What the column shows, where that is not simply the value at `name`. The pipe writes it, too. */
  value?: (row: T) => unknown;
  pipe?: CellPipe;
  /** "number" is for what is measured: such figures stand one below the other. */
  type?: "number" | "multi-line" | "icon" | "image" | "tooltip";
  /** The two lines of a "multi-line" cell. */
  names?: readonly [RecordPath<T>, RecordPath<T>];
  /** "red", "green", "blue" or, with any other, a muted tone; for "icon". */
  iconColor?: string;
  /** Key of what the symbol of an "icon" says. */
  iconText?: (row: T) => string;
  sortDisabled?: boolean;
  /** Names the row on phones, where otherwise the first column does. */
  isName?: boolean;
}

/** A value outside the columns: below a row that is opened, or in the list's workbook. */
export type DetailColumn<T> = Pick<ZEPDataTableColumnData<T>, "name" | "label" | "value" | "pipe" | "iconText">;

/** A button in each row. Those with the same `name` stand in one column. */
export interface ZEPDataTableActionColumnData<T> {
  name: string;
  label: string;
  fxShow: WidthClass;
  icon: string | ((row: T) => string);
  /** As that of an "icon" column. */
  iconColor?: string | ((row: T) => string);
  tooltip: string;
  /** An address of the application; with `hasRouteParam` the row's id follows. */
  routerLink?: string;
  hasRouteParam?: boolean;
  /** Parameters of the address by the field that gives them; "A/B" is the name in the translations B of the record A. */
  queryParams?: Params;
  onClick?: (row: T) => void;
  /** The button shows in the rows for which this is true, whatever its name says. */
  isDisabled?: (row: T) => boolean;
  /** Key of why the button, which shows, can't do anything for a row. */
  whyOff?: (row: T) => string | undefined;
  authorizeAbility?: Abilities;
}
