import { Component, computed, inject } from "@angular/core";
import { disabled, required, type SchemaPathTree } from "@angular/forms/signals";

import { picked, pickedOf } from "~/components/fields/search/picked";
import type { ChartChoices } from "~/components/reports/chart-report/chart-choices";
import { ChartReportPage, type ChartRun } from "~/components/reports/chart-report/chart-report-page";
import type { ChartTab, ShownChart } from "~/components/reports/chart-report/chart-tab";
import { ZepChartReportComponent } from "~/components/reports/chart-report/zep-chart-report.component";
import type { ChartOptions } from "~/models/chart";
import type { ParameterReport } from "~/models/system/records";
import { ParameterReportService } from "~/providers/entities/parameter-report.service";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ProductReportService } from "~/providers/entities/product-report.service";
import { Reading } from "~/providers/rest/reading";
import { GROWTH_PROCESS_TYPE, growthOf } from "./growth";
import { ParameterReportFieldsComponent } from "./parameter-report-fields.component";
import { ProductCardsComponent } from "./product-cards.component";

/** Saved charts that compare parameters of one product, below what it has burnt and worked. */
@Component({
  selector: "parameter-report",
  imports: [ParameterReportFieldsComponent, ProductCardsComponent, ZepChartReportComponent],
  template: `
    <zep-chart-report [page]="this">
      <ng-template let-form #fields><parameter-report-fields [form]="form" /></ng-template>
      <ng-container ngProjectAs="[head]">
        @if (shown(); as choices) {
          <product-cards [choices]="choices" [fuel]="diffTotalFuel()" [hours]="diffWorkingTime()" />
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
  readonly #fuel = new Reading<number | null>();
  readonly #hours = new Reading<number | null>();
  /** How much the product's totals have grown; null where it isn't known, nothing while it is being read. */
  readonly diffTotalFuel = computed(() => (this.#fuel.failure() ? null : this.#fuel.value()));
  readonly diffWorkingTime = computed(() => (this.#hours.failure() ? null : this.#hours.value()));
  protected readonly shown = computed(() => {
    const isDrawn = !this.isLoading() && !this.chartFailure();
    return isDrawn ? this.tabs.open()?.choices() : undefined;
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
    this.#fuel.set(undefined);
    this.#hours.set(undefined);
    super.clearChart();
  }

  protected async draw(tab: ChartTab<ParameterReport>, chart: ChartOptions, run: ChartRun): Promise<ChartOptions> {
    if (!tab.isComplete()) await this.#readParameters(tab, run);
    const choices = tab.choices();
    const product = pickedOf(choices.Product)!;
    this.#readCards(choices, product.Id, run.processType);

    const definitions = await run.steps.of(this.getParameterDefinitions(product.ProductTypeId));
    const ids = choices.Parameters.map(({ ParameterId }) => ParameterId);
    const isOverTime = !this.isRound(this.typeOf(tab.report()));
    const request = this.requestFor(choices, ids, product.Id);
    const rows = await this.service.getReportResults(request, isOverTime, run.processType);
    const definitionOf = (id: number) =>
      definitions.find(({ ParameterDefinition }) => ParameterDefinition?.ParameterId === id);
    const unitOf = (id: number) => this.unitOf(definitionOf(id)?.ParameterDefinition?.ParameterUnitTypeId);
    // All rings are measured by the range of one parameter.
    const first = tab.report().ParameterReportToParameter?.[0]?.ParameterId ?? ids[0];
    const bounds = this.boundsIn(unitOf(first), definitionOf(first));
    for (const [index, { Name, Data }] of rows.entries()) {
      const row = choices.Parameters.find(({ ParameterId }) => ParameterId === Number(Name));
      const name = this.texts.name(row?.Parameter?.ParameterTranslation);
      this.addRow(chart, { Name: name, Data }, unitOf(Number(Name)), bounds);
      this.constructChartYAxis(chart, index, name);
    }
    return chart;
  }

  async #readParameters(tab: ChartTab<ParameterReport>, { steps }: ChartRun): Promise<void> {
    const typeId = pickedOf(tab.choices().Product)!.ProductTypeId;
    const links = tab.report().ParameterReportToParameter!;
    const ids = links.map(({ ParameterId }) => ParameterId);
    const rows = typeId ? await steps.of(this.#parameters.search("", typeId)) : [];
    // A type may define a parameter more than once.
    const chosen = new Map(rows.toReversed().map((row) => [row.ParameterId, row]));
    const Parameters = rows.filter((row) => ids.includes(row.ParameterId) && chosen.get(row.ParameterId) === row);
    tab.choices.update((choices) => ({ ...choices, Parameters }));
    this.#named.add(links);
    tab.isComplete.set(true);
  }

  #readCards(choices: ChartChoices, productId: number, processType?: string): void {
    const read = (figure: Reading<number | null>, parameterId: number) =>
      void figure.start(async () => {
        const request = this.requestFor(choices, [productId], parameterId, undefined, GROWTH_PROCESS_TYPE);
        // Only values over time have a difference, whatever the chart shows.
        return growthOf(await this.#products.getReportResults(request, "product", true, processType));
      });
    read(this.#fuel, this.constantParameters.totalFuel);
    read(this.#hours, this.constantParameters.workingHour);
  }
}
