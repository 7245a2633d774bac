/*
 * Shows a button as an overlay on the map and lets it be dragged or moved in steps of ten pixels.
 * While a move lasts, only the overlay's position changes; the end of it writes the place to the
 * model, and a cancelled one returns to the model's place. Pointer and keys share the same way:
 * #pixel tells where the pin is, #move puts it elsewhere and drop ends the move.
 */
import {
  afterNextRender,
  Component,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  model,
  viewChild,
} from "@angular/core";
import type { Coordinate } from "ol/coordinate.js";
import Overlay from "ol/Overlay.js";

import type { Position } from "~/models/position";
import { MapViewComponent } from "./map-view.component";
import { toPoint, toPosition } from "./projection";

/** Which way an arrow key moves the pin, in pixels. */
const steps: Readonly<Record<string, readonly [x: number, y: number]>> = {
  ArrowLeft: [-10, 0],
  ArrowRight: [10, 0],
  ArrowUp: [0, -10],
  ArrowDown: [0, 10],
};

/** A pin that the user moves to the place that he means, with the mouse, a finger or the arrow keys. */
@Component({
  selector: "zep-map-pin",
  template: `
    <button
      #pin
      type="button"
      [attr.aria-label]="name()"
      [disabled]="isFixed()"
      (pointerdown)="take($event)"
      (pointermove)="drag($event)"
      (pointerup)="drop()"
      (pointercancel)="putBack()"
      (keydown)="step($event)"
      (keyup)="drop()"
      (blur)="drop()"
    >
      <svg viewBox="0 0 32 44" width="32" height="44" aria-hidden="true">
        <path d="M16 43C6 29 1 23 1 16a15 15 0 0 1 30 0c0 7-5 13-15 27Z" />
        <circle cx="16" cy="16" r="5.5" />
      </svg>
    </button>
  `,
  styles: `
    button {
      display: block;
      padding: 0;
      border: 0;
      background: none;
      cursor: grab;
      // A finger moves the pin and not the page.
      touch-action: none;

      &:active {
        cursor: grabbing;
      }

      &:disabled {
        cursor: default;
      }
    }

    svg {
      display: block;
      fill: var(--mat-sys-primary);
      stroke: var(--mat-sys-surface);
      stroke-width: 2;
      pointer-events: none;
    }

    circle {
      fill: var(--mat-sys-surface);
      stroke: none;
    }
  `,
})
export class MapPinComponent {
  /** Where it stands; it changes at the end of each move. */
  readonly at = model.required<Position>();
  readonly name = input.required<string>();
  readonly isFixed = input(false);

  readonly #map = inject(MapViewComponent).map;
  /**
   * The middle of the button's lower edge, where the drawn pin has its point, marks the place.
   */
  readonly #overlay = new Overlay({ positioning: "bottom-center" });
  private readonly pin = viewChild.required<ElementRef<HTMLElement>>("pin");
  /** From the pointer to the pin's point, while it is dragged. */
  #grip?: readonly [x: number, y: number];
  /**
   * True from the first movement until drop or putBack. Meanwhile the overlay is ahead of the
   * model, and the effect must not pull it back.
   */
  #hasMoved = false;

  constructor() {
    this.#map.addOverlay(this.#overlay);
    inject(DestroyRef).onDestroy(() => this.#map.removeOverlay(this.#overlay));
    effect(() => {
      const place = toPoint(this.at());
      // Whoever is quick moves it on already.
      if (!this.#hasMoved) this.#overlay.setPosition(place);
    });
    // The button exists only after the first rendering.
    afterNextRender(() => this.#overlay.setElement(this.pin().nativeElement));
  }

  protected take(event: PointerEvent): void {
    const [x, y] = this.#pixel();
    const [pointerX, pointerY] = this.#map.getEventPixel(event);
    // With the pin's point at (100, 200) and a press at (104, 180) the grip is (-4, 20). A pointer
    // at (114, 180) then puts the point at (110, 200), so the pin doesn't jump to the pointer.
    this.#grip = [x - pointerX, y - pointerY];
    // Moves and the release still arrive here when the pointer gets ahead of the pin.
    this.pin().nativeElement.setPointerCapture(event.pointerId);
  }

  protected drag(event: PointerEvent): void {
    if (!this.#grip) return;
    const [x, y] = this.#map.getEventPixel(event);
    this.#move(x + this.#grip[0], y + this.#grip[1]);
  }

  protected step(event: KeyboardEvent): void {
    // The record's type promises a step for any key, but other keys give undefined and keep their
    // usual effect.
    const step = steps[event.key] as (typeof steps)[string] | undefined;
    if (!step) return;
    // The page would scroll.
    event.preventDefault();
    const [x, y] = this.#pixel();
    this.#move(x + step[0], y + step[1]);
  }

  /**
   * Called on release of the pointer or a key and on blur, so often nothing has moved. A held
   * arrow key makes many steps but sets the model once.
   */
  protected drop(): void {
    this.#grip = undefined;
    if (!this.#hasMoved) return;
    this.#hasMoved = false;
    this.at.set(toPosition(this.#overlay.getPosition()!));
  }

  protected putBack(): void {
    this.#grip = undefined;
    this.#hasMoved = false;
    // The model hasn't changed, so the effect won't run and the overlay has to be put back here.
    this.#overlay.setPosition(toPoint(this.at()));
  }

  #pixel(): Coordinate {
    return this.#map.getPixelFromCoordinate(this.#overlay.getPosition()!);
  }

  #move(x: number, y: number): void {
    this.#hasMoved = true;
    this.#overlay.setPosition(this.#map.getCoordinateFromPixel([x, y]));
  }
}
