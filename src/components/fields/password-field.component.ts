/*
 * Wraps a Material text box around a field of a signal form. The value lives in that form, while
 * the label, the hint and the error text come from the parent. The error text alone decides
 * whether the box looks wrong, and the eye only switches the input's type, so the value stays
 * untouched.
 */
import { Component, inject, input, model } from "@angular/core";
import { type FieldTree, FormField } from "@angular/forms/signals";
import { MatIconButton } from "@angular/material/button";
import { MatError, MatFormField, MatHint, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";

import { Texts } from "~/providers/texts/texts";

/** A field for a new password. Its eye shows what was typed. */
@Component({
  selector: "zep-password-field",
  imports: [FormField, MatError, MatFormField, MatHint, MatIcon, MatIconButton, MatInput, MatLabel, MatSuffix],
  template: `
    <mat-form-field hideRequiredMarker>
      <mat-label>{{ label() }}</mat-label>
      <input
        matInput
        autocomplete="new-password"
        [type]="isHidden() ? 'password' : 'text'"
        [errorStateMatcher]="errorState"
        [formField]="field()"
      />
      <button
        matIconButton
        matSuffix
        type="button"
        [attr.aria-label]="texts.own(isHidden() ? 'showPassword' : 'hidePassword')"
        (click)="isHidden.set(!isHidden())"
      >
        <mat-icon [svgIcon]="isHidden() ? 'visibility' : 'visibility_off'" />
      </button>
      @if (hint()) {
        <mat-hint>{{ hint() }}</mat-hint>
      }
      <mat-error><mat-icon svgIcon="error" />{{ error() }}</mat-error>
    </mat-form-field>
  `,
  styles: `
    mat-form-field {
      width: 100%;
    }

    mat-error mat-icon {
      margin-right: 4px;
      vertical-align: middle;
    }

    mat-hint {
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class PasswordFieldComponent {
  readonly label = input.required<string>();
  /**
   * The field itself is handed over, not its value, so that the inner input is bound straight to
   * the form's state.
   */
  readonly field = input.required<FieldTree<string>>();
  readonly hint = input("");
  /** What is wrong with the entry; nothing as long as it may become right. */
  readonly error = input("");
  /**
   * Being a model, it can be bound both ways: two password fields that share one signal are shown
   * and hidden together.
   */
  readonly isHidden = model(true);

  protected readonly texts = inject(Texts);
  /**
   * Material shows mat-error only in the error state, and then in place of the hint. This ties
   * that state to the text, so a field that breaks a rule of the form stays unmarked while the
   * text is empty.
   */
  protected readonly errorState = { isErrorState: () => !!this.error() };
}
