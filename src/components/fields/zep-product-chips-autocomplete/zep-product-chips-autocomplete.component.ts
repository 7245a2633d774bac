import { Component, inject, input } from "@angular/core";

import { productCard } from "~/components/fields/search/product-card";
import {
  chipsImports,
  ZepChipsAutocompleteComponent,
} from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { outside } from "~/models/query/conditions";
import type { Product } from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";

/** Picks several products. */
@Component({
  selector: "zep-product-chips-autocomplete",
  imports: [chipsImports],
  templateUrl: "../zep-chips-autocomplete/zep-chips-autocomplete.component.html",
})
export class ZepProductChipsAutocompleteComponent extends ZepChipsAutocompleteComponent<Product> {
  /** What those meet that are stored already. With it, thousands of them needn't be read to be left out. */
  readonly members = input("");

  protected override readonly card = productCard();
  readonly #products = inject(ProductService);
  /** What the user has put in and taken out since they were read. */
  readonly #added = new Set<number>();
  readonly #removed = new Set<number>();

  protected override usualSearch() {
    if (!this.members()) return super.usualSearch() ?? this.#products.productSearch;
    return (text: string) => {
      const added = this.value().flatMap(({ Id }) => (this.#added.has(Id) ? Id : []));
      return this.#products.productSearchAmong(text, outside(this.members(), [...this.#removed], added));
    };
  }

  protected override pick(product: Product): void {
    super.pick(product);
    this.#added.add(product.Id);
  }

  protected override remove(product: Product): void {
    super.remove(product);
    this.#removed.add(product.Id);
  }
}
