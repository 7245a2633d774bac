import type { ChartOptions } from "~/models/chart";
import { ChartTypeIds } from "~/models/chart-type-ids";
import { datePattern } from "~/models/date-pattern";

type Changes = Partial<ChartOptions>;

/** How each type of chart differs from a line chart. */
const changesByType: Partial<Record<ChartTypeIds, Changes>> = {
  [ChartTypeIds.AREA]: { kind: "area", valueLabels: false },
  [ChartTypeIds.BAR]: { kind: "bar", valueLabels: false },
  [ChartTypeIds.BAR_STACKED]: { kind: "bar", stacked: true, valueLabels: false },
  [ChartTypeIds.PIE]: { kind: "pie" },
  [ChartTypeIds.DONUT]: { kind: "donut" },
  [ChartTypeIds.RADIALBAR]: { kind: "radialBar" },
  [ChartTypeIds.HEATMAP]: { kind: "heatmap", valueLabels: false },
};

/** Half a ring, whose figure has a name. */
const halfRing = (totalLabel: string): Changes => ({
  kind: "radialBar",
  radial: { startAngle: -90, endAngle: 90, totalLabel },
});

/** Several rings around each other: their names don't fit on them and stand in the gap at the upper left. */
const manyRings: Changes = {
  kind: "radialBar",
  valueLabels: false,
  height: undefined,
  zoom: false,
  legend: "beside",
  radial: { startAngle: 0, endAngle: 270, hollow: 0.2 },
};

export function chartOptions(
  title: string,
  chartType: ChartTypeIds,
  xAxisTitle: string,
  isMultiAxis: boolean,
  palette: string,
  total = "Total",
): ChartOptions {
  const isManyRings = chartType === ChartTypeIds.RADIALBAR && isMultiAxis;
  const isHalfRing = chartType === ChartTypeIds.RADIALBAR_GAUGE;
  return {
    title,
    kind: "line",
    stacked: false,
    height: 600,
    zoom: true,
    csv: { separator: ";", timeFormat: "dd.MM.yyyy HH:mm:ss" },
    palette,
    xAxis: { title: xAxisTitle, timeFormat: `${datePattern()} HH:mm` },
    yAxes: [],
    series: [],
    labels: [],
    valueLabels: true,
    legend: "top",
    ...(isManyRings ? manyRings : isHalfRing ? halfRing(total) : changesByType[chartType]),
  };
}
