import { afterNextRender, computed, DestroyRef, inject, signal } from "@angular/core";

/**
 * Which lines of a long list are in sight, with some more beyond each edge: only those are drawn, and the rest is room in
 * the box that scrolls. Made where a component injects.
 */
export class LinesInSight<T> {
  /** The first line in sight, and how many have room. */
  readonly #top = signal(0);
  readonly #room = signal(0);
  /** How wide the box is inside. */
  readonly width = signal(0);

  /** The place of the first one that is drawn. */
  readonly first = computed(() => Math.max(0, Math.min(this.#top(), this.lines().length) - this.margin));
  readonly drawn = computed(() => this.lines().slice(this.first(), this.first() + this.#room() + 2 * this.margin));

  constructor(
    private readonly box: () => HTMLElement,
    private readonly lineHeight: () => number,
    private readonly lines: () => readonly T[],
    /** So many are drawn before they come into sight. */
    private readonly margin = 30,
  ) {
    const growth = new ResizeObserver(() => this.#see());
    afterNextRender(() => {
      box().addEventListener("scroll", () => this.#see());
      growth.observe(box());
    });
    inject(DestroyRef).onDestroy(() => growth.disconnect());
  }

  /** Scrolls to a line. */
  show(place: number): void {
    this.box().scrollTop = (place + 0.5) * this.lineHeight() - this.box().clientHeight / 2;
    this.#see();
  }

  /** In steps, so that not every bit of scrolling draws anything. */
  #see(): void {
    const { scrollTop, clientHeight, clientWidth } = this.box();
    const step = this.margin / 2;
    this.#top.set(Math.floor(scrollTop / this.lineHeight() / step) * step);
    this.#room.set(Math.ceil(clientHeight / this.lineHeight()) + step);
    this.width.set(clientWidth);
  }
}
