/*
 * Turns a chart without a time axis into pie series, which Drawing hands to the library. A radial
 * bar becomes one series per entry, placed by ringsOf; other kinds become a single pie, or mere
 * text where isFigure holds. Slices keep the order of the entries, because Drawing reports the one
 * at the pointer by its index.
 */
import type { PieSeriesOption } from "echarts/charts";

import type { ChartOptions } from "~/models/chart";
import { textOn } from "~/models/readable-color";
import type { ChartEntry } from "./chart-entries";
import { isFigure, numberText } from "./chart-values";
import { ringsOf, type Size } from "./rings";

const trackColor = "#e9ecee";
const textColor = "#161b20";
const mutedColor = "#57616a";

/** Slices of a whole, or rings that each show a share of 100. */
export function roundChart(options: ChartOptions, entries: readonly ChartEntry[], size: Size) {
  if (options.kind === "radialBar") return { series: rings(options, entries, size) };
  return { series: [isFigure(options) ? figure(entries[0]) : pie(options, entries)] };
}

/**
 * A pie of radius 0 leaves only its label to be seen. The 1 is there just to have a slice that
 * carries it.
 */
function figure({ figure }: ChartEntry): PieSeriesOption {
  const label = { show: true, position: "center", formatter: figure, color: textColor, fontSize: 28, fontWeight: 600 };
  return { type: "pie", silent: true, radius: 0, data: [{ value: 1, label }] } as PieSeriesOption;
}

function pie({ kind, valueLabels }: ChartOptions, entries: readonly ChartEntry[]): PieSeriesOption {
  // Without data the library draws its empty circle, in the colour of the track.
  const isEmpty = !entries.some(({ value }) => value! > 0);
  return {
    type: "pie",
    radius: [kind === "donut" ? "52%" : 0, "94%"],
    emptyCircleStyle: { color: trackColor },
    // Values of nothing stay among the names, but there is no slice to draw.
    data: (isEmpty ? [] : entries).map(({ name, value, color }) => ({
      name,
      value: value! > 0 ? value : undefined,
      itemStyle: { color },
      label: { show: valueLabels && value! > 0, color: textOn(color) },
    })),
    itemStyle: { borderColor: "#fff", borderWidth: 1 },
    label: {
      position: "inside",
      fontWeight: 600,
      // Slices below 5 percent are too thin for a text: 4.9 shows nothing, 5.4 shows "5 %".
      formatter: ({ percent }) => (percent! < 5 ? "" : `${Math.round(percent!)} %`),
    },
    labelLine: { show: false },
    emphasis: { focus: "self", scale: false },
    blur: { itemStyle: { opacity: 0.4 }, label: { opacity: 1 } },
  };
}

/**
 * Each ring is a pie of two slices, the share and what is left to 100. With two entries, a radius
 * of 100 and the usual hollow of 0.4, the pitch is 30: the rings reach from 79 to 100 and from 49
 * to 70.
 */
function rings(options: ChartOptions, entries: readonly ChartEntry[], size: Size): PieSeriesOption[] {
  const { x, y, radius, pitch, shape } = ringsOf(options, entries, size);
  const isWhole = shape.endAngle - shape.startAngle >= 360;
  return entries.map(({ name, value = 0, color }, index) => {
    const outer = radius - index * pitch;
    // NaN counts as 0 here, and 130 as 100, so that the rest never falls below 0.
    const share = Math.min(100, Math.max(0, value || 0));
    return {
      type: "pie",
      silent: true,
      center: [x, y],
      radius: [outer - pitch * (entries.length > 1 ? 0.7 : 1), outer],
      // Counted against the clock from the right, where ours go with it from the top.
      startAngle: 90 - shape.startAngle,
      endAngle: isWhole ? "auto" : 90 - shape.endAngle,
      label: { show: false },
      data: [
        { name, value: share, itemStyle: { color }, label: index === 0 ? middle(options) : undefined },
        { value: 100 - share, itemStyle: { color: trackColor } },
      ],
    };
  });
}

/** What stands in the middle: the value of one ring, the mean of several. */
function middle({ radial, series, valueLabels }: ChartOptions): PieSeriesOption["label"] {
  // A total label is enough to show the middle; without one it takes value labels and no more than
  // one ring.
  if (!radial?.totalLabel && (!valueLabels || series.length > 1)) return undefined;
  const known = (series as number[]).filter((value) => !Number.isNaN(value));
  // Values aren't limited as the rings are, so a single 130 reads "130 %". If none is known, 0 / 0
  // is NaN, which numberText writes as "-".
  const mean = known.reduce((sum, value) => sum + value, 0) / known.length;
  const name = radial?.totalLabel ? `\n{name|${radial.totalLabel}}` : "";
  return {
    show: true,
    position: "center",
    formatter: `{value|${numberText(mean)} %}${name}`,
    rich: {
      value: { color: textColor, fontSize: 20, fontWeight: 600, lineHeight: 28 },
      name: { color: mutedColor, fontSize: 12, lineHeight: 16 },
    },
  };
}
