import { booleanAttribute, computed, Directive, effect, ElementRef, input, untracked, viewChild } from "@angular/core";
import { MatAutocompleteTrigger } from "@angular/material/autocomplete";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import type { CardOf } from "./option-card.component";
import { PickerSearch, type SearchFunction } from "./picker-search";
import { linkedRecord, type NamePath, recordName } from "./record-name";

/**
 * The base of the widgets that find records by a typed text, with a `zep-picker-panel` below their text box. `T` are the
 * records, `V` is what the widget makes of them.
 */
@Directive({ host: { style: "display: block", "(keydown.escape)": "dismiss()" } })
export abstract class Picker<T extends object, V> extends FormWidget<V> {
  /** The search that finds the records, such as `products.productSearch`. */
  readonly customSearch = input<SearchFunction<T>>();
  /** What the search gets beside the text. */
  readonly searchParam = input<unknown>();
  /** Where a record's name stands. */
  readonly displayName = input<NamePath>("Name");
  readonly isLanguage = input(false, { transform: booleanAttribute });
  /** Where to go when there is nothing to choose from at all, as it has to be allowed elsewhere first. */
  readonly wayOut = input("");

  /** What is offered of a record, when that is more than its name. */
  protected readonly card?: CardOf<T>;
  protected readonly search = new PickerSearch<T>({
    find: (text) => {
      const search = this.customSearch() ?? this.usualSearch();
      if (!search) throw new Error("The picker was given no search.");
      return search(text, ...(this.searchValues() as never[]));
    },
    chosen: () => this.chosen(),
    linked: (row) => linkedRecord(row, this.displayName(), this.isLanguage()),
    name: (row) => this.displayFn(row as T),
  });
  protected readonly trigger = viewChild.required(MatAutocompleteTrigger);
  protected readonly boxElement = viewChild.required<MatAutocompleteTrigger, ElementRef<HTMLInputElement>>(
    MatAutocompleteTrigger,
    { read: ElementRef },
  );

  constructor() {
    super();
    // What was found among other records, such as the cities of another country, must not be offered. Hosts may make
    // the same values anew again and again.
    const among = computed(() => JSON.stringify(this.searchValues()));
    effect(() => {
      among();
      this.search.clear();
    });
    // The list may still be open, as buttons such as Cancel leave the focus where it is.
    effect(() => {
      if (!this.isLocked()) return;
      this.search.forget();
      untracked(() => this.trigger().closePanel());
    });
  }

  /** The search of the service that the widget was given. */
  protected abstract usualSearch(): SearchFunction<T> | undefined;
  protected abstract searchValues(): readonly unknown[];
  protected abstract chosen(): readonly unknown[];

  /** The text that stands for a record. */
  protected abstract readonly displayFn: (record: T) => string;

  protected nameOf(record: T): string {
    return recordName(record, this.displayName(), this.isLanguage(), this.texts);
  }

  protected get box(): HTMLInputElement {
    return this.boxElement().nativeElement;
  }

  protected isLocked(): boolean {
    return this.readonly() || this.disabled();
  }

  /** Whoever closes the list doesn't want it back with the answer that is still to come. */
  protected dismiss(): void {
    this.search.stop();
  }

  /** Offers what the last search finds now, or what a new text does. */
  protected async list(text?: string): Promise<void> {
    if (this.isLocked()) return;
    if (text) this.isTyping.set(true);
    await this.search.start(text);
    if (this.#isInBox()) this.trigger().openPanel();
  }

  /** The text box has lost the focus with its panel closed, or the panel has closed: an option ahead is still near. */
  protected leave(): void {
    if (!this.#isInBox()) this.left();
  }

  protected left(): void {
    this.isTyping.set(false);
    // Whoever comes back to the form finds it without a list that covers it.
    this.search.forget();
    this.tellTouch();
  }

  protected tellTouch(): void {
    this.touch.emit();
  }

  /** Whoever looks something up in another window is still in the box. */
  #isInBox(): boolean {
    return document.activeElement === this.box;
  }
}
