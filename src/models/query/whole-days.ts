import { format } from "date-fns";

/** From one day to another, either of which may be left open. */
export interface DaySpan {
  start?: Date | null;
  end?: Date | null;
}

/** Limits a time to whole days of the user's calendar, which the back ends count as if they were UTC. */
export function wholeDays(field: string, { start, end }: DaySpan): string[] {
  return [
    start ? `(${field} ge ${format(start, "yyyy-MM-dd")}T00:00:00Z)` : "",
    end ? `(${field} le ${format(end, "yyyy-MM-dd")}T23:59:59Z)` : "",
  ].filter(Boolean);
}
