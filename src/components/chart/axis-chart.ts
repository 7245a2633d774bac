import type { BarSeriesOption, HeatmapSeriesOption, LineSeriesOption } from "echarts/charts";

import type { ChartOptions, ChartPoint, ChartSeries, ChartYAxis } from "~/models/chart";
import { type ChartEntry, seriesOf, tint } from "./chart-entries";
import { axisIndex, numberText, rangeOf, stepsOf } from "./chart-values";
import type { Size } from "./rings";
import { stepTicks, timeTicks } from "./time-ticks";
import { figureText, valueScale } from "./value-scale";

const gridColor = "#e9ecee";
const labelColor = "#57616a";
const textColor = "#161b20";
const LINE_HEIGHT = 15;
/** Values that would cover each other help nobody: so many at most, and each in so many pixels. */
const MAX_VALUE_LABELS = 24;
const VALUE_WIDTH = 40;
/** Smaller parts would vanish below the white lines between them. */
const MIN_EDGED = 8;
/** Narrower bars side by side would mix their colours. */
const MIN_BAR = 2;
/** What lies below a line lets the grid be seen. */
const PALE = 0.16;
/** What gives way to a series that stands out. */
const faint = { opacity: 0.25 };
/** From one value axis to the next on the same side. */
const AXIS_WIDTH = 72;

/** What the user sees of the time, in times or in numbers of steps. */
export interface Part {
  startValue: number;
  endValue: number;
}

/** One finger scrolls the page, which the library would else prevent. */
const zoomWithFingers = {
  type: "inside",
  zoomOnMouseWheel: "ctrl",
  moveOnMouseMove: false,
  preventDefaultMouseMove: false,
};

/** Values over time. */
export function axisChart(options: ChartOptions, entries: readonly ChartEntry[], size: Size, part?: Part) {
  const times = stepsOf(options);
  return {
    grid: { left: 4, right: 12, top: 12, bottom: 4, outerBoundsMode: "same", outerBoundsContain: "all" },
    ...axes(options, entries, size, part),
    dataZoom: options.zoom
      ? [{ ...zoomWithFingers, filterMode: times || isDense(options, size) ? "filter" : "none" }]
      : [],
    visualMap: options.kind === "heatmap" ? [shades(options, entries)] : [],
    series: [
      ...seriesOf(options).map((_, index) => drawn(options, entries, index, size, times)),
      // The places of the others stay as they are.
      ...(times ? [] : seriesOf(options).flatMap((series, index) => band(series, entries[index]))),
    ],
  };
}

/** Both axes, fitted to what shows of the time. */
export function axes(options: ChartOptions, entries: readonly ChartEntry[], size: Size, part?: Part) {
  const times = stepsOf(options);
  return {
    xAxis: xAxis(options, times, size, part),
    yAxis: options.kind === "heatmap" ? nameAxis(entries, size) : yAxes(options, size, times, part),
  };
}

function xAxis(options: ChartOptions, times: readonly number[] | undefined, { width }: Size, part?: Part) {
  const [from, to] = shownTime(options, times, part);
  const space = Math.max(width - shownAxes(options, width) * AXIS_WIDTH, AXIS_WIDTH);
  // By their places along the axis.
  const marks = times
    ? stepTicks(times, from, to, space)
    : new Map(timeTicks(from, to, space).map((tick) => [tick.time, tick]));
  const labels = new Map([...marks.values()].map((tick) => [tick.time, tick]));
  const [places, ticks] = [[...marks.keys()], [...marks.values()]];
  const hasClock = ticks.some(({ clock }) => clock);
  return {
    type: times ? "category" : "time",
    data: times,
    name: options.xAxis.title,
    nameLocation: "start",
    nameGap: 8,
    // Left of the dates, which stand below the times of the clock.
    nameTextStyle: { color: labelColor, verticalAlign: "top", padding: [hasClock ? LINE_HEIGHT + 12 : 12, 0, 0, 0] },
    axisLine: { lineStyle: { color: labelColor }, onZero: false },
    axisTick: { show: !times, customValues: places, lineStyle: { color: labelColor } },
    splitLine: { show: !times, lineStyle: { color: ticks.map(({ isDay }) => (isDay ? gridColor : "transparent")) } },
    axisLabel: {
      color: labelColor,
      lineHeight: LINE_HEIGHT,
      align: times ? "center" : "left",
      customValues: places,
      formatter: (value: number | string) => {
        const { clock, day } = labels.get(Number(value)) ?? {};
        return [clock, day && `{day|${day}}`].filter(Boolean).join("\n");
      },
      rich: { day: { color: textColor, fontWeight: 500, lineHeight: LINE_HEIGHT } },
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

/** The first and the last time that show. */
function shownTime(options: ChartOptions, steps: readonly number[] | undefined, part?: Part): [number, number] {
  if (steps) return [steps[part?.startValue ?? 0] ?? 0, steps.at(part?.endValue ?? -1) ?? 0];
  if (part) return [part.startValue, part.endValue];
  const times = seriesOf(options).flatMap(({ data }) => (data.length ? [data[0][0], data.at(-1)![0]] : []));
  return times.length ? [Math.min(...times), Math.max(...times)] : [0, 0];
}

/** Lines have so many points that only those that show may be drawn. Others go on to the next point outside. */
function isDense(options: ChartOptions, { width }: Size): boolean {
  return seriesOf(options).some(({ data }) => data.length > width);
}

/** From the last point before a part of the time to the first one after it: there a line comes from, and leads to. */
function withNeighbours(data: readonly ChartPoint[], [from, to]: readonly [number, number]): [number, number] {
  // Of a line that ended before, or begins later, nothing shows.
  if (!data.length || data[0][0] >= to || data.at(-1)![0] <= from) return [from, to];
  return [data.findLast(([time]) => time <= from)?.[0] ?? from, data.find(([time]) => time >= to)?.[0] ?? to];
}

/** Parts of one whole are measured along one axis. */
function axesOf({ yAxes, stacked }: ChartOptions): readonly ChartYAxis[] {
  if (yAxes.length && !stacked) return yAxes;
  return [{ title: "", color: undefined, opposite: false, decimals: 2, unit: yAxes[0]?.unit }];
}

/** Where the axes would take half of the room, the first on each side stay. */
function shownAxes(options: ChartOptions, width: number): number {
  const { length } = axesOf(options);
  return length * AXIS_WIDTH > width / 2 ? 2 : length;
}

function yAxes(options: ChartOptions, { width, height }: Size, steps?: readonly number[], part?: Part) {
  const all = axesOf(options);
  const count = shownAxes(options, width);
  const shown = part && shownTime(options, steps, part);
  const partOf = shown && ((data: readonly ChartPoint[]) => (steps ? shown : withNeighbours(data, shown)));
  return all.map(({ title, color = labelColor, opposite, unit }, index) => {
    const [least, greatest] = rangeOf(options, all.length > 1 ? index : undefined, partOf);
    // Bars and areas stand on 0.
    const isBare = options.kind === "line";
    const [from, to] = isBare ? [least, greatest] : [Math.min(0, least), Math.max(0, greatest)];
    const scale = valueScale(from, to, height, unit);
    return {
      type: "value",
      show: index < count,
      ...scale,
      position: opposite ? "right" : "left",
      offset: index < count ? Math.floor(index / 2) * AXIS_WIDTH : 0,
      name: all.length > 1 ? title : "",
      nameLocation: "middle",
      nameGap: 8,
      nameTextStyle: { color: labelColor },
      // A name longer than its axis would press the drawing together.
      nameTruncate: { maxWidth: height - 60, ellipsis: "…" },
      axisLine: { show: all.length > 1, lineStyle: { color } },
      axisTick: { show: false },
      axisLabel: {
        color: labelColor,
        formatter: (value: number) => {
          const isTop = all.length === 1 && value > scale.max - scale.interval / 2;
          return [figureText(value, scale), isTop && unit].filter(Boolean).join(" ");
        },
      },
      splitLine: { show: index === 0, lineStyle: { color: gridColor } },
    };
  });
}

function nameAxis(entries: readonly ChartEntry[], { height }: Size) {
  // Without room for all of them, only every second, third … name shows.
  const rooms = Math.max(1, Math.floor((height - 2 * LINE_HEIGHT) / LINE_HEIGHT));
  const [step, last] = [Math.ceil(entries.length / rooms), entries.length - 1];
  return {
    type: "category",
    inverse: true,
    data: entries.map(({ name }) => name),
    axisLine: { show: false },
    axisTick: { show: false },
    axisLabel: {
      color: labelColor,
      width: 120,
      overflow: "truncate",
      // The last one may stand for all that have no row.
      interval: (index: number) => index === last || (index % step === 0 && last - index >= step),
    },
  };
}

/** The heat map's colours, from the lowest value to the highest. */
function shades(options: ChartOptions, [first]: readonly ChartEntry[]) {
  const [min, greatest] = rangeOf(options);
  // Of zeros alone the library would make the shade between the two.
  const max = min || greatest ? greatest : 1;
  const color = first?.color ?? labelColor;
  return { show: false, type: "continuous", dimension: 2, min, max, inRange: { color: [tint(color, 0.12), color] } };
}

function drawn(
  options: ChartOptions,
  entries: readonly ChartEntry[],
  index: number,
  { width, height }: Size,
  times: readonly number[] | undefined,
): LineSeriesOption | BarSeriesOption | HeatmapSeriesOption {
  const { kind, stacked } = options;
  const { name, color, isOther } = entries[index];
  const { data, range } = seriesOf(options)[index];
  const common = {
    name,
    yAxisIndex: axisIndex(options, index),
    stack: stacked ? "all" : undefined,
    // Those that have a colour of their own lie above the others.
    z: isOther ? 1 : 2,
    label: valueLabels(options, data, width),
    labelLayout: { hideOverlap: true },
    // Only a row of the table that names the lines lets one stand out.
    silent: true,
    emphasis: { focus: "series" as const },
    blur: { lineStyle: faint, itemStyle: faint, areaStyle: { opacity: 0.04 } },
  };
  if (!times) return line(common, entries[index], data, kind === "area" && !range);
  const columns = new Map(data);
  const values = times.map((time) => columns.get(time) ?? null);
  const isEdged = Math.min(width / times.length, height / entries.length) >= MIN_EDGED;
  const edge = isEdged ? { borderColor: "#fff", borderWidth: 1 } : {};
  if (kind === "heatmap") {
    const cells = values.flatMap((value, column) => (value === null ? [] : [[column, index, value]]));
    return { type: "heatmap", name, data: cells, itemStyle: edge };
  }
  if (!stacked && entries.length > 1 && width / times.length / entries.length < MIN_BAR) {
    const steps = values.map((value, index) =>
      isAlone(values, index) ? { value, symbol: "circle", symbolSize: 3 } : value,
    );
    return { ...common, type: "line", data: steps, step: "middle", symbol: "none", color, lineStyle: { width: 1.5 } };
  }
  if (!stacked || !isEdged) return { ...common, type: "bar", data: values, barMaxWidth: 40, itemStyle: { color } };
  // Of a large fleet the machines that have a colour are thin parts below that of all others.
  const [least, greatest] = rangeOf(options);
  const thin = (MIN_EDGED / height) * (Math.max(0, greatest) - Math.min(0, least));
  const parts = values.map((value) =>
    value && Math.abs(value) < thin ? { value, itemStyle: { borderWidth: 0 } } : value,
  );
  return { ...common, type: "bar", data: parts, barMaxWidth: 40, itemStyle: { color, ...edge } };
}

function line(
  common: LineSeriesOption,
  { color, dash, mark }: ChartEntry,
  data: readonly ChartPoint[],
  isArea: boolean,
): LineSeriesOption {
  const last = data.findLastIndex(([, value]) => value !== null);
  const values = data.map(([, value]) => value);
  const points = data.map((point, index) => {
    if (index === last) return { value: [...point], symbol: mark, symbolSize: 7 };
    return isAlone(values, index) ? { value: [...point], symbol: "circle", symbolSize: 4 } : [...point];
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
    areaStyle: isArea ? { color, opacity: PALE } : undefined,
  };
}

/** How far the values reach that a line stands for: what lies between two lines that can't be seen. */
function band({ data, range }: ChartSeries, { color }: ChartEntry): LineSeriesOption[] {
  if (!range) return [];
  const common: LineSeriesOption = {
    type: "line",
    stack: "band",
    stackStrategy: "all",
    symbol: "none",
    silent: true,
    lineStyle: { opacity: 0 },
    z: 0,
  };
  const points = (valueOf: (least: number, greatest: number) => number) =>
    data.map(([time]) => [time, range.has(time) ? valueOf(...range.get(time)!) : null]);
  return [
    { ...common, data: points((least) => least) },
    { ...common, data: points((least, greatest) => greatest - least), areaStyle: { color, opacity: PALE } },
  ];
}

/** No line leads to a value between gaps. */
function isAlone(values: readonly (number | null)[], index: number): boolean {
  return (values[index - 1] ?? null) === null && (values[index + 1] ?? null) === null;
}

function valueLabels({ valueLabels, yAxes, series }: ChartOptions, data: readonly ChartPoint[], width: number) {
  const decimals = yAxes[0]?.decimals;
  return {
    show: valueLabels && data.length * series.length <= Math.min(MAX_VALUE_LABELS, width / VALUE_WIDTH),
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
