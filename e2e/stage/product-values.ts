/*
 * Loads one product by the `id` of the address and hands it to the widgets for its values:
 * attributes and features together, or the parameter history. Until the product is there, nothing
 * is rendered, so the widgets never start without one.
 */
import { Component, inject, resource } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { QueryBuilder } from "~/models/query/query-builder";
import { ProductService } from "~/providers/entities/product.service";
import { ParameterHistoryComponent } from "~/unplaced/parameters/parameter-history.component";
import { AttributeValueComponent } from "~/unplaced/products/attribute-value.component";
import { FeatureValueComponent } from "~/unplaced/products/feature-value.component";

/** What is known of one product: written down, chosen from lists, and with `&tab=history` reported by its unit. */
@Component({
  selector: "product-values-show",
  imports: [AttributeValueComponent, FeatureValueComponent, ParameterHistoryComponent],
  template: `
    @if (product.value(); as product) {
      @if (tab === "history") {
        <parameter-history [product]="product" />
      } @else {
        <section aria-label="Attributes">
          <attribute-value [productId]="product.Id" [product]="product" />
        </section>
        <section aria-label="Features">
          <feature-value [productId]="product.Id" [product]="product" />
        </section>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      overflow: auto;
    }
  `,
})
export class ProductValuesShow {
  readonly #query = inject(ActivatedRoute).snapshot.queryParamMap;
  readonly #products = inject(ProductService);
  /**
   * Any value but "history", and none at all, shows attributes and features.
   */
  protected readonly tab = this.#query.get("tab");
  /**
   * The loader depends on no signal, so it runs once for each instance. An address without `id`
   * asks for product 0. In the template, `as product` hides this resource behind the loaded
   * record.
   */
  protected readonly product = resource({
    loader: async () =>
      (await this.#products.setQueryBuilder(new QueryBuilder().setSelect("*")).getEntity(Number(this.#query.get("id"))))
        .data,
  });
}
