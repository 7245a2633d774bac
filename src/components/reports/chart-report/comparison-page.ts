/*
 * Turns stored comparisons into choices and back, and draws them as one series for each row of
 * results. The concrete page supplies the lists of compared things and the query for results; the
 * parameter, the product type and the checks are handled here. For a drawing, the choices become a
 * request with the ids of the selected kind, the answer is read together with the parameter
 * definitions, and all series then share one unit and one axis. Drawing relies on a picked
 * parameter, which the base page checks through isSetUp beforehand.
 */
import { Directive } from "@angular/core";
import { disabled, required, type SchemaPathTree } from "@angular/forms/signals";
import { format } from "date-fns";

import { picked, pickedOf } from "~/components/fields/search/picked";
import type { ChartOptions } from "~/models/chart";
import { datePattern } from "~/models/date-pattern";
import type { Draft } from "~/models/draft";
import type { ReportSeries } from "~/models/history/records";
import type { ReportRequestViewModel } from "~/models/report-request";
import type { FeatureValue } from "~/models/system/records";
import type { SelectionType } from "~/providers/entities/product-report.service";
import type { ChartChoices, SavedComparison } from "./chart-choices";
import { ChartReportPage, type ChartRun } from "./chart-report-page";
import type { ChartTab, ShownChart } from "./chart-tab";

/** The base of the reports that compare one parameter of several things: of units, fleets, products … */
@Directive()
export abstract class ComparisonPage<T extends SavedComparison> extends ChartReportPage<T> {
  /** Expands the lists that say what a report compares. */
  protected abstract readonly links: string;
  /** What those lists hold. Empty ones don't tell of what kind it would be: that is as it shows now. */
  protected abstract targetsOf(report: ShownChart<T>, now: ChartChoices): Partial<ChartChoices>;
  /** The lists with bare ids, as the back end takes them. */
  protected abstract linksOf(choices: ChartChoices, reportId?: number): Draft<T>;
  /**
   * The ids in the request are already those of the selection, so a page with a single kind of
   * subject can ignore that argument.
   */
  protected abstract results(
    request: ReportRequestViewModel,
    selection: SelectionType,
    forAxisChart: boolean,
    processType?: string,
  ): Promise<ReportSeries[]>;

  /**
   * A getter, so links is read when a query is built, after the page has set it. join without an
   * argument puts the commas between the parts.
   */
  protected get expand(): string {
    return [
      `Parameter($expand=ParameterDefinition($expand=ParameterUnitType),${this.expandNames("ParameterTranslation")})`,
      `ChartType($expand=${this.expandNames("ChartTypeTranslation")})`,
      `ProductType($expand=${this.expandNames("ProductTypeTranslation")})`,
      this.links,
    ].join();
  }

  /** Expands a list of feature values, which come with their feature. */
  protected expandFeatureValues(list: string): string {
    const names = [this.expandNames("FeatureTranslation"), this.expandNames("FeatureValueTranslation")];
    // The feature's names go inside Feature, those of the value beside it. valuesIn needs the
    // nested Feature to fill the feature picker.
    return `${list}($expand=FeatureValue($expand=Feature($expand=${names[0]}),${names[1]}))`;
  }

  /** The values in such a list belong to one feature. */
  protected valuesIn(rows: readonly { FeatureValue?: FeatureValue | null }[], now: ChartChoices) {
    // Rows that came without their value are dropped.
    const FeatureValues = rows.flatMap(({ FeatureValue }) => FeatureValue ?? []);
    return { Feature: FeatureValues.length ? (FeatureValues[0].Feature ?? null) : now.Feature, FeatureValues };
  }

  protected choicesOf(report: ShownChart<T>, now: ChartChoices): Partial<ChartChoices> {
    // targetsOf is spread last, so the kind it finds replaces the first selection, which is only
    // the default.
    return {
      Parameter: report.Parameter ?? null,
      ProductType: report.ProductType ?? null,
      Selection: this.selections[0],
      ...this.targetsOf(report, now),
    };
  }

  protected fieldsOf(choices: ChartChoices, reportId?: number): Draft<T> {
    const fields: Draft<SavedComparison> = {
      ParameterId: pickedOf(choices.Parameter)?.Id,
      ProductTypeId: this.productTypeOf(choices),
    };
    // For a new report reportId is undefined, so linksOf has to manage without it.
    return { ...(fields as Draft<T>), ...this.linksOf(choices, reportId) };
  }

  protected rules(path: SchemaPathTree<ChartChoices>): void {
    required(path.Selection);
    required(path.Parameter);
    picked(path.Parameter);
    picked(path.ProductType);
    picked(path.Feature);
    // Values can't be searched before there is a feature to search under.
    disabled(path.FeatureValues, ({ valueOf }) => !pickedOf(valueOf(path.Feature)));
  }

  protected isSetUp({ Parameter }: ChartChoices): boolean {
    // The parameter alone is enough: with nothing to compare, the request goes out with an empty
    // list of ids.
    return !!pickedOf(Parameter);
  }

  protected countOf(choices: ChartChoices): number {
    return this.idsOf(choices).length;
  }

  /** What the back end is asked to compare. */
  protected idsOf({ Selection, Products, Units, FeatureValues, ProductGroups }: ChartChoices): number[] {
    // Products and feature values are the records themselves, while units and product groups are
    // link rows, whose own Id would be the wrong one. Units with UnitId 4 and 9 give [4, 9], so
    // countOf says 2 and the chart is built for many.
    const ids: Record<SelectionType, number[]> = {
      product: Products.map(({ Id }) => Id),
      unit: Units.map(({ UnitId }) => UnitId),
      featureValue: FeatureValues.map(({ Id }) => Id),
      productGroup: ProductGroups.map(({ ProductGroupId }) => ProductGroupId),
    };
    return ids[Selection];
  }

  protected productTypeOf({ ProductType }: ChartChoices): number | null {
    return pickedOf(ProductType)?.Id ?? null;
  }

  protected requestOf(choices: ChartChoices): ReportRequestViewModel {
    return this.requestFor(choices, this.idsOf(choices), pickedOf(choices.Parameter)!.Id, this.productTypeOf(choices));
  }

  protected async draw(tab: ChartTab<T>, chart: ChartOptions, run: ChartRun): Promise<ChartOptions> {
    // Taken once, so that the request and the remark speak of the same dates.
    const choices = tab.current();
    const isOverTime = !this.isRound(this.typeOf(tab.report()));
    const [definitions, rows] = await Promise.all([
      this.getParameterDefinitions(this.productTypeOf(choices)),
      this.results(this.requestOf(choices), choices.Selection, isOverTime, run.processType),
    ]);
    const parameter = pickedOf(choices.Parameter)!;
    // Without a product type there are no definitions, so this is undefined and the unit comes
    // from the parameter itself.
    const definition = definitions.find(({ ParameterDefinition }) => ParameterDefinition?.ParameterId === parameter.Id);
    const type = definition?.ParameterDefinition?.ParameterUnitType;
    // Reports over products of any type know the parameter alone.
    const unit = type ? this.unitOf(type.Id, this.texts.get(type.Name)) : this.unitFor(parameter);
    for (const row of rows) this.addRow(chart, row, unit, this.boundsIn(unit, definition));
    // One axis is enough, since every series shows the same parameter in the same unit.
    return { ...chart, remark: datesOf(choices), yAxes: [this.sharedAxis(unit.name)], namesOne: true };
  }
}

/** Shares and means say nothing without the days that they are of. */
function datesOf({ Period: { start, end } }: ChartChoices): string | undefined {
  if (!start && !end) return undefined;
  // Shortens the year and adds the time: dd.MM.yyyy becomes dd.MM.yy, HH:mm.
  const pattern = `${datePattern().replace(/y+/, "yy")}, HH:mm`;
  // An open end stays blank but keeps the dash, so one can see which side is missing.
  return [start, end].map((date) => (date ? format(date, pattern) : "")).join(" - ");
}
