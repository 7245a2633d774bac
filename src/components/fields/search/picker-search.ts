import { computed, signal } from "@angular/core";

import type { Found } from "~/models/found";
import { Reading } from "~/providers/rest/reading";
import { idOf } from "./record-name";

/** An operation of an entity service that finds records by a typed text; further values follow the text. */
export type SearchFunction<T> = (text: string, ...values: never[]) => Promise<Found<T>>;

/** More are no help: the user types on. */
const MAX_OPTIONS = 100;

export interface PickerSearchOptions<T> {
  find: (text: string) => Promise<Found<T>>;
  /** What is chosen already and isn't offered again. */
  chosen: () => readonly unknown[];
  /** The record that a row stands for, which tells rows apart. */
  linked: (row: unknown) => unknown;
  /** Tells rows apart whose records have no id. */
  name: (row: unknown) => string;
}

/** The search behind every picker. The options stay until newer ones come, also when a search fails. */
export class PickerSearch<T> {
  readonly #reading = new Reading<{ text: string; rows: readonly T[] }>();
  readonly #text = signal("");

  /** The text of the last search. */
  readonly text = this.#text.asReadonly();
  readonly isLoading = this.#reading.isLoading;
  readonly options = computed(() => this.#withoutChosen(this.#reading.value()?.rows ?? []).slice(0, MAX_OPTIONS));
  /** The last search found nothing, or nothing that isn't chosen already. */
  readonly foundNothing = computed(() => !!this.#reading.value() && !this.options().length);
  /** There is nothing to choose from, whatever is typed. */
  readonly isBare = computed(() => {
    const found = this.#reading.value();
    return !!found && !found.text && !found.rows.length;
  });
  /** There is nothing to offer, as the last search has failed. */
  readonly hasFailed = computed(() => !!this.#reading.failure() && !this.options().length);

  constructor(private readonly how: PickerSearchOptions<T>) {}

  /** Ends once the newest reply is there. */
  async start(text = this.text()): Promise<void> {
    this.#text.set(text);
    await this.#reading.start(async () => ({ text, rows: await this.#find(text) }));
  }

  /** Drops what is still being looked for. */
  stop(): void {
    this.#reading.set(this.#reading.value());
  }

  /** The box was emptied. A text that has nothing left to offer, as far as is known, isn't looked for again. */
  settle(): void {
    if (this.isLoading() || this.foundNothing()) this.clear();
    else this.stop();
  }

  /** Forgets what was found, and what is still being looked for. */
  clear(): void {
    this.#text.set("");
    this.forget();
  }

  /** The same, but the next search looks for the same text. */
  forget(): void {
    this.#reading.set(undefined);
  }

  /** What tells a row from the others. Rows that link a record are made anew by each search, but the record stays. */
  keyOf(row: T): unknown {
    return this.#idOf(row) ?? row;
  }

  /** Goes on where most of what was found is chosen already, as long as the user hasn't typed on. */
  async #find(text: string): Promise<readonly T[]> {
    let page = await this.how.find(text);
    const [rows, enough] = [[...page], page.length / 2];
    while (page.more && this.#withoutChosen(rows).length < enough && text === this.text()) {
      page = await page.more();
      rows.push(...page);
    }
    return rows;
  }

  /** Each chosen record takes one row with it; a namesake stays. */
  #withoutChosen(rows: readonly T[]): readonly T[] {
    const chosen = this.how.chosen();
    const ids = new Set(chosen.map((one) => this.#idOf(one)).filter((id) => id));
    const left = rows.filter((row) => !ids.has(this.#idOf(row)));
    // There may be thousands of both, but few without an id.
    const areNamed = left.some((row) => !this.#idOf(row));
    for (const one of areNamed ? chosen : chosen.filter((one) => !this.#idOf(one))) {
      const index = left.findIndex((row) => this.#isSame(row, one));
      if (index >= 0) left.splice(index, 1);
    }
    return left;
  }

  #isSame(row: unknown, chosen: unknown): boolean {
    const [a, b] = [this.#idOf(row), this.#idOf(chosen)];
    return a && b ? a === b : this.how.name(row) === this.how.name(chosen);
  }

  #idOf(row: unknown): number | undefined {
    return idOf(this.how.linked(row));
  }
}

/**
 * The values that follow the text: up to the last that is set. One that is 0, empty or false counts as not set, and
 * without the first there are none.
 */
export function searchValues(first: unknown, ...others: unknown[]): never[] {
  return (first ? [first, ...others.filter(Boolean)] : []) as never[];
}
