/*
 * Keeps one line on the map of the surrounding MapViewComponent. Its geometry and layer are made
 * once; one effect feeds the path into the geometry, another turns the remaining inputs into
 * opacity and stroke. Moving the line therefore leaves its style alone, and the reverse.
 */
import { Component, DestroyRef, effect, inject, input } from "@angular/core";
import Feature from "ol/Feature.js";
import LineString from "ol/geom/LineString.js";
import VectorLayer from "ol/layer/Vector.js";
import VectorSource from "ol/source/Vector.js";
import Stroke from "ol/style/Stroke.js";
import Style from "ol/style/Style.js";

import type { Position } from "~/models/position";
import { MapViewComponent } from "./map-view.component";
import { toPoint } from "./projection";

/** A line through places, below all markers. */
@Component({ selector: "zep-map-line", template: "" })
export class MapLineComponent {
  readonly path = input.required<readonly Position[]>();
  readonly color = input("cornflowerblue");
  readonly opacity = input(0.7);
  readonly width = input(4);
  readonly dash = input<readonly number[]>();

  constructor() {
    const { map } = inject(MapViewComponent);
    const line = new LineString([]);
    const source = new VectorSource({ features: [new Feature(line)] });
    // Without the two update flags the line would be redrawn only after a drag or an animation of
    // the map has ended.
    const layer = new VectorLayer({ source, zIndex: 20, updateWhileInteracting: true, updateWhileAnimating: true });
    map.addLayer(layer);
    inject(DestroyRef).onDestroy(() => {
      map.removeLayer(layer);
      layer.dispose();
    });
    effect(() => line.setCoordinates(this.path().map(toPoint)));
    effect(() => {
      layer.setOpacity(this.opacity());
      // The copy turns the readonly input into the mutable array that Stroke takes; without a dash
      // the line is solid.
      const lineDash = this.dash() && [...this.dash()!];
      const stroke = new Stroke({ color: this.color(), width: this.width(), lineDash, lineJoin: "round" });
      layer.setStyle(new Style({ stroke }));
    });
  }
}
