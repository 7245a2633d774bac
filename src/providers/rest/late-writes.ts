import { Service, signal } from "@angular/core";

/**
 * Counts the records that were stored after their page had been left, or their dialog closed, and those of which nobody
 * knows: whatever shows by then was read before that.
 */
@Service()
export class LateWrites {
  readonly #count = signal(0);
  readonly count = this.#count.asReadonly();

  add(): void {
    this.#count.update((count) => count + 1);
  }
}
