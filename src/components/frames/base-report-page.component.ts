import { DestroyRef, Directive, inject, signal } from "@angular/core";
import { parseISO } from "date-fns";

import { BaseComponent } from "~/components/base.component";
import { drawingCode } from "~/components/chart/drawing-code";
import type { ChartOptions, ChartPoint, ChartSeries, ChartYAxis } from "~/models/chart";
import { ChartPalettes } from "~/models/chart-palettes";
import { ChartTypeIds } from "~/models/chart-type-ids";
import { ConstantParameterUnitTypes } from "~/models/constant-parameter-unit-types";
import { ConstantProductParameter } from "~/models/constant-product-parameter";
import type { ReportSeries } from "~/models/history/records";
import { isoLocalSeconds } from "~/models/iso-local";
import { Latest } from "~/models/latest";
import { periodOf } from "~/models/report-period";
import { ReportRequestViewModel } from "~/models/report-request";
import { roundedText } from "~/models/rounded-text";
import type { Parameter } from "~/models/system/records";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";
import { chartOptions } from "./chart-options";

/** Charts of one value a row, without axes. */
const roundTypes = [ChartTypeIds.PIE, ChartTypeIds.DONUT, ChartTypeIds.RADIALBAR, ChartTypeIds.RADIALBAR_GAUGE];

/** The least and the greatest value that a parameter should have. */
interface Bounds {
  MinValue: number | null;
  MaxValue: number | null;
}

/** What the history back end answers for one of the things that a chart compares, with the name that it shows. */
type Row = Pick<ReportSeries, "Name" | "Data"> & Partial<ReportSeries>;

/** In which unit values are told, and how many of their own make one of it. */
export interface ChartUnit {
  name: string;
  size: number;
}

/**
 * The base of every screen that draws reports from the history back end. Only the newest drawing counts; the next one of
 * a report that is drawn again and again begins when the former has ended, and none after the screen has closed.
 */
@Directive()
export abstract class BaseReportPageComponent<T = unknown> extends BaseComponent {
  protected readonly texts = inject(Texts);

  /** The choices of the report show in place of its chart. */
  readonly isEditing = signal(false);
  readonly chartPalette = ChartPalettes[0];
  readonly reports = signal<readonly T[]>([]);
  /** How often a chart may be drawn anew, in milliseconds. */
  readonly intervalList = [5, 15, 30, 60].map((seconds) => ({
    name: ConstantProductParameter.generateTimeMessageFromSeconds(seconds, this.texts),
    value: seconds * 1000,
  }));

  readonly #life = inject(DestroyRef);
  readonly #drawing = new Reading<ChartOptions>();
  #steps = new Latest();
  #timer?: ReturnType<typeof setTimeout>;
  readonly chartOptions = this.#drawing.value;
  readonly isDrawing = this.#drawing.isLoading;
  readonly chartFailure = this.#drawing.failure;

  constructor() {
    super();
    this.#life.onDestroy(() => this.clearChart());
    // The chart itself asks again for what can't be had now.
    drawingCode().catch(() => undefined);
  }

  /** Draws the report that is open. */
  abstract generateChart(): Promise<void>;

  /** Opens the choices, which no drawing on its way closes again, or draws what was chosen. */
  editReport(): void {
    this.isEditing.update((isEditing) => !isEditing);
    if (this.isEditing()) this.#stopDrawing(this.chartOptions());
    else void this.generateChart();
  }

  /**
   * Draws now, and anew so many milliseconds after each drawing. A drawing that waits for its reads with `steps.of` asks
   * for nothing more once it doesn't count any longer.
   */
  protected async keepDrawing(draw: (steps: Latest) => Promise<ChartOptions>, interval?: number | null): Promise<void> {
    // What was being saved or read when the user left must not begin it again.
    if (this.#life.destroyed) return;
    clearTimeout(this.#timer);
    this.#steps.cancel();
    const steps = (this.#steps = new Latest());
    await this.#drawing.start(() => draw(steps));
    if (interval) this.#timer = setTimeout(() => void this.keepDrawing(draw, interval), interval);
  }

  /** Nothing of another report may stay. */
  protected clearChart(): void {
    this.#stopDrawing(undefined);
  }

  #stopDrawing(shown: ChartOptions | undefined): void {
    clearTimeout(this.#timer);
    this.#steps.cancel();
    this.#drawing.set(shown);
  }

  protected isRound(type: ChartTypeIds): boolean {
    return roundTypes.includes(type);
  }

  /** The unit of values whose own one is of a type, by its id, and has this name. Hours say more than seconds. */
  protected unitOf(typeId: number | null | undefined, name?: string | null): ChartUnit {
    if (typeId !== Number(ConstantParameterUnitTypes.second)) return { name: name ?? "", size: 1 };
    return { name: this.texts.get("LCOD_LBL_HOUR"), size: 3600 };
  }

  /** The unit of a parameter, whichever products it is measured on. */
  protected unitFor(parameter: Parameter | null | undefined): ChartUnit {
    const type = parameter?.ParameterDefinition?.[0]?.ParameterUnitType;
    // The parameter's own sign is the same in all languages.
    return this.unitOf(type?.Id, type && parameter.ValueUnit ? this.texts.get(type.Name) : parameter?.ValueUnit);
  }

  protected boundsIn({ size }: ChartUnit, bounds?: Bounds | null): Bounds {
    const [MinValue, MaxValue] = [bounds?.MinValue ?? null, bounds?.MaxValue ?? null].map((bound) =>
      bound === null ? null : bound / size,
    );
    return { MinValue, MaxValue };
  }

  /**
   * Adds what came back for one of the things that a chart compares: points over time, or the one value of all. Rings are
   * measured by bounds.
   */
  protected addRow(options: ChartOptions, { Id: id, Name: name, Data: data }: Row, unit: ChartUnit, bounds?: Bounds) {
    if (options.kind === "radialBar") {
      this.generateDataForRadialCharts(options, bounds?.MinValue, bounds?.MaxValue, valueIn(data) / unit.size, name);
    } else if (options.kind === "pie" || options.kind === "donut") {
      this.addValue(options, name, data, unit);
    } else {
      const points = data as unknown as ChartPoint[];
      const told = points.map(([time, value]): ChartPoint => [time, value === null ? null : value / unit.size]);
      (options.series as ChartSeries[]).push({ id, name, data: unit.size === 1 ? points : told });
    }
  }

  protected addValue(options: ChartOptions, name: string, data: number[][], { size }: ChartUnit): void {
    options.labels.push(name);
    (options.series as number[]).push(Number((valueIn(data) / size).toFixed(2)));
  }

  /** Adds a value to a chart of rings, as its share of the parameter's range. Without a range there is no share. */
  generateDataForRadialCharts(
    options: ChartOptions,
    min: number | null | undefined,
    max: number | null | undefined,
    rawValue: number,
    name: string,
  ): void {
    const range = (max ?? NaN) - (min ?? NaN);
    const hasRange = range > 0;
    const share = hasRange ? ((rawValue - min!) / range) * 100 : 0;
    const bounds = hasRange ? ` (${roundedText(min!, 0)}, ${roundedText(max!, 0)})` : "";
    (options.series as number[]).push(Number(roundedText(share, 2)));
    options.labels.push(`${name}: ${Number.isNaN(rawValue) ? "-" : roundedText(rawValue, 2)}${bounds}`);
  }

  constructReportRequestData(
    minDateTime: Date | string | null | undefined,
    maxDateTime: Date | string | null | undefined,
    isDatePeriodic: boolean,
    datePeriodDays: number,
    ids: number[],
    parameterId: number,
    reportDataProcessTypeId: number,
    productTypeId?: number | null,
  ): ReportRequestViewModel {
    const period = isDatePeriodic ? periodOf(datePeriodDays) : undefined;
    return Object.assign(new ReportRequestViewModel(), {
      MinDate: timeText(period?.start ?? minDateTime),
      MaxDate: timeText(period?.end ?? maxDateTime),
      Ids: ids,
      ParameterId: parameterId,
      ReportDataProcessTypeId: reportDataProcessTypeId,
      ProductTypeId: productTypeId,
    });
  }

  /** The one axis of values that are all of a kind, so that their lines can be compared. */
  protected sharedAxis(unit?: string | null): ChartYAxis {
    return { title: "", color: undefined, opposite: false, decimals: 2, unit: unit ?? undefined };
  }

  constructChartYAxis(options: ChartOptions, axisIndex: number, name: string, unit?: string): void {
    options.yAxes[axisIndex] = { ...this.constructChartYAxiss(options, axisIndex, name), unit };
  }

  constructChartYAxiss(_options: ChartOptions, axisIndex: number, name: string): ChartYAxis {
    return { title: name, color: this.chartPalette.colors[axisIndex], opposite: axisIndex % 2 === 1, decimals: 2 };
  }

  constructChartOptions(
    _options: ChartOptions | undefined,
    name: string,
    chartType: ChartTypeIds,
    xAxisTitle: string,
    isMultiAxis: boolean,
  ): ChartOptions {
    const total = this.texts.get("LCOD_LBL_SUM");
    return chartOptions(name, chartType, xAxisTitle, isMultiAxis, this.chartPalette.name, total);
  }
}

/** The one value of the whole period; NaN where there is none. */
function valueIn(data: number[][]): number {
  return data[0]?.[0] ?? NaN;
}

function timeText(time: Date | string | null | undefined): string | null {
  return time ? isoLocalSeconds(typeof time === "string" ? parseISO(time) : time) : null;
}
