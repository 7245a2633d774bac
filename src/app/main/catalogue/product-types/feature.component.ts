/*
 * Lists the features of one product type, with their values expanded so that the record beside the
 * list can work from the row. Two inputs steer it: the type's id, used for the read and for the
 * expanded links, and the type itself, from which the parent's id is derived. Through the
 * FeaturesOfType token the component hands its own instance to what is created beneath it, which
 * then sees the same rows, ids and opened record.
 */
import { Component, computed, forwardRef, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { Feature, ProductType } from "~/models/system/records";
import { FeatureValueService } from "~/providers/entities/feature-value.service";
import { FeatureService } from "~/providers/entities/feature.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { FeaturesOfType } from "./features-of-type";
import { TypeFeatureComponent } from "./type-feature.component";

/** The features from whose values the products of a type choose. Beside them stand those values, or what is added. */
@Component({
  selector: "feature-component",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
  providers: [{ provide: FeaturesOfType, useExisting: forwardRef(() => FeatureComponent) }],
})
export class FeatureComponent extends BaseListPageComponent<Feature> implements FeaturesOfType {
  readonly productTypeId = input.required<number>();
  readonly productType = input.required<Pick<ProductType, "ParentId">>();
  /**
   * Null for a type with no parent. Derived from the input, so a type that is moved under another
   * parent passes the new id on without a reload of this component.
   */
  readonly parentTypeId = computed(() => this.productType().ParentId);

  readonly service = null;
  readonly #types = inject(ProductTypeService);
  /**
   * Neither text of names depends on the type, so both are built once here and reused each time
   * the definition is computed.
   */
  readonly #names = inject(FeatureService).expandNames("FeatureTranslation");
  readonly #valueNames = inject(FeatureValueService).expandNames("FeatureValueTranslation");
  override readonly tableSize = 10;

  /**
   * Waits for the first reader because productTypeId is a required input and has no value during
   * construction. Each FeatureValue carries its links to this type only: for type 7 the inner
   * filter reads "ProductTypeId eq 7", so a value that type 7 doesn't have arrives with an empty
   * ProductTypeToFeatureValue. The parent feature is expanded with its names as well, since the
   * second column and the search read them.
   */
  readonly #list = computed<ListDefinition<Feature>>(() => ({
    expand: `FeatureValue($expand=${this.#valueNames},ProductTypeToFeatureValue($filter=ProductTypeId eq ${this.productTypeId()})), Parent($expand= ${this.#names}), ${this.#names}`,
    order: "Id",
    dataColumns: [
      { name: "FeatureTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs" },
      { name: "Parent.FeatureTranslation[0].Value", label: "LCOD_LBL_PARENT_NAME", fxShow: "xs" },
    ],
    notExpandable: true,
    record: { at: TypeFeatureComponent, name: "LCOD_LBL_FEATURE_VALUE_LIST" },
    langSearch: ["FeatureTranslation", "Parent/FeatureTranslation"],
    add: { ability: Abilities.productTypeEdit },
  }));

  get list() {
    return this.#list();
  }

  protected override read(query: QueryBuilder): Promise<Response<Feature>> {
    return this.#types.getProductTypesFeatures(this.productTypeId(), query);
  }
}
