import { afterNextRender, Component, DestroyRef, inject, output } from "@angular/core";
import Draw from "ol/interaction/Draw.js";
import type Polygon from "ol/geom/Polygon.js";
import MapBrowserEvent from "ol/MapBrowserEvent.js";
import Fill from "ol/style/Fill.js";
import Stroke from "ol/style/Stroke.js";
import CircleStyle from "ol/style/Circle.js";
import Style from "ol/style/Style.js";

import type { Position } from "~/models/position";
import { InformationService } from "~/providers/platform/information.service";
import { Texts } from "~/providers/texts/texts";
import { crossesItself } from "./geometry";
import { MapViewComponent } from "./map-view.component";
import { toPosition } from "./projection";
import { themeColor } from "./scene/colors";

/** As long as it is there, presses on the map set the corners of an area. */
@Component({
  selector: "zep-map-drawing",
  template: "",
  host: { "(document:keydown.escape)": "drawing.abortDrawing()" },
})
export class MapDrawingComponent {
  /** The corners in the order in which they were set, the first one once. An outline that crosses itself is refused. */
  readonly drawn = output<Position[]>();

  protected readonly drawing = new Draw({ type: "Polygon", stopClick: true, style: drawingStyle() });

  constructor() {
    const view = inject(MapViewComponent);
    const [notices, texts] = [inject(InformationService), inject(Texts)];
    const { map } = view;
    this.drawing.on("drawend", ({ feature }) => {
      const [ring] = (feature.getGeometry() as Polygon).getCoordinates();
      const corners = ring.slice(0, -1).map(toPosition);
      if (crossesItself(corners)) notices.showSnackBar("warning", texts.own("outlineCrosses"));
      else this.drawn.emit(corners);
    });
    map.addInteraction(this.drawing);
    view.setDrawing(true);
    // The map may have moved since.
    afterNextRender(() => {
      for (const { coordinate, originalEvent } of view.earlyCorners.splice(0))
        for (const type of ["pointerdown", "pointerup"]) {
          const press = new MapBrowserEvent(type, map, originalEvent as PointerEvent);
          press.pixel = map.getPixelFromCoordinate(coordinate);
          this.drawing.handleEvent(press);
        }
    });
    inject(DestroyRef).onDestroy(() => {
      map.removeInteraction(this.drawing);
      view.setDrawing(false);
    });
  }
}

function drawingStyle(): Style {
  const color = themeColor("--mat-sys-primary");
  return new Style({
    fill: new Fill({ color: `color-mix(in srgb, ${color} 12%, transparent)` }),
    stroke: new Stroke({ color, width: 2 }),
    image: new CircleStyle({ radius: 5, fill: new Fill({ color: "#fff" }), stroke: new Stroke({ color, width: 2 }) }),
  });
}
