import { Component } from "@angular/core";

import type { MapPoint } from "~/components/vehicle/map-point";
import { ZepMapComponent } from "~/components/vehicle/zep-map/zep-map.component";

/** The places around a breach, the way between them, and the area that nobody changes here. */
@Component({
  selector: "breach-show",
  imports: [ZepMapComponent],
  template: `
    <zep-info-map
      [isPolygonEditable]="false"
      [data]="steps"
      [dataLine]="steps"
      [geofenceLines]="corners"
      [calculatedPolygonArea]="0"
    />
  `,
})
export class BreachShow {
  /** The last one lies where a unit without a fix stands. */
  protected readonly steps: readonly MapPoint[] = [0, 1, 2, 3, 4, 5].map((step) => ({
    x: step === 5 ? 0 : 39.6 + 0.002 * step,
    y: step === 5 ? 0 : 32.7 + 0.002 * (step % 2),
    info: { title: `862451047895961 – ${step + 1}`, description: "O'Neil & <i>Işık</i>" },
  }));
  protected readonly corners = [
    { Latitude: 39.6, Longitude: 32.69 },
    { Latitude: 39.6, Longitude: 32.71 },
    { Latitude: 39.605, Longitude: 32.7 },
  ];
}
