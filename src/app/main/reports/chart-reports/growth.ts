import type { ReportSeries } from "~/models/history/records";

/** The way in which the fuel and the hours of products are asked for. */
export const GROWTH_PROCESS_TYPE = 3;

/** How much a total has grown, in whole numbers; null where nothing was reported. Zeros are gaps in what was. */
export function growthOf(rows: readonly ReportSeries[]): number | null {
  const values = rows.flatMap(({ Data }) => Data.map(([, value]) => value)).filter((value) => value);
  return values.length ? Math.trunc(Number((values[values.length - 1] - values[0]).toFixed(2))) : null;
}
