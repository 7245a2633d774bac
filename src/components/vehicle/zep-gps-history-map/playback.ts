import { DestroyRef, inject } from "@angular/core";

const STEP = 2000;

/** Goes through the places of a row, one every two seconds. Called where a component injects, it ends with it. */
export class Playback {
  /** The place that the next step moves to. */
  #next = 0;
  #timer?: number;

  constructor(
    private readonly length: () => number,
    private readonly moveTo: (place: number) => void,
    private readonly tell: (isRunning: boolean) => void,
  ) {
    inject(DestroyRef).onDestroy(() => this.#stop());
  }

  start(): void {
    if (this.#timer !== undefined) return;
    this.#timer = window.setInterval(() => this.#step(), STEP);
    this.tell(true);
  }

  pause(): void {
    this.#stop();
    this.tell(false);
  }

  reset(): void {
    this.pause();
    this.#next = 0;
    if (this.length()) this.moveTo(0);
  }

  #step(): void {
    const last = this.length() - 1;
    // Another row may have taken the place of a longer one.
    if (this.#next > last) {
      this.#next = 0;
      return;
    }
    this.moveTo(this.#next);
    if (this.#next < last) this.#next++;
    else this.pause();
  }

  #stop(): void {
    window.clearInterval(this.#timer);
    this.#timer = undefined;
  }
}
