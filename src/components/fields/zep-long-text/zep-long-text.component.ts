/*
 * Binds a text area to the value of a form field: each input writes the whole text into `value`,
 * and leaving the box reports the touch. Label, state and error come from `FormWidget`.
 */
import { CdkTextareaAutosize } from "@angular/cdk/text-field";
import { Component, input, model } from "@angular/core";
import { MatError, MatFormField, MatLabel } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";

import { FormWidget } from "~/components/fields/form-widget/form-widget";

/** A text of several lines. The field grows with it up to four times its height, then it scrolls. */
@Component({
  selector: "zep-long-text",
  imports: [CdkTextareaAutosize, MatError, MatFormField, MatIcon, MatInput, MatLabel],
  template: `
    <mat-form-field>
      <mat-label>{{ labelText() }}</mat-label>
      <textarea
        matInput
        cdkTextareaAutosize
        [style.min-height.lh]="rows()"
        [style.max-height.lh]="4 * rows()"
        [attr.maxlength]="maxLength()"
        [placeholder]="nothing()"
        [value]="value() ?? ''"
        [disabled]="disabled()"
        [readonly]="readonly()"
        [required]="required()"
        (input)="value.set(box.value)"
        (blur)="touch.emit()"
        #box
      ></textarea>
      <mat-error><mat-icon svgIcon="error" />{{ error() }}</mat-error>
    </mat-form-field>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ZepLongTextComponent extends FormWidget<string | null> {
  /**
   * Null is shown as an empty box and stays null until the user types. A box that is emptied again
   * gives "" and not null.
   */
  readonly value = model<string | null>("");
  /**
   * The height at the start, in lines. The default of 3 lets the box grow to 4 * 3 = 12 lines
   * before it scrolls.
   */
  readonly rows = input(3);
  /** The field takes no more characters than that. */
  readonly maxLength = input<number>();
}
