import { afterNextRender, Component, DestroyRef, inject, output } from "@angular/core";
import { takeUntilDestroyed } from "@angular/core/rxjs-interop";
import type { Coordinate } from "ol/coordinate.js";
import Feature from "ol/Feature.js";
import MultiPoint from "ol/geom/MultiPoint.js";
import Point from "ol/geom/Point.js";
import Polygon from "ol/geom/Polygon.js";
import KeyboardPan from "ol/interaction/KeyboardPan.js";
import VectorLayer from "ol/layer/Vector.js";
import type MapBrowserEvent from "ol/MapBrowserEvent.js";
import VectorSource from "ol/source/Vector.js";
import CircleStyle from "ol/style/Circle.js";
import Fill from "ol/style/Fill.js";
import Stroke from "ol/style/Stroke.js";
import Style from "ol/style/Style.js";

import type { Position } from "~/models/position";
import { InformationService } from "~/providers/platform/information.service";
import { OpenForms } from "~/providers/session/open-forms";
import { Texts } from "~/providers/texts/texts";
import { crossesItself } from "./geometry";
import { MapViewComponent } from "./map-view.component";
import { toPosition } from "./projection";
import { themeColor } from "./scene/colors";

/** So near to the first corner a press finishes the outline, in pixels; on the last one, as a second press does. */
const NEAR = { first: 20, last: 12 };
/** Pixels by which an arrow key moves the map: corners are set more exactly than a map is looked through. */
const STEP = 20;

/**
 * As long as it is there, presses on the map set the corners of an area, as does Enter in the middle of the map. Sides never
 * cross: a corner that would make them is refused.
 */
@Component({
  selector: "zep-map-drawing",
  template: "",
  host: { "(document:keydown.escape)": "takeBack($event)" },
})
export class MapDrawingComponent {
  /** The corners in the order in which they were set, the first one once. */
  readonly drawn = output<Position[]>();

  readonly #map = inject(MapViewComponent).map;
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);
  /** In the map's metres. */
  #corners: Coordinate[] = [];
  readonly #sketch = new Polygon([[]]);

  constructor() {
    // Fewer corners are set anew at once.
    inject(OpenForms).add(() => this.#corners.length > 2);
    const view = inject(MapViewComponent);
    const map = this.#map;
    const source = new VectorSource({ features: [new Feature(this.#sketch)] });
    const layer = new VectorLayer({ source, zIndex: 200, updateWhileInteracting: true, updateWhileAnimating: true });
    layer.setStyle(sketchStyle(() => this.#corners));
    const steps = new KeyboardPan({ pixelDelta: STEP, duration: 0 });
    const follow = ({ coordinate, dragging }: MapBrowserEvent) => {
      if (!dragging) this.#show(coordinate);
    };
    const followMiddle = () => {
      if (map.getTargetElement()?.matches(":focus-visible")) this.#show(map.getView().getCenter());
    };
    map.addLayer(layer);
    map.addInteraction(steps);
    map.on("pointermove", follow);
    map.getView().on("change:center", followMiddle);
    view.setDrawing(true);
    const destroyed = inject(DestroyRef);
    // Corners may have been set before. Whoever waits for the area listens only once this one stands.
    afterNextRender(() => view.corners?.pipe(takeUntilDestroyed(destroyed)).subscribe((corner) => this.#set(corner)));
    destroyed.onDestroy(() => {
      map.getView().un("change:center", followMiddle);
      map.un("pointermove", follow);
      map.removeInteraction(steps);
      map.removeLayer(layer);
      layer.dispose();
      view.setDrawing(false);
    });
  }

  /** Escape takes back the last corner, unless it was meant for a menu, a drawer or another part that closes by it. */
  protected takeBack({ defaultPrevented, target }: Event): void {
    if (defaultPrevented || (target as Element).closest("aside, [role=dialog]")) return;
    this.#corners.pop();
    this.#show();
  }

  #set(corner: Coordinate): void {
    const isThere = this.#isAt(0, corner, NEAR.first) || this.#isAt(-1, corner, NEAR.last);
    if (isThere && this.#corners.length < 3) return;
    const outline = (isThere ? this.#corners : [...this.#corners, corner]).map(toPosition);
    if (crossesItself(outline, isThere)) {
      this.#notices.showSnackBar("warning", this.#texts.own("sideCrosses"));
      return;
    }
    if (isThere) {
      this.#corners = [];
      this.#show();
      this.drawn.emit(outline);
    } else {
      this.#corners.push(corner);
      this.#show();
    }
  }

  #isAt(place: number, [x, y]: Coordinate, reach: number): boolean {
    const corner = this.#corners.at(place);
    return !!corner && Math.hypot(x - corner[0], y - corner[1]) <= reach * this.#map.getView().getResolution()!;
  }

  #show(aim?: Coordinate): void {
    const next = aim && this.#corners.length && !this.#isAt(0, aim, NEAR.first) ? [aim] : [];
    this.#sketch.setCoordinates([[...this.#corners, ...next, ...this.#corners.slice(0, 1)]]);
  }
}

/** The first corner stands out: the outline ends there. */
function sketchStyle(corners: () => readonly Coordinate[]): Style[] {
  const color = themeColor("--mat-sys-primary");
  const stroke = new Stroke({ color, width: 2 });
  return [
    new Style({ fill: new Fill({ color: `color-mix(in srgb, ${color} 12%, transparent)` }), stroke }),
    new Style({
      image: new CircleStyle({ radius: 4, fill: new Fill({ color }) }),
      geometry: () => new MultiPoint([...corners().slice(1)]),
    }),
    new Style({
      image: new CircleStyle({ radius: 7, fill: new Fill({ color: "#fff" }), stroke }),
      geometry: () => (corners().length ? new Point(corners()[0]) : undefined),
    }),
  ];
}
