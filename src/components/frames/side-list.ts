import { computed, signal } from "@angular/core";

import { Reading } from "~/providers/rest/reading";

/** An entry of a second list, by the id of what it stands for. */
export interface SideEntry {
  id: number;
  name: string;
}

export interface SideListDefinition {
  /** Key of what its entries are. */
  title: string;
  read: () => Promise<readonly SideEntry[]>;
  /** Another entry can't be chosen for now. */
  isLocked?: () => boolean;
}

/**
 * What there is to choose from beside a list, which shows what belongs to the chosen entry. It is read with its page, and
 * begins with its first entry.
 */
export class SideList {
  readonly #reading = new Reading<readonly SideEntry[]>();
  readonly #id = signal<number | undefined>(undefined);
  readonly title;
  readonly isLocked;

  readonly entries = this.#reading.value;
  readonly isLoading = this.#reading.isLoading;
  readonly failure = this.#reading.failure;
  readonly chosen = computed(() => this.entries()?.find(({ id }) => id === this.#id()));

  constructor(private readonly definition: SideListDefinition) {
    this.title = definition.title;
    this.isLocked = definition.isLocked ?? (() => false);
    void this.read();
  }

  /** Reads the entries anew, and chooses the first of them. */
  async read(): Promise<void> {
    const entries = await this.#reading.start(this.definition.read);
    if (entries) this.#id.set(entries.at(0)?.id);
  }

  choose({ id }: SideEntry): void {
    this.#id.set(id);
  }
}
