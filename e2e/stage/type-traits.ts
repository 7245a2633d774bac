/*
 * Loads a product type by the `id` of the address and shows its attributes or its features. Both
 * need the id of the loaded type, and the features also the record itself, so nothing is mounted
 * before the answer is there.
 */
import { Component, inject, resource } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { AttributeComponent } from "~/app/main/product-types/attribute.component";
import { FeatureComponent } from "~/app/main/product-types/feature.component";
import { QueryBuilder } from "~/models/query/query-builder";
import { ProductTypeService } from "~/providers/entities/product-type.service";

/** What describes the products of a type: `&tab=features` has their features in the place of the attributes. */
@Component({
  selector: "type-traits-show",
  imports: [AttributeComponent, FeatureComponent],
  template: `
    @if (type.value(); as type) {
      @if (tab === "features") {
        <feature-component [productTypeId]="type.Id" [productType]="type" />
      } @else {
        <attribute-component [productTypeId]="type.Id" />
      }
    }
  `,
  styles: `
    :host > * {
      display: block;
      height: 100%;
    }
  `,
})
export class TypeTraitsShow {
  readonly #query = inject(ActivatedRoute).snapshot.queryParamMap;
  readonly #types = inject(ProductTypeService);
  /**
   * Only "features" changes the view; without `tab` the attributes come up.
   */
  protected readonly tab = this.#query.get("tab");
  /**
   * Runs once for each instance, since it reads no signal. Without `id` in the address it asks for
   * type 0.
   */
  protected readonly type = resource({
    loader: async () =>
      (await this.#types.setQueryBuilder(new QueryBuilder().setSelect("*")).getEntity(Number(this.#query.get("id"))))
        .data,
  });
}
