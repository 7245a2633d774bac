/*
 * Takes the product from the address and leaves the course of a run to the base page, which calls
 * back for each chart. A run fixes product and period, sets the gauges back and hands `#draw` to
 * `drawAll`; `#draw` asks for the values and adds one series for each parameter. An export works
 * from the period on show if it is still the chosen one, and a run is made first if it is not.
 */
import { Component, inject, resource, signal } from "@angular/core";

import { DesignedReportPage, type RunPeriod } from "~/components/reports/design/designed-report-page";
import { ZepDesignedReportComponent } from "~/components/reports/design/zep-designed-report.component";
import type { ChartOptions } from "~/models/chart";
import { Configure } from "~/models/configure";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Chart, Parameter } from "~/models/system/records";
import { ParameterReportService } from "~/providers/entities/parameter-report.service";
import { ProductReportService } from "~/providers/entities/product-report.service";
import { ProductService } from "~/providers/entities/product.service";
import { idInAddress } from "~/providers/platform/id-in-address";
import { readValue } from "~/providers/rest/read-value";

/** Runs a designed report whose charts each show several parameters of one product, which the address names. */
@Component({
  selector: "parameters-report",
  imports: [ZepDesignedReportComponent],
  template: `<zep-designed-report [page]="this" />`,
})
export class ParametersReportComponent extends DesignedReportPage {
  /**
   * Brings along what `#draw` and `parameterOf` read from a chart: its parameters with names and
   * units. `this.texts` can be used here because the fields of the base class are set before
   * these.
   */
  protected readonly chartExpand = `ChartToParameters($expand=Parameter($expand=ParameterDefinition($expand=ParameterUnitType),${Configure.getTranslateFilter("ParameterTranslation", this.texts)}))`;
  readonly gaugeLabel = "LCOD_LBL_PARAMETER";
  readonly invitation = "chooseDates";
  readonly #results = inject(ParameterReportService);
  readonly #workbooks = inject(ProductReportService);
  readonly #products = inject(ProductService);
  readonly #productId = idInAddress("productId");
  /** For its name alone, without which the report runs as well. */
  readonly #product = resource({
    // Without an id in the address this is undefined, and a resource then never calls its loader.
    params: () => this.#productId,
    loader: ({ params: id }) =>
      this.#products.find(new QueryBuilder().setSelect("Id,Name").setFilter(`Id eq ${id}`).setSkip(0)),
  });
  /** What each gauge shows, by the place among its values. */
  readonly #places = signal<ReadonlyMap<Chart, number>>(new Map());

  readonly hasProducts = () => this.#productId !== undefined;
  /**
   * Asks for a chosen period only, not for charts on show; `completeRun` draws them where they are
   * missing.
   */
  readonly canExport = () => this.hasProducts() && !!this.period();

  titleOf(): undefined {
    return undefined;
  }

  placeOf(chart: Chart): number {
    return this.#places().get(chart) ?? 0;
  }

  turn(chart: Chart, place: number): void {
    // A new map each time: a signal compares by identity and would not report a change made inside
    // the old one.
    this.#places.update((places) => new Map(places).set(chart, place));
  }

  protected parameterOf(chart: Chart, place: number): Parameter | null | undefined {
    return chart.ChartToParameters?.[place]?.Parameter;
  }

  override isDisabled(): boolean {
    return !this.hasProducts() || super.isDisabled();
  }

  async generateChart(): Promise<void> {
    // Both are taken before the first wait, so all charts of a run share them even if the choice
    // changes meanwhile.
    const [productId, period] = [this.#productId!, this.beginPeriod()];
    this.#places.set(new Map());
    await this.drawAll(period, (chart) => this.#draw(chart, productId, period));
  }

  protected override fullName(): string {
    // Until the name is read, or if that fails, the title is the report's alone, with no separator
    // left over.
    return [super.fullName(), readValue(this.#product)?.at(0)?.Name].filter(Boolean).join(" · ");
  }

  protected exportAll(processType: string | undefined): void {
    const { start, end } = this.#isShown() ? this.shownPeriod! : this.beginPeriod();
    this.#workbooks.exportMultipleReports(this.report()!, { Id: 0 }, processType, start!, end!, this.#productId!);
  }

  /** The workbook can be had before anything shows. */
  protected override async completeRun(): Promise<boolean> {
    if (!this.#isShown()) await this.generateChart();
    return super.completeRun();
  }

  /** The charts are those of the period that is chosen. */
  #isShown(): boolean {
    // Needs a chosen period, which `canExport` checks. Before the first run there is no shown
    // period, so a chosen start cannot equal it.
    const { start, end } = this.period()!;
    return start === this.shownPeriod?.start && end === this.shownPeriod?.end;
  }

  async #draw(chart: Chart, productId: number, period: RunPeriod): Promise<ChartOptions> {
    const links = chart.ChartToParameters!;
    const ids = links.map(({ ParameterId }) => ParameterId);
    // The parameters go where other reports put their products, and the product goes last.
    const request = this.requestFor(chart, period, ids, productId);
    const rows = await this.#results.getReportResults(request, this.isOverTime(chart), this.processOf(chart));
    const options = this.optionsFor(chart, false);
    // In the order of the parameters, by which a gauge finds their limits.
    for (const { ParameterId, Parameter } of links) {
      // A row may carry the parameter's id as its `Name` or as its `Id`. If none matches, an empty
      // series is added all the same, so that later ones keep their place.
      const { Data = [] } = rows.find(({ Id, Name }) => Number(Name) === ParameterId || Id === ParameterId) ?? {};
      const name = this.texts.name(Parameter?.ParameterTranslation);
      this.addResult(chart, options, name, Data, Parameter);
      if (!this.isOverTime(chart)) continue;
      // The number of axes so far is the number of the new one: with none there yet, the first
      // parameter gets 0 and the second 1.
      this.constructChartYAxis(options, options.yAxes.length, name, this.unitFor(Parameter).name);
    }
    return options;
  }
}
