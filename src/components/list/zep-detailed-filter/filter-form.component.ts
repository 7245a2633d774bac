import { Component, computed, inject, input, linkedSignal, signal, viewChildren } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatSlideToggle } from "@angular/material/slide-toggle";

import { isJustTyped } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { type InCity, ZepCityCountryComponent } from "~/components/fields/zep-city-country/zep-city-country.component";
import { ZepDateFieldComponent } from "~/components/fields/zep-date-field/zep-date-field.component";
import { ZepDateRangePickerComponent } from "~/components/fields/zep-date-range-picker/zep-date-range-picker.component";
import { ZepDeviceChipsAutocompleteComponent } from "~/components/fields/zep-device-chips-autocomplete/zep-device-chips-autocomplete.component";
import { ZepProductChipsAutocompleteComponent } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { LateCodeComponent } from "~/components/notices/late-code.component";
import { InformationService } from "~/providers/platform/information.service";
import { LateCode } from "~/providers/platform/late-code";
import { Reading } from "~/providers/rest/reading";
import { reasonOf } from "~/providers/rest/reason";
import { Texts } from "~/providers/texts/texts";
import type { ZEPDetailedFilterData } from "./filter-definition";
import { type FilterKind, generateFilterString, kindOf } from "./filter-kinds";

/** Few lists let records be picked, so the others don't wait for the fields that can. */
const pickers = new LateCode(() =>
  Promise.all([
    import("~/components/fields/zep-auto-complete/zep-auto-complete.component"),
    import("~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component"),
    import("~/components/fields/zep-city-country/zep-city-country.component"),
    import("~/components/fields/zep-device-chips-autocomplete/zep-device-chips-autocomplete.component"),
    import("~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.component"),
  ]),
);

/** The fields of a detailed filter with what the user enters, in the panel beside a list and in the dialog of phones. */
@Component({
  selector: "zep-filter-form",
  imports: [
    LateCodeComponent,
    MatIcon,
    MatIconButton,
    MatSlideToggle,
    ZepAutoCompleteComponent,
    ZepChipsAutocompleteComponent,
    ZepChoiceFieldComponent,
    ZepCityCountryComponent,
    ZepDateFieldComponent,
    ZepDateRangePickerComponent,
    ZepDeviceChipsAutocompleteComponent,
    ZepProductChipsAutocompleteComponent,
    ZepTextFieldComponent,
  ],
  templateUrl: "./filter-form.component.html",
  styleUrl: "./filter-form.component.scss",
})
export class FilterFormComponent<T> {
  readonly filters = input.required<readonly ZEPDetailedFilterData<T>[]>();

  protected readonly texts = inject(Texts);
  protected readonly pickers = pickers;
  readonly #notices = inject(InformationService);
  readonly #condition = new Reading<string | null>();
  readonly isLoading = this.#condition.isLoading;
  protected readonly entries = linkedSignal(() => this.#emptyEntries());
  protected readonly isFilled = computed(() =>
    this.filters().map((filter, index) => !kindOf(filter).isEmpty(this.entries()[index])),
  );
  /** The user wants the filter, so what is wrong with it shows. */
  protected readonly isTried = signal(false);
  protected readonly keyboards: Partial<Record<FilterKind, "decimal" | "tel">> = {
    number: "decimal",
    "array-number": "decimal",
    "phone-number": "tel",
  };
  protected readonly notPicked = [{ kind: "notPicked" }];
  private readonly places = viewChildren<ZepCityCountryComponent<InCity>>("place");

  protected set(index: number, entry: unknown): void {
    this.entries.update((entries) => entries.with(index, entry));
  }

  /** Changes some members of an entry that has several. */
  protected change(index: number, members: object): void {
    this.set(index, { ...(this.entries()[index] as object), ...members });
  }

  clearFilter(index: number): void {
    this.set(index, kindOf(this.filters()[index]).empty);
  }

  /** Empties all fields. A condition that is still being built comes to nothing. */
  clearFilters(): void {
    this.#condition.set(undefined);
    this.isTried.set(false);
    this.entries.set(this.#emptyEntries());
  }

  /** The condition that the entries ask for; null for none, nothing while an entry is unfinished or when it fails. */
  async generateFilterString(): Promise<string | null | undefined> {
    this.isTried.set(true);
    if (this.places().some((place) => place.isUnfinished())) return undefined;
    if (this.filters().some((filter, index) => this.isUnfinished(filter, index))) return undefined;
    const condition = await this.#condition.start(() => generateFilterString(this.filters(), this.entries()));
    const failure = this.#condition.failure();
    if (failure) this.#notices.showSnackBar("error", reasonOf(failure, this.texts));
    return condition;
  }

  /** A text that was typed where a record is to be picked. */
  protected isUnfinished({ type }: ZEPDetailedFilterData<T>, index: number): boolean {
    return type.endsWith("auto-complete") && isJustTyped(this.entries()[index]);
  }

  /** Each kind has its own type of entry, which only its widget and its clause know. */
  #emptyEntries(): unknown[] {
    return this.filters().map((filter) => kindOf(filter).empty);
  }
}
