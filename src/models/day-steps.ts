import { addDays, startOfDay } from "date-fns";

import type { ReportSeries } from "./history/records";
import type { ReportRequestViewModel } from "./report-request";

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/**
 * Steps of a day are 24 hours apart from the start of the period on, so once the clocks have changed they begin an hour
 * before or after midnight. Here each begins with the day that most of it covers. Other points stay as they are.
 */
export function onTheirDays(
  rows: ReportSeries[],
  { MinDate, MaxDate }: Pick<ReportRequestViewModel, "MinDate" | "MaxDate">,
): ReportSeries[] {
  const [start, end] = [MinDate, MaxDate].map((date) => Date.parse(date ?? ""));
  const days = rows.flatMap(({ Data }) => Data.map(([time]) => (time - start) / DAY));
  // The first step alone may be one of any length.
  if (!days.every(Number.isInteger) || !days.some((day) => day > 0)) return rows;
  const first = startOfDay(start + DAY / 2);
  const dayAt = (time: number) => addDays(first, (time - start) / DAY).getTime();
  // From one afternoon to another there is a step more than days: the last would be of one that comes after the period.
  const last = start + Math.floor((end - start) / DAY) * DAY;
  if (end - last > HOUR && dayAt(last) > end) return rows;
  // A day of 25 hours leaves one over at the end of the period, which is no day of its own.
  const isLeftOver = (time: number) => end - time <= HOUR && dayAt(time) > end;
  return rows.map((row) => ({
    ...row,
    Data: row.Data.flatMap(([time, ...values]) => (isLeftOver(time) ? [] : [[dayAt(time), ...values]])),
  }));
}
