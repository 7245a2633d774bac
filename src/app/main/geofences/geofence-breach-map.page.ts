/*
 * Shows the route of one geofence breach. The resource runs #read, which fetches the breach with
 * its product and geofence, then the product type, and last the positions between the first and
 * the last breach time. The computed value picks the position where the product is drawn and turns
 * the rest into input for the map. The template looks at loading and error first, so when it gets
 * to an undefined value there is nothing to draw.
 */
import { Component, computed, inject, resource } from "@angular/core";

import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { ZepNoDataFoundComponent } from "~/components/notices/zep-no-data-found/zep-no-data-found.component";
import type { MapPoint } from "~/components/vehicle/map-point";
import type { GpsHistory } from "~/models/history/records";
import { QueryBuilder } from "~/models/query/query-builder";
import { GeofenceBreachService } from "~/providers/entities/geofence-breach.service";
import { GpsHistoryService } from "~/providers/entities/gps-history.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { idInAddress } from "~/providers/platform/id-in-address";
import { readValue } from "~/providers/rest/read-value";
import { Texts } from "~/providers/texts/texts";
import { GeofenceMapComponent } from "./geofence-map.component";
import { placeInfo, productPoint } from "./product-point";

/** The way that a product took while it was on the wrong side of a geofence. */
@Component({
  selector: "geofence-breach-map",
  imports: [FailureComponent, GeofenceMapComponent, WaitingDialComponent, ZepNoDataFoundComponent],
  template: `
    @if (breach.isLoading()) {
      <zep-waiting-dial />
    } @else if (breach.error()) {
      <zep-failure [title]="texts.own('positionsFailed')" [error]="breach.error()" (retry)="breach.reload()" />
    } @else if (shown(); as shown) {
      <geofence-map [corners]="shown.corners" [products]="[shown.product]" [route]="shown.route" />
    } @else {
      <app-zep-no-data-found [showEditButton]="false" />
    }
  `,
  styles: `
    :host {
      display: grid;
      height: 100%;
      background: var(--mat-sys-surface-container-low);
    }
  `,
})
export class GeofenceBreachMapComponent {
  protected readonly texts = inject(Texts);
  readonly #placeOf = placeInfo();
  readonly #breaches = inject(GeofenceBreachService);
  readonly #positions = inject(GpsHistoryService);
  readonly #types = inject(ProductTypeService);
  readonly #id = idInAddress();

  protected readonly breach = resource({ params: () => this.#id, loader: ({ params }) => this.#read(params) });
  protected readonly shown = computed(() => {
    const breach = readValue(this.breach);
    // #read returns undefined for a breach without a product, and an empty list when no positions
    // came. Both end here, so positions[0] below is there.
    if (!breach?.positions.length) return undefined;
    const { positions, product, type, corners } = breach;
    // A latitude or longitude that is null or 0 rules a position out as the product's place.
    const located = positions.filter(({ Latitude, Longitude }) => Latitude && Longitude);
    // A type with an icon puts the product at the last located position, otherwise it stands at
    // the first. Of three located positions that is the third or the first. If none is located,
    // the first position read is taken.
    const at = located.at(type?.Icon ? -1 : 0) ?? positions[0];
    const info = new Map(this.#placeOf(at));
    // Without an icon the serial number is shown as the name, in a copy that leaves the product as
    // read. A missing serial number falls back to the name.
    const named = type?.Icon ? product : { ...product, Name: product.SerialNo ?? product.Name };
    return { corners, product: productPoint(named, type, at, info), route: positions.map(pointOf) };
  });

  async #read(id: number) {
    const query = new QueryBuilder()
      .setSelect("*")
      .setExpand("Product($expand=ProductType), GeofenceDefinition($expand=GeofenceCoordinate)");
    const { data } = await this.#breaches.setQueryBuilder(query).getGeofenceDefinitionByGeofenceBreachId(id);
    if (!data?.Product) return undefined;
    const { Product: product, GeofenceDefinition: geofence } = data;
    const type = product.ProductTypeId ? await this.#types.getProductTypesWithIcons(product.ProductTypeId) : undefined;
    const { body } = await this.#positions.getGpsHistoryForAreaBreach(
      data.ProductId,
      data.FirstBreachDateTime,
      data.LastBreachDateTime,
    );
    return { product, type, corners: geofence?.GeofenceCoordinate ?? [], positions: body ?? [] };
  }
}

/**
 * Latitude goes into x and longitude into y, the reverse of the usual order.
 */
function pointOf({ Id, Latitude, Longitude }: GpsHistory): MapPoint {
  return { id: String(Id), x: Latitude, y: Longitude };
}
