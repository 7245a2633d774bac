import { hasZone } from "./device-time";
import { storedDay } from "./stored-date";

/**
 * Reads a date that is stored as the value of an attribute. Some were written in words, with zeros before day and month
 * that no browser reads.
 */
export function attributeDate(text: string | null | undefined): Date | null {
  const parts = (text ?? "").split(" ").map((part, place) => (place < 3 ? part.replace(/^0/, "") : part));
  const date = new Date(parts.join(" "));
  if (Number.isNaN(date.getTime())) return null;
  return hasZone(text!) ? storedDay(date) : date;
}
