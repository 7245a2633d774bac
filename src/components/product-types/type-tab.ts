import type { Signal } from "@angular/core";

/** What takes the place of a list of a product type has to know whose list that is. */
export abstract class TypeTab {
  abstract readonly productTypeId: Signal<number>;
}
