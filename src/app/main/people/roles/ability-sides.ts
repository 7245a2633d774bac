import { computed, signal } from "@angular/core";

import { folded } from "~/models/same-letters";

/** A right, as either list shows it. */
export interface AbilityRow {
  id: number;
  name: string;
  /** May hold markup. */
  desc: string;
}

/** One of the two lists: what stands in it, what of that is looked for, and what is marked to go to the other one. */
export class AbilitySide {
  readonly #text = signal("");
  /** What has come in since the text was typed shows whatever that says, so that nobody looks for it. */
  readonly #arrived = signal<readonly number[]>([]);
  readonly #marked = signal<readonly number[]>([]);

  readonly text = this.#text.asReadonly();
  readonly shown = computed(() => {
    const text = folded(this.#text().trim());
    return this.rows().filter(({ id, name }) => this.#arrived().includes(id) || folded(name).includes(text));
  });
  /** Only what is in sight moves. What a filter hides stays marked until something has moved. */
  readonly marked = computed(() => this.shown().filter(({ id }) => this.#marked().includes(id)));

  constructor(readonly rows: () => readonly AbilityRow[]) {}

  filter(text: string): void {
    this.#text.set(text);
    this.#arrived.set([]);
  }

  mark(id: number): void {
    this.#marked.update((marked) => (marked.includes(id) ? marked.filter((one) => one !== id) : [...marked, id]));
  }

  isMarked(id: number): boolean {
    return this.#marked().includes(id);
  }

  clearMarks(): void {
    this.#marked.set([]);
  }

  take(rows: readonly AbilityRow[]): void {
    this.#arrived.update((arrived) => [...arrived, ...rows.map(({ id }) => id)]);
  }
}
