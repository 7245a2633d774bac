import { booleanAttribute, Component, computed, input, output, signal, viewChild } from "@angular/core";

import { areaOf } from "~/components/map/geometry";
import { MapTypeMenuComponent } from "~/components/map/map-type-menu.component";
import { firstMap, type MapType } from "~/components/map/map-types";
import type { MapPoint } from "~/components/vehicle/map-point";
import { ZepMapComponent } from "~/components/vehicle/zep-map/zep-map.component";
import type { Position } from "~/models/position";

/** A geofence on a map with products that belong to it, and the way that one of them took. */
@Component({
  selector: "geofence-map",
  imports: [MapTypeMenuComponent, ZepMapComponent],
  template: `
    <zep-info-map
      [data]="products()"
      [dataLine]="route()"
      [geofenceLines]="corners()"
      [calculatedPolygonArea]="area()"
      [maps]="maps()"
      [zoom]="10"
      [isLabelName]="true"
      [isOptimized]="false"
      [isPolygonEditable]="isEditable()"
      [isPolygonUpdateable]="isEditable()"
      (polygonChanged)="moved.emit($event[0])"
    />
    <div class="zep-tools"><zep-map-type-menu [(mapType)]="mapType" /></div>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      min-height: 0;
    }

    .zep-tools {
      position: absolute;
      top: 12px;
      right: 12px;
    }
  `,
})
export class GeofenceMapComponent {
  readonly corners = input.required<readonly Position[]>();
  readonly products = input.required<readonly MapPoint[]>();
  readonly route = input<readonly MapPoint[]>([]);
  /** The corners can be moved and sent. */
  readonly isEditable = input(false, { transform: booleanAttribute });
  /** The corners as the user wants them. */
  readonly moved = output<readonly Position[]>();

  private readonly map = viewChild(ZepMapComponent);
  protected readonly mapType = signal<MapType>("road");
  protected readonly maps = computed(() => [{ ...firstMap, mapType: this.mapType() }]);
  /** In decares. */
  protected readonly area = computed(() => areaOf(this.corners()) / 1000);

  /** Corners stand elsewhere than they are stored. */
  hasMovedCorners(): boolean {
    return !!this.map()?.hasMovedCorners();
  }
}
