/*
 * Shows an area on the map of the surrounding MapViewComponent and lets its corners be dragged.
 * Data runs one way: the path input fills the polygon, dragging changes that polygon in place, and
 * `currentPath` reads the result. The input itself never learns of a drag, so the parent has to
 * ask for the outline when it wants it.
 */
import { Component, DestroyRef, effect, inject, input, output } from "@angular/core";
import Feature from "ol/Feature.js";
import Polygon from "ol/geom/Polygon.js";
import Modify from "ol/interaction/Modify.js";
import VectorLayer from "ol/layer/Vector.js";
import type MapBrowserEvent from "ol/MapBrowserEvent.js";
import VectorSource from "ol/source/Vector.js";
import Fill from "ol/style/Fill.js";
import Stroke from "ol/style/Stroke.js";
import Style from "ol/style/Style.js";

import type { Position } from "~/models/position";
import { MapViewComponent } from "./map-view.component";
import { toPoint, toPosition } from "./projection";

/** An area with its outline, whose corners can be dragged. */
@Component({ selector: "zep-map-polygon", template: "" })
export class MapPolygonComponent {
  readonly path = input.required<readonly Position[]>();
  readonly isEditable = input(false);
  readonly color = input("#ac2525");
  readonly outline = input("#5d1414");
  /** Somebody has pressed on it, perhaps to drag a corner. */
  readonly pressed = output();

  readonly #polygon = new Polygon([[]]);

  constructor() {
    const { map } = inject(MapViewComponent);
    const source = new VectorSource({ features: [new Feature(this.#polygon)] });
    const layer = new VectorLayer({ source, zIndex: 15, updateWhileInteracting: true, updateWhileAnimating: true });
    const corners = new Modify({ source });
    const press = ({ pixel }: MapBrowserEvent) => {
      // Asks this layer alone, so a marker on top doesn't hide the hit; 8 pixels of tolerance let
      // a press just beside a corner count.
      const hits = map.getFeaturesAtPixel(pixel, { layerFilter: (other) => other === layer, hitTolerance: 8 });
      if (hits.length) this.pressed.emit();
    };
    map.addLayer(layer);
    map.addInteraction(corners);
    // The cast only satisfies the typings; the event listened to is "pointerdown", which comes
    // before any dragging. Removal needs the same name and function.
    map.on("pointerdown" as "click", press);
    inject(DestroyRef).onDestroy(() => {
      map.un("pointerdown" as "click", press);
      map.removeInteraction(corners);
      map.removeLayer(layer);
      layer.dispose();
    });
    // A new path array overwrites whatever has been dragged until then.
    effect(() => this.#polygon.setCoordinates([this.path().map(toPoint)]));
    effect(() => corners.setActive(this.isEditable()));
    effect(() => {
      const fill = new Fill({ color: `color-mix(in srgb, ${this.color()} 25%, transparent)` });
      layer.setStyle(new Style({ fill, stroke: new Stroke({ color: this.outline(), width: 2 }) }));
    });
  }

  /** The outline as it stands now, with dragged corners; the first isn't repeated at the end. */
  currentPath(): Position[] {
    const [ring] = this.#polygon.getCoordinates();
    // The ring may or may not repeat its first point: A, B, C, A becomes A, B, C, while A, B, C
    // stays. A lone point isn't taken for a closed ring.
    const isClosed = ring.length > 1 && ring[0].every((part, axis) => part === ring.at(-1)![axis]);
    return (isClosed ? ring.slice(0, -1) : ring).map(toPosition);
  }
}
