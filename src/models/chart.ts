/**
 * What a page says of a chart, whatever library draws it. The drawing itself (lines, marks, grid) is one place's work:
 * here stands only what differs from chart to chart.
 */

export type ChartKind = "line" | "area" | "bar" | "pie" | "donut" | "radialBar" | "heatmap";

/** A point of a series: its time in milliseconds since 1970, and its value. */
export type ChartPoint = readonly [time: number, value: number | null];

export interface ChartSeries {
  /** The record that it belongs to, as several may have one name. */
  id?: number;
  name: string;
  data: readonly ChartPoint[];
  /** It stands for several: the least and the greatest of their values at a time. */
  range?: ReadonlyMap<number, readonly [least: number, greatest: number]>;
  /** A table beside the chart has its name and how it is drawn. */
  isListed?: boolean;
}

export interface ChartYAxis {
  title: string;
  /** Colour of line, labels and title, that of the axis's series; none where the palette ends. */
  color: string | undefined;
  opposite: boolean;
  /** Digits behind the point, for numbers that have a fraction. */
  decimals: number;
  /** Stands beside the highest figure of an axis that is alone. */
  unit?: string;
}

/** Settings of a ring or of rings, in degrees clockwise from the top. */
export interface RadialShape {
  startAngle: number;
  endAngle: number;
  /** Share of the radius that stays free in the middle. */
  hollow?: number;
  /** Stands below the figure in the middle: the value of one ring, the mean of several. */
  totalLabel?: string;
}

export interface CsvExport {
  separator: string;
  timeFormat: string;
}

export interface ChartOptions {
  title: string;
  /** Tells the chart from others with this title. It is cut before that. */
  subtitle?: string;
  /** Follows the title, such as the period. */
  remark?: string;
  kind: ChartKind;
  stacked: boolean;
  /** Pixels; the drawing's own size where nothing is said. */
  height?: number;
  /** Zoom along the time axis, with the value axes fitted to what is left. */
  zoom: boolean;
  csv: CsvExport;
  /** Name of the palette whose colours the series take in turn. */
  palette: string;
  xAxis: { title: string; timeFormat: string };
  /** One for each series, in their order; or one for all, whose values are of one kind. */
  yAxes: ChartYAxis[];
  /** Lines of points, or one number a slice or ring. */
  series: ChartSeries[] | number[];
  /** Names of the slices or rings. */
  labels: string[];
  /** How many values became one each: "min", "max", "sum" or, by default, "avg". One for several of them is made so, too. */
  process?: string;
  /** Whether values are written on the drawing. */
  valueLabels: boolean;
  legend: "top" | "beside" | "below";
  /** A line or slice that is alone has its name, too, as nothing else tells it. */
  namesOne?: boolean;
  radial?: RadialShape;
}
