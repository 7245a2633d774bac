import { BarChart, HeatmapChart, LineChart, PieChart } from "echarts/charts";
import { DataZoomInsideComponent, GridComponent, VisualMapContinuousComponent } from "echarts/components";
import { init, use } from "echarts/core";
import { LabelLayout } from "echarts/features";
import { CanvasRenderer } from "echarts/renderers";

import type { ChartOptions } from "~/models/chart";
import { axes, axisChart, type Part } from "./axis-chart";
import { type ChartEntry, seriesOf } from "./chart-entries";
import { axisIndex, hasSteps, stepsOf } from "./chart-values";
import { roundChart } from "./round-chart";
import type { Size } from "./rings";

use([
  BarChart,
  CanvasRenderer,
  DataZoomInsideComponent,
  GridComponent,
  HeatmapChart,
  LabelLayout,
  LineChart,
  PieChart,
  VisualMapContinuousComponent,
]);

/** What the pointer is on: a time, or a slice. */
export type Pointed = { time: number } | { slice: number } | undefined;

export interface DrawingEvents {
  pointed: (at: Pointed) => void;
  /** Nothing where all of the time shows. */
  zoomed: (part: Part | undefined) => void;
}

/** All of the time, in percent. */
const whole = { start: 0, end: 100 };

const textStyle = { fontFamily: "'IBM Plex Sans Variable', Arial, sans-serif", fontSize: 11 };

/** The one place that knows the library which draws charts. It is loaded with the first chart. */
export class Drawing {
  readonly #chart;
  #options?: ChartOptions;
  #entries: readonly ChartEntry[] = [];
  /** The times along an axis that counts steps. */
  #steps?: readonly number[];
  #isRound = false;
  /** What the user has chosen of the time. */
  #part?: Part;

  constructor(element: HTMLElement, size: Size, events: DrawingEvents, devicePixelRatio: number, part?: Part) {
    this.#part = part;
    emptyWithoutMarkup(element);
    leaveWheelToPage(element);
    this.#chart = init(element, undefined, { renderer: "canvas", devicePixelRatio, ...size });
    this.#chart.on("updateAxisPointer", (event) => {
      // It comes without axes, too.
      if (this.#isRound) return;
      const { axesInfo = [] } = event as { axesInfo?: { axisDim: string; value: number }[] };
      const along = axesInfo.find(({ axisDim }) => axisDim === "x");
      const time = this.#steps && along ? this.#steps[along.value] : along?.value;
      events.pointed(time === undefined ? undefined : { time });
    });
    this.#chart.on("mouseover", "series.pie", ({ dataIndex }) => events.pointed({ slice: dataIndex }));
    this.#chart.on("mouseout", "series.pie", () => events.pointed(undefined));
    this.#chart.on("datazoom", () => {
      const { dataZoom } = this.#chart.getOption() as { dataZoom: (typeof whole & Part)[] };
      const [{ start, end, startValue, endValue } = { ...whole, startValue: 0, endValue: 0 }] = dataZoom;
      const wasZoomed = this.#part !== undefined;
      this.#part = end - start < 100 ? { startValue, endValue } : undefined;
      if (this.#part || wasZoomed) this.#fitAxes();
      events.zoomed(this.#part);
    });
  }

  draw(options: ChartOptions, entries: readonly ChartEntry[], size: Size): void {
    this.#isRound = !seriesOf(options).length && ["pie", "donut", "radialBar"].includes(options.kind);
    const drawn = this.#isRound ? roundChart(options, entries, size) : axisChart(options, entries, size);
    // Neither another size nor newer values of the same time are a reason to leave what the user has chosen.
    const isSame = !this.#options || options === this.#options;
    const part = this.#part && (isSame || reaches(options, this.#part)) ? this.#part : whole;
    [this.#options, this.#entries, this.#steps] = [options, entries, stepsOf(options)];
    this.#chart.resize(size);
    this.#chart.setOption({ animation: false, textStyle, ...drawn }, { notMerge: true });
    // New options show the whole.
    if (this.#part) this.#chart.dispatchAction({ type: "dataZoom", ...part });
  }

  /** Lets one series stand out, or none. */
  highlight(series?: number): void {
    this.#chart.dispatchAction({ type: "downplay" });
    if (series !== undefined) this.#chart.dispatchAction({ type: "highlight", seriesIndex: series });
  }

  /** Where a value stands along an axis, in pixels from the top. */
  heightOf(value: number, series: number): number {
    // Heat maps have the names there.
    if (!this.#options || this.#options.kind === "heatmap") return 0;
    return this.#chart.convertToPixel({ yAxisIndex: axisIndex(this.#options, series) }, value);
  }

  /** Where a time stands, in pixels from the left. */
  placeOf(time: number): number {
    // A key may be pressed before the first drawing, when there is no axis yet.
    if (!this.#options) return 0;
    return this.#chart.convertToPixel({ xAxisIndex: 0 }, this.#steps?.indexOf(time) ?? time);
  }

  /** Moves the line at the pointer so many pixels from the left, or takes it away. */
  point(x?: number): void {
    const place = x === undefined ? { currTrigger: "leave", x: -1 } : { x };
    this.#chart.dispatchAction({ type: "updateAxisPointer", ...place, y: this.#chart.getHeight() / 2 });
  }

  /** Shows what lies between two places, in pixels from the left, or all again. */
  zoom(from?: number, to?: number): void {
    if (from === undefined || to === undefined) {
      this.#chart.dispatchAction({ type: "dataZoom", ...whole });
      return;
    }
    const [startValue, endValue] = [from, to].map((x) => this.#chart.convertFromPixel({ xAxisIndex: 0 }, x));
    this.#chart.dispatchAction({ type: "dataZoom", startValue, endValue });
  }

  close(): void {
    this.#chart.dispose();
  }

  #fitAxes(): void {
    if (!this.#options || this.#isRound) return;
    const size = { width: this.#chart.getWidth(), height: this.#chart.getHeight() };
    this.#chart.setOption(axes(this.#options, this.#entries, size, this.#part));
  }
}

/** Whether a chart has values in a part of the time. Steps have no times of their own, so theirs begins anew. */
function reaches(options: ChartOptions, { startValue, endValue }: Part): boolean {
  if (hasSteps(options)) return false;
  return seriesOf(options).some(({ data }) => data.length && data[0][0] < endValue && data.at(-1)![0] > startValue);
}

/** The library empties its element by setting markup, which the content policy forbids, even none at all. */
function emptyWithoutMarkup(element: HTMLElement): void {
  Object.defineProperty(element, "innerHTML", { set: () => element.replaceChildren() });
}

/** The library would prevent the page from scrolling also where the wheel does nothing to the chart. */
function leaveWheelToPage(element: HTMLElement): void {
  const keep = (event: Event) => (event as WheelEvent).ctrlKey || event.stopPropagation();
  for (const type of ["wheel", "mousewheel"]) element.addEventListener(type, keep, { capture: true, passive: true });
}
