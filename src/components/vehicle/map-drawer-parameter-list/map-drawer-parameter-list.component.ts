/*
 * Reads the latest parameter values of the selected product, together with the links of its type
 * that decide which of them may show, and turns both into rows for the template. The constructor
 * hands a key of product and type, the news and the read itself to readWithNews; the answer then
 * lives in one reading, from which the rows and the time of the last message are computed. The
 * unit for hours is fetched on the side into a signal of its own, so rows can show before it is
 * there.
 */
import { Component, computed, inject, input, signal } from "@angular/core";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingBarsComponent } from "~/components/notices/waiting-bars.component";
import { AgeComponent } from "~/components/vehicle/age.component";
import { LastMessages } from "~/components/vehicle/last-messages";
import { readWithNews } from "~/components/vehicle/vehicle-reads";
import { QueryBuilder } from "~/models/query/query-builder";
import type {
  ParameterUnitType,
  PeriodicParameterValue,
  ProductTypeToParameterDefinition,
} from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { PeriodicParameterValueService } from "~/providers/entities/periodic-parameter-value.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { Reading } from "~/providers/rest/reading";
import { Ages } from "~/providers/texts/ages";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { isPartOfHour, parameterRows } from "./parameter-rows";

/**
 * The outcome of one read, kept as one object so that the values, their links and the time belong
 * to the same answer.
 */
interface Told {
  values: readonly PeriodicParameterValue[];
  links?: readonly ProductTypeToParameterDefinition[];
  /** When the unit had spoken last by then. */
  at?: number;
}

/** What a vehicle last told of each parameter, and when it last told anything. */
@Component({
  selector: "app-map-drawer-parameter-list",
  imports: [AgeComponent, CutTextDirective, FailureComponent, NothingFoundComponent, WaitingBarsComponent],
  templateUrl: "./map-drawer-parameter-list.component.html",
  styleUrl: "./map-drawer-parameter-list.component.scss",
})
export class MapDrawerParameterListComponent {
  readonly selectedProductId = input<number | null>();
  readonly selectedProductTypeId = input<number | null>();
  /** When its unit spoke last, as far as the host knows. */
  readonly toldAt = input<number>();
  /** Something new with each message of the vehicle, and whenever the user asks for it again. */
  readonly news = input<unknown>();

  protected readonly texts = inject(Texts);
  protected readonly dates = inject(Dates);
  readonly #productTypes = inject(ProductTypeService);
  readonly #values = inject(PeriodicParameterValueService);
  readonly #parameters = inject(ParameterService);
  readonly #ages = inject(Ages);
  readonly #messages = inject(LastMessages);
  readonly #hours = signal<ParameterUnitType | undefined>(undefined);

  protected readonly isPhone = phoneLayout();
  protected readonly latest = new Reading<Told>();

  protected readonly rows = computed(() => {
    const { values = [], links = [] } = this.latest.value() ?? {};
    // Reading #hours here builds the rows anew once the unit arrives: 90 minutes stay 90 until
    // then, and with a divisor of 60 they become 1.5 hours.
    return parameterRows(values, links, this.#hours(), this.texts, this.#ages.now());
  });

  protected readonly lastDateTime = computed(() => this.latest.value()?.at);

  constructor() {
    // Both ids go into the key, so a type that becomes known later changes it too: "7 undefined"
    // turns into "7 3".
    const vehicle = () => `${this.selectedProductId()} ${this.selectedProductTypeId()}`;
    readWithNews([this.latest], vehicle, this.news, () => this.read());
  }

  protected async read(): Promise<void> {
    // Taken together before any waiting, so both requests ask about the same vehicle. Without a
    // product nothing is read.
    const [product, type] = [this.selectedProductId(), this.selectedProductTypeId()];
    if (product) await this.latest.start(() => this.#read(product, type));
  }

  async #read(product: number, type: number | null | undefined): Promise<Told> {
    const toldAt = this.toldAt() ?? 0;
    const names = this.#parameters.expandNames("ParameterTranslation");
    const newest = new QueryBuilder()
      .setSkip(0)
      .setOrder("Value desc")
      .setExpand(`ParameterUnitType, Parameter($expand=${names})`);
    const definitions = new QueryBuilder().setSelect("*").setExpand("ParameterDefinition");
    // The requests run side by side, and the read fails if either does. Without a type the links
    // stay undefined, and no parameter is hidden for lack of one.
    const [{ dataList: values }, links] = await Promise.all([
      this.#values.setQueryBuilder(newest).getProductPeriodicParameterValues(product),
      type ? this.#productTypes.getProductTypesParameterDefinitions(type, definitions) : undefined,
    ]);
    if (values.some(isPartOfHour)) void this.#readHours();
    // Values that aren't shown count, too: the unit has spoken.
    this.#messages.hear(product, values);
    // The later of the two times wins: 1000 from the host and 1500 from the messages give 1500.
    // With neither known the maximum is 0, which becomes undefined rather than a date.
    return { values, links: links?.dataList, at: Math.max(toldAt, this.#messages.at(product) ?? 0) || undefined };
  }

  /** Nobody waits for this: until the unit is there, or when it can't be read, times are told as they come. */
  async #readHours(): Promise<void> {
    // Once known, the unit is kept for later vehicles as well.
    if (this.#hours()) return;
    this.#hours.set(await this.#parameters.hour());
  }
}
