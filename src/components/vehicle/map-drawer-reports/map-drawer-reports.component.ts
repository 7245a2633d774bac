/*
 * Fetches the charts defined for the selected product's type, keeps one of them selected and draws
 * it in the drawer. A change of product runs fetchReports, which fills the reports and process
 * types and then selects one; selecting leads to generateChart, and that to #draw, which asks for
 * the data and fills the chart options. The list and the drawing are separate readings, each with
 * its own failure. A report with an interval is drawn again by a timer, which waits while
 * isEditing is set. Loading, editing and the list of reports are state shared with the base class.
 */
import { Component, computed, DestroyRef, effect, inject, input, signal, untracked } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatFormField, MatLabel } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatOption, MatSelect } from "@angular/material/select";

import { ZepChartComponent } from "~/components/chart/zep-chart.component";
import { BaseReportPageComponent } from "~/components/frames/base-report-page.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import type { ChartOptions, ChartPoint, ChartSeries } from "~/models/chart";
import { ChartTypeIds } from "~/models/chart-type-ids";
import type { ReportSeries } from "~/models/history/records";
import { QueryBuilder } from "~/models/query/query-builder";
import type {
  ChartType,
  GpsList,
  Parameter,
  ParameterDefinition,
  ProductReportSingleChart,
  ReportDataProcessType,
} from "~/models/system/records";
import { ProductSingleReportService } from "~/providers/entities/product-single-report.service";
import { ReportDataProcessTypeService } from "~/providers/entities/report-data-process-type.service";
import { Reading } from "~/providers/rest/reading";

/** Charts of one value a parameter, without axes. */
const roundTypes = [ChartTypeIds.PIE, ChartTypeIds.DONUT, ChartTypeIds.RADIALBAR, ChartTypeIds.RADIALBAR_GAUGE];

/** How charts differ in the drawer. Over time they are all lines, for which there is room. */
const drawerChartOptions = { height: 330, stacked: false, kind: "line" } satisfies Partial<ChartOptions>;

/** The charts that stand ready for the type of the product selected on a live map, one at a time. */
@Component({
  selector: "map-drawer-reports",
  imports: [
    FailureComponent,
    MatFormField,
    MatIcon,
    MatIconButton,
    MatLabel,
    MatOption,
    MatSelect,
    NothingFoundComponent,
    ZepChartComponent,
  ],
  templateUrl: "./map-drawer-reports.component.html",
  styleUrl: "./map-drawer-reports.component.scss",
})
export class MapDrawerReportsComponent extends BaseReportPageComponent<ProductReportSingleChart> {
  readonly selectedProductId = input<number>();
  readonly productGpsList = input<readonly GpsList[]>([]);

  readonly #charts = inject(ProductSingleReportService);
  readonly #processTypes = inject(ReportDataProcessTypeService);
  readonly #list = new Reading<readonly [ProductReportSingleChart[], ReportDataProcessType[]]>();
  readonly #drawing = new Reading<ChartOptions>();
  /**
   * The one timer of the component; startTimer clears the earlier one before it sets another.
   */
  #timer?: ReturnType<typeof setInterval>;

  /** Newer positions of the same product change nothing here. */
  protected readonly product = computed(
    () => this.productGpsList().find(({ Product }) => Product?.Id === this.selectedProductId())?.Product,
    { equal: (a, b) => a?.Id === b?.Id && a?.ProductTypeId === b?.ProductTypeId },
  );
  readonly reportDataProcessTypes = signal<readonly ReportDataProcessType[]>([]);
  readonly selectedReport = signal<ProductReportSingleChart | undefined>(undefined);
  readonly reportIndexParam = signal(0);
  /**
   * Links that came without their definition are dropped, so the length counts only parameters
   * that can be drawn.
   */
  readonly selectedParameterDefinitions = computed(() =>
    (this.selectedReport()?.ProductReportSingleChartToParameterDefinition ?? []).flatMap(
      ({ ParameterDefinition }) => ParameterDefinition ?? [],
    ),
  );
  readonly chartOptions = this.#drawing.value;
  protected readonly listFailure = this.#list.failure;
  protected readonly chartFailure = this.#drawing.failure;

  constructor() {
    super();
    effect(() => {
      // The only signal that the effect depends on. What fetchReports reads and sets runs
      // untracked, or its own changes could start it again.
      this.product();
      untracked(() => void this.fetchReports());
    });
    inject(DestroyRef).onDestroy(() => {
      clearInterval(this.#timer);
      // What is still on its way must not start the timer again.
      this.#list.set(undefined);
      this.#drawing.set(undefined);
    });
  }

  async fetchReports(): Promise<void> {
    const product = this.product();
    // Clearing comes before the check for a product, so that nothing of the former one stays when
    // none is selected.
    this.#select(undefined);
    this.#list.set(undefined);
    if (!product) return;
    this.isLoading.set(true);
    const parameterNames = this.#charts.expandNames<Parameter>("ParameterTranslation");
    const typeNames = this.#charts.expandNames<ChartType>("ChartTypeTranslation");
    const parameters = `ParameterDefinition($expand=Parameter($expand=${parameterNames}))`;
    const query = new QueryBuilder()
      .setSelect("*")
      .setFilter(`ProductTypeId eq ${product.ProductTypeId}`)
      .setExpand(
        `ReportDataProcessType,ProductReportSingleChartToParameterDefinition($expand=${parameters}), ` +
          `ChartType($expand=${typeNames})`,
      )
      .setOrder("Id desc")
      .setTop(100)
      .setSkip(0);
    // Both lists are needed before anything can be drawn: a report holds only the id of its
    // process type, while the request for data needs the name.
    const lists = await this.#list.start(async () => {
      const [charts, types] = await Promise.all([
        this.#charts.setQueryBuilder(query).fetch(),
        this.#processTypes.fetch(),
      ]);
      return [charts.dataList, types.dataList] as const;
    });
    this.isLoading.set(false);
    if (!lists) return;
    this.reports.set(lists[0]);
    this.reportDataProcessTypes.set(lists[1]);
    // Comes after both lists are set, since selecting reads the reports and drawing reads the
    // process types. The index outlives a change of product: 2 stays 2 if the new type has three
    // reports, and falls back to 0 if it has two.
    this.updateReportSelection(this.reportIndexParam());
  }

  /** Draws a report, or the first where there is none at the index. */
  updateReportSelection(index: number): void {
    // With no reports at all the index is 0 and the selection undefined, and generateChart returns
    // at once.
    this.reportIndexParam.set(this.reports()[index] ? index : 0);
    this.#select(this.reports()[this.reportIndexParam()]);
    void this.generateChart();
  }

  onTabChanged({ itemIndex }: { itemIndex: number }): void {
    this.isEditing.set(false);
    // The tab that is already open isn't drawn again; clicking it only ends the editing.
    if (itemIndex !== this.reportIndexParam()) this.updateReportSelection(itemIndex);
  }

  /** Draws the report in another way, for this user and as long as it shows. */
  protected change(changes: Partial<ProductReportSingleChart>): void {
    // A copy, so that the entry in the list of reports keeps its settings and returns with them
    // when it is selected again. Without a selection it stays undefined.
    this.selectedReport.update((report) => report && { ...report, ...changes });
    void this.generateChart();
  }

  async generateChart(): Promise<void> {
    const report = this.selectedReport();
    if (!report) return;
    this.isLoading.set(true);
    await this.#drawing.start(() => this.#draw(report));
    this.isLoading.set(false);
    this.isEditing.set(false);
    // Each drawing sets the timer anew, so the wait counts from the end of the last one: 60000
    // means a minute after it finished.
    if (report.Interval) this.startTimer(report.Interval);
  }

  /** Draws anew again and again, but never while the user is choosing how. */
  startTimer(value?: number | null): void {
    if (!value) return;
    clearInterval(this.#timer);
    // A tick that falls into editing is skipped, but the interval runs on, so drawing resumes by
    // itself afterwards.
    this.#timer = setInterval(() => this.isEditing() || void this.generateChart(), value);
  }

  /** Nothing of another report may stay. */
  #select(report: ProductReportSingleChart | undefined): void {
    this.#drawing.set(undefined);
    this.isEditing.set(false);
    this.selectedReport.set(report);
  }

  /**
   * Builds new options each time and fills them before they are handed over, so a chart never
   * shows with half of its series.
   */
  async #draw(report: ProductReportSingleChart): Promise<ChartOptions> {
    const definitions = this.selectedParameterDefinitions();
    const { ChartTypeId: chartType, DatePeriodDays: days, ReportDataProcessTypeId: typeId } = report;
    const isRound = roundTypes.includes(chartType);
    const xAxisTitle = this.texts.get("LCOD_LBL_DATE");
    const chart = this.constructChartOptions(
      undefined,
      report.ChartName,
      chartType,
      xAxisTitle,
      definitions.length > 1,
    );
    // The order of the spreads matters: height and stacking of the drawer replace those of the
    // chart, while round charts get their own kind back.
    const options = { ...chart, ...drawerChartOptions, kind: isRound ? chart.kind : drawerChartOptions.kind };
    const product = this.product();
    const processType = this.reportDataProcessTypes()
      .find(({ Id }) => Id === typeId)
      ?.Name.toLowerCase();
    // Without product, parameters or a known process type there is nothing to ask for, and the
    // chart stays empty instead of failing.
    if (!product || !definitions.length || !processType) return options;

    // The flag and the number of days go together: 7 gives true and 7, while null gives false and
    // 0. Definitions without a parameter id are left out.
    const request = this.constructReportRequestData(
      report.MinDateTime,
      report.MaxDateTime,
      !!days && days > 0,
      days ?? 0,
      definitions.flatMap(({ ParameterId }) => ParameterId ?? []),
      product.Id,
      typeId,
      report.ProductTypeId,
    );
    const rows = await this.#charts.getReportResults(request, !isRound, processType);
    for (const [index, row] of rows.entries()) {
      // Rows are matched by parameter id, not by position: the row named "42" belongs to the
      // definition whose ParameterId is 42. Without a match, name and limits are missing.
      const definition = definitions.find(({ ParameterId }) => ParameterId === Number(row.Name));
      this.#add(options, index, row, definition);
    }
    return options;
  }

  #add(options: ChartOptions, index: number, { Data }: ReportSeries, definition?: ParameterDefinition): void {
    const name = this.texts.name(definition?.Parameter?.ParameterTranslation);
    // Round charts use only this first number; a row without data counts as 0.
    const value = Data[0]?.[0] ?? 0;
    if (options.kind === "radialBar") {
      this.generateDataForRadialCharts(options, definition?.MinValue, definition?.MaxValue, value, name);
    } else if (options.kind === "pie" || options.kind === "donut") {
      options.labels.push(name);
      // Rounded to two decimals and turned back into a number: 12.3456 becomes 12.35, and 5 stays
      // 5.
      (options.series as number[]).push(Number(value.toFixed(2)));
    } else {
      this.constructChartYAxis(options, index, name);
      (options.series as ChartSeries[]).push({ name, data: Data as unknown as ChartPoint[] });
    }
  }
}
