/*
 * Shows three gauges and one figure for the selected vehicle, with the parameters chosen for its
 * product type. A read fetches places, ranges and values together into one Reading; the maps by
 * parameter are computed from it, and labels, colours and numbers are looked up there. News of the
 * vehicle reads the values again but keeps the known places, whereas storing a new choice in the
 * dialog drops the reading and fetches the places too. The parameter number 0 runs through the
 * lookups as the sign of a place with nothing to show.
 */
import { Component, computed, inject, input } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatTooltip } from "@angular/material/tooltip";

import { type GaugeColors, ZepGaugeComponent } from "~/components/chart/zep-gauge.component";
import { FailureComponent } from "~/components/notices/failure.component";
import type { GaugeDialogData } from "~/components/vehicle/custom-map-gauge-dialog.component";
import { readWithNews } from "~/components/vehicle/vehicle-reads";
import { ConstantParameters } from "~/models/constant-parameters";
import { partsOfHour } from "~/models/constant-product-parameter";
import { QueryBuilder } from "~/models/query/query-builder";
import type {
  Parameter,
  ParameterCustomMap,
  PeriodicParameterValue,
  ProductTypeToParameterDefinition,
} from "~/models/system/records";
import { gapOf, hasBus } from "~/models/value-gap";
import { ParameterCustomMapService } from "~/providers/entities/parameter-custom-map.service";
import { PeriodicParameterValueService } from "~/providers/entities/periodic-parameter-value.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Reading } from "~/providers/rest/reading";
import { Ages } from "~/providers/texts/ages";
import { Texts } from "~/providers/texts/texts";

/** The places of the gauges, and that of the figure below them. */
const Slots = { left: 1, top: 2, right: 3, text: 4 } as const;

/** What the places show until somebody has chosen for the product type. */
const usualParameters: Record<number, number> = {
  [Slots.left]: ConstantParameters.fuelLevel,
  [Slots.top]: ConstantParameters.engineRPM,
  [Slots.right]: ConstantParameters.engineCoolantTemperature,
  [Slots.text]: ConstantParameters.vehicleSpeed,
};

/**
 * Counted without the dots: a longer name ends up with 23 characters.
 */
const MAX_NAME = 20;

/**
 * Held as one value, so the computed signals don't see new values beside the ranges of an earlier
 * read.
 */
interface Readings {
  slots: readonly ParameterCustomMap[];
  links: readonly ProductTypeToParameterDefinition[];
  values: readonly PeriodicParameterValue[];
}

/** Four values of a vehicle, three of them as gauges. Which ones is chosen for all vehicles of its type. */
@Component({
  selector: "app-map-drawer-gauge",
  imports: [FailureComponent, MatIcon, MatIconButton, MatTooltip, ZepGaugeComponent],
  templateUrl: "./map-drawer-gauge.component.html",
  styleUrl: "./map-drawer-gauge.component.scss",
})
export class MapDrawerGaugeComponent {
  readonly selectedProductId = input<number | null>();
  readonly selectedProductTypeId = input<number | null>();
  /** Something new with each message of the vehicle, and whenever the user asks for it again. */
  readonly news = input<unknown>();

  protected readonly texts = inject(Texts);
  readonly #slots = inject(ParameterCustomMapService);
  readonly #types = inject(ProductTypeService);
  readonly #values = inject(PeriodicParameterValueService);
  readonly #ages = inject(Ages);
  readonly #dialogs = inject(LazyDialogs);

  protected readonly reading = new Reading<Readings>();
  readonly #valueOf = computed(() => byParameter(this.reading.value()?.values, (value) => value.ParameterId));
  /**
   * Judged from the whole set of values, as one value alone doesn't tell it; #gapIn needs the
   * answer for each parameter.
   */
  readonly #hasBus = computed(() => hasBus(this.reading.value()?.values ?? []));
  /**
   * The number sits in the expanded ParameterDefinition, not on the link itself.
   */
  readonly #linkOf = computed(() =>
    byParameter(this.reading.value()?.links, (link) => link.ParameterDefinition?.ParameterId),
  );

  protected readonly gauges = computed(() =>
    [Slots.top, Slots.left, Slots.right].map((slot) => {
      const id = this.#parameterIn(slot);
      // The value is undefined where the vehicle told nothing, because getParameterValue() would
      // give 0, which couldn't be told from a real 0.
      return {
        id,
        size: slot === Slots.top ? 148 : 112,
        value: this.#valueOf().has(id) ? this.getParameterValue(id) : undefined,
        gap: this.#gapIn(id),
        fullName: this.#nameOf(id),
      };
    }),
  );

  constructor() {
    // Both ids in one text: a change of either gives another text, while setting the same pair
    // again gives an equal one.
    const vehicle = () => `${this.selectedProductId()} ${this.selectedProductTypeId()}`;
    readWithNews([this.reading], vehicle, this.news, () => this.getPeriodicParameterValues());
  }

  /** Reads the values anew, for the places as they are. */
  async getPeriodicParameterValues(): Promise<void> {
    // On the first read there is no value yet, so undefined is passed and load() fetches the
    // places as well.
    await this.load(this.reading.value()?.slots);
  }

  async gaugeEditDialog(): Promise<void> {
    const ProductTypeId = this.selectedProductTypeId()!;
    const service = this.#slots.setQueryBuilder(new QueryBuilder());
    const data: GaugeDialogData = {
      productTypeId: ProductTypeId,
      // The ids arrive in the order of the places, and index 0 becomes GraphicNo 1: [1, 1, 4, 95]
      // is stored as 1 in places 1 and 2, 4 in place 3 and 95 in place 4.
      save: (ids) =>
        service.addOrUpdateParameterCustomMap(
          ids.map((ParameterId, place) => ({ GraphicNo: place + 1, ParameterId, ProductTypeId })),
        ),
    };
    // The dialog's component is imported when it is opened. A falsy result means that nothing was
    // stored, and the gauges stay as they are.
    const isStored = await this.#dialogs.open(
      () =>
        import("~/components/vehicle/custom-map-gauge-dialog.component").then((m) => m.CustomMapGaugeDialogComponent),
      { width: "500px", disableClose: true, data },
    );
    if (!isStored) return;
    // They were those of the former choice.
    this.reading.set(undefined);
    // Called without places, so the new choice is read from the back end.
    await this.load();
  }

  getParameterDefinitionMinMaxValue(parameterId: number, kind: "max" | "min"): number {
    const link = this.#linkOf().get(parameterId);
    // A parameter without a link, or a link without a limit, counts as 0; with both limits missing
    // the scale spans nothing.
    return (kind === "max" ? link?.MaxValue : link?.MinValue) ?? 0;
  }

  /** Into how many parts the scale is divided: not more than ten. */
  customSplitNumber(parameterId: number): number {
    const [min, max] = (["min", "max"] as const).map((kind) =>
      this.getParameterDefinitionMinMaxValue(parameterId, kind),
    );
    // 0 to 120 gives 10 parts, 0 to 5 gives 5 and 0 to 2.5 gives 3. Equal or reversed limits give
    // 0 instead of a negative number.
    return max - min < 10 ? Math.max(0, Math.ceil(max - min)) : 10;
  }

  /**
   * Gives 0 for a parameter that was never told too, so callers that must know the difference ask
   * #valueOf().has() first.
   */
  getParameterValue(parameterId: number): number {
    return this.#valueOf().get(parameterId)?.Value ?? 0;
  }

  /** A gauge's label: the name, and the unit in a line of its own. */
  getParameterTranslation(parameterId: number): string {
    const unit = this.#unitOf(parameterId);
    // An empty unit adds neither a line nor brackets.
    return this.#valueOf().has(parameterId) ? this.#shortNameOf(parameterId) + (unit && `\n(${unit})`) : " ";
  }

  getTextValue(): string {
    const id = this.#parameterIn(Slots.text);
    if (!this.#valueOf().has(id)) return " ";
    // All times are told in hours.
    const parts = partsOfHour.get(this.#valueOf().get(id)?.ParameterUnitTypeId);
    // With 60 parts to the hour, a value of 90 would be 1.5 hours and be shown as 2. Other units
    // are divided by 1.
    const value = this.getParameterValue(id) / (parts ?? 1);
    const unit = parts ? this.texts.get("LCOD_LBL_HOUR") : this.#unitOf(id);
    // Math.round takes halves upwards, which would make -57.5 into -57; rounding the absolute
    // value and restoring the sign gives -58. A gap's text takes the place of the number, and the
    // unit stays.
    return `${this.#gapIn(id) || Math.sign(value) * Math.round(Math.abs(value))} ${unit}`;
  }

  getTextParameterTranslation(): string {
    return this.#shortNameOf(this.#parameterIn(Slots.text)) || " ";
  }

  /** Pale where the vehicle has never told the parameter. */
  getGaugeColor(parameterId: number): GaugeColors {
    return this.#valueOf().has(parameterId)
      ? { pointer: "#f00", label: "#464646", axisLine: "#61677a" }
      : { pointer: "#ffffff", label: "#d8d9da", axisLine: "#d8d9da" };
  }

  getDashboardVisible(parameterId: number): boolean {
    // Without a link a parameter counts as hidden, which also keeps a usual one out of its gauge.
    return this.#linkOf().get(parameterId)?.IsVisibleInDashboard ?? false;
  }

  protected async load(slots?: readonly ParameterCustomMap[]): Promise<void> {
    const [product, type] = [this.selectedProductId(), this.selectedProductTypeId()];
    // Nothing is read until both ids are there. They are taken before the read starts, so a later
    // change of the inputs doesn't mix two vehicles in one request.
    if (product && type) await this.reading.start(() => this.#read(product, type, slots));
  }

  async #read(product: number, type: number, known?: readonly ParameterCustomMap[]): Promise<Readings> {
    // #linkOf is keyed by the number inside ParameterDefinition; without the expansion the ranges
    // couldn't be found.
    const definitions = new QueryBuilder().setSelect("*").setExpand("ParameterDefinition");
    // The reads run side by side, and one failure fails the whole. Known places are passed through
    // without a request.
    const [slots, { dataList: links }, { dataList: values }] = await Promise.all([
      known ?? this.#readSlots(type),
      this.#types.getProductTypesParameterDefinitions(type, definitions),
      this.#values.setQueryBuilder(this.constructParameterQueryFilter()).getProductPeriodicParameterValues(product),
    ]);
    return { slots, links, values };
  }

  async #readSlots(type: number): Promise<readonly ParameterCustomMap[]> {
    const slots = this.#slots.setQueryBuilder(new QueryBuilder());
    return (await slots.getParameterCustomMapByProductType(type)).dataList;
  }

  protected constructParameterQueryFilter(): QueryBuilder {
    const names = this.#values.expandNames<Parameter>("ParameterTranslation");
    // Names and units are expanded because the labels are built from them. The order matters as
    // well: byParameter() keeps the first row, so of several rows for one parameter the highest
    // value is shown.
    return new QueryBuilder().setExpand(`Parameter($expand=${names}),ParameterUnitType`).setOrder("Value desc");
  }

  /** None has the number 0, which so stands for a place that shows nothing. */
  #parameterIn(slot: number): number {
    const slots = this.reading.value()?.slots ?? [];
    // As soon as one place is chosen, the usual parameters stop counting, and a place without a
    // row gives 0.
    if (slots.length) return slots.find(({ GraphicNo }) => GraphicNo === slot)?.ParameterId ?? 0;
    const usual = usualParameters[slot];
    // A usual parameter gets its gauge only if the type shows it on the dashboard; the figure
    // below is exempt from that.
    return slot === Slots.text || this.getDashboardVisible(usual) ? usual : 0;
  }

  /** A place of which the vehicle has never told anything is empty, which is something else. */
  #gapIn(parameterId: number): string {
    const value = this.#valueOf().get(parameterId);
    // The empty text is falsy, so getTextValue() goes on to the number when there is no gap.
    return value ? gapOf(value, this.#hasBus(), this.#ages.now()) : "";
  }

  #nameOf(parameterId: number): string {
    return this.texts.name(this.#valueOf().get(parameterId)?.Parameter?.ParameterTranslation);
  }

  #shortNameOf(parameterId: number): string {
    const name = this.#nameOf(parameterId);
    return name.length > MAX_NAME ? `${name.slice(0, MAX_NAME)}...` : name;
  }

  #unitOf(parameterId: number): string {
    const unit = this.#valueOf().get(parameterId)?.ParameterUnitType;
    return unit ? this.texts.get(unit.Name) : "";
  }
}

/** The first row of each parameter counts. */
function byParameter<Row>(
  rows: readonly Row[] = [],
  parameterOf: (row: Row) => number | null | undefined,
): Map<number, Row> {
  // A Map keeps the last entry for a key, hence the reversal: of the rows 62 and 40 for one
  // parameter, 40 is set first and 62 replaces it.
  return new Map(rows.toReversed().map((row) => [parameterOf(row) ?? 0, row]));
}
