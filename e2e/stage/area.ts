/*
 * Mounts the map with an editable geofence and prints the number of corners and the first latitude
 * below it, so that a change can be read as text. The corners go in through `geofenceLines`, and
 * `polygonChanged` writes the first polygon of its event back into the same signal.
 */
import { Component, signal } from "@angular/core";

import type { MapPoint } from "~/components/vehicle/map-point";
import { ZepMapComponent } from "~/components/vehicle/zep-map/zep-map.component";
import type { Position } from "~/models/position";

const place = (Latitude: number, Longitude: number): Position => ({ Latitude, Longitude });

/** A geofence with two vehicles, whose corners the user moves and saves. */
@Component({
  selector: "area-show",
  imports: [ZepMapComponent],
  template: `
    <zep-info-map
      [isLabelName]="true"
      [isPolygonUpdateable]="true"
      [isOptimized]="false"
      [data]="vehicles"
      [geofenceLines]="corners()"
      [calculatedPolygonArea]="12.346"
      [zoom]="10"
      (polygonChanged)="corners.set($event[0])"
    />
    <output>{{ corners().length }}: {{ corners()[0].Latitude.toFixed(2) }}</output>
  `,
  styles: `
    output {
      position: absolute;
      left: 8px;
      bottom: 8px;
    }
  `,
})
export class AreaShow {
  /**
   * A rectangle, which prints "4: 39.50" at first. The template reads the first corner, so the
   * list must not become empty.
   */
  protected readonly corners = signal([place(39.5, 32.5), place(39.5, 33), place(39.8, 33), place(39.8, 32.5)]);
  /**
   * Here `x` is the latitude and `y` the longitude, so both vehicles lie inside the rectangle.
   * They differ in the forms of label and icon that a point can have.
   */
  protected readonly vehicles: readonly MapPoint[] = [
    {
      x: 39.7,
      y: 32.7,
      label: "34 MGZ 536 <b>çekici</b>",
      iconUrl: { Icon: { ImagePath: "truck", Path: null } },
      info: { object: new Map([["Cihaz", "862451047895961"]]) },
    },
    { x: 39.6, y: 32.9, label: { text: "TR-07", color: "#b3261e" }, iconUrl: { IconColorCode: "#b3261e" } },
  ];
}
