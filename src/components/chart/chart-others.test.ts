/*
 * Checks when withOthers folds the series beyond the coloured ones into one, and what that one
 * then holds. Charts come from options, their series mostly from fleet, which puts eight empty
 * ones in front to use up the colours. Results are read back through seriesOf, so that the
 * untouched series can be compared as well.
 */
import { chartOptions } from "~/components/frames/chart-options";
import type { ChartOptions, ChartPoint, ChartSeries } from "~/models/chart";
import { ChartTypeIds } from "~/models/chart-type-ids";
import { seriesOf } from "./chart-entries";
import { withOthers } from "./chart-others";

describe("Machines without a look of their own", () => {
  // The series come last, so that changes can't replace them.
  const options = (type: ChartTypeIds, series: ChartSeries[], changes: Partial<ChartOptions> = {}): ChartOptions => ({
    ...chartOptions("Hours", type, "Date", false, "palette1"),
    ...changes,
    series,
  });
  /** As many machines as there are lists, behind eight that are coloured. */
  const fleet = (...lists: ChartPoint[][]): ChartSeries[] =>
    [...Array.from({ length: 8 }, () => []), ...lists].map((data, index) => ({ name: `EX-${index}`, data }));
  const machines = fleet(
    [
      [1, 2],
      [2, null],
      [3, 4],
    ],
    [
      [1, 6],
      [2, null],
    ],
    [
      [3, 8],
      [4, 1],
    ],
  );

  // At time 1 the values 2 and 6 give a mean of 4 or a sum of 8. Time 2 has only nulls: it stays
  // as a point without a value, but gets no range.
  it.each([
    [
      "the mean in lines",
      ChartTypeIds.LINE,
      [
        [1, 4],
        [2, null],
        [3, 6],
        [4, 1],
      ],
      [
        [1, [2, 6]],
        [3, [4, 8]],
        [4, [1, 1]],
      ],
    ],
    [
      "their sum as a part of a whole",
      ChartTypeIds.BAR_STACKED,
      [
        [1, 8],
        [2, null],
        [3, 12],
        [4, 1],
      ],
      undefined,
    ],
  ])("have %s", (_name, type, data, range) => {
    const shown = seriesOf(withOthers(options(type, machines), "Others"));
    expect(shown.slice(0, 8)).toEqual(machines.slice(0, 8));
    expect(shown.slice(8)).toEqual([{ name: "Others", data, ...(range && { range: new Map(range as never) }) }]);
  });

  it("are compared over equal steps where each has times of its own", () => {
    // Five lists of four points make 20 different times, more than twice the longest list, so
    // equal steps take over: (34 - 0) / 4 = 8.5. Each list then has one point in each step, the
    // last at 34 being kept in the fourth, and the mean of 0 to 4 is 2.
    const odd = [0, 1, 2, 3, 4].map((shift) => [0, 10, 20, 30].map((time): ChartPoint => [time + shift, shift]));
    const [others] = seriesOf(withOthers(options(ChartTypeIds.LINE, fleet(...odd)), "Others")).slice(8);
    expect(others.data.map(([, value]) => value)).toEqual([2, 2, 2, 2]);
  });

  it.each<[string, ChartOptions]>([
    ["is only one", options(ChartTypeIds.LINE, machines.slice(0, 9))],
    ["have scales of their own", options(ChartTypeIds.LINE, machines, { yAxes: machines.map(() => ({}) as never) })],
    [
      "are named by a table",
      options(
        ChartTypeIds.LINE,
        machines.map((one) => ({ ...one, isListed: true })),
      ),
    ],
    ["have a row each", options(ChartTypeIds.HEATMAP, machines)],
  ])("stay as they are where they %s", (_name, shown) => {
    // The very same object must come back, not an equal copy.
    expect(withOthers(shown, "Others")).toBe(shown);
  });
});
