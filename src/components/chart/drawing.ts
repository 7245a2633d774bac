import { BarChart, HeatmapChart, LineChart, PieChart } from "echarts/charts";
import { DataZoomInsideComponent, GridComponent, VisualMapContinuousComponent } from "echarts/components";
import { init, use } from "echarts/core";
import { LabelLayout } from "echarts/features";
import { CanvasRenderer } from "echarts/renderers";

import type { ChartOptions } from "~/models/chart";
import { axisChart } from "./axis-chart";
import { type ChartEntry, seriesOf } from "./chart-entries";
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

/** What the pointer is on: a place along the time axis (a step's number, or the time), or a slice. */
export type Pointed = { x: number } | { slice: number } | undefined;

export interface DrawingEvents {
  pointed: (at: Pointed) => void;
  zoomed: (isZoomed: boolean) => void;
}

/** All of the time, in percent. */
const whole = { start: 0, end: 100 };

const textStyle = { fontFamily: "'IBM Plex Sans Variable', Arial, sans-serif", fontSize: 11 };

/** The one place that knows the library which draws charts. It is loaded when the first chart shows. */
export class Drawing {
  readonly #chart;
  #options?: ChartOptions;
  #isRound = false;
  #part = whole;

  constructor(element: HTMLElement, size: Size, events: DrawingEvents) {
    emptyWithoutMarkup(element);
    this.#chart = init(element, undefined, { renderer: "canvas", ...size });
    this.#chart.on("updateAxisPointer", (event) => {
      // It comes without axes, too.
      if (this.#isRound) return;
      const { axesInfo = [] } = event as { axesInfo?: { axisDim: string; value: number }[] };
      const along = axesInfo.find(({ axisDim }) => axisDim === "x");
      events.pointed(along && { x: along.value });
    });
    this.#chart.on("mouseover", "series.pie", ({ dataIndex }) => events.pointed({ slice: dataIndex }));
    this.#chart.on("mouseout", "series.pie", () => events.pointed(undefined));
    this.#chart.on("datazoom", () => {
      const { dataZoom } = this.#chart.getOption() as { dataZoom: (typeof whole)[] };
      const { start, end } = dataZoom[0] ?? whole;
      this.#part = { start, end };
      events.zoomed(end - start < 100);
    });
  }

  draw(options: ChartOptions, entries: readonly ChartEntry[], size: Size): void {
    this.#isRound = !seriesOf(options).length && ["pie", "donut", "radialBar"].includes(options.kind);
    const drawn = this.#isRound ? roundChart(options, entries, size) : axisChart(options, entries, size);
    // Another size is no reason to leave the part of the time that the user has chosen.
    const part = options === this.#options ? this.#part : whole;
    this.#options = options;
    this.#chart.resize(size);
    this.#chart.setOption({ animation: false, textStyle, ...drawn }, { notMerge: true });
    this.#chart.dispatchAction({ type: "dataZoom", ...part });
  }

  /** Moves the line at the pointer to a place along the time axis, or takes it away; gives its pixels from the left. */
  point(at?: number): number {
    const x = at === undefined ? -1 : this.#chart.convertToPixel({ xAxisIndex: 0 }, at);
    const currTrigger = at === undefined ? "leave" : undefined;
    this.#chart.dispatchAction({ type: "updateAxisPointer", currTrigger, x, y: this.#chart.getHeight() / 2 });
    return x;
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
}

/** The library empties its element by setting markup, which the content policy forbids, even none at all. */
function emptyWithoutMarkup(element: HTMLElement): void {
  Object.defineProperty(element, "innerHTML", { set: () => element.replaceChildren() });
}
