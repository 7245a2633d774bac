import { Component, computed, input, linkedSignal, model, viewChild } from "@angular/core";
import { transformedValue } from "@angular/forms/signals";
import { MatError, MatFormField, MatLabel, MatPrefix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";
import type { CountryCode } from "libphonenumber-js/min";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { hasLeft } from "~/components/fields/form-widget/has-left";
import { phoneProblem } from "~/models/check-phone-number";
import { countryIn, flagOf } from "./countries";
import { CountrySearchComponent } from "./country-search.component";
import { enterNumber, exampleNumber, type PhoneEntry, readableNumber, showNumber } from "./phone-number";

/**
 * Takes a telephone number in international form, as in "+905321184420". A stored number stays as it is until the user
 * edits it. No number is refused: a wrong one is marked, and pages judge it when they save. What is pasted with words in
 * it is no number.
 */
@Component({
  selector: "app-zep-phone-picker",
  imports: [CountrySearchComponent, MatError, MatFormField, MatIcon, MatInput, MatLabel, MatPrefix],
  templateUrl: "./zep-phone-picker.component.html",
  styleUrl: "./zep-phone-picker.component.scss",
})
export class ZepPhonePickerComponent extends FormWidget<string | null> {
  readonly value = model<string | null>("");
  override readonly label = input("LCOD_LBL_PHONE_NUMBER");

  protected readonly isReading = computed(() => this.readonly() || this.disabled());
  protected readonly text = computed(() => (this.isReading() ? readableNumber(this.value() ?? "") : this.entry().text));
  /** The country beside the box; a number that begins with "+" there belongs to none. */
  protected readonly country = computed(() => {
    const { country, text } = this.entry();
    return text.startsWith("+") ? undefined : countryIn(this.texts.currentLanguage, country);
  });
  protected readonly example = computed(() => exampleNumber(this.entry().country));
  protected readonly countryLabel = computed(() => {
    const [label, country] = [this.texts.get("LCOD_LBL_COUNTRY"), this.country()];
    return country ? `${label}: ${country.name} ${country.dialCode}` : label;
  });
  protected readonly flagOf = flagOf;
  protected readonly search = viewChild(CountrySearchComponent);

  /** What the user has typed stands until the value becomes another one. */
  protected readonly entry = linkedSignal<string, PhoneEntry>({
    source: () => this.value() ?? "",
    computation: (number, previous) => (previous?.value.number === number ? previous.value : showNumber(number)),
  });

  readonly #number = transformedValue(this.value, {
    parse: (number: string) => {
      if (hasWords(number)) return { value: "", error: { kind: "invalid" } };
      // No number stays what it was, null or an empty text.
      return { value: number || this.value() ? number : this.value() };
    },
    format: (number) => number ?? "",
  });

  protected override ownError(): string | undefined {
    if (this.#number.parseErrors().length) return this.texts.own("invalid");
    const problem = this.value() ? phoneProblem(this.value()!) : undefined;
    return problem && this.texts.get(problem);
  }

  protected type(box: HTMLInputElement, { inputType }: InputEvent): void {
    // A letter that was typed by mistake just doesn't appear.
    const isSlip = /^insert(Composition)?Text$/.test(inputType) && !hasWords(this.entry().text);
    if (hasWords(box.value) && !isSlip) {
      this.entry.set({ country: this.entry().country, text: box.value, number: "" });
      this.#number.set(box.value);
      return;
    }
    const digitsBehind = digitsIn(box.value.slice(box.selectionStart ?? undefined));
    this.#enter(enterNumber(box.value, this.entry().country));
    box.value = this.entry().text;
    const caret = caretBefore(digitsBehind, box.value, inputType === "deleteContentBackward");
    box.setSelectionRange(caret, caret);
  }

  /** Another country begins a new number. */
  protected pick(country: CountryCode): void {
    if (country !== this.country()?.code) this.#enter({ country, text: "", number: "" });
  }

  /** On the way from the number to its country the user is still here. */
  protected leave(event: FocusEvent): void {
    if (!hasLeft(event)) return;
    const { number, country } = this.entry();
    if (number) this.entry.set(showNumber(number, country));
    this.touch.emit();
  }

  #enter(entry: PhoneEntry): void {
    this.entry.set(entry);
    this.#number.set(entry.number);
  }
}

function hasWords(text: string): boolean {
  return /\p{L}/u.test(text);
}

function digitsIn(text: string): number {
  return text.replace(/\D/g, "").length;
}

/** The place in a number that has so many digits behind it: the blanks there come after it, or before. */
function caretBefore(digits: number, text: string, isBeforeBlanks: boolean): number {
  let place = text.length;
  while (place > 0 && digitsIn(text.slice(place)) < digits) place--;
  while (isBeforeBlanks && text[place - 1] === " ") place--;
  return place;
}
