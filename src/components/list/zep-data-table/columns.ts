import type { Signal, Type } from "@angular/core";
import type { Params } from "@angular/router";

import type { Abilities } from "~/models/abilities";
import { deviceTime } from "~/models/device-time";
import type { RecordPath } from "~/models/query/record-path";
import type { CellPipe } from "./cell-texts";

/** From which width of the window on a column shows. Without one it shows in a row's details alone. */
export type WidthClass = "xs" | "sm" | "md" | "lg";

/** Draws a row, or one of its cells, where text alone doesn't do. */
export type RowView = Type<{ readonly row: Signal<unknown> }>;

/** How wide the columns of a table are, for lists whose values don't need equal room. */
export interface TableLayout {
  /** It holds for tables of this width on. */
  from: number;
  /**
   * Pixels or shares for each column from left to right, those with buttons included; "*" takes the rest. A column of 0
   * doesn't show: another one tells what it holds.
   */
  columns: readonly (number | `${number}%` | "*")[];
  /** What that is at least: a table that has no room for it scrolls sideways. */
  rest?: number;
  /** In rows higher than a single line, the second text of a cell stands below the first. */
  rowHeight: number;
}

/** A column of values. */
export interface ZEPDataTableColumnData<T> {
  /** Where the value stands in a row; also what the back end sorts by. */
  name: RecordPath<T>;
  /** Key of the heading. */
  label: string;
  /** What its numbers are counted in, where the label doesn't say it. */
  unit?: string;
  fxShow?: WidthClass;
  /** What the column shows, where that is not simply the value at `name`. The pipe writes it, too. */
  value?: (row: T) => unknown;
  pipe?: CellPipe;
  /** "number" is for what is measured: such figures stand one below the other. */
  type?: "number" | "multi-line" | "icon" | "image" | "tooltip";
  /** The two texts of a "multi-line" cell, or the values that a drawn one shows. Any of them may sort the column. */
  names?: readonly [RecordPath<T>, RecordPath<T>];
  /** Draws the cell. On phones it stands there without the column's name. */
  cell?: RowView;
  /** Where a layout gives the column too little room it takes more; other texts are cut. */
  isWhole?: boolean;
  /** "red", "green", "blue" or, with any other, a muted tone; for "icon". */
  iconColor?: string;
  /** Key of what the symbol of an "icon" says. */
  iconText?: (row: T) => string;
  sortDisabled?: boolean;
  /** Names the row, which otherwise the first text does, and stands large on phones. */
  isName?: boolean;
}

/** A value outside the columns: below a row that is opened, or in the list's workbook. */
export type DetailColumn<T> = Pick<
  ZEPDataTableColumnData<T>,
  "name" | "label" | "unit" | "value" | "pipe" | "iconText"
>;

/** A time in UTC whose mark may be missing, as units stamp them. */
export function deviceTimeColumn<Name extends string>(name: Name, label: string) {
  return { name, label, value: (row: Record<Name, string | null>) => deviceTime(row[name]), pipe: "date" } as const;
}

/** A button in each row. Those with the same `name`, or without one, stand in one column. */
export interface ZEPDataTableActionColumnData<T> {
  name?: string;
  /** Key of what stands above the column, otherwise just that there are buttons. */
  label?: string;
  /** The narrowest windows that show the column; without it all do. */
  fxShow?: WidthClass;
  icon: string | ((row: T) => string);
  /** As that of an "icon" column. */
  iconColor?: string | ((row: T) => string);
  tooltip: string;
  /** An address of the application; with `hasRouteParam` the row's id follows. */
  routerLink?: string;
  hasRouteParam?: boolean;
  /** Parameters of the address by the field that gives them; "A/B" is the name in the translations B of the record A. */
  queryParams?: Params;
  /**
   * As long as what it gives is under way, the button turns and no other one of the row can be pressed; so it is until the
   * rows are new, where they are read again.
   */
  onClick?: (row: T) => unknown;
  /** The button shows in the rows for which this is true, whatever its name says. */
  isDisabled?: (row: T) => boolean;
  /** Key of why the button, which shows, can't do anything for a row. */
  whyOff?: (row: T) => string | undefined;
  authorizeAbility?: Abilities;
}
