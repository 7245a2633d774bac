import { booleanAttribute, Directive, inject, input } from "@angular/core";
import { type TransformedValueSignal, transformedValue } from "@angular/forms/signals";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { LocaleService } from "~/providers/texts/locale.service";
import { numberText, typedNumber, unclearDecimal } from "./number-text";

/** The base of the fields that take nothing but numbers, typed and shown as the user's language writes them. */
@Directive({ host: { style: "display: block" } })
export abstract class NumberField<T> extends FormWidget<T> {
  readonly whole = input(false, { transform: booleanAttribute });
  readonly icon = input<string>();
  /** Key of the unit that follows the number. */
  readonly unit = input<string>();

  protected readonly locale = inject(LocaleService);
  /** What stands in the field. Made by `textOf`. */
  protected abstract readonly text: TransformedValueSignal<string>;
  protected abstract make(number: number | null): T;
  protected abstract show(value: T): string;

  /** The value changes while the user types; a text that is no number leaves it empty. */
  protected textOf(value: this["value"]): TransformedValueSignal<string> {
    return transformedValue<T, string>(value, {
      parse: (text) => {
        const message = this.#problem(text);
        if (message) return { value: this.make(null), error: { kind: "number", message } };
        return { value: this.make(typedNumber(text, this.locale.locale) ?? null) };
      },
      format: (value) => this.show(value),
    });
  }

  protected override ownError(): string | undefined {
    return this.text.parseErrors()[0]?.message;
  }

  /** Writes what was typed in the usual form. */
  protected leave(): void {
    const text = this.show(this.value());
    if (text !== this.text() && !this.text.parseErrors().length) this.text.set(text);
    this.touch.emit();
  }

  /** Fields that say so get the whole keyboard: that for numbers has no minus on some phones. */
  protected goesBelowZero(): boolean {
    return false;
  }

  protected write(number: number): string {
    return numberText(number, this.locale.locale);
  }

  #problem(text: string): string | undefined {
    if (!text.trim()) return undefined;
    const number = typedNumber(text, this.locale.locale);
    if (this.whole())
      return Number.isInteger(number) ? undefined : this.texts.own("noWholeNumber", { example: this.write(12) });
    if (number === undefined) return this.texts.own("noNumber", { example: this.write(12.5) });
    const decimal = unclearDecimal(text, this.locale.locale);
    if (decimal === undefined) return undefined;
    return this.texts.own("whichNumber", { whole: this.write(number), decimal: this.write(decimal) });
  }
}
