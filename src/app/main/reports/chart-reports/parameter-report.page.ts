import { Component, computed, inject } from "@angular/core";
import { disabled, required, type SchemaPathTree } from "@angular/forms/signals";

import { picked, pickedOf } from "~/components/fields/search/picked";
import type { ChartChoices } from "~/components/reports/chart-report/chart-choices";
import { ChartReportPage, type ChartRun } from "~/components/reports/chart-report/chart-report-page";
import type { ChartTab, ShownChart } from "~/components/reports/chart-report/chart-tab";
import { ZepChartReportComponent } from "~/components/reports/chart-report/zep-chart-report.component";
import type { ChartOptions } from "~/models/chart";
import type { ParameterReport, ParameterReportToParameter } from "~/models/system/records";
import { ParameterReportService } from "~/providers/entities/parameter-report.service";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ProductReportService } from "~/providers/entities/product-report.service";
import { Reading } from "~/providers/rest/reading";
import { ParameterReportFieldsComponent } from "./parameter-report-fields.component";
import { ProductCardsComponent } from "./product-cards.component";
import { type ProductTotals, TOTALS_PROCESS_TYPE, totalsOf } from "./product-statistics";

/** Saved charts that compare parameters of one product, below what it has burnt and worked. */
@Component({
  selector: "parameter-report",
  imports: [ParameterReportFieldsComponent, ProductCardsComponent, ZepChartReportComponent],
  template: `
    <zep-chart-report [page]="this">
      <ng-template let-form #fields><parameter-report-fields [form]="form" /></ng-template>
      <ng-container ngProjectAs="[head]">
        @if (shown(); as choices) {
          <product-cards [choices]="choices" [totals]="totals()" />
        }
      </ng-container>
    </zep-chart-report>
  `,
})
export class ParameterReportPage extends ChartReportPage<ParameterReport> {
  protected readonly service = inject(ParameterReportService);
  readonly #parameters = inject(ParameterService);
  readonly #products = inject(ProductReportService);
  protected readonly expand = [
    "Product",
    `ChartType($expand=${this.expandNames("ChartTypeTranslation")})`,
    "ParameterReportToParameter($expand=Parameter)",
  ].join();

  /** The stored lists whose parameters stand among the choices by now. */
  readonly #named = new WeakSet<object>();
  readonly #totals = new Reading<ProductTotals>();
  /** What the product has burnt and worked; nothing while it is being read. */
  protected readonly totals = computed(() => (this.#totals.failure() ? totalsOf([]) : this.#totals.value()));
  /** From the beginning, so that the chart below stays where it is once they are known. */
  protected readonly shown = computed(() => {
    const choices = this.tabs.open()?.choices();
    return choices && this.isSetUp(choices) && !this.chartFailure() ? choices : undefined;
  });

  protected choicesOf({ Product }: ShownChart<ParameterReport>): Partial<ChartChoices> {
    return { Product: Product ?? null };
  }

  protected fieldsOf({ Product, Parameters }: ChartChoices, ParameterReportId?: number, CompanyId?: number) {
    const bare = { CompanyId, ParameterReportId, Parameter: null, Company: null, ParameterReport: null };
    return {
      ProductId: pickedOf(Product)?.Id,
      ParameterReportToParameter: Parameters.map(({ ParameterId }) => ({ ParameterId, ...bare })),
    };
  }

  protected rules(path: SchemaPathTree<ChartChoices>): void {
    required(path.Product);
    picked(path.Product);
    disabled(path.Parameters, ({ valueOf }) => !pickedOf(valueOf(path.Product)));
  }

  protected isSetUp({ Product }: ChartChoices): boolean {
    return !!pickedOf(Product);
  }

  protected countOf({ Parameters }: ChartChoices): number {
    return Parameters.length;
  }

  protected exportReport(report: ParameterReport, processType?: string): void {
    this.service.exportReport(report, processType);
  }

  /** The parameters that are stored come without their names, so another read has to bring them before anything shows. */
  protected override show(tab: ChartTab<ParameterReport> | undefined): void {
    const links = tab?.report().ParameterReportToParameter;
    tab?.isComplete.set(!links?.length || this.#named.has(links));
    super.show(tab);
  }

  /** The figures above the chart belong to it. */
  protected override clearChart(): void {
    this.#totals.set(undefined);
    super.clearChart();
  }

  protected async draw(tab: ChartTab<ParameterReport>, chart: ChartOptions, run: ChartRun): Promise<ChartOptions> {
    const choices = tab.choices();
    const product = pickedOf(choices.Product)!;
    this.#readTotals(choices, product.Id, run.processType);
    const links = tab.report().ParameterReportToParameter ?? [];
    const ids = (tab.isComplete() ? choices.Parameters : links).map(({ ParameterId }) => ParameterId);
    const isOverTime = !this.isRound(this.typeOf(tab.report()));
    const [, definitions, rows] = await Promise.all([
      tab.isComplete() || this.#readParameters(tab, links),
      this.getParameterDefinitions(product.ProductTypeId),
      this.service.getReportResults(this.requestFor(choices, ids, product.Id), isOverTime, run.processType),
    ]);
    const definitionOf = (id: number) =>
      definitions.find(({ ParameterDefinition }) => ParameterDefinition?.ParameterId === id);
    const unitOf = (id: number) => this.unitOf(definitionOf(id)?.ParameterDefinition?.ParameterUnitTypeId);
    // All rings are measured by the range of one parameter.
    const first = links[0]?.ParameterId ?? ids[0];
    const bounds = this.boundsIn(unitOf(first), definitionOf(first));
    // In the order of the choices, which later drawings ask for.
    for (const { ParameterId, Parameter } of tab.choices().Parameters) {
      const row = rows.find(({ Name }) => Number(Name) === ParameterId);
      if (!row) continue;
      const name = this.texts.name(Parameter?.ParameterTranslation);
      this.addRow(chart, { Name: name, Data: row.Data }, unitOf(ParameterId), bounds);
      this.constructChartYAxis(chart, chart.yAxes.length, name);
    }
    return chart;
  }

  async #readParameters(tab: ChartTab<ParameterReport>, links: readonly ParameterReportToParameter[]): Promise<void> {
    const typeId = pickedOf(tab.choices().Product)!.ProductTypeId;
    const ids = links.map(({ ParameterId }) => ParameterId);
    const rows = typeId ? await this.#parameters.search("", typeId) : [];
    // An earlier drawing may have brought them, and the user changed them since.
    if (tab.isComplete() || tab.report().ParameterReportToParameter !== links) return;
    // A type may define a parameter more than once.
    const chosen = new Map(rows.toReversed().map((row) => [row.ParameterId, row]));
    const Parameters = rows.filter((row) => ids.includes(row.ParameterId) && chosen.get(row.ParameterId) === row);
    tab.choices.update((choices) => ({ ...choices, Parameters }));
    this.#named.add(links);
    tab.isComplete.set(true);
  }

  #readTotals(choices: ChartChoices, productId: number, processType?: string): void {
    const { workingHour } = this.constantParameters;
    const request = this.requestFor(choices, [productId], workingHour, undefined, TOTALS_PROCESS_TYPE);
    // They are the same whatever the chart shows.
    void this.#totals.start(async () =>
      totalsOf(await this.#products.getCardData(request, "product", true, processType)),
    );
  }
}
