import type { TableLayout, ZEPDataTableColumnData } from "~/components/list/zep-data-table/columns";
import type { FaultDefinition } from "~/models/system/records";

type Column = ZEPDataTableColumnData<FaultDefinition>;

/** SPN and FMI begin with 0. */
function busCode(name: "Spn" | "Fmi", label: string): Column {
  return { name, label, fxShow: "xs", value: (row) => (row[name] >= 0 ? row[name] : null), sortDisabled: true };
}

/** What a display shows begins with 1. */
function shownCode(name: "DisplayCode" | "WarningCode", label: string): Column {
  return { name, label, fxShow: "sm", value: (row) => (Number(row[name]) > 0 ? row[name] : null), sortDisabled: true };
}

/** The codes of a fault where only those that it has show. */
export const typeFaultColumns: readonly Column[] = [
  busCode("Spn", "LCOD_LBL_SPN"),
  busCode("Fmi", "LCOD_LBL_FMI"),
  shownCode("DisplayCode", "LCOD_LBL_DISPLAY_CODE"),
  { name: "SourceCanId", label: "LCOD_LBL_SOURCE_CAN_ID", fxShow: "sm", sortDisabled: true },
  shownCode("WarningCode", "LCOD_LBL_WARNING_CODE"),
];

/** Behind the name they are short, and a button follows them. */
export const typeFaultLayouts: readonly TableLayout[] = [
  { from: 840, columns: ["*", 96, 96, 112, 128, 112, 88], rowHeight: 28 },
  { from: 0, columns: ["*", 64, 56, 88, 96, 88, 64], rest: 200, rowHeight: 28 },
];

export const typeFaultNumbers = ["Spn", "Fmi", "DisplayCode", "WarningCode"] as const;
