import type { ChartOptions, ChartSeries } from "~/models/chart";
import { ChartPalettes } from "~/models/chart-palettes";

/** How one series, slice or ring looks, on the drawing and beside its name. */
export interface ChartEntry {
  name: string;
  /** Its value in words, which follows the name and is never cut. */
  figure?: string;
  color: string;
  /** Lengths of strokes and gaps; none for a solid line. */
  dash: readonly number[];
  /** Ends the line. */
  mark: "circle" | "rect" | "triangle";
  /** It is one of those that came after the palette's last colour. */
  isOther: boolean;
  /** That of a slice or ring. */
  value?: number;
  /** A table beside the chart has its name. */
  isListed?: boolean;
}

/** So many can be told apart; all further ones share the last look. */
const MAX_COLORS = 8;
const otherColor = "#87919a";
const dashes: readonly ChartEntry["dash"][] = [[], [6, 3], [2, 3]];
const marks = ["circle", "rect", "triangle"] as const;

export function seriesOf({ series }: ChartOptions): readonly ChartSeries[] {
  return series.filter((item) => typeof item !== "number");
}

export function chartEntries(options: ChartOptions): ChartEntry[] {
  const colors = colorsOf(options);
  return options.series.map((item, index) => {
    const look = Math.min(index, colors.length);
    const { name, figure } = typeof item === "number" ? labelled(options, index) : { name: item.name };
    return {
      name,
      figure,
      color: colors[look] ?? otherColor,
      dash: dashes[look % dashes.length],
      mark: marks[look % marks.length],
      isOther: look === colors.length,
      value: typeof item === "number" ? item : undefined,
      isListed: typeof item !== "number" && item.isListed,
    };
  });
}

/** Those that look alike as one, under a name for all of them. Its value is made of theirs as each of these was made. */
export function together(entries: readonly ChartEntry[], name: string, process?: string): readonly ChartEntry[] {
  const others = entries.filter(({ isOther }) => isOther);
  if (others.length < 2) return entries;
  const values = others.flatMap(({ value = NaN }) => (Number.isNaN(value) ? [] : value));
  const value = values.length ? valueOf(values, process) : others[0].value;
  return [...entries.filter(({ isOther }) => !isOther), { ...others[0], name, figure: undefined, value }];
}

function valueOf(values: readonly number[], process?: string): number {
  if (process === "min") return Math.min(...values);
  if (process === "max") return Math.max(...values);
  const sum = values.reduce((sum, value) => sum + value, 0);
  return process === "sum" ? sum : sum / values.length;
}

/** Rings tell their values where others have a name alone. */
function labelled({ kind, labels }: ChartOptions, index: number): Pick<ChartEntry, "name" | "figure"> {
  const label = labels.at(index) ?? "";
  const end = kind === "radialBar" ? label.lastIndexOf(": ") : -1;
  return end < 0 ? { name: label } : { name: label.slice(0, end), figure: label.slice(end + 2) };
}

export function colorsOf({ palette, kind, stacked, series }: ChartOptions): readonly string[] {
  const { colors } = ChartPalettes.find(({ name }) => name === palette) ?? ChartPalettes[0];
  // There the shades tell the values.
  if (kind === "heatmap") return series.map(() => colors[0]);
  // Two parts of one whole.
  if (stacked && series.length === 2) return [colors[0], tint(colors[0])];
  return colors.slice(0, MAX_COLORS);
}

/** A light shade of a colour given as "#rrggbb". */
export function tint(color: string, strength = 0.36): string {
  const parts = [1, 3, 5].map((start) => parseInt(color.slice(start, start + 2), 16));
  const mixed = parts.map((part) => Math.round(255 - (255 - part) * strength));
  return `#${mixed.map((part) => part.toString(16).padStart(2, "0")).join("")}`;
}
