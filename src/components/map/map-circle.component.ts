/*
 * Draws a filled disc on a canvas layer of its own, which joins the surrounding map when the
 * component is created and leaves it when that is destroyed. A changed input marks the layer as
 * changed, and the map then calls #draw in its next frame.
 */
import { Component, DestroyRef, effect, inject, input } from "@angular/core";
import Layer from "ol/layer/Layer.js";
import type { FrameState } from "ol/Map.js";

import type { Position } from "~/models/position";
import { MapViewComponent } from "./map-view.component";
import { toPoint } from "./projection";
import { FrameCanvas } from "./scene/frame-canvas";

/** A disc around a place, with its radius in metres on the ground. */
@Component({ selector: "zep-map-circle", template: "" })
export class MapCircleComponent {
  readonly center = input.required<Position>();
  readonly radius = input.required<number>();
  readonly color = input.required<string>();

  readonly #canvas = new FrameCanvas();

  constructor() {
    const { map } = inject(MapViewComponent);
    const layer = new Layer({ render: (frame) => this.#draw(frame), zIndex: 10 });
    map.addLayer(layer);
    inject(DestroyRef).onDestroy(() => {
      map.removeLayer(layer);
      layer.dispose();
    });
    // #draw runs outside this effect, so the inputs are read here for a change of them to be
    // noticed.
    effect(() => [this.center(), this.radius(), this.color()].forEach(() => layer.changed()));
  }

  #draw(frame: FrameState): HTMLElement {
    const { context, element } = this.#canvas;
    this.#canvas.begin(frame);
    const { resolution, center } = frame.viewState;
    const [x, y] = toPoint(this.center());
    // The map stretches with the latitude.
    const radius = this.radius() / Math.cos((this.center().Latitude * Math.PI) / 180);
    // The map's y grows upwards and the canvas's downwards, hence the swapped order for y.
    const [right, down] = [x - center[0], center[1] - y].map((metres) => metres / resolution);
    const [width, height] = frame.size;
    context.save();
    context.scale(frame.pixelRatio, frame.pixelRatio);
    context.beginPath();
    // A radius of 100 m at latitude 60 is 200 in the map's metres, and 100 pixels at a resolution
    // of 2.
    context.arc(width / 2 + right, height / 2 + down, radius / resolution, 0, 2 * Math.PI);
    context.fillStyle = this.color();
    context.fill();
    context.restore();
    return element;
  }
}
