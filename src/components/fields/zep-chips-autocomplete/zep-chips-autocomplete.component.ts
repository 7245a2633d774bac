import { COMMA, ENTER } from "@angular/cdk/keycodes";
import { afterNextRender, booleanAttribute, Component, inject, Injector, input, model } from "@angular/core";
import { FORM_FIELD } from "@angular/forms/signals";
import { MatAutocompleteTrigger } from "@angular/material/autocomplete";
import { MatChipGrid, MatChipInput, MatChipRemove, MatChipRow } from "@angular/material/chips";
import { MatError, MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";

import { freeEntry } from "~/components/fields/search/free-entry";
import { Picker } from "~/components/fields/search/picker";
import { PickerPanelComponent } from "~/components/fields/search/picker-panel.component";
import type { SearchFunction } from "~/components/fields/search/picker-search";
import { SearchArrowComponent } from "~/components/fields/search/search-arrow.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { ChipsInSight } from "./chips-in-sight";

/** What the template needs, which pickers with other options share. */
export const chipsImports = [
  CutTextDirective,
  MatAutocompleteTrigger,
  MatChipGrid,
  MatChipInput,
  MatChipRemove,
  MatChipRow,
  MatError,
  MatFormField,
  MatIcon,
  MatLabel,
  MatSuffix,
  PickerPanelComponent,
  SearchArrowComponent,
] as const;

/** Picks several records, which it shows as chips. */
@Component({
  selector: "zep-chips-autocomplete",
  imports: [chipsImports],
  templateUrl: "./zep-chips-autocomplete.component.html",
})
export class ZepChipsAutocompleteComponent<T extends object> extends Picker<T, readonly T[]> {
  readonly value = model<readonly T[]>([]);
  /** The service whose usual search finds the records. */
  readonly service = input<{ search: SearchFunction<T> }>();
  /** What the search gets beside the text and the first parameter. */
  readonly searchParam2 = input<unknown>();
  /** A text that was typed and not picked becomes a record of its own. */
  readonly isAddable = input(false, { transform: booleanAttribute });

  protected readonly separators = [ENTER, COMMA];
  readonly #injector = inject(Injector);
  #listed = Promise.resolve();
  /** What stood in the box at an Enter or a comma, while a search has yet to tell whether there is something to choose. */
  #ended = "";

  protected readonly displayFn = (record: T): string => this.nameOf(record) || "-";

  protected readonly chips = new ChipsInSight(
    () => this.box.parentElement!,
    this.value,
    this.displayFn,
    () => this.readonly(),
  );

  protected usualSearch(): SearchFunction<T> | undefined {
    return this.service()?.search;
  }

  protected searchValues(): readonly unknown[] {
    const [first, second] = [this.searchParam(), this.searchParam2()];
    if (second) return [first, second];
    return first ? [first] : [];
  }

  protected chosen(): readonly unknown[] {
    return this.value();
  }

  protected override list(text?: string): Promise<void> {
    return (this.#listed = super.list(text));
  }

  protected override dismiss(): void {
    super.dismiss();
    this.#listed = Promise.resolve();
  }

  /** Who types on after an Enter or a comma doesn't wait for something to choose from. */
  protected type(): void {
    const [{ value }, ended] = [this.box, this.#ended];
    this.#ended = "";
    if (ended && this.isAddable() && value.startsWith(ended)) {
      this.#take(ended);
      this.box.value = value.slice(ended.length);
    }
    void this.list(this.box.value);
  }

  protected pick(record: T): void {
    this.#add(record);
    this.box.value = this.#ended = "";
  }

  protected remove(record: T): void {
    this.value.update((records) => records.filter((one) => one !== record));
  }

  /** What was typed ends here, unless there is something to choose from; only the newest search tells. */
  protected async end(): Promise<void> {
    this.#ended = this.box.value;
    await this.#listed;
    this.#ended = "";
    if (!this.trigger().panelOpen || !this.search.options().length) this.#take();
  }

  protected override left(): void {
    this.#take();
    super.left();
  }

  /** By `touch` the form would make fields of all parts of all records, and thousands of them slow every further step. */
  protected override tellTouch(): void {
    const field = this.#injector.get(FORM_FIELD, null, { self: true });
    if (field) field.state().markAsTouched({ skipDescendants: true });
    else super.tellTouch();
  }

  #take(text = this.box.value): void {
    this.box.value = this.#ended = "";
    this.search.settle();
    if (!text.trim() || !this.isAddable()) return;
    const language = this.isLanguage() ? this.texts.defaultLanguage : undefined;
    this.#add(freeEntry(text.trim(), this.displayName(), language) as T);
  }

  /** The newest stands last, and is to be seen among many. */
  #add(record: T): void {
    this.value.update((records) => [...records, record]);
    const chips = this.box.parentElement!;
    afterNextRender(() => (chips.scrollTop = chips.scrollHeight), { injector: this.#injector });
  }
}
