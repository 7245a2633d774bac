/*
 * Binds a nullable number to a text field, using the parsing and formatting of its base class and
 * adding limits, whose messages come before those for unreadable text.
 */
import { Component, input, model } from "@angular/core";

import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { NumberField } from "./number-field";
import { numberText } from "./number-text";

/** A number. */
@Component({
  selector: "zep-number-field",
  imports: [ZepTextFieldComponent],
  templateUrl: "./zep-number-field.component.html",
})
export class ZepNumberFieldComponent extends NumberField<number | null> {
  readonly value = model<number | null>(null);
  readonly min = input<number>();
  readonly max = input<number>();
  /**
   * Must stay below `value`: fields are initialised in order, and this one hands that signal on.
   */
  protected readonly text = this.textOf(this.value);

  protected make(number: number | null): number | null {
    return number;
  }

  protected show(number: number | null): string {
    return numberText(number, this.locale.locale);
  }

  protected override goesBelowZero(): boolean {
    return (this.min() ?? 0) < 0;
  }

  protected override ownError(): string | undefined {
    // Null is left out of both comparisons, as JavaScript would count it as 0 and call an empty
    // field too small for a min of 1.
    const [number, min, max] = [this.value(), this.min(), this.max()];
    if (number !== null && min !== undefined && number < min)
      return this.texts.own("tooSmall", { number: this.write(min) });
    if (number !== null && max !== undefined && number > max)
      return this.texts.own("tooLarge", { number: this.write(max) });
    return super.ownError();
  }
}
