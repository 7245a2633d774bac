import { computed, effect, inject, type WritableSignal } from "@angular/core";

import type { ProductType } from "~/models/system/records";
import { Reading } from "~/providers/rest/reading";
import { everSaid, noTraits, type Traits, TraitsOfTypes, withWritten } from "./traits";

/**
 * Follows the type that a form gives its product: asks what that wants to know, and puts it into the form. Until it is there
 * nothing can be stored.
 */
export class TypeChoice {
  readonly #types = inject(TraitsOfTypes);
  readonly #reading = new Reading<Traits>();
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

  /**
   * `keeps` what the types before had and the new one has, too. One that was left comes back with all that stood there, as
   * that may have been a mistake.
   */
  async choose({ Id }: ProductType, traits: WritableSignal<Traits>, { keeps = true, order = "CustomOrder" } = {}) {
    this.#chosen = Id;
    const left = traits();
    const said = everSaid(left);
    const known = {
      attributes: keeps ? said.flatMap(({ attributes }) => attributes) : [],
      features: keeps ? said.flatMap(({ features }) => features) : [],
    };
    const stood = said.find(({ typeId }) => typeId === Id);
    if (stood) {
      this.drop();
      return traits.set({ ...stood, attributes: withWritten(stood.attributes, known) });
    }
    const former = () => left;
    this.#again = async () => {
      const read = await this.#reading.start(() => this.#types.readChosen(Id, known, order));
      if (read) traits.set({ ...read, former });
    };
    traits.set({ ...noTraits, former });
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
