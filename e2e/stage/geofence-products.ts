/*
 * Hands the `id` of the address to the list of a geofence's products and gives it the full height.
 */
import { Component, inject } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { ProductComponent } from "~/unplaced/geofences/geofence-products.component";

/** The products of the geofence that the address names. */
@Component({
  selector: "geofence-products-show",
  imports: [ProductComponent],
  template: `<geofence-products [geofenceDefinitionId]="id" />`,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class GeofenceProductsShow {
  /**
   * Read once from the snapshot; an address without `id` gives 0.
   */
  protected readonly id = Number(inject(ActivatedRoute).snapshot.queryParamMap.get("id"));
}
