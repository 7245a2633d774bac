/*
 * Fits the general auto-complete to products: template and imports are taken over from it
 * unchanged, and only the card is replaced, so a change to that shared template shows here too.
 */
import { Component } from "@angular/core";

import { productCard } from "~/components/fields/search/product-card";
import {
  autoCompleteImports,
  ZepAutoCompleteComponent,
} from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import type { Product } from "~/models/system/records";

/** Picks one product. */
@Component({
  selector: "zep-product-auto-complete",
  imports: [autoCompleteImports],
  templateUrl: "../zep-auto-complete/zep-auto-complete.component.html",
})
export class ZepProductAutoCompleteComponent extends ZepAutoCompleteComponent<Product> {
  protected override readonly card = productCard();
}
