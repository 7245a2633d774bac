import { Component, input, model } from "@angular/core";
import { MatError, MatFormField, MatHint, MatLabel, MatPrefix, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";

import { FormWidget } from "~/components/fields/form-widget/form-widget";

/** A line of text with its label and a symbol. */
@Component({
  selector: "zep-text-field",
  imports: [MatError, MatFormField, MatHint, MatIcon, MatInput, MatLabel, MatPrefix, MatSuffix],
  template: `
    <mat-form-field>
      <mat-label>{{ labelText() }}</mat-label>
      @if (prefix(); as prefix) {
        <span matTextPrefix>{{ prefix }}</span>
      }
      <input
        matInput
        autocomplete="off"
        [attr.inputmode]="inputMode()"
        [attr.maxlength]="maxLength()"
        [placeholder]="nothing()"
        [value]="value() ?? ''"
        [disabled]="disabled()"
        [readonly]="readonly()"
        [required]="required()"
        (input)="value.set(box.value)"
        (blur)="touch.emit()"
        #box
      />
      @if (unit(); as unit) {
        <span matTextSuffix>{{ texts.get(unit) }}</span>
      }
      @if (icon(); as icon) {
        <mat-icon matSuffix [svgIcon]="icon" />
      }
      @if (!readonly() && hint()) {
        <mat-hint>{{ texts.get(hint()) }}</mat-hint>
      }
      <mat-error><mat-icon svgIcon="error" />{{ error() }}</mat-error>
    </mat-form-field>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ZepTextFieldComponent extends FormWidget<string | null> {
  readonly value = model<string | null>("");
  readonly icon = input<string>();
  /** Key of the unit that follows the text. */
  readonly unit = input<string>();
  /** What stands before the text and isn't typed. */
  readonly prefix = input<string>();
  /** Key of what helps to fill the field. */
  readonly hint = input("");
  /** The field takes no more characters than that. */
  readonly maxLength = input<number>();
  /** The keyboard that phones offer. */
  readonly inputMode = input<"text" | "numeric" | "decimal" | "tel" | "email">("text");
}
