/*
 * Checks the pure parts of the report base: the share and label of a ring, the request sent for a
 * period, the options of a chart type and the look of its axes. A minimal subclass with an empty
 * template is created through TestBed because the base injects its texts. Nothing is drawn; the
 * tests call the builders directly and compare what they return or write into the options.
 */
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";

import { ChartTypeIds } from "~/models/chart-type-ids";
import { BaseReportPageComponent } from "./base-report-page.component";

@Component({ template: "" })
class ReportPage extends BaseReportPageComponent {
  generateChart = () => Promise.resolve();
}

describe("report pages", () => {
  // Each call creates another component, so a chart may be built by one and filled by the next:
  // what is added lives in the options passed along.
  const page = () => TestBed.createComponent(ReportPage).componentInstance;
  const options = (type: ChartTypeIds, isMultiAxis = false) =>
    page().constructChartOptions(undefined, "Fuel", type, "Date", isMultiAxis);

  // The share is (value - min) / (max - min): 0 from -50 to 150 gives 50 / 200, so 25. Equal or
  // unknown bounds give 0 and a label without bounds.
  it.each([
    ["a share", 0, 200, 50, 25, "Fuel: 50.00 (0, 200)"],
    ["more than all", 0, 200, 250, 125, "Fuel: 250.00 (0, 200)"],
    ["a range below zero", -50, 150, 0, 25, "Fuel: 0.00 (-50, 150)"],
    ["no range", 5, 5, 7, 0, "Fuel: 7.00"],
    ["unknown bounds", null, 100, 1.005, 0, "Fuel: 1.01"],
  ])("draw %s of a parameter", (_name, min, max, value, share, label) => {
    const chart = options(ChartTypeIds.RADIALBAR);
    page().generateDataForRadialCharts(chart, min, max, value, "Fuel");
    expect([chart.series, chart.labels]).toEqual([[share], [label]]);
  });

  it("ask for the period of a code, else for the dates given", () => {
    const request = (isPeriodic: boolean, code: number) =>
      page().constructReportRequestData(undefined, "2024-03-05T10:00:00", isPeriodic, code, [1], 95, 3);
    expect(request(false, 7)).toMatchObject({ MinDate: null, Ids: [1], ParameterId: 95, ReportDataProcessTypeId: 3 });
    // Code -1 yields no period, so the given date stays; its offset depends on the machine's time
    // zone.
    expect(request(true, -1).MaxDate).toMatch(/^2024-03-05T10:00:00[+-]\d\d:\d\d$/);
    expect(request(true, 1).MinDate).toMatch(/T00:00:00/);
    // An undefined product type is dropped by JSON, so the key isn't sent.
    expect(JSON.stringify(request(true, 1))).not.toContain("ProductTypeId");
  });

  it("draw each type of chart in its way", () => {
    // A type without changes of its own stays a line chart.
    expect(options(ChartTypeIds.GAUGE)).toMatchObject({ kind: "line", height: 600, zoom: true, stacked: false });
    expect(options(ChartTypeIds.BAR_STACKED)).toMatchObject({ kind: "bar", stacked: true, valueLabels: false });
    expect(options(ChartTypeIds.RADIALBAR)).toMatchObject({ kind: "radialBar", height: 600 });
    expect(options(ChartTypeIds.RADIALBAR, true)).toMatchObject({ legend: "beside", radial: { endAngle: 270 } });
  });

  it("give each axis the colour of its series, in turn on the left and on the right", () => {
    const chart = options(ChartTypeIds.LINE);
    const { colors } = page().chartPalette;
    // The last index is one past the palette, where the axis gets no colour.
    for (const index of [0, 1, colors.length]) page().constructChartYAxis(chart, index, `${index}`);
    const { [colors.length]: beyond } = chart.yAxes;
    expect(chart.yAxes[0]).toMatchObject({ color: colors[0], opposite: false });
    expect(chart.yAxes[1]).toMatchObject({ color: colors[1], opposite: true });
    expect(beyond.color).toBeUndefined();
  });
});
