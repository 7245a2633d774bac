import { Component, inject, input, model } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatError, MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import type { Operation } from "./operation-value-input-dialog.component";

/** The values that an operation gets, such as "(3,5)". A dialog asks for them. */
@Component({
  selector: "operation-value-field",
  imports: [MatError, MatFormField, MatIcon, MatIconButton, MatInput, MatLabel, MatSuffix],
  template: `
    <mat-form-field>
      <mat-label>{{ labelText() }}</mat-label>
      <input
        matInput
        readonly
        [value]="value() ?? ''"
        [disabled]="disabled()"
        [required]="required()"
        (click)="openDialog()"
        (blur)="touch.emit()"
      />
      @if (!readonly()) {
        <button
          matIconButton
          matSuffix
          type="button"
          aria-haspopup="dialog"
          [attr.aria-label]="labelText()"
          [disabled]="disabled()"
          (click)="openDialog()"
        >
          <mat-icon svgIcon="domain" />
        </button>
      }
      <mat-error><mat-icon svgIcon="error" />{{ error() }}</mat-error>
    </mat-form-field>
  `,
  styles: `
    :host {
      display: block;
    }

    :host(:not(.zep-reading)) input {
      cursor: pointer;
    }
  `,
})
export class OperationValueFieldComponent extends FormWidget<string | null> {
  readonly value = model<string | null>(null);
  /** The chosen operation, if any, and the key of the notice that asks for one. */
  readonly operation = input<Operation>();
  readonly missing = input("LCOD_LBL_PLEASE_SELECT_SOURCE");

  readonly #notices = inject(InformationService);
  readonly #dialogs = inject(LazyDialogs);

  protected async openDialog(): Promise<void> {
    if (this.readonly() || this.disabled()) return;
    const data = this.operation();
    if (!data) return this.#notices.showSnackBar("error", this.texts.get(this.missing()));
    const load = async () =>
      (await import("./operation-value-input-dialog.component")).OperationValueInputDialogComponent;
    // The dialog takes the focus, which isn't leaving the field empty.
    this.isTyping.set(true);
    const values = await this.#dialogs.open<string>(load, { width: "400px", data });
    this.isTyping.set(false);
    if (values !== undefined) this.value.set(`(${values})`);
  }
}
