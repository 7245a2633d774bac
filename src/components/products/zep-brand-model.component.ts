import { Component, inject, model } from "@angular/core";

import { PickerPair } from "~/components/fields/picker-pair/picker-pair";
import { isJustTyped, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import type { ProductBrand, ProductModel } from "~/models/system/records";
import { ProductBrandService } from "~/providers/entities/product-brand.service";
import { ProductModelService } from "~/providers/entities/product-model.service";

/** What has a model, such as a product. Where just the brand is known, the model holds it alone. */
export interface OfModel {
  ProductModel?: Partial<ProductModel> | null;
}

/** Picks a brand and one of its models. */
@Component({
  selector: "zep-brand-model",
  imports: [ZepAutoCompleteComponent],
  templateUrl: "../fields/picker-pair/picker-pair.component.html",
  styleUrl: "../fields/picker-pair/picker-pair.component.scss",
})
export class ZepBrandModelComponent extends PickerPair<OfModel, ProductBrand, ProductModel> {
  readonly value = model<OfModel>({});
  protected readonly outerLabel = "LCOD_LBL_BRAND";
  protected readonly innerLabel = "LCOD_LBL_MODEL";
  readonly #brands = inject(ProductBrandService);
  readonly #models = inject(ProductModelService);

  protected readonly pair = this.pairOf(this.value, {
    split: ({ ProductModel }) => ({
      outer: pickedOf(ProductModel?.ProductBrand) ?? null,
      inner: pickedOf(ProductModel as ProductModel) ?? null,
    }),
    join: (_, brand, model) => ({ ProductModel: { ...model, ProductBrand: brand ?? null } }),
  });

  protected async readOuters(): Promise<ProductBrand[]> {
    return (await this.#brands.getProductBrands()).dataList;
  }

  protected async readInners(brandId: number): Promise<ProductModel[]> {
    return (await this.#models.getModelsByBrandId(brandId)).dataList;
  }

  /** Some brands have no models. */
  protected override innerNeeded(): string {
    return this.texts.own("modelNeeded");
  }

  /** The model stays until there is another brand, or none. */
  protected override changeOuter(outer: Picked<ProductBrand>): void {
    this.pair.set({ outer, inner: isJustTyped(outer) ? this.pair().inner : null });
  }
}
