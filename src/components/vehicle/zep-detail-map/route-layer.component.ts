import { Component, computed, effect, inject, input } from "@angular/core";

import { distanceBetween } from "~/components/map/geometry";
import { MapLineComponent } from "~/components/map/map-line.component";
import { MapMarkersComponent } from "~/components/map/map-markers.component";
import { MapViewComponent } from "~/components/map/map-view.component";
import type { Spot } from "~/components/map/scene/thing";
import type { Position } from "~/models/position";
import { roundedText } from "~/models/rounded-text";
import { DirectionsService, type Way } from "~/providers/platform/directions.service";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";

/** Where a way begins and ends. */
export interface Route {
  readonly from: Position;
  readonly to: Position;
}

/** So much room take the notice that offers to guide there, and the name of the vehicle. */
const ROOM = { below: 110, side: 110 };

/** The length stands below the middle of the way, above or beside it. */
const SPOTS: readonly Spot[] = [
  [0, 6],
  [0, -22],
  [10, -8, 1],
  [-10, -8, -1],
];

/** The way to a vehicle, with its length. Where nobody knows the roads it is a straight line, and says so. */
@Component({
  selector: "route-layer",
  imports: [MapLineComponent, MapMarkersComponent],
  template: `
    @if (!way.isLoading()) {
      <zep-map-line [path]="path()" [color]="color" [width]="way.value() ? 5 : 2" [dash]="way.value() ? [] : [8, 6]" />
      <zep-map-markers [rank]="20" [markers]="middle()" [look]="look()" />
    }
  `,
})
export class RouteLayerComponent {
  readonly route = input.required<Route>();

  readonly #texts = inject(Texts);
  protected readonly way = new Reading<Way | undefined>();
  protected readonly color = "#2149c1";
  protected readonly path = computed(() => this.way.value()?.path ?? [this.route().from, this.route().to]);
  protected readonly middle = computed(() => {
    const path = this.path();
    if (path.length > 2) return [path[Math.floor(path.length / 2)]];
    const [one, other] = path;
    const half = (a: number, b: number) => (a + b) / 2;
    return [{ Latitude: half(one.Latitude, other.Latitude), Longitude: half(one.Longitude, other.Longitude) }];
  });
  protected readonly look = computed(() => {
    const way = this.way.value();
    const metres = way?.distance ?? distanceBetween(this.route().from, this.route().to);
    const distance = `${roundedText(metres / 1000, 1)} km`;
    const name = { text: way ? distance : `${this.#texts.own("asTheCrowFlies")}: ${distance}`, font: "600 13px" };
    return () => ({ name, spots: SPOTS, isNamed: true });
  });

  constructor() {
    const directions = inject(DirectionsService);
    const view = inject(MapViewComponent);
    effect(() => {
      const { from, to } = this.route();
      this.way.set(undefined);
      void this.way.start(() => directions.find(from, to)).then(() => view.fit(this.path(), ROOM));
    });
  }
}
