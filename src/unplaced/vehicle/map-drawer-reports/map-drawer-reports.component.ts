/*
 * Shows one ready-made chart at a time for the type of the selected product. A change of product
 * clears what is drawn and reads the charts of its type together with the process types; then one
 * report is selected and drawn, and the drawing is handed to the base class to be kept up. The
 * selected report is the state that everything shares: tabs replace it, edits put a changed copy
 * in its place, and drawing reads its parameters from it. The process types have to be stored
 * before a report is drawn, or the chart stays empty.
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
import type { ChartOptions } from "~/models/chart";
import { QueryBuilder } from "~/models/query/query-builder";
import type {
  ChartType,
  GpsList,
  Parameter,
  ProductReportSingleChart,
  ReportDataProcessType,
} from "~/models/system/records";
import { ProductSingleReportService } from "~/providers/entities/product-single-report.service";
import { ReportDataProcessTypeService } from "~/providers/entities/report-data-process-type.service";
import { Reading } from "~/providers/rest/reading";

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

  /** Newer positions of the same product change nothing here. */
  protected readonly product = computed(
    () => this.productGpsList().find(({ Product }) => Product?.Id === this.selectedProductId())?.Product,
    { equal: (a, b) => a?.Id === b?.Id && a?.ProductTypeId === b?.ProductTypeId },
  );
  readonly reportDataProcessTypes = signal<readonly ReportDataProcessType[]>([]);
  readonly selectedReport = signal<ProductReportSingleChart | undefined>(undefined);
  /**
   * Outlives a change of product: whoever looks at the third chart gets the third chart of the
   * next product too, if it has that many.
   */
  readonly reportIndexParam = signal(0);
  /**
   * Links that came without their definition are dropped, and no report gives an empty list.
   */
  readonly selectedParameterDefinitions = computed(() =>
    (this.selectedReport()?.ProductReportSingleChartToParameterDefinition ?? []).flatMap(
      ({ ParameterDefinition }) => ParameterDefinition ?? [],
    ),
  );
  protected readonly listFailure = this.#list.failure;
  protected readonly isLoading = computed(() => this.#list.isLoading() || this.isDrawing());

  constructor() {
    super();
    effect(() => {
      // This read is the effect's only dependency. What fetchReports reads is kept out of it by
      // untracked, or selecting a report could set off another fetch.
      this.product();
      untracked(() => void this.fetchReports());
    });
    // What is still on its way must not draw anything then.
    inject(DestroyRef).onDestroy(() => this.#list.set(undefined));
  }

  async fetchReports(): Promise<void> {
    const product = this.product();
    // Clears before the new list is asked for, so that the old product's chart is gone while the
    // request runs, and also when there is no product or the request fails.
    this.#select(undefined);
    this.#list.set(undefined);
    if (!product) return;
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
    const lists = await this.#list.start(async () => {
      // Both lists or neither: if one request fails, the whole reading fails, and no report is
      // drawn without the types it needs.
      const [charts, types] = await Promise.all([
        this.#charts.setQueryBuilder(query).fetch(),
        this.#processTypes.fetch(),
      ]);
      return [charts.dataList, types.dataList] as const;
    });
    // Without lists no report is selected, so the drawer stays without a chart.
    if (!lists) return;
    this.reports.set(lists[0]);
    this.reportDataProcessTypes.set(lists[1]);
    this.updateReportSelection(this.reportIndexParam());
  }

  /** Draws a report, or the first where there is none at the index. */
  updateReportSelection(index: number): void {
    // With two reports, index 3 falls back to 0. With none it is 0 as well; the selection is then
    // undefined, and generateChart ends at once.
    this.reportIndexParam.set(this.reports()[index] ? index : 0);
    this.#select(this.reports()[this.reportIndexParam()]);
    void this.generateChart();
  }

  onTabChanged({ itemIndex }: { itemIndex: number }): void {
    this.isEditing.set(false);
    // Choosing the open tab again keeps the report as it is, including changes made by the user.
    if (itemIndex !== this.reportIndexParam()) this.updateReportSelection(itemIndex);
  }

  /** Draws the report in another way, for this user and as long as it shows. */
  protected change(changes: Partial<ProductReportSingleChart>): void {
    // Changes a copy. The entry in the list of reports stays as it was read, so going to another
    // tab and back restores it.
    this.selectedReport.update((report) => report && { ...report, ...changes });
    this.editReport();
  }

  async generateChart(): Promise<void> {
    const report = this.selectedReport();
    if (!report) return;
    // Each drawing works on the report as it was when this was called; a changed report needs a
    // new call.
    await this.keepDrawing(() => this.#draw(report), report.Interval);
  }

  /** Nothing of another report may stay. */
  #select(report: ProductReportSingleChart | undefined): void {
    this.clearChart();
    this.isEditing.set(false);
    this.selectedReport.set(report);
  }

  async #draw(report: ProductReportSingleChart): Promise<ChartOptions> {
    // Read before the first await, while the selection still belongs to the report being drawn.
    const definitions = this.selectedParameterDefinitions();
    const { ChartTypeId: chartType, DatePeriodDays: days, ReportDataProcessTypeId: typeId } = report;
    const isRound = this.isRound(chartType);
    const xAxisTitle = this.texts.get("LCOD_LBL_DATE");
    const chart = this.constructChartOptions(
      undefined,
      report.ChartName,
      chartType,
      xAxisTitle,
      definitions.length > 1,
    );
    // The order of the spreads matters: the drawer's height, stacking and kind replace those of
    // the chart, then a round chart gets its own kind back. A pie stays a pie, while a bar chart
    // becomes a line.
    const options = { ...chart, ...drawerChartOptions, kind: isRound ? chart.kind : drawerChartOptions.kind };
    const product = this.product();
    const processType = this.reportDataProcessTypes()
      .find(({ Id }) => Id === typeId)
      ?.Name.toLowerCase();
    // Still a valid result: a chart with its title and no series, which shows as having no data.
    if (!product || !definitions.length || !processType) return options;
    options.process = processType;

    // A period counts only when it is above zero: 1 day gives true and 1, while null gives false
    // and 0. Definitions without a parameter id are left out of the request.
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
    for (const [index, { Name, Data }] of rows.entries()) {
      // A row's name is the parameter's id as text, such as "95". It finds the definition, whose
      // translated name then replaces it in the chart.
      const definition = definitions.find(({ ParameterId }) => ParameterId === Number(Name));
      const name = this.texts.name(definition?.Parameter?.ParameterTranslation);
      const unit = this.unitOf(definition?.ParameterUnitTypeId);
      this.addRow(options, { Name: name, Data }, unit, this.boundsIn(unit, definition));
      // Charts over time get a y-axis for each row, matched by the row's index; round ones have no
      // axes.
      if (!isRound) this.constructChartYAxis(options, index, name);
    }
    return options;
  }
}
