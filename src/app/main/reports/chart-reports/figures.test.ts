/*
 * Checks how statisticsOf turns chart series and card rows into figures with units, flattened to
 * short texts for comparison.
 */
import type { ChartOptions, ChartPoint } from "~/models/chart";
import { statisticsOf } from "./product-statistics";

const series = (name: string, ...values: number[]) => ({
  name,
  data: values.map((value, time): ChartPoint => [time, value]),
});

describe("The figures of products", () => {
  it("come from all values but zeros, with fuel and hours by the product's name", () => {
    // EX-1 averages (2 + 4) / 2 = 3, since its 0 is skipped. EX-2 has only zeros and drops out,
    // yet EX-3 keeps index 2. Its -1.005 must give -1.01, where a plain toFixed(2) gives -1.00.
    const chart = {
      series: [series("EX-1", 0, 2, 4), series("EX-2", 0, 0), series("EX-3", -1.005)],
      yAxes: [{ unit: "km" }],
    } as unknown as ChartOptions;
    const cards = [
      { Name: "EX-1", ParameterId: 40002, Data: [[12.5]] },
      { Name: "EX-1", ParameterId: 40000, Data: [[5]] },
      { Name: "EX-3", ParameterId: 40002, Data: [[8]] },
      { Name: "EX-3", ParameterId: 40000, Data: [[0]] },
    ];
    const shown = statisticsOf(chart, cards).map(({ series, ProductName, ...figures }) => [
      series,
      ProductName,
      ...Object.values(figures).map(({ value, unit }) =>
        [value, unit?.replace(/LCOD_LBL_(UNIT_TYPE_)?/, "")].filter(Boolean).join(" "),
      ),
    ]);
    // Zero hours show as "-", and so does the rate that would divide by them.
    expect(shown).toEqual([
      [0, "EX-1", "2.00 km", "3.00 km", "4.00 km", "2.00 km", "12.50 LITER", "5.00 HOUR", "2.50 LITER_PER_HOUR"],
      [2, "EX-3", "-1.01 km", "-1.01 km", "-1.01 km", "0.00 km", "8.00 LITER", "-", "-"],
    ]);
  });
});
