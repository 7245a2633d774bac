import { signal } from "@angular/core";

import { Latest } from "~/models/latest";

/**
 * Something that the user asks for again and again, such as a page of a list or what a picker finds. Only the newest read
 * counts. What was read last stays until the next is there, also when that fails. What follows from inputs and signals
 * alone, and needs no more than another try, is a `resource`.
 */
export class Reading<T> {
  readonly #latest = new Latest();
  readonly #value = signal<T | undefined>(undefined);
  readonly #isLoading = signal(false);
  readonly #failure = signal<unknown>(undefined);

  readonly value = this.#value.asReadonly();
  readonly isLoading = this.#isLoading.asReadonly();
  /** Why the newest read failed; nothing as soon as one has succeeded. */
  readonly failure = this.#failure.asReadonly();

  /** Gives what was read, or nothing after a failure. Whoever awaits an older read never goes on. */
  async start(read: () => Promise<T>): Promise<T | undefined> {
    this.#isLoading.set(true);
    try {
      const value = await this.#latest.of(read());
      this.#value.set(value);
      this.#failure.set(undefined);
      return value;
    } catch (error) {
      this.#failure.set(error);
      return undefined;
    } finally {
      this.#isLoading.set(false);
    }
  }

  /** Puts something else in the place of what was read, and drops what is under way. */
  set(value: T | undefined): void {
    this.#latest.cancel();
    this.#value.set(value);
    this.#failure.set(undefined);
    this.#isLoading.set(false);
  }
}
