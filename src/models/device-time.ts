import { parseISO } from "date-fns";

/**
 * The moment that a unit stamped a record with. Units count in UTC, but some lists leave out the mark that says so, and
 * such a time would pass for local. No time stays none.
 */
export function deviceTime(text: string | null | undefined): Date | undefined {
  if (!text) return undefined;
  const hasZone = /T.*(Z|[+-]\d\d(:?\d\d)?)$/i.test(text);
  return parseISO(hasZone ? text : `${text}Z`);
}
