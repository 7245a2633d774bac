import { booleanAttribute, Component, input, model, output, viewChild } from "@angular/core";
import { MatAutocomplete, MatAutocompleteTrigger, MatOption } from "@angular/material/autocomplete";
import { MatError, MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";

import { FormWidget } from "~/components/form-widget/form-widget";
import { MarkedTextComponent } from "~/components/search/marked-text.component";
import type { Picked } from "~/components/search/picked";
import { PickerSearch, type SearchFunction, searchValues } from "~/components/search/picker-search";
import { linkedRecord, type NamePath, recordName } from "~/components/search/record-name";
import { SearchArrowComponent } from "~/components/search/search-arrow.component";

/**
 * Picks one record. While the user types, the value is the typed text: whoever saves it asks for a picked one, with the
 * rule `picked` or with `pickedOf`.
 */
@Component({
  selector: "zep-auto-complete",
  imports: [
    MarkedTextComponent,
    MatAutocomplete,
    MatAutocompleteTrigger,
    MatError,
    MatFormField,
    MatIcon,
    MatInput,
    MatLabel,
    MatOption,
    MatSuffix,
    SearchArrowComponent,
  ],
  templateUrl: "./zep-auto-complete.component.html",
})
export class ZepAutoCompleteComponent<T extends object> extends FormWidget<Picked<T>> {
  readonly value = model<Picked<T>>(null);
  /** The service whose usual search finds the records. */
  readonly service = input<{ autoSearch: SearchFunction<T> }>();
  /** A search of its own, such as `products.productSearch`. */
  readonly customSearch = input<SearchFunction<T>>();
  /** What the search gets beside the text. */
  readonly searchParam = input<unknown>();
  readonly extraParam = input<unknown>();
  readonly searchParamTwo = input<unknown>();
  /** Where a record's name stands. */
  readonly displayName = input<NamePath>("Name");
  readonly isLanguage = input(false, { transform: booleanAttribute });
  readonly customDisplayFunc = input<(record: T) => string>();
  /** A record was picked; the value is that record by now. */
  readonly onSelected = output<T>();

  protected readonly trigger = viewChild.required(MatAutocompleteTrigger);
  protected readonly search = new PickerSearch<T>({
    find: (text) => {
      const search = this.customSearch() ?? this.service()?.autoSearch;
      if (!search) throw new Error("The picker was given no search.");
      return search(text, ...searchValues(this.searchParam(), this.extraParam(), this.searchParamTwo()));
    },
    chosen: () => [this.value()],
    linked: (row) => linkedRecord(row, this.displayName(), this.isLanguage()),
    name: (row) => this.displayFn(row as T),
  });

  clearSelection(): void {
    this.value.set(null);
  }

  /** The text that stands for a value: a record's name, or what is typed. */
  protected readonly displayFn = (value: Picked<T>): string => {
    if (!value || typeof value === "string") return value ?? "";
    const custom = this.customDisplayFunc();
    if (custom && !this.isLanguage()) return custom(value);
    return recordName(value, this.displayName(), this.isLanguage(), this.texts);
  };

  protected type(text: string): void {
    this.value.set(text);
    void this.list(text);
  }

  /** Offers what the last search finds now, or what a new text does. */
  protected async list(text?: string): Promise<void> {
    if (this.readonly() || this.disabled()) return;
    await this.search.start(text);
    if (this.textBox()?.focused) this.trigger().openPanel();
  }

  /** A pointer on its way to an option has not left the field. */
  protected leave(): void {
    if (!this.trigger().panelOpen && !this.textBox()?.focused) this.touch.emit();
  }

  protected pick(record: T): void {
    this.value.set(record);
    this.onSelected.emit(record);
  }
}
