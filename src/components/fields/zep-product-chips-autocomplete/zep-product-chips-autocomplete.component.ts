import { Component, inject } from "@angular/core";

import { productCard } from "~/components/fields/search/product-card";
import {
  chipsImports,
  ZepChipsAutocompleteComponent,
} from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import type { Product } from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";

/** Picks several products. */
@Component({
  selector: "zep-product-chips-autocomplete",
  imports: [chipsImports],
  templateUrl: "../zep-chips-autocomplete/zep-chips-autocomplete.component.html",
})
export class ZepProductChipsAutocompleteComponent extends ZepChipsAutocompleteComponent<Product> {
  protected override readonly card = productCard();
  readonly #products = inject(ProductService);

  protected override usualSearch() {
    return super.usualSearch() ?? this.#products.productSearch;
  }
}
