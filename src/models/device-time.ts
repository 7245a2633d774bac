import { parseISO } from "date-fns";

/** Whether a time says from which zone it is. */
export function hasZone(text: string): boolean {
  return /T.*(Z|[+-]\d\d(:?\d\d)?)$/i.test(text);
}

/**
 * The moment that a unit stamped a record with. Units count in UTC, but some lists leave out the mark that says so, and
 * such a time would pass for local. No time stays none.
 */
export function deviceTime(text: string | null | undefined): Date | undefined {
  if (!text) return undefined;
  const iso = hasZone(text) ? text : `${text}Z`;
  // The platform reads all but a few forms, ten times as fast: position lists have tens of thousands of times.
  const time = new Date(iso);
  return Number.isNaN(time.getTime()) ? parseISO(iso) : time;
}
