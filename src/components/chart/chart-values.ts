import { addDays, format } from "date-fns";

import type { ChartOptions, ChartPoint } from "~/models/chart";
import { isoLocal } from "~/models/iso-local";
import type { Column } from "~/models/workbook";
import type { Texts } from "~/providers/texts/texts";
import { chartEntries, seriesOf } from "./chart-entries";

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** More steps would be thinner than a pixel. */
const MOST_STEPS = 2000;

/** What nobody has measured has no number. */
export function numberText(value: number, decimals = 2): string {
  if (Number.isNaN(value)) return "-";
  return Number.isInteger(value) ? String(value) : value.toFixed(decimals);
}

/** A value with its unit. */
export function measured(value: number, unit?: string): string {
  const text = numberText(value);
  return unit && text !== "-" ? `${text} ${unit}` : text;
}

/** Slices of a whole. */
export function isShares({ kind }: Pick<ChartOptions, "kind">): boolean {
  return kind === "pie" || kind === "donut";
}

/** One slice would be a disc that says nothing, so its value is written in its place. */
export function isFigure(options: ChartOptions): boolean {
  return isShares(options) && options.valueLabels && options.series.length === 1;
}

/** Bars and cells stand side by side, one step after the other. */
export function hasSteps({ kind }: ChartOptions): boolean {
  return kind === "bar" || kind === "heatmap";
}

/**
 * The times of those steps. They are of equal length, so that hours without a value take the room that is theirs, too.
 * Only where values come at odd times each has a step of its own.
 */
export function stepsOf(options: ChartOptions): number[] | undefined {
  if (!hasSteps(options)) return undefined;
  const times = timesOf(options);
  const [first] = times;
  const shortest = times.reduce((gap, time, index) => Math.min(gap, index ? time - times[index - 1] : gap), Infinity);
  // When the clocks change, a day has an hour more or less.
  const isDaily = Math.abs(shortest - DAY) <= HOUR;
  const length = isDaily ? DAY : shortest;
  const places = new Map(times.map((time) => [Math.round((time - first) / length), time]));
  const count = Math.round((times.at(-1)! - first) / length) + 1;
  if (!(count <= MOST_STEPS) || places.size < times.length) return times;
  const timeOf = (place: number) => (isDaily ? addDays(first, place).getTime() : first + place * length);
  return Array.from({ length: count }, (_, place) => places.get(place) ?? timeOf(place));
}

/** All times at which any series has a point, in order. */
export function timesOf(options: ChartOptions): number[] {
  const times = new Set(seriesOf(options).flatMap(({ data }) => data.map(([time]) => time)));
  return [...times].sort((a, b) => a - b);
}

export function hasValues(options: ChartOptions): boolean {
  return seriesOf(options).some(({ data }) => data.some(([, value]) => value !== null));
}

/** Several scales belong to a series each, one scale to all. */
export function axisIndex({ stacked, yAxes }: ChartOptions, series: number): number {
  return stacked || series >= yAxes.length ? 0 : series;
}

/** The least and the greatest value of all series or of one, at all times or in a part of each. Stacked values are one. */
export function rangeOf(
  options: ChartOptions,
  only?: number,
  partOf: (data: readonly ChartPoint[]) => readonly [number, number] = () => [-Infinity, Infinity],
): [min: number, max: number] {
  let [min, max] = [Infinity, -Infinity];
  const sums = new Map<number, number>();
  for (const [index, { data, range }] of seriesOf(options).entries()) {
    if (only !== undefined && axisIndex(options, index) !== only) continue;
    const band = hasSteps(options) ? undefined : range;
    const [from, to] = partOf(data);
    for (const [time, value] of data) {
      if (value === null || time < from || time > to) continue;
      const reached = options.stacked ? value + (sums.get(time) ?? 0) : value;
      if (options.stacked) sums.set(time, reached);
      const [least, greatest] = band?.get(time) ?? [reached, reached];
      if (least < min) min = least;
      if (greatest > max) max = greatest;
    }
  }
  return min <= max ? [min, max] : [0, 0];
}

/** Where in a list, which stands in order of time, lies what is nearest to a time. */
export function nearest<T>(items: readonly T[], time: number, timeOf: (item: T) => number): number {
  let [start, end] = [0, items.length];
  while (start < end) {
    const middle = (start + end) >> 1;
    if (timeOf(items[middle]) < time) start = middle + 1;
    else end = middle;
  }
  const isBefore =
    start > 0 && (start === items.length || time - timeOf(items[start - 1]) < timeOf(items[start]) - time);
  return isBefore ? start - 1 : start;
}

/** The point nearest to a time, if one is near enough. */
export function pointAt(data: readonly ChartPoint[], time: number, tolerance: number): ChartPoint | undefined {
  const point = data.at(nearest(data, time, ([at]) => at));
  return point && Math.abs(point[0] - time) <= tolerance ? point : undefined;
}

/** What a chart shows as the columns of a table: its times and series, or the names of what has one value each. */
export function tableOf(options: ChartOptions, texts: Texts): Column[] {
  const series = seriesOf(options);
  if (!series.length) {
    const entries = chartEntries(options);
    return [
      [texts.get("LCOD_LBL_NAME"), entries.map(({ name }) => name)],
      // Rings show a share, and tell the value beside their name.
      [texts.get("LCOD_LBL_VALUE"), entries.map(({ value, figure }) => told(figure ? parseFloat(figure) : value))],
    ];
  }
  const times = timesOf(options);
  return [
    [texts.get("LCOD_LBL_DATETIME"), times.map((time) => isoLocal(new Date(time)))],
    ...series.map(({ name, data }, index): Column => {
      const values = new Map(data);
      return [name, times.map((time) => told(values.get(time), options.yAxes[index]?.decimals))];
    }),
  ];
}

/** A number as charts tell it. */
function told(value: number | null | undefined, decimals = 2): number | null {
  return Number.isFinite(value) ? Number(value!.toFixed(decimals)) : null;
}

/** The values over time as spreadsheets read them: numbers with the point of another language would be dates to them. */
export function csvOf(options: ChartOptions, texts: Texts, locale: string): string {
  const { separator, timeFormat } = options.csv;
  const point = (0.5).toLocaleString(locale).charAt(1);
  const [[heading, times], ...columns] = tableOf(options, texts);
  const rows = times.map((time, row) => [
    format(String(time), timeFormat),
    ...columns.map(([, cells]) => String(cells[row] ?? "").replace(".", point)),
  ]);
  const headings = [heading, ...columns.map(([name]) => name)].map(harmless);
  return [headings, ...rows].map((row) => row.join(separator)).join("\r\n");
}

/**
 * Spreadsheets would take a name that begins so for a formula. The quotes keep it in one piece, whatever they part the
 * cells by.
 */
function harmless(name: string): string {
  return `"${/^[=+\-@\t\r]/.test(name) ? "'" : ""}${name.replaceAll('"', '""')}"`;
}
