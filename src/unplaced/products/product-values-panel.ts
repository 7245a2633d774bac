import { Directive, input, type OnInit, signal, type Type } from "@angular/core";

import { BaseComponent } from "~/components/base.component";
import { SideRecord } from "~/components/frames/side-record";
import type { Product } from "~/models/system/records";

/** All values of one kind that a product has. They are stored together. */
export interface ProductValues<Row> {
  /** That of the product. */
  Id: number;
  rows: readonly Row[];
}

/**
 * The base of the panels that show one kind of values of a product. Whoever may change products edits all of them at
 * once, or adds one.
 */
@Directive()
export abstract class ProductValuesPanel<Row = unknown> extends BaseComponent implements OnInit {
  readonly productId = input.required<number>();
  readonly product = input.required<Pick<Product, "ProductTypeId">>();

  /** The forms that show the values and add one. */
  protected abstract readonly values: Type<unknown>;
  protected abstract readonly adding: Type<unknown>;
  /** What the product has already. */
  readonly rows = signal<readonly Row[]>([]);
  /** Either form gives way to the values as they are stored then. */
  readonly opened = new SideRecord(() => this.#show());

  ngOnInit(): void {
    this.#show();
  }

  #show(): void {
    if (!this.opened.place()) this.opened.open(this.productId());
  }
}
