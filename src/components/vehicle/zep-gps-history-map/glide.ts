import { DestroyRef, inject, signal } from "@angular/core";

import type { Position } from "~/models/position";

/** As long as the map takes to follow. */
const DURATION = 250;

/** A place that moves on to the next one smoothly, so that the eye can follow. Called where a component injects. */
export class Glide {
  readonly #position = signal<Position | undefined>(undefined);
  readonly position = this.#position.asReadonly();
  #frame = 0;

  constructor() {
    inject(DestroyRef).onDestroy(() => cancelAnimationFrame(this.#frame));
  }

  jumpTo(position: Position): void {
    cancelAnimationFrame(this.#frame);
    this.#position.set(position);
  }

  moveTo(target: Position): void {
    const from = this.#position();
    if (!from || window.matchMedia("(prefers-reduced-motion: reduce)").matches) return this.jumpTo(target);
    cancelAnimationFrame(this.#frame);
    const begin = performance.now();
    const move = () => {
      const time = (performance.now() - begin) / DURATION;
      if (time >= 1) return this.#position.set(target);
      const share = time ** 2 * (3 - 2 * time);
      const between = (one: number, other: number) => one + (other - one) * share;
      this.#position.set({
        Latitude: between(from.Latitude, target.Latitude),
        Longitude: between(from.Longitude, target.Longitude),
      });
      this.#frame = requestAnimationFrame(move);
    };
    move();
  }
}
