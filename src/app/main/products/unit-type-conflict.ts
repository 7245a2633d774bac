import type { Warning } from "~/components/notices/warnings";

/** A product can't have two units of one type. */
export const unitTypeConflict: Warning = {
  title: "LCOD_LBL_WARNING",
  message: "LCOD_LBL_UNIT_TYPE_CONFLICT",
  button: "LCOD_LBL_CANCEL",
};
