import { booleanAttribute, Component, inject, input, model } from "@angular/core";
import { transformedValue } from "@angular/forms/signals";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { LocaleService } from "~/providers/texts/locale.service";
import { numberText, typedNumber } from "./number-text";

/** A number, typed and shown as the user's language writes it. */
@Component({
  selector: "zep-number-field",
  imports: [ZepTextFieldComponent],
  template: `
    <zep-text-field
      [label]="label()"
      [unit]="unit()"
      [inputMode]="(min() ?? 0) < 0 ? 'text' : 'decimal'"
      [value]="text()"
      [disabled]="disabled()"
      [readonly]="readonly()"
      [required]="required()"
      [touched]="!!error()"
      [errors]="[{ kind: 'number', message: error() }]"
      (valueChange)="text.set($event ?? '')"
      (touch)="leave()"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ZepNumberFieldComponent extends FormWidget<number | null> {
  /** Changes while the user types; a text that is no number leaves it empty. */
  readonly value = model<number | null>(null);
  /** Fields that say they go below 0 get the whole keyboard: that for numbers has no minus on some phones. */
  readonly min = input<number>();
  readonly max = input<number>();
  readonly whole = input(false, { transform: booleanAttribute });
  /** Key of the unit that follows the number. */
  readonly unit = input<string>();

  readonly #locale = inject(LocaleService);

  protected readonly text = transformedValue(this.value, {
    parse: (text: string) => {
      const number = typedNumber(text, this.#locale.locale);
      const isRight = number === undefined ? !text.trim() : !this.whole() || Number.isInteger(number);
      if (isRight) return { value: number ?? null };
      const message = this.whole()
        ? this.texts.own("noWholeNumber", { example: this.#write(12) })
        : this.texts.own("noNumber", { example: this.#write(12.5) });
      return { value: null, error: { kind: "number", message } };
    },
    format: (number) => this.#write(number),
  });

  protected override ownError(): string | undefined {
    const [number, min, max] = [this.value(), this.min(), this.max()];
    if (number !== null && min !== undefined && number < min)
      return this.texts.own("tooSmall", { number: this.#write(min) });
    if (number !== null && max !== undefined && number > max)
      return this.texts.own("tooLarge", { number: this.#write(max) });
    return this.text.parseErrors()[0]?.message;
  }

  /** Writes what was typed in the usual form. */
  protected leave(): void {
    if (this.value() !== null) this.text.set(this.#write(this.value()));
    this.touch.emit();
  }

  #write(number: number | null): string {
    return numberText(number, this.#locale.locale);
  }
}
