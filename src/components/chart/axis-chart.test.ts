/*
 * Checks the options that axisChart returns, without drawing anything. Each test puts its series
 * into the options from chartOptions, derives the entries from those same options, and reads parts
 * of the result. All use a drawing of 400 by 300 pixels, on which the expected widths and heights
 * depend.
 */
import { chartOptions } from "~/components/frames/chart-options";
import type { ChartOptions } from "~/models/chart";
import { ChartTypeIds } from "~/models/chart-type-ids";
import { axisChart } from "./axis-chart";
import { chartEntries } from "./chart-entries";

describe("A chart with axes", () => {
  const draw = (type: ChartTypeIds, machines: number, hours: number) => {
    // Hours past 23 roll over into the following days, so 168 of them make one week of local time.
    const data = Array.from({ length: hours }, (_, hour) => [new Date(2026, 2, 1, hour).getTime(), 5] as const);
    const series = Array.from({ length: machines }, (_, index) => ({ name: `Machine ${index}`, data }));
    const options: ChartOptions = { ...chartOptions("Hours", type, "Date", false, "palette1"), series };
    return axisChart(options, chartEntries(options), { width: 400, height: 300 }).series;
  };

  // An edge needs 8 pixels both ways: 4 machines get 300 / 4 = 75 in height, 100 get only 3. Bars
  // side by side need 2 pixels each: 400 / 168 / 4 is about 0.6, so steps replace them. That rule
  // is skipped for a single machine.
  it.each([
    ["parts bars by white lines", ChartTypeIds.BAR_STACKED, 4, 12, "bar", "#fff"],
    ["leaves them out where they would cover thin parts", ChartTypeIds.BAR_STACKED, 100, 12, "bar", undefined],
    ["does the same with the cells of a heat map", ChartTypeIds.HEATMAP, 100, 12, "heatmap", undefined],
    ["draws steps where bars side by side would mix their colours", ChartTypeIds.BAR, 4, 168, "line", undefined],
    ["keeps the bars of a single machine", ChartTypeIds.BAR, 1, 168, "bar", undefined],
  ])("%s", (_name, type, machines, hours, kind, edge) => {
    const [first] = draw(type, machines, hours);
    expect([first.type, first.itemStyle?.borderColor]).toEqual([kind, edge]);
  });

  // Parts lower than 8 of the 300 pixels lose their border: with a range of about 500 the limit is
  // near 13, so 1 falls below it and 500 stays a plain number.
  it("lets thin parts of a bar be seen below thick ones", () => {
    const series = [1, 500].map((value) => ({ name: `${value} h`, data: [[0, value]] as const }));
    const options = { ...chartOptions("Hours", ChartTypeIds.BAR_STACKED, "Date", false, "palette1"), series };
    const [thin, thick] = axisChart(options, chartEntries(options), { width: 400, height: 300 }).series;
    expect([thin.data, thick.data]).toEqual([[{ value: 1, itemStyle: { borderWidth: 0 } }], [500]]);
  });

  // Hours 0 to 16 make 17 steps. In the second row 71 and 191 hours are 3 and 8 days less one
  // hour, so days 0 to 8 make 9.
  it.each([
    ["hours without a value", [0, 1, 2, 16], 17],
    ["days without one, whenever the clocks change", [0, 24, 23 + 48, 23 + 7 * 24], 9],
    ["no more than the values where they come at odd times", [0, 0.001, 5, 700], 4],
  ])("gives bars the room of %s", (_name, hours, steps) => {
    const data = hours.map((hour) => [new Date(2026, 2, 1).getTime() + hour * 3_600_000, 5] as const);
    const options = {
      ...chartOptions("Hours", ChartTypeIds.BAR, "Date", false, "palette1"),
      series: [{ name: "EX-1", data }],
    };
    const { xAxis, series } = axisChart(options, chartEntries(options), { width: 400, height: 300 });
    expect(xAxis.data).toHaveLength(steps);
    // Gaps are filled with null. A value whose time matched no step exactly would be lost, which
    // this count would show.
    expect((series[0].data as unknown[]).filter((value) => value !== null)).toHaveLength(hours.length);
  });

  it.each([
    [
      [0, 0],
      [0, 1],
    ],
    [
      [-5, 0],
      [-5, 0],
    ],
    [
      [3, 8],
      [3, 8],
    ],
  ])("gives the lowest value of a heat map the lightest shade: %j", (values, range) => {
    const data = values.map((value, hour) => [hour, value] as const);
    const shown = chartOptions("Hours", ChartTypeIds.HEATMAP, "Date", false, "palette1");
    const options = { ...shown, series: [{ name: "EX-1", data }] };
    const [shades] = axisChart(options, chartEntries(options), { width: 400, height: 300 }).visualMap;
    expect([shades.min, shades.max]).toEqual(range);
  });

  // The part lies between the first two points, so the axis is fitted to its neighbours 10 and 90,
  // not to 500.
  it("shows lines also where a part of the time has none of their points", () => {
    const day = 86_400_000;
    const data = [10, 90, 500].map((value, index) => [index * day, value] as const);
    // That one has stopped before, and has nothing to say there.
    const stopped = [[-day, 900] as const];
    const options = {
      ...chartOptions("Fuel", ChartTypeIds.LINE, "Date", false, "palette1"),
      series: [data, stopped].map((data, index) => ({ name: `EX-${index}`, data })),
    };
    const part = { startValue: day / 4, endValue: day / 2 };
    const { yAxis, dataZoom } = axisChart(options, chartEntries(options), { width: 400, height: 300 }, part);
    expect([yAxis, dataZoom]).toMatchObject([[{ min: 0, max: 100 }], [{ filterMode: "none" }]]);
  });

  // With 8 colours, the first 8 of 12 lines get z 2 and the last 4 get z 1.
  it("draws what has a colour of its own above all others", () => {
    const order = draw(ChartTypeIds.LINE, 12, 12).map(({ z }) => z ?? 0);
    expect(Math.min(...order.slice(0, 8))).toBeGreaterThan(Math.max(...order.slice(8)));
  });
});
