/*
 * Shows a position as a dot within a circle whose radius is the accuracy in metres. Both follow
 * the inputs, while the picture of the dot is made once for each component and used again at every
 * move.
 */
import { Component, computed, input } from "@angular/core";

import { MapCircleComponent } from "~/components/map/map-circle.component";
import { MapMarkersComponent } from "~/components/map/map-markers.component";
import { themeColor } from "~/components/map/scene/colors";
import { drawPicture } from "~/components/map/scene/picture";
import type { Position } from "~/models/position";

/** The user's own place on the map, with how far off it may be. */
@Component({
  selector: "own-position-layer",
  imports: [MapCircleComponent, MapMarkersComponent],
  template: `
    <zep-map-circle color="#d7d0d066" [center]="position()" [radius]="accuracy()" />
    <zep-map-markers [rank]="5" [markers]="markers()" [look]="look" />
  `,
})
export class OwnPositionLayerComponent {
  readonly position = input.required<Position>();
  readonly accuracy = input.required<number>();
  protected readonly markers = computed(() => [this.position()]);
  /**
   * The anchor [9, 9] is the middle of the 18 by 18 picture, so the dot lies centred on the place
   * instead of standing above it.
   */
  readonly #dot = drawPicture(18, 18, [9, 9], (context) => {
    // The order matters: the white disc of radius 9 comes first, and the coloured one of radius 6
    // over it leaves a rim of 3.
    for (const [radius, color] of [
      [9, "#fff"],
      [6, themeColor("--mat-sys-primary")],
    ] as const) {
      context.beginPath();
      context.arc(9, 9, radius, 0, 2 * Math.PI);
      context.fillStyle = color;
      context.fill();
    }
  });
  protected readonly look = () => ({ picture: this.#dot });
}
