/*
 * Shows the maintenance history of one product, or the list for all products with a button above
 * it. That button calls the list's own `onAddClick` through a view query, since the host has no
 * form itself.
 */
import { Component, inject, viewChild } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { MaintenanceHistoryListComponent } from "~/unplaced/maintenance/maintenance-history-list.component";
import { MaintenanceListComponent } from "~/unplaced/maintenance/maintenance-list.component";

/** A product's maintenance, or with `&tab=all` that of all products, which gets its button from its host. */
@Component({
  selector: "maintenance-show",
  imports: [MaintenanceHistoryListComponent, MaintenanceListComponent],
  template: `
    @if (tab === "all") {
      <button type="button" (click)="all()?.onAddClick()">Record</button>
      <app-maintenance-list />
    } @else {
      <app-maintenance-history-list [productId]="productId" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-rows: auto;
      height: 100vh;
    }
  `,
})
export class MaintenanceShow {
  readonly #query = inject(ActivatedRoute).snapshot.queryParamMap;
  protected readonly tab = this.#query.get("tab");
  /**
   * Without `product` in the address this is 0; only the history uses it.
   */
  protected readonly productId = Number(this.#query.get("product"));
  /**
   * Undefined until the list is rendered, and for good in the other branch, hence the `?.` in the
   * template.
   */
  protected readonly all = viewChild(MaintenanceListComponent);
}
