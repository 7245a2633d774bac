/*
 * Reads one product with its related records and edits it in a form; the code of the other tabs is
 * imported separately. First load completes the query, has the base class read the product and
 * adds the traits of its type. The form makes a draft of that record, and body turns the edited
 * draft into what is sent. The device's signals tell whether the IMSI on record belongs to the
 * device now chosen. While the user is editing, readUnit takes over one changed unit and leaves
 * the other rows alone.
 */
import { Component, computed, inject, linkedSignal, resource } from "@angular/core";
import { FormField, validate } from "@angular/forms/signals";

import { FaultListPage } from "~/components/faults/fault-list.component";
import { pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepSwitchFieldComponent } from "~/components/fields/zep-switch-field/zep-switch-field.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { ZepTimeTextComponent } from "~/components/fields/zep-time-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { RecordStateComponent } from "~/components/frames/record-state.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { FormPartComponent } from "~/components/frames/zep-record-form/form-part.component";
import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { MaintenanceColorTableComponent } from "~/components/maintenance/maintenance-color-table.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { LateCodeComponent } from "~/components/notices/late-code.component";
import { ProductNotificationConfigComponent } from "~/components/notifications/product-notification-config/product-notification-config.component";
import { ProductSingleDashboardComponent } from "~/components/products/dashboard/product-single-dashboard.component";
import { TypePictureComponent } from "~/components/products/type-picture.component";
import { ProductSingleReportComponent } from "~/components/reports/product-single-report.component";
import { ProductMapComponent } from "~/components/vehicle/product-map/product-map.component";
import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import { stateTexts } from "~/models/state-texts";
import type { Product, ProductToUnitToUnitType, ProductType, UnitType } from "~/models/system/records";
import { DeviceService } from "~/providers/entities/device.service";
import { IntroductionHistoryService } from "~/providers/entities/introduction-history.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { ProductService } from "~/providers/entities/product.service";
import { UnitTypeService } from "~/providers/entities/unit-type.service";
import { LateCode } from "~/providers/platform/late-code";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { productDraft, productFields, productRules } from "./product-fields";
import { ProductFieldsComponent } from "./product-fields.component";
import { ProductUnitsComponent } from "./product-units.component";
import { featureValues, noTraits, traitLists, type Traits, TraitsOfTypes, unlisted } from "./traits";
import { ProductTraitsComponent } from "./traits.component";
import { TypeChoice } from "./type-choice";

/** With what its type wants to know of it. */
type KnownProduct = Product & { traits?: Traits };

/** What the other tabs show comes when they are opened. */
const late = {
  dashboard: new LateCode(() => import("~/components/products/dashboard/product-single-dashboard.component")),
  faults: new LateCode(() => import("~/components/faults/fault-list.component")),
  maintenance: new LateCode(() => import("~/components/maintenance/maintenance-color-table.component")),
  map: new LateCode(() => import("~/components/vehicle/product-map/product-map.component")),
  notifications: new LateCode(
    () => import("~/components/notifications/product-notification-config/product-notification-config.component"),
  ),
  charts: new LateCode(() => import("~/components/reports/product-single-report.component")),
};

/** One vehicle or machine, with all that is known of it. */
@Component({
  selector: "product-detail",
  imports: [
    CutTextDirective,
    FaultListPage,
    FormField,
    FormPartComponent,
    LateCodeComponent,
    MaintenanceColorTableComponent,
    ProductFieldsComponent,
    ProductMapComponent,
    ProductNotificationConfigComponent,
    ProductSingleDashboardComponent,
    ProductSingleReportComponent,
    ProductTraitsComponent,
    ProductUnitsComponent,
    RecordStateComponent,
    TypePictureComponent,
    ZepAutoCompleteComponent,
    ZepDetailPageComponent,
    ZepSwitchFieldComponent,
    ZepTabDirective,
    ZepTextFieldComponent,
    ZepTimeTextComponent,
  ],
  templateUrl: "./product-detail.page.html",
  styleUrl: "./product-detail.page.scss",
})
export class ProductDetailPage extends BaseDetailPageComponent<KnownProduct> {
  /**
   * The service gets this builder now, but load sets the expand on it later. It works because both
   * hold the same object; a new builder in load would not reach the service.
   */
  readonly #query = new QueryBuilder().setSelect("*");
  readonly service = inject(ProductService).setQueryBuilder(this.#query);
  protected readonly devices = inject(DeviceService);
  readonly #introductions = inject(IntroductionHistoryService);
  readonly #traits = inject(TraitsOfTypes);
  readonly #session = inject(TokenStorage);
  readonly #typeNames = inject(ProductTypeService).expandNames<ProductType>("ProductTypeNameTranslation");
  readonly #unitTypeNames = inject(UnitTypeService).expandNames<UnitType>("UnitTypeTranslation");
  /**
   * Reads the form inside a function, as the form is set further down and doesn't exist yet at
   * this point.
   */
  protected readonly choice = new TypeChoice(() => this.form.ProductType().value()?.Id);
  /**
   * A template sees the members of its class but not the constants of the module.
   */
  protected readonly late = late;

  readonly detail = {
    link: "/products",
    title: "LCOD_LBL_PRODUCT_DETAIL",
    tab: "details",
    edit: Abilities.productEdit,
    add: Abilities.productAdd,
    nameOf: ({ Name }: Product) => Name,
    isHeaded: true,
  };
  /**
   * Without a product the draft starts with StatusId 1 and no units.
   */
  readonly form = this.createForm({
    draft: (product) => ({
      ...productFields(product, product?.traits),
      StatusId: product?.StatusId ?? 1,
      units: product?.ProductToUnitToUnitType ?? [],
    }),
    lists: { traits: traitLists, units: { about: "UnitTypeId", says: ["UnitId", "UnitToUnitType"] } },
    below: { traits: { field: "ProductType", called: "LCOD_LBL_FEATURES" } },
    // The units are judged by their first row: an empty list, or a first row without a unit,
    // counts as missing.
    rules: (path) => {
      productRules(path, this.choice);
      validate(path.units, ({ value }) => (value()[0]?.UnitId ? undefined : { kind: "required" }));
    },
    // For a new product there is no stored record, so ProductId is undefined. Of each unit's row
    // just the two ids are sent, without the records nested in it.
    body: ({ units, ...fields }, stored) => {
      const ProductId = stored?.Id;
      const draft = productDraft(fields);
      // What unlisted finds in the stored product is sent along as long as the type stays the
      // same. Going from type 3 to type 5 leaves it undefined, and then the lists hold nothing but
      // the form's own values.
      const others = fields.ProductType?.Id === stored?.ProductTypeId ? unlisted(fields.traits, stored) : undefined;
      return {
        ...this.#alsoSent(fields.traits),
        ...draft,
        ProductToAttributeValue: [...(others?.attributes ?? []), ...draft.ProductToAttributeValue],
        ProductToFeatureValue: [...(others?.features ?? []), ...featureValues(fields.traits)].map(({ Id }) => ({
          ProductId,
          FeatureValueId: Id,
        })),
        ProductToUnitToUnitType: units.map(({ UnitId, UnitTypeId }) => ({ UnitId, UnitTypeId })),
      };
    },
    add: (product) => this.service.addProduct(product),
    update: async (product, id): Promise<KnownProduct> => {
      // Taken before the request is awaited, so that they are the traits as sent. They are put
      // back on the answer because the draft is made from product.traits.
      const traits: Traits = this.form.traits().value();
      return { ...(await this.service.updateProduct(product, id)), traits };
    },
  });

  /**
   * An id that has no text gives an empty status instead of failing.
   */
  protected readonly statusText = computed(() => stateTexts[this.form.StatusId().value()] ?? "");
  /** Its card comes along with the unit that is chosen. */
  readonly #device = computed(() => pickedOf(this.form.Device().value()));
  /**
   * Stands at "-" without a device, a card or a number, and #alsoSent sends that dash, too.
   */
  protected readonly simCardNumber = computed(() => this.#device()?.Simcard?.TelNo ?? "-");
  /**
   * As long as recordId is undefined the resource rests, so no history is asked for.
   */
  readonly #introduction = resource({
    params: () => this.recordId,
    loader: ({ params }) => this.#introductions.getIntroductionHistories(params),
  });
  /** The unit that the product had when the page was opened. */
  readonly #introduced = linkedSignal<Product | undefined, number | null | undefined>({
    source: this.record,
    // Keeps the first value that isn't undefined. A product read with device 8 gives 8, and still
    // does after device 12 has been stored. A null stays as well: a product opened without a
    // device remains so here.
    computation: (product, previous) => (previous?.value === undefined ? product?.DeviceId : previous.value),
  });
  /** As that unit has told it; another one hasn't told anything yet, also once it is stored. */
  protected readonly imsiNumber = computed(() => {
    // With 8 as the first device, choosing 12 shows "-", and going back to 8 shows the IMSI again.
    // The check with hasValue has to come first, because reading the value of a failed resource
    // throws.
    const isSame = this.#device()?.Id === this.#introduced();
    return (isSame && this.#introduction.hasValue() && this.#introduction.value()?.IMSI) || "-";
  });
  override async read(): Promise<void> {
    // A history that failed gets another try along with the record; one that has loaded is kept.
    // The reload isn't waited for.
    if (this.#introduction.error()) this.#introduction.reload();
    await super.read();
  }

  override cancel(): void {
    // The choice is held outside the form and belongs to this class, so it is dropped here besides
    // what the base class does.
    this.choice.drop();
    super.cancel();
  }

  /** A unit may have changed at once. What else is being edited stays as it is typed. */
  protected async readUnit({ UnitTypeId }: ProductToUnitToUnitType): Promise<void> {
    if (!this.isEditing()) return this.read();
    // Has to be taken before the wait, as catchUp can put another record in its place. If the
    // record is still the same object afterwards, it brings no news and the rows stay as typed.
    const former = this.record();
    await this.catchUp();
    // With rows for types 2 and 5 and a change to type 2, the row of type 2 is replaced by the
    // stored one and the row of type 5 stays. If the record no longer has that type, no row is
    // touched.
    const moved = this.record()?.ProductToUnitToUnitType?.find((row) => row.UnitTypeId === UnitTypeId);
    // It is the last that the user has said of this unit.
    if (moved && this.record() !== former)
      this.form.units().value.update((rows) => rows.map((row) => (row.UnitTypeId === UnitTypeId ? moved : row)));
  }

  protected override async load(id?: number): Promise<KnownProduct | undefined> {
    // The user's id is needed for the filter below, so it is awaited before the query is put
    // together.
    const userId = Number(await this.#session.getUserId());
    const related = [
      "ProductToFeatureValue($expand=FeatureValue($expand=Feature, FeatureValueTranslation))",
      "ProductToAttributeValue",
      `UnitChangeRequests($filter=UserId eq ${userId})`,
      `ProductToUnitToUnitType($expand=UnitToUnitType($expand=UnitType($expand=${this.#unitTypeNames}), Unit))`,
      "Status",
      "Device($expand=Simcard)",
      `ProductType($expand=Icon,${this.#typeNames})`,
      "ProductModel($expand=ProductBrand)",
    ];
    // Must come before super.load, which is to read with these related records; the form's units,
    // device and traits are drawn from them.
    this.#query.setExpand(related.join(", "));
    const product = await super.load(id);
    const typeId = product?.ProductTypeId;
    // A missing product is passed on as undefined. Otherwise the traits are awaited before the
    // record is handed over, as the draft is built from both; a product without a type gets
    // noTraits and spares the request.
    return product && { ...product, traits: typeId ? await this.#traits.read(typeId) : noTraits };
  }

  /** The back end has always been sent these along with the rest. */
  #alsoSent({ attributes }: Traits): Record<string, unknown> {
    // Each attribute becomes a field named by its id: id 12 with the text "A4" gives { "12": "A4"
    // }. A date goes before the text if there is one. In body these fields stand before the draft,
    // so the draft's own fields win.
    const values = attributes.map(({ id, value: { date, text } }) => [id, date ?? text] as const);
    return { ...Object.fromEntries(values), simCardNumber: this.simCardNumber(), imsiNumber: this.imsiNumber() };
  }
}
