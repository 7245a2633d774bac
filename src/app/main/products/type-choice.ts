import { computed, effect, inject, type WritableSignal } from "@angular/core";

import type { ProductType } from "~/models/system/records";
import { Reading } from "~/providers/rest/reading";
import { noTraits, type Traits, TraitsOfTypes } from "./traits";

/**
 * Follows the type that a form gives its product: asks what that wants to know, and puts it into the form. Until it is there
 * nothing can be stored.
 */
export class TypeChoice {
  readonly #types = inject(TraitsOfTypes);
  readonly #reading = new Reading<Traits>();
  /** What the type before had. */
  #known = noTraits;
  #again = (): Promise<void> => Promise.resolve();
  #chosen?: number;

  readonly isLoading = this.#reading.isLoading;
  readonly failure = this.#reading.failure;
  readonly isSettled = computed(() => !this.isLoading() && !this.failure());

  /** Made where a component injects, with the type that the form has by now. */
  constructor(typeId: () => number | undefined) {
    effect(() => {
      // Others have chosen it, and what it wants to know has come along.
      if (typeId() !== this.#chosen) this.drop();
    });
  }

  /** `keeps` what the former type had and the new one has, too. */
  async choose({ Id }: ProductType, traits: WritableSignal<Traits>, { keeps = true, order = "CustomOrder" } = {}) {
    this.#chosen = Id;
    if (this.isSettled()) this.#known = keeps ? traits() : noTraits;
    this.#again = async () => {
      const read = await this.#reading.start(() => this.#types.readChosen(Id, this.#known, order));
      if (read) traits.set(read);
    };
    traits.set(noTraits);
    await this.#again();
  }

  retry(): void {
    void this.#again();
  }

  /** The form has gone back to what it was. */
  drop(): void {
    this.#reading.set(undefined);
  }
}
