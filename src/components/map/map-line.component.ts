/*
 * Draws a path as one stroke on a canvas layer that belongs to the surrounding map. A new path is
 * turned into map coordinates once; each frame then takes a thinned version of them, kept for the
 * current scale level, and strokes the parts near the visible area. Changes of the look ask for a
 * new frame without touching the coordinates.
 */
import { Component, DestroyRef, effect, inject, input } from "@angular/core";
import Layer from "ol/layer/Layer.js";
import type { FrameState } from "ol/Map.js";

import type { Position } from "~/models/position";
import { MapViewComponent } from "./map-view.component";
import { toPoint } from "./projection";
import { distinctSteps } from "./scene/distinct-steps";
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
  /** Those that can be told apart, and the scale at which that holds: a power of two of metres a pixel. */
  #steps = new Float64Array();
  /**
   * Undefined until the first frame and after a new path, which makes #stepsAt work out the steps
   * anew.
   */
  #level?: number;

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
      // Otherwise the old path's steps would stay in use until the level changes.
      this.#level = undefined;
      layer.changed();
    });
    effect(() => {
      this.#canvas.element.style.opacity = String(this.opacity());
      [this.color(), this.width(), this.dash()].forEach(() => layer.changed());
    });
  }

  /**
   * A resolution of 3 gives level 1, so steps told apart at 2 metres a pixel serve for all
   * resolutions from 2 up to 4.
   */
  #stepsAt(level: number): Float64Array {
    if (level !== this.#level) this.#steps = distinctSteps(this.#points, 2 ** level);
    this.#level = level;
    return this.#steps;
  }

  #draw(frame: FrameState): HTMLElement {
    const { context, element } = this.#canvas;
    this.#canvas.begin(frame);
    const { pixelRatio, size, viewState } = frame;
    const scale = pixelRatio / viewState.resolution;
    const [width, height] = [size[0] * pixelRatio, size[1] * pixelRatio];
    // The map's coordinates at the canvas's upper left corner, from which the pixels are counted.
    const [left, top] = [viewState.center[0] - width / scale / 2, viewState.center[1] + height / scale / 2];
    const steps = this.#stepsAt(Math.floor(Math.log2(viewState.resolution)));
    const edge = this.width() * pixelRatio;

    context.beginPath();
    let [toX, toY] = [NaN, NaN];
    // Four numbers make one step: x and y of its start, then x and y of its end.
    for (let index = 0; index < steps.length; index += 4) {
      const [fromX, fromY] = [(steps[index] - left) * scale, (top - steps[index + 1]) * scale];
      const [x, y] = [(steps[index + 2] - left) * scale, (top - steps[index + 3]) * scale];
      // A step is left out when both ends lie beyond the same side, by more than the line's width
      // so that no thick edge is cut off.
      const isOutside =
        Math.max(x, fromX) < -edge ||
        Math.min(x, fromX) > width + edge ||
        Math.max(y, fromY) < -edge ||
        Math.min(y, fromY) > height + edge;
      if (isOutside) continue;
      // Steps that meet stay one line, with round joins and running dashes. NaN equals nothing, so
      // the first step drawn begins with moveTo, as does one after a gap.
      if (fromX !== toX || fromY !== toY) context.moveTo(fromX, fromY);
      context.lineTo(x, y);
      [toX, toY] = [x, y];
    }
    context.strokeStyle = this.color();
    context.lineWidth = edge;
    context.lineJoin = "round";
    context.setLineDash((this.dash() ?? []).map((length) => length * pixelRatio));
    context.stroke();
    return element;
  }
}
