import { effect, inject } from "@angular/core";
import Layer from "ol/layer/Layer.js";
import type { FrameState } from "ol/Map.js";

import { type Grid, gridAt } from "./grid";
import { LandPainter } from "./land-painter";
import { Pieces } from "./pieces";
import { Sheet } from "./sheet";
import type { Sight } from "./sight";
import { Surroundings } from "./surroundings";

/** Milliseconds of a frame that may go into painting: while the map moves, while it rests, and as long as it is empty. */
const [BUSY, FREE, FIRST] = [2, 6, 25];

/**
 * The built-in map's land. A drag only moves what is painted. When the scale changes, the sheet on view stretches along,
 * until the one for the new scale fills the window.
 */
export class Ground {
  readonly layer = new Layer({ render: (frame) => this.#draw(frame) });
  readonly #element = document.createElement("div");
  readonly #surroundings = new Surroundings();
  readonly #pieces = inject(Pieces);
  readonly #spare: HTMLCanvasElement[] = [];
  #shown?: Sheet;
  #next?: Sheet;
  #before?: Sight;
  #hasGrid = true;
  #isLate = false;

  /** Is told the grid on view whenever it changes, and tells whether a frame has enough to do already. */
  constructor(
    private readonly showGrid: (grid?: Grid) => void,
    private readonly isBusy: (frame: FrameState) => boolean,
  ) {
    this.#element.className = "ground";
    this.#element.style.cssText = "position: absolute; inset: 0; overflow: hidden; background: var(--zep-map-land)";
    this.#element.append(this.#surroundings.element);
    // Finer land has come.
    effect(() => {
      this.#pieces.count();
      this.layer.changed();
    });
  }

  setGrid(hasGrid: boolean): void {
    this.#hasGrid = hasGrid;
    this.layer.changed();
  }

  #draw(frame: FrameState): HTMLElement {
    const { size, viewState, viewHints, pixelRatio } = frame;
    const sight: Sight = { center: viewState.center, resolution: viewState.resolution, size };
    const isMoving = viewHints[0] > 0 || viewHints[1] > 0;
    // Painting can wait for a frame that has time for it, but not for ever.
    const isLate = !!this.#shown && !this.#isLate && this.isBusy(frame);
    this.#isLate = isLate;
    frame.animate ||= isLate;
    const aim = isLate ? undefined : isMoving ? this.#aim(sight, viewState.nextResolution) : sight;
    this.#before = sight;
    if (aim) {
      const sheet = this.#sheetFor(aim, pixelRatio);
      const { isFilled, isReady } = sheet.fill(aim, isMoving ? BUSY : this.#shown ? FREE : FIRST);
      if (isFilled) this.#show(sheet);
      frame.animate ||= !isFilled;
      // What can't be seen yet doesn't keep the map from being complete.
      if (!isReady) frame.postRenderFunctions.push(() => this.layer.changed());
      else if (!isMoving) this.#surroundings.paint(sight, this.#pieces);
    }
    this.#surroundings.place(sight);
    this.#shown?.place(sight);
    this.#next?.place(sight);
    return this.#element;
  }

  /** What the window will show once a movement ends, as far as that can be told. */
  #aim(sight: Sight, nextResolution?: number): Sight | undefined {
    const { center, resolution, size } = sight;
    const before = this.#before;
    if (!nextResolution || nextResolution === resolution) {
      // Fingers may go on changing the scale: what is painted does for a while.
      const scale = resolution / (this.#shown?.painter.resolution ?? 0);
      return scale === 1 || scale > 1.9 || scale < 0.5 ? sight : undefined;
    }
    if (!before || before.resolution === resolution) return undefined;
    // Place and scale change in step.
    const share = (nextResolution - resolution) / (resolution - before.resolution);
    const ahead = center.map((value, axis) => value + (value - before.center[axis]) * share);
    return { center: ahead, resolution: nextResolution, size };
  }

  #sheetFor(sight: Sight, density: number): Sheet {
    const { center, resolution } = sight;
    const grid = this.#hasGrid ? gridAt(center, resolution) : undefined;
    if (this.#shown?.serves(sight, density, grid)) return this.#shown;
    if (this.#next?.serves(sight, density, grid)) return this.#next;
    const painter = new LandPainter(resolution, density, grid);
    this.#next?.end();
    this.#next = new Sheet(center, painter, this.#pieces, this.#spare);
    this.#element.insertBefore(this.#next.element, this.#shown?.element ?? null);
    return this.#next;
  }

  /** Leaves nothing but a sheet that fills the window. */
  #show(sheet: Sheet): void {
    if (sheet === this.#next) {
      this.#shown?.end();
      this.#shown = sheet;
      this.showGrid(sheet.painter.grid);
    } else this.#next?.end();
    this.#next = undefined;
  }
}
