import { format } from "date-fns";

/** A time as the back ends want it: local, with its offset from UTC, to the millisecond. */
export function isoLocal(date: Date): string {
  return format(date, "yyyy-MM-dd'T'HH:mm:ss.SSSxxx");
}

/** The same to the second, as reports and filters send it. */
export function isoLocalSeconds(date: Date): string {
  return format(date, "yyyy-MM-dd'T'HH:mm:ssxxx");
}
