import { Component, computed, DestroyRef, effect, inject, input, output } from "@angular/core";
import Feature from "ol/Feature.js";
import MultiPoint from "ol/geom/MultiPoint.js";
import Polygon from "ol/geom/Polygon.js";
import Modify from "ol/interaction/Modify.js";
import VectorLayer from "ol/layer/Vector.js";
import type MapBrowserEvent from "ol/MapBrowserEvent.js";
import VectorSource from "ol/source/Vector.js";
import CircleStyle from "ol/style/Circle.js";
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
  /** Somebody has pressed on it or drags a corner. */
  readonly pressed = output();
  /** A press that moved nothing and met no marker. */
  readonly clicked = output();

  /** The corner below the pointer. */
  readonly #held = computed(
    () => new Style({ image: new CircleStyle({ radius: 6, fill: new Fill({ color: this.outline() }) }) }),
  );
  readonly #polygon = new Polygon([[]]);

  constructor() {
    const { map, scene } = inject(MapViewComponent);
    const source = new VectorSource({ features: [new Feature(this.#polygon)] });
    const layer = new VectorLayer({ source, zIndex: 15, updateWhileInteracting: true, updateWhileAnimating: true });
    // A finger takes hold of corners less exactly than a mouse.
    const corners = new Modify({
      source,
      pixelTolerance: matchMedia("(pointer: coarse)").matches ? 20 : 10,
      style: () => this.#held(),
    });
    let before = this.#polygon;
    let isPinched = false;
    corners.on("modifystart", () => {
      before = this.#polygon.clone();
      this.pressed.emit();
    });
    // A press on a side puts a corner there, which is meant to be dragged. Whoever only pressed has changed nothing, nor
    // has he who zooms with two fingers, one of them on a corner.
    corners.on("modifyend", () => {
      const [former, outline] = [before, this.#polygon].map((polygon) => polygon.getCoordinates()[0]);
      if (isPinched) return this.#polygon.setCoordinates([former]);
      if (outline.length <= former.length) return;
      const [x, y] = outline.find((corner, place) => corner.join() !== former[place]?.join())!;
      const [sideX, sideY] = before.getClosestPoint([x, y]);
      if (Math.hypot(x - sideX, y - sideY) < 4 * map.getView().getResolution()!) this.#polygon.setCoordinates([former]);
    });
    // The map would draw all of itself again to find out what lies below a press.
    const isOnArea = ({ coordinate }: MapBrowserEvent) => {
      const [x, y] = coordinate;
      if (scene.thingAt(x, y, 0)) return false;
      const [edgeX, edgeY] = this.#polygon.getClosestPoint(coordinate);
      const reach = 8 * map.getView().getResolution()!;
      return this.#polygon.intersectsCoordinate(coordinate) || Math.hypot(x - edgeX, y - edgeY) <= reach;
    };
    const press = (event: MapBrowserEvent) => {
      isPinched = (event.activePointers?.length ?? 0) > 1;
      if (isOnArea(event)) this.pressed.emit();
    };
    const click = (event: MapBrowserEvent) => {
      if (isOnArea(event)) this.clicked.emit();
    };
    map.addLayer(layer);
    map.addInteraction(corners);
    map.on("pointerdown" as "click", press);
    map.on("click", click);
    inject(DestroyRef).onDestroy(() => {
      map.un("pointerdown" as "click", press);
      map.un("click", click);
      map.removeInteraction(corners);
      map.removeLayer(layer);
      layer.dispose();
    });
    effect(() => {
      const corners = this.path().map(toPoint);
      // Only an outline that ends where it began can be changed on all its sides.
      this.#polygon.setCoordinates([[...corners, ...corners.slice(0, 1)]]);
    });
    effect(() => corners.setActive(this.isEditable()));
    effect(() => {
      const fill = new Fill({ color: `color-mix(in srgb, ${this.color()} 12%, transparent)` });
      const stroke = new Stroke({ color: this.outline(), width: 2 });
      const area = new Style({ fill, stroke });
      // What can be dragged is seen.
      const handles = new Style({
        image: new CircleStyle({ radius: 5, fill: new Fill({ color: "#ffffff" }), stroke }),
        geometry: () => new MultiPoint(this.#polygon.getCoordinates()[0]),
      });
      layer.setStyle(this.isEditable() ? [area, handles] : area);
    });
  }

  /** The outline as it stands now, with dragged corners; the first isn't repeated at the end. */
  currentPath(): Position[] {
    return this.#polygon.getCoordinates()[0].slice(0, -1).map(toPosition);
  }
}
