import { Component, computed, ElementRef, inject, input, model, signal, viewChildren } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatSlideToggle } from "@angular/material/slide-toggle";

import { isJustTyped } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { ZepCityCountryComponent } from "~/components/fields/zep-city-country/zep-city-country.component";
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
import type { StatusOption, ZEPDetailedFilterData } from "./filter-definition";
import { type FilterKind, generateFilterString, kindOf } from "./filter-kinds";

/** Few lists let records be picked, so the others don't wait for the fields that can. */
const late = {
  record: new LateCode(() => import("~/components/fields/zep-auto-complete/zep-auto-complete.component")),
  records: new LateCode(() => import("~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component")),
  products: new LateCode(
    () => import("~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.component"),
  ),
  devices: new LateCode(
    () => import("~/components/fields/zep-device-chips-autocomplete/zep-device-chips-autocomplete.component"),
  ),
  city: new LateCode(() => import("~/components/fields/zep-city-country/zep-city-country.component")),
};
const lateFields: Partial<Record<FilterKind, LateCode>> = {
  "auto-complete": late.record,
  "zep-language-auto-complete": late.record,
  "chips-auto-complete": late.records,
  "zep-product-chips-autocomplete": late.products,
  "zep-device-chips-autocomplete": late.devices,
  "zep-device-chips-autocomplete-admin": late.devices,
  "city-country": late.city,
};

/** Fetches what the fields of a filter need, so that the first of them is there, and has the focus, as soon as it opens. */
export async function fetchFields(filters: readonly Pick<ZEPDetailedFilterData<never>, "type">[]): Promise<void> {
  await Promise.all(filters.flatMap(({ type }) => lateFields[type]?.fetch() ?? []));
}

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
  /** What the fields hold, each in its own way; nothing while they are as they begin. */
  readonly entries = model<readonly unknown[]>();
  /** In which translated names are looked for, where that isn't the user's own. */
  readonly language = input<string>();

  protected readonly texts = inject(Texts);
  protected readonly late = late;
  readonly #notices = inject(InformationService);
  readonly #condition = new Reading<string | null>();
  readonly isLoading = this.#condition.isLoading;
  /** Each kind has its own type of entry, which only its widget and its clause know. */
  protected readonly shown = computed(() => this.entries() ?? this.filters().map((filter) => kindOf(filter).empty));
  protected readonly isFilled = computed(() =>
    this.filters().map((filter, index) => !kindOf(filter).isEmpty(this.shown()[index])),
  );
  /** The user wants the filter, so what is wrong with it shows. */
  protected readonly isTried = signal(false);
  protected readonly keyboards: Partial<Record<FilterKind, "decimal" | "tel">> = {
    number: "decimal",
    "array-number": "decimal",
    "phone-number": "tel",
  };
  /** What stands first in the fields that need no label. */
  protected readonly names: Partial<Record<FilterKind, string>> = {
    "date-range": "LCOD_LBL_FAST_DATE_SELECT",
    "city-country": "LCOD_LBL_COUNTRY",
  };
  protected readonly nameOf = ({ value }: StatusOption) =>
    typeof value === "string" ? this.texts.get(value) : value(this.texts);
  protected readonly notPicked = [{ kind: "notPicked" }];
  /** Those that can hold what their value doesn't tell. */
  private readonly fields = viewChildren<{ isUnfinished(): boolean }>("field");
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected set(index: number, entry: unknown): void {
    this.entries.set(this.shown().with(index, entry));
  }

  /** Changes some members of an entry that has several. */
  protected change(index: number, members: object): void {
    this.set(index, { ...(this.shown()[index] as object), ...members });
  }

  /** The button that does it goes, so the user goes on in the field. */
  clearFilter(index: number): void {
    this.set(index, kindOf(this.filters()[index]).empty);
    const field = this.#host.children[index];
    field.querySelector<HTMLElement>("input, mat-select, [role=switch]")?.focus();
  }

  /** Empties all fields. A condition that is still being built comes to nothing. */
  clearFilters(): void {
    this.#condition.set(undefined);
    this.isTried.set(false);
    this.entries.set(undefined);
  }

  /** The condition that the entries ask for; null for none, nothing while an entry is unfinished or when it fails. */
  async generateFilterString(): Promise<string | null | undefined> {
    this.isTried.set(true);
    if (this.fields().some((field) => field.isUnfinished())) return undefined;
    if (this.filters().some((filter, index) => this.isUnfinished(filter, index))) return undefined;
    const language = this.language() ?? this.texts.currentLanguage;
    const condition = await this.#condition.start(() => generateFilterString(this.filters(), this.shown(), language));
    const failure = this.#condition.failure();
    if (failure) this.#notices.showSnackBar("error", reasonOf(failure, this.texts));
    return condition;
  }

  /** A text that was typed where a record is to be picked. */
  protected isUnfinished({ type }: ZEPDetailedFilterData<T>, index: number): boolean {
    return type.endsWith("auto-complete") && isJustTyped(this.shown()[index]);
  }
}
