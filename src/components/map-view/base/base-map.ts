import { signal } from "@angular/core";
import type OlMap from "ol/Map.js";

import type { MapType } from "~/components/map-view/map-types";
import type { Scene } from "~/components/map-view/scene/scene";

/** What lies under everything: tiles of the chosen type where the settings name some, and the built-in map below them. */
export class BaseMap {
  readonly attribution = signal("");

  constructor(
    readonly map: OlMap,
    readonly scene: Scene,
  ) {}

  setType(type: MapType): void {
    void type;
  }

  end(): void {
    this.attribution.set("");
  }
}
