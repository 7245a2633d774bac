/*
 * Shows one product in two steps: the product itself with its type and hours, then a list joined
 * from its features and its attributes. The second step needs the first, because it starts only
 * when a product was found. Its two requests run side by side, and each adds to `traits` as soon
 * as it is there, so the list can grow while it shows. `reading` covers the first step alone,
 * `isLoading` both.
 */
import { Component, computed, inject, input, type OnInit, signal } from "@angular/core";
import { format } from "date-fns";

import { TruncatePipe } from "~/components/list/value-pipes";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { kindOf } from "~/components/products/attribute-value-field.component";
import { attributeDate } from "~/models/attribute-date";
import { CompanyAssets } from "~/models/company-assets";
import { ConstantParameterUnitTypes } from "~/models/constant-parameter-unit-types";
import { ConstantParameters } from "~/models/constant-parameters";
import { longDatePattern } from "~/models/date-pattern";
import { QueryBuilder } from "~/models/query/query-builder";
import type {
  Company,
  PeriodicParameterValue,
  Product,
  ProductToAttributeValue,
  ProductType,
} from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";

/**
 * Holds for features and attributes together, not for each of them.
 */
const MOST = 9;
/**
 * The unit by which `hoursText` tells a time in seconds from one that is counted in hours.
 */
const SECONDS: number = ConstantParameterUnitTypes.second;

/**
 * The common form of features and attributes, which lets both stand in one list.
 */
interface Trait {
  label: string;
  text: string;
}

/** The one product of a report: its picture, its working hours and what sets it apart. */
@Component({
  selector: "zep-product-detail-single-card",
  imports: [CutTextDirective, WaitingDialComponent],
  template: `
    @if (read(); as product) {
      <section class="product">
        <img alt="" width="48" height="48" [src]="picture()" />
        <div>
          <h3 zepCutText>{{ product.Name }}</h3>
          <dl>
            <dt>{{ texts.get("LCOD_LBL_SERIALNO") }}</dt>
            <dd zepCutText>: {{ product.SerialNo || "-" }}</dd>
            <dt>{{ texts.get("LCOD_LBL_PRODUCT_TYPE") }}</dt>
            <dd zepCutText>: {{ texts.name(product.ProductType?.ProductTypeNameTranslation) || "-" }}</dd>
            <dt>{{ texts.get("LCOD_LBL_WORKING_HOURS") }}</dt>
            <dd>: {{ workHour() }}</dd>
          </dl>
        </div>
      </section>
      <section>
        <h3>{{ texts.get("LCOD_LBL_FEATURES") }}</h3>
        <hr />
        @if (!traits()) {
          <span class="zep-dial"></span>
        } @else {
          <ul>
            @for (trait of traits(); track $index) {
              <li zepCutText>
                {{ trait.label }}: <span>{{ trait.text }}</span>
              </li>
            } @empty {
              <li>{{ texts.get("LCOD_LBL_NO_FEATURES") }}</li>
            }
          </ul>
        }
      </section>
    } @else if (reading.isLoading()) {
      <zep-waiting-dial />
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: flex;
      flex: 1;
    }

    zep-waiting-dial {
      flex: 1;
    }

    section {
      flex: 1;
      min-width: 0;
      padding: 12px 0 0 16px;
    }

    .product {
      display: flex;
      flex: none;
      gap: 12px;
      width: calc(100% / 3);
      padding: 12px 16px 0 0;
      box-sizing: border-box;
      border-right: 1px solid var(--mat-sys-outline-variant);

      div {
        flex: 1;
        min-width: 0;
      }
    }

    img {
      box-sizing: border-box;
      padding: 7px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 4px;
    }

    h3 {
      margin: 0;
      font: var(--mat-sys-title-small);
      font-weight: 600;
    }

    hr {
      margin: 4px 0 6px;
      border: 0;
      border-top: 1px solid var(--mat-sys-outline-variant);
    }

    dl {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      gap: 0 12px;
      margin: 2px 0 0;
      font: var(--mat-sys-body-small);
    }

    dd {
      margin: 0;
    }

    dt,
    li {
      color: var(--mat-sys-on-surface-variant);
    }

    ul {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: 4px 24px;
      margin: 0;
      padding: 0;
      font: var(--mat-sys-body-small);
      list-style: none;
    }

    li span {
      color: var(--mat-sys-on-surface);
    }

    .zep-dial {
      width: 50px;
      height: 50px;
      margin: auto;
    }

    @container report (width < 1216px) {
      :host {
        flex-direction: column;
      }

      section {
        flex: none;
        padding-left: 0;
      }

      .product {
        width: 100%;
        border-right: none;
      }
    }

    @container report (width < 896px) {
      ul {
        grid-template-columns: repeat(2, minmax(0, 1fr));
      }
    }

    @include widths.phone-room(report) {
      ul {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class ZepProductDetailSingleCardComponent implements OnInit {
  readonly product = input.required<Product>();
  readonly company = input.required<Company>();

  protected readonly texts = inject(Texts);
  readonly #service = inject(ProductService);

  /**
   * True from the start, before `ngOnInit` has run, so that no one takes the empty card for a
   * finished one.
   */
  readonly isLoading = signal(true);
  protected readonly reading = new Reading<Product | undefined>();
  protected readonly read = this.reading.value;
  /** Nothing until the first of them are there. */
  protected readonly traits = signal<readonly Trait[] | undefined>(undefined);

  /**
   * Without a product, a type or an icon the picture falls back to the logo in the same folder of
   * the company.
   */
  protected readonly picture = computed(() => {
    const icon = this.read()?.ProductType?.Icon?.ImagePath ?? "hv-logo";
    return `${CompanyAssets.imagePaths}${this.company().AssetsPath}/hvIcons/${icon}.png`;
  });
  /**
   * Takes the first entry only; the request has already narrowed the list to working hours.
   */
  protected readonly workHour = computed(() => hoursText(this.read()?.PeriodicParameterValue?.[0]));

  ngOnInit(): void {
    // `finally` ends the waiting after a failure as well. Without it the card would count as
    // loading for good.
    void this.getProductList().finally(() => this.isLoading.set(false));
  }

  async getProductList(): Promise<void> {
    const product = await this.reading.start(() => this.#readProduct());
    // Without a product there is nothing to ask features for; `traits` then stays undefined, which
    // does not show, as the template needs the product first.
    if (!product) return;
    // Features and attributes stand in the order in which they come.
    const reads = [this.getFeatures(product.Id), this.getAttributes(product.Id)].map(async (read) => {
      const traits = await read;
      // Builds on what is there at that moment, so neither answer overwrites the other. With six
      // features first and five attributes after them, the list keeps six and three; in the other
      // order it keeps five and four.
      this.traits.update((former = []) => [...former, ...traits].slice(0, MOST));
    });
    // Waits for both even if one fails, so the other's traits stay and the next line is reached.
    // `Promise.all` would throw at the first failure.
    await Promise.allSettled(reads);
    // Turns undefined into an empty list if both requests failed. Otherwise the dial would go on
    // turning instead of giving way to the text for no features.
    this.traits.update((traits = []) => traits);
  }

  async #readProduct(): Promise<Product | undefined> {
    // Hours of zero are left out by the request, so such a product has no entry and shows a dash.
    const hours = `PeriodicParameterValue($filter=(ParameterId eq ${ConstantParameters.workingHour}) and Value ne 0)`;
    const type = `ProductType($expand=Icon,${this.#service.expandNames<ProductType>("ProductTypeNameTranslation")})`;
    const lists = ["ProductToFeatureValue", type, "ProductToAttributeValue", hours];
    const query = new QueryBuilder().setSelect("*").setExpand(lists.join());
    // An answer without rows gives undefined, which `getProductList` takes as the end.
    return (await this.#service.setQueryBuilder(query).getEntity(this.product().Id)).dataList.at(0);
  }

  private async getFeatures(id: number): Promise<Trait[]> {
    const expand = "FeatureValue($expand=Feature($expand=FeatureTranslation), FeatureValueTranslation)";
    const query = new QueryBuilder().setSelect("*").setExpand(expand);
    const { dataList } = await this.#service.getProductFeatureValues(id, query);
    // Feature and value each have translations of their own; the first becomes the label, the
    // second the text.
    return dataList.map(({ FeatureValue }) => ({
      label: this.texts.name(FeatureValue?.Feature?.FeatureTranslation),
      text: this.texts.name(FeatureValue?.FeatureValueTranslation),
    }));
  }

  private async getAttributes(id: number): Promise<Trait[]> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setExpand("Attribute($expand=AttributeTranslation, AttributeFormat)");
    const { dataList } = await this.#service.getProductAttributeValues(id, query);
    // The label is translated, but the value is plain text whose meaning depends on the
    // attribute's format, hence the detour through `#textOf`.
    return dataList.map((value) => ({
      label: this.texts.name(value.Attribute?.AttributeTranslation),
      text: this.#textOf(value),
    }));
  }

  #textOf({ Attribute, Value }: ProductToAttributeValue): string {
    const kind = kindOf(Attribute?.AttributeFormat);
    // Only the exact text "true" is a yes; anything else, a missing value included, reads as no.
    if (kind === "answer") return this.texts.get(Value === "true" ? "LCOD_LBL_YES" : "LCOD_LBL_NO");
    const date = kind === "date" ? attributeDate(Value) : null;
    // A date that cannot be read falls back to the text as it is stored, like a value of any other
    // kind, and a missing value to a dash.
    return date ? format(date, longDatePattern()) : (Value ?? "-");
  }
}

/** Whole hours of a time in seconds; what is counted in hours keeps two decimals. */
function hoursText(value: PeriodicParameterValue | undefined): string {
  if (!value) return "-";
  // Left before the division below, which would make a value already in hours 3600 times too
  // small.
  if (value.ParameterUnitTypeId !== SECONDS) return new TruncatePipe().transform(value.Value);
  // Rounded to two decimals before it is cut, so a second short of the hour does not cost the
  // whole hour: 7199 s are 1.9997, then 2.00, and give 2, while 7100 s are 1.97 and give 1.
  const hours = Math.trunc(Number((Number(value.Value) / 3600).toFixed(2)));
  // Less than an hour shows as a dash, not as 0: 1800 s are 0.50 and cut to 0. A value that is no
  // number ends here too, since NaN counts as false.
  return hours ? String(hours) : "-";
}
