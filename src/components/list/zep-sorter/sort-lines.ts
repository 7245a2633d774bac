export type SortDirection = "asc" | "desc";

/** What a column holds, which says how its two directions are described. */
export type SortType = "date" | "string" | "number" | "status" | "maintenance-status";

/** Something to sort by: key of its name, path in the query, and what it holds. */
export interface SortProperty {
  label: string;
  prop: string;
  type: SortType;
}

interface SortLine {
  direction: SortDirection;
  arrow: "arrow_upward" | "arrow_downward" | "arrow_drop_up" | "arrow_drop_down";
  /** Stands beside the arrow. */
  range?: string;
  /** What comes first and what last, as texts or their keys. */
  hint: readonly string[];
}

const [passive, active] = ["LCOD_LBL_PASSIVE", "LCOD_LBL_ACTIVE"];
const [late, done] = ["LCOD_LBL_LATE_MAINTENANCE", "LCOD_LBL_MAINTENANCE_DONE_ALARM"];

/** The states of a maintenance are shown as wrenches; these are their colours. */
export const wrenches: Readonly<Record<string, string>> = {
  [late]: "var(--mat-sys-error)",
  [done]: "var(--zep-on)",
};

export const sortLines: Readonly<Record<SortType, readonly [SortLine, SortLine]>> = {
  date: [
    { direction: "asc", arrow: "arrow_upward", range: "1–9", hint: ["LCOD_LBL_OLDEST_FIRST"] },
    { direction: "desc", arrow: "arrow_downward", range: "9–1", hint: ["LCOD_LBL_NEWEST_FIRST"] },
  ],
  string: [
    { direction: "asc", arrow: "arrow_downward", range: "A–Z", hint: ["A", "Z"] },
    { direction: "desc", arrow: "arrow_upward", range: "Z–A", hint: ["Z", "A"] },
  ],
  number: [
    { direction: "asc", arrow: "arrow_upward", range: "1–9", hint: ["0", "9"] },
    { direction: "desc", arrow: "arrow_downward", range: "9–1", hint: ["9", "0"] },
  ],
  status: [
    { direction: "asc", arrow: "arrow_drop_up", hint: [passive, active] },
    { direction: "desc", arrow: "arrow_drop_down", hint: [active, passive] },
  ],
  "maintenance-status": [
    { direction: "asc", arrow: "arrow_drop_up", hint: [late, done] },
    { direction: "desc", arrow: "arrow_drop_down", hint: [done, late] },
  ],
};
