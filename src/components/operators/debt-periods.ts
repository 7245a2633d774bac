import { inject } from "@angular/core";

import type { Debt } from "~/models/system/records";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";

/** Writes from when to when an assignment is, in two lines for phones. Called where a component injects. */
export function debtPeriods(): (debt: Debt) => [start: string, end: string] {
  const [texts, dates] = [inject(Texts), inject(Dates)];
  const line = (label: string, time: string | null) => `${texts.get(label)}: ${dates.text(time, "longDate")}`;
  return ({ StartDate, EndDate }) => [
    line("LCOD_LBL_DEBT_START_DATE_SHORT", StartDate),
    line("LCOD_LBL_DEBT_END_DATE_SHORT", EndDate),
  ];
}
