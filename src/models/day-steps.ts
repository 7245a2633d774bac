import { addDays, startOfDay } from "date-fns";

import type { ReportSeries } from "./history/records";

const DAY = 86_400_000;

/**
 * Steps of a day are 24 hours apart from the start of the period on, so once the clocks have changed they begin an hour
 * before or after midnight. Here each begins with the day that most of it covers. Other points stay as they are.
 */
export function onTheirDays(rows: ReportSeries[], periodStart: string | null): ReportSeries[] {
  const start = Date.parse(periodStart ?? "");
  const days = rows.flatMap(({ Data }) => Data.map(([time]) => (time - start) / DAY));
  // The first step alone may be one of any length.
  if (!days.every(Number.isInteger) || !days.some((day) => day > 0)) return rows;
  const first = startOfDay(start + DAY / 2);
  const dayAt = (time: number) => addDays(first, (time - start) / DAY).getTime();
  return rows.map((row) => ({ ...row, Data: row.Data.map(([time, ...values]) => [dayAt(time), ...values]) }));
}
