/*
 * Compares products in a chart and lists the figures of its lines in a table below. A draw asks
 * for the chart and for the fuel and hours of the chosen things at the same time, then asks once
 * more for products that share a name. The finished rows are kept under the chart object they were
 * computed from, and the table looks them up by the chart on show. Saved links become choices when
 * a report is opened, and choices become links again when it is stored.
 */
import { Component, computed, inject, signal } from "@angular/core";

import type { ChartChoices } from "~/components/reports/chart-report/chart-choices";
import type { ChartRun } from "~/components/reports/chart-report/chart-report-page";
import type { ChartTab, ShownChart } from "~/components/reports/chart-report/chart-tab";
import { ComparisonPage } from "~/components/reports/chart-report/comparison-page";
import { ZepChartReportComponent } from "~/components/reports/chart-report/zep-chart-report.component";
import type { ChartOptions } from "~/models/chart";
import type { CardDataRow } from "~/models/history/records";
import type { ReportRequestViewModel } from "~/models/report-request";
import type { ProductReport } from "~/models/system/records";
import { ProductReportService, type SelectionType } from "~/providers/entities/product-report.service";
import { written } from "~/providers/rest/written";
import { namesakesIn, type ProductStatistics, statisticsOf, TOTALS_PROCESS_TYPE } from "./product-statistics";
import { ProductStatisticsComponent } from "./product-statistics.component";

/** Saved charts that compare products, chosen one by one or by what they belong to, with the figures behind each line. */
@Component({
  selector: "product-report",
  imports: [ProductStatisticsComponent, ZepChartReportComponent],
  template: `
    <zep-chart-report [page]="this" [highlighted]="highlighted()">
      @if (cardList().length) {
        <product-statistics
          [chart]="chartOptions()"
          [rows]="cardList()"
          [parameter]="parameterName()"
          (pointed)="highlighted.set($event)"
        />
      }
    </zep-chart-report>
  `,
})
export class ProductReportPage extends ComparisonPage<ProductReport> {
  protected readonly service = inject(ProductReportService);
  /**
   * The order counts: targetsOf takes the first kind here that has links in the report.
   */
  override readonly selections = ["product", "unit", "featureValue", "productGroup"] as const;
  protected readonly links = [
    "ProductReportToProduct($expand=Product)",
    "ProductReportToUnit($expand=Unit)",
    "ProductReportToProductGroup($expand=ProductGroup)",
    this.expandFeatureValues("ProductReportToFeatureValue"),
  ].join();

  /** The figures of each drawing, so that chart and table always belong together. */
  readonly #statistics = new WeakMap<ChartOptions, readonly ProductStatistics[]>();
  /**
   * The map behind this is no signal. Rows have to be in it before chartOptions() hands out their
   * chart, as a later entry would not make this compute again. An empty list also takes the table
   * out of the template.
   */
  readonly cardList = computed(() => {
    const chart = this.chartOptions();
    return (chart && this.#statistics.get(chart)) ?? [];
  });
  protected readonly highlighted = signal<number | undefined>(undefined);
  /**
   * typeof null is "object" too, so the parameter may still be null after the check, and the
   * optional access is needed.
   */
  protected readonly parameterName = computed(() => {
    const parameter = this.tabs.open()?.choices().Parameter;
    return typeof parameter === "object" ? this.texts.name(parameter?.ParameterTranslation) : "";
  });
  /**
   * The tab that was last given to show(), whose kind of selection a still empty tab takes over.
   */
  #former?: ChartTab<ProductReport>;

  /**
   * Does the reverse of linksOf. A report with two units and no products gets the Selection
   * "unit"; one without links keeps the selection of now.
   */
  protected targetsOf(report: ShownChart<ProductReport>, now: ChartChoices): Partial<ChartChoices> {
    const {
      ProductReportToProduct: products = [],
      ProductReportToUnit: Units = [],
      ProductReportToFeatureValue: values = [],
      ProductReportToProductGroup: ProductGroups = [],
    } = report;
    const lists: Record<SelectionType, readonly unknown[]> = {
      product: products,
      unit: Units,
      featureValue: values,
      productGroup: ProductGroups,
    };
    // Links whose Product is empty are left out, so that Products holds real records only.
    return {
      Selection: this.selections.find((selection) => lists[selection].length) ?? now.Selection,
      Products: products.flatMap(({ Product }) => Product ?? []),
      Units,
      ...this.valuesIn(values, now),
      ProductGroups,
    };
  }

  /** Only what is chosen now is stored, whatever else was picked before. */
  protected linksOf(choices: ChartChoices, ProductReportId?: number) {
    // With the Selection "unit" and the ids 4 and 9, the report gets two unit links, and the three
    // other lists are stored empty.
    const idsFor = (selection: SelectionType) => (choices.Selection === selection ? this.idsOf(choices) : []);
    const bare = { ProductReportId, ProductReport: null };
    return {
      ProductReportToProduct: idsFor("product").map((ProductId) => ({ ProductId, ...bare, Product: null })),
      ProductReportToUnit: idsFor("unit").map((UnitId) => ({ UnitId, ...bare, Unit: null })),
      ProductReportToFeatureValue: idsFor("featureValue").map((FeatureValueId) => ({
        FeatureValueId,
        ...bare,
        FeatureValue: null,
      })),
      ProductReportToProductGroup: idsFor("productGroup").map((ProductGroupId) => ({
        ProductGroupId,
        ...bare,
        ProductGroup: null,
      })),
    };
  }

  protected results(
    request: ReportRequestViewModel,
    selection: SelectionType,
    forAxisChart: boolean,
    processType?: string,
  ) {
    return this.service.getReportResults(request, selection, forAxisChart, processType);
  }

  protected exportReport(report: ProductReport, processType?: string): void {
    this.service.exportReport(report, undefined, processType);
  }

  /** A report that compares nothing yet begins with the kind of things that the user has just seen. */
  protected override show(tab: ChartTab<ProductReport> | undefined): void {
    // The former choices are read before #former is replaced below. Only the kind is handed on,
    // not the things chosen, and a tab that already compares something keeps its own. Showing no
    // tab clears #former, so the tab after that takes over nothing.
    const former = this.#former?.choices();
    if (former && tab && tab !== this.#former && !this.countOf(tab.choices())) {
      tab.fillIn({ Selection: former.Selection });
    }
    this.#former = tab;
    super.show(tab);
  }

  protected override async draw(
    tab: ChartTab<ProductReport>,
    options: ChartOptions,
    run: ChartRun,
  ): Promise<ChartOptions> {
    const choices = tab.current();
    // Neither request needs the other, so they run side by side. The namesakes have to wait, as
    // they can only be found in the finished chart.
    const [cards, chart] = await run.steps.of(
      Promise.all([this.#readCards(tab, run, this.idsOf(choices), choices.Selection), super.draw(tab, options, run)]),
    );
    // Figures come by name, so products that share one are asked for one by one.
    const namesakes = await run.steps.of(
      Promise.all(
        namesakesIn(chart).map(async (id) => [id, await this.#readCards(tab, run, [id], "product")] as const),
      ),
    );
    // A namesake with an empty answer of its own keeps it and shows dashes. It does not fall back
    // to the rows found by name, which might belong to the other product.
    const statistics = statisticsOf(chart, cards, new Map(namesakes));
    // Has to happen before the chart is returned, or cardList would find no rows for it.
    this.#statistics.set(chart, statistics);
    // Lines without a value other than 0 have no row, and so stay unmarked.
    for (const { series } of statistics) Object.assign(chart.series[series], { isListed: true });
    return chart;
  }

  /** Without them the chart still says something. */
  async #readCards(
    tab: ChartTab<ProductReport>,
    { processType }: ChartRun,
    ids: number[],
    selection: SelectionType,
  ): Promise<readonly CardDataRow[]> {
    // The request is made with a fixed parameter, not the chart's own, since fuel and hours are
    // wanted whatever the chart measures.
    const [choices, parameter] = [tab.current(), this.constantParameters.workingHour];
    const request = this.requestFor(choices, ids, parameter, this.productTypeOf(choices), TOTALS_PROCESS_TYPE);
    const isOverTime = !this.isRound(this.typeOf(tab.report()));
    let cards: readonly CardDataRow[] = [];
    // The list stays empty unless rows are handed to the callback; statisticsOf then gives "-" for
    // fuel, hours and their quotient.
    await written(this.service.getCardData(request, selection, isOverTime, processType), (rows) => (cards = rows));
    return cards;
  }
}
