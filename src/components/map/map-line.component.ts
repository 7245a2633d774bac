import { Component, DestroyRef, effect, inject, input } from "@angular/core";
import Layer from "ol/layer/Layer.js";
import type { FrameState } from "ol/Map.js";

import type { Position } from "~/models/position";
import { MapViewComponent } from "./map-view.component";
import { toPoint } from "./projection";
import { FrameCanvas } from "./scene/frame-canvas";

/** A line through places, below all markers. It is drawn anew in each frame, which takes less than a millisecond. */
@Component({ selector: "zep-map-line", template: "" })
export class MapLineComponent {
  readonly path = input.required<readonly Position[]>();
  readonly color = input("cornflowerblue");
  readonly opacity = input(0.7);
  readonly width = input(4);
  readonly dash = input<readonly number[]>();

  readonly #canvas = new FrameCanvas();
  /** The places in the map's metres: x and y in turn. */
  #points = new Float64Array();

  constructor() {
    const { map } = inject(MapViewComponent);
    const layer = new Layer({ render: (frame) => this.#draw(frame), zIndex: 20 });
    map.addLayer(layer);
    inject(DestroyRef).onDestroy(() => {
      map.removeLayer(layer);
      layer.dispose();
    });
    effect(() => {
      const path = this.path();
      this.#points = new Float64Array(2 * path.length);
      path.forEach((position, index) => this.#points.set(toPoint(position), 2 * index));
      layer.changed();
    });
    effect(() => {
      this.#canvas.element.style.opacity = String(this.opacity());
      [this.color(), this.width(), this.dash()].forEach(() => layer.changed());
    });
  }

  #draw(frame: FrameState): HTMLElement {
    const { context, element } = this.#canvas;
    this.#canvas.begin(frame);
    const { pixelRatio, size, viewState } = frame;
    const scale = pixelRatio / viewState.resolution;
    const [width, height] = [size[0] * pixelRatio, size[1] * pixelRatio];
    const [left, top] = [viewState.center[0] - width / scale / 2, viewState.center[1] + height / scale / 2];
    const points = this.#points;
    const edge = this.width() * pixelRatio;

    context.beginPath();
    let [fromX, fromY] = [(points[0] - left) * scale, (top - points[1]) * scale];
    let isAway = true;
    for (let index = 2; index < points.length; index += 2) {
      const [x, y] = [(points[index] - left) * scale, (top - points[index + 1]) * scale];
      // Steps that nobody can see are taken together.
      if (Math.abs(x - fromX) < 1 && Math.abs(y - fromY) < 1 && index < points.length - 2) continue;
      const isOutside =
        Math.max(x, fromX) < -edge ||
        Math.min(x, fromX) > width + edge ||
        Math.max(y, fromY) < -edge ||
        Math.min(y, fromY) > height + edge;
      if (!isOutside) {
        if (isAway) context.moveTo(fromX, fromY);
        context.lineTo(x, y);
      }
      isAway = isOutside;
      [fromX, fromY] = [x, y];
    }
    context.strokeStyle = this.color();
    context.lineWidth = edge;
    context.lineJoin = "round";
    context.setLineDash((this.dash() ?? []).map((length) => length * pixelRatio));
    context.stroke();
    return element;
  }
}
