import { required, type SchemaPathTree, validate } from "@angular/forms/signals";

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
  validate(path.EndDate, ({ value, valueOf }) => {
    const [end, start] = [value(), valueOf(path.StartDate)];
    if (!end || !start || end >= start) return undefined;
    return { kind: "tooEarly", message: texts.own("tooEarly", { date: dateText(start, true) }) };
  });
}
