/*
 * Changes the chosen values of a product's features together. The form is keyed by feature id, and
 * a second map, picked, remembers what was selected since the last load. Leaving a field and
 * building the body both ask chosenFor, which prefers that map to the stored row, so text left in
 * a field is not saved. Saving and cancelling empty the map, and loading hands the rows to the
 * panel.
 */
import { Component, inject } from "@angular/core";
import { applyEach, FormField, required } from "@angular/forms/signals";

import { type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import type { FeatureValue, ProductToFeatureValue } from "~/models/system/records";
import { FeatureValueService } from "~/providers/entities/feature-value.service";
import { FeatureService } from "~/providers/entities/feature.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { ProductService } from "~/providers/entities/product.service";
import { ProductValuesFormComponent } from "./product-values-form.component";
import { type ProductValues, ProductValuesPanel } from "./product-values-panel";

/** What was chosen for a product, one field for each feature. */
@Component({
  selector: "feature-values-form",
  imports: [FormField, ProductValuesFormComponent, ZepAutoCompleteComponent],
  template: `
    <product-values-form [page]="this">
      @for (row of record()?.rows; track row.FeatureValueId) {
        @let feature = row.FeatureValue?.Feature;
        @let field = form[featureOf(row)];
        <zep-auto-complete
          isLanguage
          [label]="texts.name(feature?.FeatureTranslation)"
          [displayName]="['FeatureValueTranslation', 'Value']"
          [customSearch]="types.searchFeatureValueFor"
          [searchParam]="panel.product().ProductTypeId"
          [extraParam]="feature?.Id"
          [searchParamTwo]="getParentFeatureValueIdFor(feature?.ParentId)"
          [formField]="field"
          (onSelected)="picked[featureOf(row)] = $event"
          (touch)="field().value.set(chosenFor(row))"
        />
      }
    </product-values-form>
  `,
})
export class FeatureValuesFormComponent extends BaseDetailPageComponent<ProductValues<ProductToFeatureValue>> {
  protected readonly panel = inject<ProductValuesPanel<ProductToFeatureValue>>(ProductValuesPanel);
  readonly service = null;
  readonly #products = inject(ProductService);
  protected readonly types = inject(ProductTypeService);
  readonly #names = inject(FeatureService).expandNames("FeatureTranslation");
  readonly #valueNames = inject(FeatureValueService).expandNames("FeatureValueTranslation");
  readonly detail = { title: "LCOD_LBL_FEATURE", edit: Abilities.productEdit, add: Abilities.productEdit };
  /** What was chosen since, by feature. Text that is typed and not picked only searches, so this comes back. */
  protected picked: Record<number, Picked<FeatureValue>> = {};

  /**
   * A template reaches members of its class but not functions of the module, hence this alias.
   */
  protected readonly featureOf = featureOf;

  readonly form = this.createForm({
    // Rows of features 4 and 7 give a draft with the keys 4 and 7. Two rows of one feature would
    // share a key, and the later one would win.
    draft: (stored): Record<number, Picked<FeatureValue>> =>
      Object.fromEntries((stored?.rows ?? []).map((row) => [featureOf(row), row.FeatureValue ?? null])),
    // The rule holds for every feature in the draft: a value can be exchanged here but not
    // emptied.
    rules: (path) => applyEach(path, (value) => required(value)),
    // The draft is ignored on purpose, since a field may hold typed text. Record and id are
    // replaced together: a row with FeatureValueId 11 whose feature has the picked value 12 goes
    // out with 12 in both places.
    body: (_, stored) => ({
      rows: stored!.rows.map((row) => {
        const FeatureValue = this.chosenFor(row)!;
        return { ...row, FeatureValue, FeatureValueId: FeatureValue.Id };
      }),
    }),
    add: () => Promise.reject(new Error("Values are added one by one.")),
    update: async ({ rows = [] }, id) => {
      await this.#products.updateProductFeatureValues(id, rows);
      // Reached once the update has succeeded. If it fails, the picks remain and another attempt
      // to save still finds them.
      this.picked = {};
      return this.load(id);
    },
  });

  override cancel(): void {
    // Without this a dropped pick would return when its field is next left, or go out with the
    // next save.
    this.picked = {};
    super.cancel();
  }

  protected chosenFor(row: ProductToFeatureValue): FeatureValue | null {
    return pickedOf(this.picked[featureOf(row)]) ?? row.FeatureValue ?? null;
  }

  /** The value that shows for a parent feature, stored or not: it limits what its features can have. */
  protected getParentFeatureValueIdFor(parentFeatureId: number | null | undefined): number {
    // Reads the form and not the stored rows, so another value picked for the parent narrows its
    // features at once, before saving. If the field of parent 4 holds the value with Id 9, the
    // result is 9; a feature without a parent looks up key 0, which normally has no entry and
    // gives 0.
    return pickedOf(this.form().value()[parentFeatureId ?? 0])?.Id ?? 0;
  }

  protected override async load(id?: number): Promise<ProductValues<ProductToFeatureValue>> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setOrder("FeatureValueId")
      .setExpand(`FeatureValue($expand=Feature($expand=${this.#names}), ${this.#valueNames})`);
    const { dataList: rows } = await this.#products.getProductFeatureValues(id!, query);
    this.panel.rows.set(rows);
    return { Id: id!, rows };
  }
}

/**
 * Draft, picks and template must agree on this key. Rows whose FeatureValue is missing fall
 * together under 0.
 */
function featureOf({ FeatureValue }: ProductToFeatureValue): number {
  return FeatureValue?.FeatureId ?? 0;
}
