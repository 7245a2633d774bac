/*
 * Keeps one disc on the map of the surrounding MapViewComponent. The constructor builds a single
 * feature and layer, and effects then write the inputs into them, so a new centre, radius or
 * colour never adds a second layer.
 */
import { Component, DestroyRef, effect, inject, input } from "@angular/core";
import Feature from "ol/Feature.js";
import { circular } from "ol/geom/Polygon.js";
import VectorLayer from "ol/layer/Vector.js";
import VectorSource from "ol/source/Vector.js";
import Fill from "ol/style/Fill.js";
import Style from "ol/style/Style.js";

import type { Position } from "~/models/position";
import { MapViewComponent } from "./map-view.component";

/** A disc around a place, with its radius in metres on the ground. */
@Component({ selector: "zep-map-circle", template: "" })
export class MapCircleComponent {
  readonly center = input.required<Position>();
  readonly radius = input.required<number>();
  readonly color = input.required<string>();

  constructor() {
    const { map } = inject(MapViewComponent);
    const area = new Feature();
    const source = new VectorSource({ features: [area] });
    const layer = new VectorLayer({ source, zIndex: 10 });
    map.addLayer(layer);
    inject(DestroyRef).onDestroy(() => {
      map.removeLayer(layer);
      layer.dispose();
    });
    effect(() => {
      const { Latitude, Longitude } = this.center();
      // The circle is computed in degrees on the globe and projected afterwards, which keeps the
      // radius true to the ground: at 60 degrees north, 1000 metres come out about 2000 map units
      // wide.
      area.setGeometry(circular([Longitude, Latitude], this.radius(), 64).transform("EPSG:4326", "EPSG:3857"));
    });
    effect(() => layer.setStyle(new Style({ fill: new Fill({ color: this.color() }) })));
  }
}
