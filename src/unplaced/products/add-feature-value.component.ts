/*
 * Adds one feature value to a product in two steps. The first field picks a feature the product
 * has no value of yet, and changing it clears the second field, so that a value of the former
 * feature can't stay behind. The second field appears once a feature is picked, and a value the
 * product already has for the parent feature narrows it. Saving compares the choice with the rows
 * of the surrounding panel, then the form's body makes a link row of it that goes to the product
 * service.
 */
import { Component, computed, inject } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepRecordFormComponent } from "~/components/frames/zep-record-form/zep-record-form.component";
import { Abilities } from "~/models/abilities";
import type { Feature, FeatureValue, ProductToFeatureValue } from "~/models/system/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { ProductService } from "~/providers/entities/product.service";
import { InformationService } from "~/providers/platform/information.service";
import { ProductValuesPanel } from "./product-values-panel";

/** Chooses a value of a feature of which the product has none. */
@Component({
  selector: "add-feature-value",
  imports: [FormField, ZepAutoCompleteComponent, ZepRecordFormComponent],
  template: `
    <zep-record-form [page]="this">
      <zep-auto-complete
        isLanguage
        label="LCOD_LBL_FEATURE"
        [displayName]="['FeatureTranslation', 'Value']"
        [customSearch]="types.searchFeatureExcluding"
        [searchParam]="panel.product().ProductTypeId"
        [extraParam]="existingFeatureIds()"
        [formField]="form.Feature"
        (valueChange)="form.FeatureValue().value.set(null)"
      />
      @if (feature(); as feature) {
        <zep-auto-complete
          isLanguage
          label="LCOD_LBL_FEATURE_VALUE"
          [displayName]="['FeatureValueTranslation', 'Value']"
          [customSearch]="types.searchFeatureValueFor"
          [searchParam]="panel.product().ProductTypeId"
          [extraParam]="feature.Id"
          [searchParamTwo]="parentFeatureValueId()"
          [formField]="form.FeatureValue"
        />
      }
    </zep-record-form>
  `,
})
export class AddFeatureValueComponent extends BaseDetailPageComponent<ProductToFeatureValue & { Id: number }> {
  protected readonly panel = inject<ProductValuesPanel<ProductToFeatureValue>>(ProductValuesPanel);
  readonly service = null;
  readonly #products = inject(ProductService);
  readonly #notices = inject(InformationService);
  protected readonly types = inject(ProductTypeService);
  readonly detail = { title: "LCOD_LBL_FEATURE", edit: Abilities.productEdit, add: Abilities.productEdit };
  readonly form = this.createForm({
    draft: () => ({ Feature: null as Picked<Feature>, FeatureValue: null as Picked<FeatureValue> }),
    rules: (path) => {
      required(path.Feature);
      required(path.FeatureValue);
      picked(path.Feature);
      picked(path.FeatureValue);
    },
    // The assertion leans on the rules above: without a picked record, reading its Id would throw.
    // The row carries the whole record next to its id, so both describe the same value.
    body: ({ FeatureValue: choice }) => {
      const FeatureValue = pickedOf(choice)!;
      return { ProductId: this.panel.productId(), FeatureValueId: FeatureValue.Id, FeatureValue };
    },
    // What comes back is the value that was sent, not an answer of the service.
    add: async (value) => {
      await this.#products.addProductFeatureValue(this.panel.productId(), value);
      return value as ProductToFeatureValue & { Id: number };
    },
    update: () => Promise.reject(new Error("Values are only added here.")),
  });
  protected readonly feature = computed(() => pickedOf(this.form.Feature().value()));
  /**
   * A row without its FeatureValue adds nothing to the list: rows of feature 4, of none and of
   * feature 7 give [4, 7].
   */
  protected readonly existingFeatureIds = computed(() =>
    this.panel.rows().flatMap(({ FeatureValue }) => FeatureValue?.FeatureId ?? []),
  );
  /** What the product has of the parent feature limits the choice. */
  protected readonly parentFeatureValueId = computed(() => {
    // With ParentId 4, a row of feature 4 that has FeatureValueId 9 gives 9. The check of parent
    // inside the search matters for a feature without one: an undefined parent would otherwise
    // equal the missing FeatureId of a row that has no FeatureValue.
    const parent = this.feature()?.ParentId;
    return this.panel.rows().find(({ FeatureValue }) => parent && FeatureValue?.FeatureId === parent)?.FeatureValueId;
  });

  /**
   * Compares by value id with the rows that the values form loaded into the panel. On a match
   * nothing is sent and the form stays as it is, with a warning.
   */
  override async save(): Promise<void> {
    const id = pickedOf(this.form.FeatureValue().value())?.Id;
    if (!this.panel.rows().some(({ FeatureValueId }) => FeatureValueId === id)) return super.save();
    this.#notices.showSnackBar("warning", "This feature is used");
  }
}
