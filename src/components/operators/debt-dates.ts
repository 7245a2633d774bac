import {
  MAX,
  MAX_DATE,
  metadata,
  MIN,
  MIN_DATE,
  required,
  type SchemaPathTree,
  validate,
} from "@angular/forms/signals";

import { dateText } from "~/components/fields/zep-date-field/date-text";
import type { Texts } from "~/providers/texts/texts";

/** From when to when an operator has a product. */
export interface DebtDates {
  StartDate: Date | null;
  EndDate: Date | null;
}

export function debtDates(path: SchemaPathTree<DebtDates>, texts: Texts): void {
  required(path.StartDate);
  required(path.EndDate);
  // The calendars offer no days that would put one before the other.
  metadata(path.StartDate, MAX_DATE, ({ valueOf }) => valueOf(path.EndDate) ?? undefined);
  metadata(path.StartDate, MAX, () => MAX_DATE);
  metadata(path.EndDate, MIN_DATE, ({ valueOf }) => valueOf(path.StartDate) ?? undefined);
  metadata(path.EndDate, MIN, () => MIN_DATE);
  validate(path.EndDate, ({ value, valueOf, state, stateOf }) => {
    // What was given back before it began is stored so, and may be changed all the same.
    if (!state.dirty() && !stateOf(path.StartDate).dirty()) return undefined;
    const [end, start] = [value(), valueOf(path.StartDate)];
    if (!end || !start || end >= start) return undefined;
    return { kind: "tooEarly", message: texts.own("tooEarly", { date: dateText(start, true) }) };
  });
}
