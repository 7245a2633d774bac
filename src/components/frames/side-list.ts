import { computed, signal } from "@angular/core";

import type { WidthClass } from "~/components/list/zep-data-table/columns";
import type { Abilities } from "~/models/abilities";
import { Reading } from "~/providers/rest/reading";

/** An entry of a second list, by the id of what it stands for. */
export interface SideEntry {
  id: number;
  name: string;
  /** It isn't in use any more. */
  isPassive?: boolean;
  /** What stands behind its name once it is chosen, with the key of what that is. */
  remark?: { label: string; text: string };
}

/** Something to do with an entry, by a symbol. */
export interface SideAction {
  icon: string;
  /** Key of its name, or the name itself. */
  label: string;
  /** The right that it asks for. */
  ability?: Abilities;
  /** What it leads to shows now. */
  isOn?: (entry: SideEntry) => boolean;
  /** From which width of the window on it is there. */
  fxShow?: WidthClass;
  run: (entry: SideEntry) => unknown;
}

export interface SideListDefinition {
  /** Key of what its entries are. */
  title: string;
  read: () => Promise<readonly SideEntry[]>;
  /** Stands beside each entry. */
  action?: SideAction;
  /** What can be done with the chosen entry stands behind its name, above what belongs to it. */
  chosenActions?: readonly SideAction[];
  /** What belongs to another entry comes in the order that the user has chosen, and in pages as large as before. */
  keepsOrder?: boolean;
  /** What was typed above the rows stays there, though it doesn't count for another entry. */
  keepsSearch?: boolean;
  /** A button above the rows folds it away; it needs no title, as that of the page says the same. */
  isFoldable?: boolean;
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

  readonly entries = this.#reading.value;
  readonly isLoading = this.#reading.isLoading;
  readonly failure = this.#reading.failure;
  readonly chosen = computed(() => this.entries()?.find(({ id }) => id === this.#id()));

  constructor(readonly definition: SideListDefinition) {
    void this.read();
  }

  /** Reads the entries anew, and chooses the first of them unless the user has chosen another one meanwhile. */
  async read(): Promise<void> {
    const before = this.#id();
    await this.#read(() => this.#id() === before);
  }

  /** Reads what is left after a deletion. The chosen one stays, unless it is gone. */
  readRest(): Promise<void> {
    return this.#read(() => false);
  }

  /** Reads others in the place of those that it has. */
  async readOthers(): Promise<void> {
    this.#reading.set(undefined);
    await this.read();
  }

  choose({ id }: SideEntry): void {
    this.#id.set(id);
  }

  async #read(beginsAnew: () => boolean): Promise<void> {
    const entries = await this.#reading.start(this.definition.read);
    if (entries && (beginsAnew() || !this.chosen())) this.#id.set(entries.at(0)?.id);
  }
}
