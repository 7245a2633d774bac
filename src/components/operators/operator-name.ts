/*
 * Joins both names with one blank; a missing operator gives an empty text.
 */
import type { UserOperator } from "~/models/system/records";

/** An operator's whole name. */
export function operatorName(operator: Pick<UserOperator, "Name" | "Surname"> | null | undefined): string {
  return operator ? `${operator.Name} ${operator.Surname}` : "";
}
