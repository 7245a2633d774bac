/*
 * Loads the product that the address names and then mounts its map, which gets both the id and the
 * record.
 */
import { Component, resource, inject } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { ProductMapComponent } from "~/components/vehicle/product-map/product-map.component";
import { QueryBuilder } from "~/models/query/query-builder";
import { ProductService } from "~/providers/entities/product.service";

/** Where a product of the sample has been today. */
@Component({
  selector: "track-show",
  imports: [ProductMapComponent],
  template: `
    @if (product.hasValue()) {
      <product-map-component [id]="product.value().Id" [product]="product.value()" />
    }
  `,
})
export class TrackShow {
  readonly #products = inject(ProductService);
  readonly #id = Number(inject(ActivatedRoute).snapshot.queryParamMap.get("id"));
  /**
   * The map waits for `hasValue()`, so a failed load leaves the page empty instead of throwing in
   * the template.
   */
  protected readonly product = resource({
    loader: async () => {
      // Brings the product's type and that type's icon in the same request.
      const query = new QueryBuilder().setExpand("ProductType($expand=Icon)");
      return (await this.#products.setQueryBuilder(query).getEntity(this.#id)).data;
    },
  });
}
