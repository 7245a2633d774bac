import { computed, DestroyRef, Directive, effect, inject, type OnInit, signal } from "@angular/core";

import type { Part } from "~/components/chart/axis-chart";
import { isShares, tableOf } from "~/components/chart/chart-values";
import { BaseReportPageComponent } from "~/components/frames/base-report-page.component";
import type { ChartOptions } from "~/models/chart";
import { ChartTypeIds } from "~/models/chart-type-ids";
import { isoLocal } from "~/models/iso-local";
import { Latest } from "~/models/latest";
import { QueryBuilder } from "~/models/query/query-builder";
import { currentPeriod, type PickedPeriod } from "~/models/report-period";
import type { ReportRequestViewModel } from "~/models/report-request";
import type { Area, Chart, Parameter, Report } from "~/models/system/records";
import type { Column, Sheet } from "~/models/workbook";
import { ReportService } from "~/providers/entities/report.service";
import { AppWindow } from "~/providers/platform/app-window";
import { idInAddress } from "~/providers/platform/id-in-address";
import { ExportService } from "~/providers/rest/export.service";
import { Reading } from "~/providers/rest/reading";
import type { OwnText } from "~/providers/texts/own-texts";

const GAUGE: number = ChartTypeIds.GAUGE;

/** From when to when: the code of a quick period, and its dates. */
export interface RunPeriod extends PickedPeriod {
  days: number;
}

/**
 * The base of the pages that run a designed report. A page says over what; all charts are asked for one after the other
 * and show together. `<zep-designed-report [page]="this">` shows them with the page's own pickers.
 */
@Directive()
export abstract class DesignedReportPage extends BaseReportPageComponent implements OnInit {
  /** Expands what a chart shows. */
  protected abstract readonly chartExpand: string;
  /** Whether there is something that the charts can show. */
  abstract readonly hasProducts: () => boolean;
  /** What one of the values of a gauge belongs to: the key of its name. */
  abstract readonly gaugeLabel: string;
  /** Says what has to be chosen for the first run. */
  abstract readonly invitation: OwnText;
  /** What the head of a chart says, before the chart's own name. */
  abstract titleOf(chart: Chart): string | undefined;
  /** The place of the value that a gauge shows. */
  abstract placeOf(chart: Chart): number;
  abstract turn(chart: Chart, place: number): void;
  /** Whose limits and colours that value has. */
  protected abstract parameterOf(chart: Chart, place: number): Parameter | null | undefined;
  /** Has the back end make a workbook of all charts, which takes one way of making values for all of them. */
  protected abstract exportAll(processType: string | undefined): void;
  /** Whether the back end can make workbooks of what shows. */
  abstract readonly canExport: () => boolean;
  /** Saves what one chart shows, where that is offered. */
  readonly exportToExcel?: (chart: Chart) => void;

  readonly #service = inject(ReportService);
  readonly #window = inject(AppWindow).ofPage();
  readonly #workbooks = inject(ExportService);
  protected readonly reportId = idInAddress();

  /** Null where there is no such report. */
  readonly design = new Reading<Report | null>();
  readonly report = this.design.value;
  readonly name = computed(() => this.texts.name(this.report()?.ReportNameTranslation));
  readonly addedAreas = computed<readonly Area[]>(() => this.report()?.Area ?? []);
  readonly addedCharts = computed(() => this.addedAreas().flatMap(({ Chart = [] }) => Chart));

  readonly datePeriodDays = signal<number | null | undefined>(null);
  readonly minDateTime = signal<Date | null | undefined>(null);
  readonly maxDateTime = signal<Date | null | undefined>(null);
  /** The period that is chosen now, once it is whole. */
  readonly period = computed<RunPeriod | undefined>(() => {
    const [days, start, end] = [this.datePeriodDays(), this.minDateTime(), this.maxDateTime()];
    return typeof days === "number" && start && end ? { days, start, end } : undefined;
  });

  /** What the charts show, all of the newest run. */
  readonly drawn = signal<ReadonlyMap<Chart, ChartOptions>>(new Map());
  /** What the user has chosen of the time of each. */
  readonly #parts = signal<ReadonlyMap<Chart, Part | undefined>>(new Map());
  readonly run = new Reading<true>();
  readonly clickedGenerate = computed(() => this.drawn().size > 0 || !!this.run.failure());
  readonly #steps = new Latest();
  #draw?: (chart: Chart) => Promise<ChartOptions>;
  protected shownPeriod?: RunPeriod;

  constructor() {
    super();
    effect(() => {
      if (this.report()) this.#window.setRecord(this.fullName(), "nowhere");
    });
    inject(DestroyRef).onDestroy(() => {
      // Who leaves before it is read doesn't run it.
      this.design.set(this.report());
      this.#steps.cancel();
    });
  }

  ngOnInit(): void {
    void this.open();
  }

  async open(): Promise<void> {
    await this.design.start(() => this.readDesign());
  }

  isDisabled(): boolean {
    return !this.period() || this.run.isLoading();
  }

  /** Goes on where the run has failed, with what was chosen for it. */
  async drawRest(): Promise<void> {
    await this.run.start(async () => {
      for (const chart of this.addedCharts()) {
        if (this.drawn().has(chart) || !this.hasParameter(chart)) continue;
        const options = await this.#steps.of(this.#draw!(chart));
        this.drawn.update((drawn) => new Map(drawn).set(chart, options));
      }
      return true;
    });
  }

  partOf(chart: Chart): Part | undefined {
    return this.#parts().get(chart);
  }

  choosePart(chart: Chart, part: Part | undefined): void {
    this.#parts.update((parts) => new Map(parts).set(chart, part));
  }

  /** The scale of the value that a gauge shows. */
  scaleOf(chart: Chart): Partial<Pick<Parameter, "MinValue" | "MaxValue" | "ValueUnit" | "colorJSON">> {
    const parameter = this.parameterOf(chart, this.placeOf(chart));
    const unit = this.unitFor(parameter);
    return { ...this.boundsIn(unit, parameter), ValueUnit: unit.name, colorJSON: parameter?.colorJSON };
  }

  isGauge({ ChartTypeId }: Chart): boolean {
    return ChartTypeId === GAUGE;
  }

  /** Saves all charts in one workbook, with the values that show. */
  async multipleExcelExport(): Promise<void> {
    const charts = this.addedCharts().filter((chart) => this.hasParameter(chart));
    const [process, ...others] = new Set(charts.map((chart) => this.processOf(chart)));
    if (!others.length) return this.exportAll(process);
    if (!(await this.completeRun())) return;
    const { start, end } = this.shownPeriod!;
    const about: Column[] = [
      [this.texts.get("LCOD_LBL_START_DATE"), [start ? isoLocal(start) : null]],
      [this.texts.get("LCOD_LBL_FINISH_DATE"), [end ? isoLocal(end) : null]],
    ];
    const sheets = charts.map((chart): Sheet => [chart.ChartName, tableOf(this.drawn().get(chart)!, this.texts)]);
    await this.#workbooks.exportAsExcel(this.#workbooks.describe(this.name(), sheets, about));
  }

  /** Whether all charts show, once those that are missing have been asked for. */
  protected async completeRun(): Promise<boolean> {
    const isMissing = (chart: Chart) => this.hasParameter(chart) && !this.drawn().has(chart);
    if (this.addedCharts().some(isMissing)) await this.drawRest();
    return !this.run.failure();
  }

  /** A chart can be stored without one. It stays empty. */
  hasParameter({ ParameterId, ChartToParameters }: Chart): boolean {
    return ParameterId !== null || !!ChartToParameters?.length;
  }

  /** Tells the report apart from those that look like it. */
  protected fullName(): string {
    return this.name();
  }

  protected async readDesign(): Promise<Report | null> {
    if (this.reportId === undefined) return null;
    const expand = [
      this.#service.expandNames("ReportNameTranslation"),
      this.#service.expandNames("ReportDescriptionTranslation"),
      ` Area($expand=Chart($expand=${this.chartExpand},ReportDataProcessType))`,
      "Company",
    ].join();
    const query = new QueryBuilder().setSelect("*").setExpand(expand).setSkip(0);
    return (await this.#service.setQueryBuilder(query).getReportsById(this.reportId)) ?? null;
  }

  /** The period for a run that begins now. All its charts show the same time, however long it takes. */
  protected beginPeriod(): RunPeriod {
    const period = currentPeriod(this.period()!);
    this.minDateTime.set(period.start);
    this.maxDateTime.set(period.end);
    return period;
  }

  /** Begins a run: nothing of the former one stays. */
  protected async drawAll(period: RunPeriod, draw: (chart: Chart) => Promise<ChartOptions>): Promise<void> {
    this.#steps.cancel();
    this.shownPeriod = period;
    this.drawn.set(new Map());
    this.#parts.set(new Map());
    this.#draw = draw;
    await this.drawRest();
  }

  protected requestFor(
    { ReportDataProcessTypeId: type }: Chart,
    { start, end }: RunPeriod,
    ids: number[],
    parameterId: number,
  ): ReportRequestViewModel {
    return this.constructReportRequestData(start, end, false, 0, ids, parameterId, type ?? 0);
  }

  protected isOverTime(chart: Chart): boolean {
    return !this.isRound(chart.ChartTypeId) && !this.isGauge(chart);
  }

  protected processOf({ ReportDataProcessType }: Chart): string | undefined {
    return ReportDataProcessType?.Name.toLowerCase();
  }

  /** Adds what came back for a product or a parameter. Gauges have one value of each, as pies do. */
  protected addResult(
    chart: Chart,
    options: ChartOptions,
    name: string,
    data: number[][],
    parameter = chart.Parameter,
  ) {
    const unit = this.unitFor(parameter);
    if (this.isGauge(chart)) this.addValue(options, name, data, unit);
    else this.addRow(options, { Name: name, Data: data }, unit, this.boundsIn(unit, parameter));
  }

  /** The options that a chart's values are put into. */
  protected optionsFor(chart: Chart, isMany: boolean): ChartOptions {
    const [type, date] = [chart.ChartTypeId, this.texts.get("LCOD_LBL_DATE")];
    const options = this.constructChartOptions(undefined, chart.ChartName, type, date, isMany);
    const title = this.titleOf(chart);
    return {
      ...options,
      ...(title && { title, subtitle: chart.ChartName }),
      height: undefined,
      namesOne: !title,
      process: this.processOf(chart),
      legend: isShares(options) ? "below" : options.legend,
    };
  }
}
