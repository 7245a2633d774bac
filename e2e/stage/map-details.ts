/*
 * Sets the bar with the vehicles beside the drawer with their charts and keeps the state that both
 * share. The bar sends a new query, which makes `page` load, and the rows go back to both; a
 * clicked marker changes the product that both have chosen. Dashboards open in a sheet from below.
 */
import { Component, inject, resource, signal } from "@angular/core";
import { MatBottomSheet } from "@angular/material/bottom-sheet";
import { ActivatedRoute } from "@angular/router";

import { MapDetailBottom } from "~/components/vehicle/map-detail-bottom/map-detail-bottom.component";
import { QueryBuilder } from "~/models/query/query-builder";
import { GpsListService } from "~/providers/entities/gps-list.service";
import { MapDetailBarComponent } from "~/unplaced/vehicle/map-detail-bar/map-detail-bar.component";
import { MapDrawerReportsComponent } from "~/unplaced/vehicle/map-drawer-reports/map-drawer-reports.component";

/** What the map shows beside and below it: its vehicles page by page, the chosen one's charts, and its cards. */
@Component({
  selector: "map-details-show",
  imports: [MapDetailBarComponent, MapDrawerReportsComponent],
  template: `
    <map-detail-bar
      [productGpsList]="page.value()?.dataList ?? []"
      [productDataLength]="page.value()?.totalCount"
      [selectedProductId]="productId()"
      (productQueryBuilderChange)="query.set($event)"
      (markerClicked)="productId.set($event)"
      (openDashboardChange)="open($event)"
    />
    <map-drawer-reports [productGpsList]="page.value()?.dataList ?? []" [selectedProductId]="productId()" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template: 100% / 360px 400px;
      gap: 16px;
      height: 100%;
    }
  `,
})
export class MapDetailsShow {
  readonly #sheet = inject(MatBottomSheet);
  readonly #rows = inject(GpsListService);
  /**
   * The default applies before the conversion, so an address without `id` chooses product 1 and
   * not 0.
   */
  protected readonly productId = signal(Number(inject(ActivatedRoute).snapshot.queryParamMap.get("id") ?? 1));
  /**
   * The first page: 30 rows from the start, ordered by id so that pages don't overlap.
   */
  protected readonly query = signal(new QueryBuilder().setExpand("Product").setOrder("Id").setTop(30).setSkip(0));
  protected readonly page = resource({
    // Reading the signal here ties loading to it: each new builder starts a request. Changing the
    // present builder in place would not, as the signal compares by identity. While rows load, the
    // template falls back to an empty list.
    params: () => this.query(),
    loader: ({ params }) => this.#rows.setQueryBuilder(params).fetch(),
  });

  /**
   * The number that the bar sends reaches the sheet as its injected data.
   */
  protected open(data: number): void {
    this.#sheet.open(MapDetailBottom, { data });
  }
}
