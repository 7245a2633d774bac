import { Component, model } from "@angular/core";

import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { NumberField } from "./number-field";
import { numberText, signOf } from "./number-text";

/** A number that is stored as a text, with a point before its decimals. What else was stored there stays until it is edited. */
@Component({
  selector: "zep-number-text",
  imports: [ZepTextFieldComponent],
  templateUrl: "./zep-number-field.component.html",
})
export class ZepNumberTextComponent extends NumberField<string | null> {
  readonly value = model<string | null>("");
  protected readonly text = this.textOf(this.value);

  protected make(number: number | null): string {
    return numberText(number, "en-US");
  }

  protected show(stored: string | null): string {
    const text = stored ?? "";
    return /^[+-]?\d+\.\d+$/.test(text) ? text.replace(".", signOf("decimal", this.locale.locale)) : text;
  }
}
