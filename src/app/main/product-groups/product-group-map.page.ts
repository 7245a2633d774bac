/*
 * Keeps the map of one fleet in step with the id in its route. Each set of route parameters
 * empties the shared signals and then starts the inherited fetch, for which readPositions supplies
 * the rows. The template hands the page itself to the map, so the state set here is what the map
 * has to work with.
 */
import { Component, inject } from "@angular/core";
import { takeUntilDestroyed } from "@angular/core/rxjs-interop";
import { ActivatedRoute } from "@angular/router";

import { BaseMapPageComponent } from "~/components/vehicle/base-map-page.component";
import { VehicleMapComponent } from "~/components/vehicle/vehicle-map.component";
import { ConstantParameters } from "~/models/constant-parameters";
import { positionRow } from "~/models/position-row";
import { QueryBuilder } from "~/models/query/query-builder";
import type { GpsListRow } from "~/models/system/records";
import { GpsListService } from "~/providers/entities/gps-list.service";

/** Where the products of one fleet were last, the newest position first. */
@Component({
  selector: "product-group-map",
  imports: [VehicleMapComponent],
  template: `<vehicle-map [page]="this" />`,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class ProductGroupMapPage extends BaseMapPageComponent {
  readonly #positions = inject(GpsListService);
  override readonly hasFleets = false;
  id = "";

  constructor() {
    super();
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((parameters) => {
        // The router can keep this page and change just the id, so the work is done for each
        // emission. The id has to be set before the fetch, because readPositions takes it from the
        // field.
        this.id = parameters.get("id") ?? "";
        // Another fleet's positions must not pass for this one's.
        this.showDetailMap.set(false);
        this.productGpsList.set([]);
        void this.fetchProductGpsList();
      });
  }

  protected override async readPositions(): Promise<GpsListRow[]> {
    // An id such as "" or "12a" gives an empty list without a request; "12" goes on as the number
    // 12.
    if (!/^\d+$/.test(this.id)) return [];
    const query = new QueryBuilder()
      .setExpand(
        `Product($expand=PeriodicParameterValue($filter=(ParameterId eq ${ConstantParameters.ignitionStatus})), ` +
          "ProductType($expand=Icon))",
      )
      .setOrder("DeviceDateTime desc")
      .setSkip(0);
    return (await this.#positions.setQueryBuilder(query).fetchByGroup(Number(this.id))).dataList.map(positionRow);
  }

  /** Whoever opens the list begins with its first product. */
  override toggleLeft(): void {
    // An empty list sets no focus, and a product that is in focus already keeps it.
    const first = this.productGpsList().at(0);
    if (first && this.focusProductId() === undefined) this.focusProductId.set(first.ProductId);
    super.toggleLeft();
  }
}
