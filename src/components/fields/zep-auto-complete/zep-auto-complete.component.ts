import { afterNextRender, Component, inject, Injector, input, model, output } from "@angular/core";
import { MatAutocompleteTrigger } from "@angular/material/autocomplete";
import { MatError, MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";

import type { Picked } from "~/components/fields/search/picked";
import { Picker } from "~/components/fields/search/picker";
import { PickerPanelComponent } from "~/components/fields/search/picker-panel.component";
import { type SearchFunction, searchValues } from "~/components/fields/search/picker-search";
import { SearchArrowComponent } from "~/components/fields/search/search-arrow.component";

/** What the template needs, which pickers with other options share. */
export const autoCompleteImports = [
  MatAutocompleteTrigger,
  MatError,
  MatFormField,
  MatIcon,
  MatInput,
  MatLabel,
  MatSuffix,
  PickerPanelComponent,
  SearchArrowComponent,
] as const;

/**
 * Picks one record. While the user types, the value is the typed text: whoever saves it asks for a picked one, with the
 * rule `picked` or with `pickedOf`.
 */
@Component({
  selector: "zep-auto-complete",
  imports: [autoCompleteImports],
  templateUrl: "./zep-auto-complete.component.html",
  host: { "(keydown.enter)": "judge()" },
})
export class ZepAutoCompleteComponent<T extends object> extends Picker<T, Picked<T>> {
  readonly value = model<Picked<T>>(null);
  /** The service whose usual search finds the records. */
  readonly service = input<{ autoSearch: SearchFunction<T> }>();
  /** What the search gets beside the text and the first parameter. */
  readonly extraParam = input<unknown>();
  readonly searchParamTwo = input<unknown>();
  readonly customDisplayFunc = input<(record: T) => string>();
  /** A record was picked; the value is that record by now. */
  readonly onSelected = output<T>();
  /** The arrow was pressed, and a search follows: the moment to read anew what is searched on the spot. */
  readonly onList = output();

  readonly #injector = inject(Injector);

  /** Hosts may call it as soon as a record is picked, whose name stands in the box before the value is shown there. */
  clearSelection(): void {
    this.value.set(null);
    this.box.value = "";
  }

  /** The text that stands for a value: a record's name, or what is typed. */
  protected readonly displayFn = (value: Picked<T>): string => {
    if (!value || typeof value === "string") return value ?? "";
    const custom = this.customDisplayFunc();
    return custom && !this.isLanguage() ? custom(value) : this.nameOf(value);
  };

  protected usualSearch(): SearchFunction<T> | undefined {
    return this.service()?.autoSearch;
  }

  protected searchValues(): readonly unknown[] {
    return searchValues(this.searchParam(), this.extraParam(), this.searchParamTwo());
  }

  /** A name that was typed in full is not chosen yet. */
  protected chosen(): readonly unknown[] {
    const value = this.value();
    return value && typeof value !== "string" ? [value] : [];
  }

  /** What is typed next takes the place of the record that was picked, and isn't written into its name. */
  protected press(): void {
    const hasSelected = this.box.selectionStart !== this.box.selectionEnd;
    if (this.chosen().length && !this.readonly() && !hasSelected) this.box.select();
    this.offer();
  }

  /** Whoever has picked a record and asks again wants to see others, not what led to that one. */
  protected offer(): void {
    void this.list(this.chosen().length ? "" : undefined);
  }

  protected type(text: string): void {
    this.value.set(text);
    void this.list(text);
  }

  /** Enter sends a form, so what is wrong with the text must show, and not below the options. */
  protected judge(): void {
    this.isTyping.set(false);
    if (!this.errors().length) return;
    this.dismiss();
    this.trigger().closePanel();
  }

  protected pick(record: T): void {
    this.value.set(record);
    this.onSelected.emit(record);
    // A name is told by its beginning, and the box shows where the cursor stands.
    afterNextRender(() => (this.box.scrollLeft = 0), { injector: this.#injector });
  }
}
