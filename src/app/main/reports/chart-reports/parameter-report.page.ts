/*
 * Loads, edits and draws charts of several parameters of one product, with the product's totals in
 * cards above. Stored links lack the parameter names, so a second read finds them and keeps them
 * in a WeakMap under the very array of links; choicesOf looks them up by that same array. A tab
 * can be drawn before its names are there: draw then takes the ids from the links and fills in the
 * choices meanwhile. The totals are read beside the chart and do not hold it up.
 */
import { Component, computed, inject } from "@angular/core";
import { disabled, required, type SchemaPathTree } from "@angular/forms/signals";

import { picked, pickedOf } from "~/components/fields/search/picked";
import type { ChartChoices } from "~/components/reports/chart-report/chart-choices";
import { ChartReportPage, type ChartRun } from "~/components/reports/chart-report/chart-report-page";
import type { ChartTab, ShownChart } from "~/components/reports/chart-report/chart-tab";
import { ZepChartReportComponent } from "~/components/reports/chart-report/zep-chart-report.component";
import type { ChartOptions } from "~/models/chart";
import type {
  ParameterReport,
  ParameterReportToParameter,
  ProductTypeToParameterDefinition,
} from "~/models/system/records";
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
  /**
   * Product has to be expanded because its ProductTypeId is what the names are searched by.
   */
  protected readonly expand = [
    "Product",
    `ChartType($expand=${this.expandNames("ChartTypeTranslation")})`,
    "ParameterReportToParameter($expand=Parameter)",
  ].join();

  /** The parameters in stored lists, with their names. */
  readonly #named = new WeakMap<object, readonly ProductTypeToParameterDefinition[]>();
  /**
   * Started by each drawing and emptied by clearChart. A failed read is shown as the figures of an
   * empty list, so the cards do not stay in their reading state.
   */
  readonly #totals = new Reading<ProductTotals>();
  /** What the product has burnt and worked; nothing while it is being read. */
  protected readonly totals = computed(() => (this.#totals.failure() ? totalsOf([]) : this.#totals.value()));
  /** From the beginning, so that the chart below stays where it is once they are known. */
  protected readonly shown = computed(() => {
    const choices = this.tabs.open()?.current();
    return choices && this.isSetUp(choices) && !this.chartFailure() ? choices : undefined;
  });

  protected choicesOf(
    { Product = null, ParameterReportToParameter: links = [] }: ShownChart<ParameterReport>,
    now: ChartChoices,
  ): Partial<ChartChoices> {
    // The lookup works only with the identical array, not with an equal copy. Without a hit, the
    // current parameters that the report links to are kept, so names already at hand are not lost.
    return { Product, Parameters: this.#named.get(links) ?? linkedBy(links, now.Parameters) };
  }

  protected fieldsOf({ Product, Parameters }: ChartChoices, ParameterReportId?: number, CompanyId?: number) {
    // Links are stored by id alone, so the objects they point to are nulled.
    const bare = { CompanyId, ParameterReportId, Parameter: null, Company: null, ParameterReport: null };
    return {
      ProductId: pickedOf(Product)?.Id,
      ParameterReportToParameter: Parameters.map(({ ParameterId }) => ({ ParameterId, ...bare })),
    };
  }

  protected rules(path: SchemaPathTree<ChartChoices>): void {
    required(path.Product);
    picked(path.Product);
    // Parameters are searched by the type of the product, so there is nothing to choose from
    // before one is picked.
    disabled(path.Parameters, ({ valueOf }) => !pickedOf(valueOf(path.Product)));
  }

  /**
   * A product is enough: with no parameters chosen, the cards can still be shown.
   */
  protected isSetUp({ Product }: ChartChoices): boolean {
    return !!pickedOf(Product);
  }

  protected countOf({ Parameters }: ChartChoices): number {
    return Parameters.length;
  }

  protected exportReport(report: ParameterReport, processType?: string): void {
    this.service.exportReport(report, processType);
  }

  protected override async read(id: number): Promise<ParameterReport | undefined> {
    const report = await super.read(id);
    // Names are awaited before the report is handed on, so that choicesOf finds them in the map.
    if (report) await this.#name(report);
    return report;
  }

  /** The parameters that are stored come without their names, so another read has to bring them before anything shows. */
  protected override readonly isKnown = ({ ParameterReportToParameter: links }: ShownChart<ParameterReport>) =>
    !links?.length;

  /** The figures above the chart belong to it. */
  protected override clearChart(): void {
    this.#totals.set(undefined);
    super.clearChart();
  }

  protected async draw(tab: ChartTab<ParameterReport>, chart: ChartOptions, run: ChartRun): Promise<ChartOptions> {
    const choices = tab.current();
    // Needs choices for which isSetUp holds; without a picked product the next line would throw.
    const product = pickedOf(choices.Product)!;
    this.#readTotals(choices, product.Id, run.processType);
    const links = tab.report().ParameterReportToParameter ?? [];
    // Until the tab is complete its choices may lack parameters, so the ids come from the stored
    // links. Afterwards the choices count, including unsaved changes.
    const ids = (tab.isComplete() ? choices.Parameters : links).map(({ ParameterId }) => ParameterId);
    const isOverTime = !this.isRound(this.typeOf(tab.report()));
    // The three reads run side by side. The names need not arrive before the results are
    // requested, because the ids are known already, but they must be there before the loop below.
    const [, definitions, rows] = await Promise.all([
      tab.isComplete() || this.#complete(tab),
      this.getParameterDefinitions(product.ProductTypeId),
      this.service.getReportResults(this.requestFor(choices, ids, product.Id), isOverTime, run.processType),
    ]);
    const definitionOf = (id: number) =>
      definitions.find(({ ParameterDefinition }) => ParameterDefinition?.ParameterId === id);
    const unitOf = (id: number) => {
      const type = definitionOf(id)?.ParameterDefinition?.ParameterUnitType;
      return this.unitOf(type?.Id, type && this.texts.get(type.Name));
    };
    // All rings are measured by the range of one parameter.
    const first = links[0]?.ParameterId ?? ids[0];
    // The first stored link sets the range, and the first requested id does so only if the report
    // has no links.
    const bounds = this.boundsIn(unitOf(first), definitionOf(first));
    // In the order of the choices, which later drawings ask for.
    for (const { ParameterId, Parameter } of tab.choices().Parameters) {
      // A result carries its parameter id as text in Name, so "40002" matches 40002. A parameter
      // without a result gets neither a row nor an axis.
      const row = rows.find(({ Name }) => Number(Name) === ParameterId);
      if (!row) continue;
      const name = this.texts.name(Parameter?.ParameterTranslation);
      this.addRow(chart, { Name: name, Data: row.Data }, unitOf(ParameterId), bounds);
      this.constructChartYAxis(chart, chart.yAxes.length, name, unitOf(ParameterId).name);
    }
    return chart;
  }

  async #complete(tab: ChartTab<ParameterReport>): Promise<void> {
    const { ParameterReportToParameter: links = [] } = tab.report();
    await this.#name(tab.report());
    // An earlier drawing may have brought them, and the user changed them since.
    if (!tab.isComplete()) tab.fillIn({ Parameters: this.#named.get(links) });
    // Set last, because draw trusts the choices from then on. If the read of the names fails, the
    // flag stays false and the next drawing tries again.
    tab.isComplete.set(true);
  }

  async #name({ Product, ParameterReportToParameter: links = [] }: ShownChart<ParameterReport>): Promise<void> {
    const typeId = Product?.ProductTypeId;
    // Without links or a product type there is nothing to look up, and an empty list is stored.
    const rows = links.length && typeId ? await this.#parameters.search("", typeId) : [];
    // A type may define a parameter more than once.
    const first = new Map(rows.toReversed().map((row) => [row.ParameterId, row]));
    // Reversing lets the earliest row win in the map: for ids 7, 9, 7 the last 7 is entered first
    // and then overwritten, so the filter keeps the first 7 and the 9.
    this.#named.set(links, linkedBy(links, rows.filter((row) => first.get(row.ParameterId) === row))); // prettier-ignore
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

function linkedBy(
  links: readonly ParameterReportToParameter[],
  rows: readonly ProductTypeToParameterDefinition[],
): readonly ProductTypeToParameterDefinition[] {
  // The result has the order of the rows, not of the links: links 5, 3 with rows 3, 4, 5 give 3,
  // 5. Repeated rows would all be kept, which is why #name removes them beforehand.
  return rows.filter((row) => links.some(({ ParameterId }) => ParameterId === row.ParameterId));
}
