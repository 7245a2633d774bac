import type { BarSeriesOption, HeatmapSeriesOption, LineSeriesOption } from "echarts/charts";
import { format } from "date-fns";

import type { ChartOptions, ChartPoint } from "~/models/chart";
import { type ChartEntry, seriesOf, tint } from "./chart-entries";
import { hasSteps, numberText, rangeOf, timesOf } from "./chart-values";
import type { Size } from "./rings";

const gridColor = "#e9ecee";
const labelColor = "#57616a";
/** Values that would cover each other help nobody. */
const MAX_VALUE_LABELS = 24;

/** One finger scrolls the page, which the library would else prevent. */
const zoomWithFingers = {
  type: "inside",
  zoomOnMouseWheel: "ctrl",
  moveOnMouseMove: false,
  preventDefaultMouseMove: false,
};

/** Values over time. */
export function axisChart(options: ChartOptions, entries: readonly ChartEntry[], size: Size) {
  const times = hasSteps(options) ? timesOf(options) : undefined;
  // The last value and the last time stand half beyond the end, unless there is an axis.
  const right = options.yAxes.some(({ opposite }) => opposite) && !options.stacked ? 12 : 32;
  return {
    grid: { left: 4, right, top: 12, bottom: 4, outerBoundsMode: "same", outerBoundsContain: "all" },
    xAxis: xAxis(options, times),
    yAxis: options.kind === "heatmap" ? nameAxis(entries) : yAxes(options, size),
    dataZoom: options.zoom ? [zoomWithFingers] : [],
    visualMap: options.kind === "heatmap" ? [shades(options, entries)] : [],
    series: seriesOf(options).map((_, index) => drawn(options, entries, index, times)),
  };
}

function xAxis({ xAxis: { title, timeFormat } }: ChartOptions, times: readonly number[] | undefined) {
  // Date above time: side by side they would leave room for few.
  const label = (time: number) => format(time, timeFormat).replace(" ", "\n");
  return {
    type: times ? "category" : "time",
    data: times,
    name: title,
    nameLocation: "middle",
    nameGap: 8,
    nameTextStyle: { color: labelColor },
    axisLine: { lineStyle: { color: labelColor }, onZero: false },
    axisTick: { show: !times, lineStyle: { color: labelColor } },
    splitLine: { show: false },
    axisLabel: {
      color: labelColor,
      lineHeight: 14,
      hideOverlap: true,
      formatter: (value: number | string) => label(Number(value)),
    },
    // In a layer of its own, or each move of the pointer would draw all values anew.
    axisPointer: {
      show: true,
      type: times ? "shadow" : "line",
      label: { show: false },
      triggerTooltip: false,
      zlevel: 1,
    },
  };
}

function yAxes({ yAxes, stacked, kind }: ChartOptions, { width, height }: Size) {
  // Parts of one whole are measured along one axis.
  const axes = stacked || !yAxes.length ? [{ ...yAxes[0], title: "", color: undefined, opposite: false }] : yAxes;
  // Each takes some 60 pixels. Where they would take half of the room, the first on each side stay.
  const shown = axes.length * 60 > width / 2 ? 2 : axes.length;
  return axes.map(({ title, color = labelColor, opposite, decimals }, index) => ({
    type: "value",
    show: index < shown,
    scale: kind === "line",
    position: opposite ? "right" : "left",
    offset: index < shown ? Math.floor(index / 2) * 60 : 0,
    name: title,
    nameLocation: "middle",
    nameGap: 8,
    nameTextStyle: { color },
    // A name longer than its axis would press the drawing together.
    nameTruncate: { maxWidth: height - 60, ellipsis: "…" },
    axisLine: { show: axes.length > 1, lineStyle: { color } },
    axisLabel: { color, formatter: (value: number) => numberText(value, decimals) },
    splitLine: { show: index === 0, lineStyle: { color: gridColor } },
  }));
}

function nameAxis(entries: readonly ChartEntry[]) {
  return {
    type: "category",
    inverse: true,
    data: entries.map(({ name }) => name),
    axisLine: { show: false },
    axisTick: { show: false },
    axisLabel: { color: labelColor, width: 120, overflow: "truncate" },
  };
}

/** The heat map's colours, from the lowest value to the highest. */
function shades(options: ChartOptions, [first]: readonly ChartEntry[]) {
  const [min, max] = rangeOf(options);
  const color = first?.color ?? labelColor;
  return { show: false, type: "continuous", dimension: 2, min, max, inRange: { color: [tint(color, 0.12), color] } };
}

function drawn(
  options: ChartOptions,
  entries: readonly ChartEntry[],
  index: number,
  times: readonly number[] | undefined,
): LineSeriesOption | BarSeriesOption | HeatmapSeriesOption {
  const { kind, stacked, yAxes } = options;
  const { name, color } = entries[index];
  const { data } = seriesOf(options)[index];
  const common = {
    name,
    yAxisIndex: stacked || index >= yAxes.length ? 0 : index,
    stack: stacked ? "all" : undefined,
    label: valueLabels(options, data),
    labelLayout: { hideOverlap: true },
  };
  if (!times) return line(common, entries[index], data, kind === "area");
  const columns = new Map(data);
  const values = times.map((time) => columns.get(time) ?? null);
  if (kind === "heatmap") {
    const cells = values.flatMap((value, column) => (value === null ? [] : [[column, index, value]]));
    return { type: "heatmap", name, data: cells, itemStyle: { borderColor: "#fff", borderWidth: 1 } };
  }
  const edge = stacked ? { borderColor: "#fff", borderWidth: 1 } : {};
  return { ...common, type: "bar", data: values, barMaxWidth: 40, itemStyle: { color, ...edge } };
}

function line(
  common: LineSeriesOption,
  { color, dash, mark }: ChartEntry,
  data: readonly ChartPoint[],
  isArea: boolean,
): LineSeriesOption {
  const last = data.findLastIndex(([, value]) => value !== null);
  const isGap = (index: number) => (data[index]?.[1] ?? null) === null;
  const points = data.map((point, index) => {
    if (index === last) return { value: [...point], symbol: mark, symbolSize: 7 };
    // No line leads to a value between gaps.
    return isGap(index - 1) && isGap(index + 1) ? { value: [...point], symbol: "circle", symbolSize: 4 } : [...point];
  });
  return {
    ...common,
    type: "line",
    data: points,
    // Only what has a symbol can have its value written beside it.
    symbol: common.label?.show ? "circle" : "none",
    symbolSize: 0.01,
    showAllSymbol: true,
    // Many points in a pixel are one to the eye.
    sampling: "lttb",
    color,
    lineStyle: { width: 1.5, type: dash.length ? [...dash] : "solid" },
    areaStyle: isArea ? { color, opacity: 0.16 } : undefined,
    emphasis: { disabled: true },
  };
}

function valueLabels({ valueLabels, yAxes, series }: ChartOptions, data: readonly ChartPoint[]) {
  const decimals = yAxes[0]?.decimals;
  return {
    show: valueLabels && data.length * series.length <= MAX_VALUE_LABELS,
    position: "top" as const,
    color: labelColor,
    textBorderColor: "#fff",
    textBorderWidth: 3,
    formatter: ({ value }: { value?: unknown }) => {
      const shown: unknown = Array.isArray(value) ? value[1] : value;
      return typeof shown === "number" ? numberText(shown, decimals) : "";
    },
  };
}
