/*
 * Passes a product, its id or both on to the maintenance table unchanged. Neither is required
 * here, and what the table shows without them is its own matter.
 */
import { Component, input } from "@angular/core";

import { MaintenanceColorTableComponent } from "~/components/maintenance/maintenance-color-table.component";
import type { Product } from "~/models/system/records";

/** A product's maintenance, for other screens to place. */
@Component({
  selector: "app-maintenance-history-list",
  imports: [MaintenanceColorTableComponent],
  template: `<app-maintenance-color-table [product]="product()" [productId]="productId()" />`,
})
export class MaintenanceHistoryListComponent {
  readonly product = input<Product>();
  readonly productId = input<number>();
}
