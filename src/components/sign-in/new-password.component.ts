/*
 * Lays out both entries of a new password over a form that the parent owns: the fields write into
 * its tree, and the mismatch message and the strength meter are derived from it.
 */
import { Component, computed, inject, input, model } from "@angular/core";
import type { FieldTree } from "@angular/forms/signals";

import { PasswordFieldComponent } from "~/components/fields/password-field.component";
import { Texts } from "~/providers/texts/texts";
import { isMistyped, type NewPassword } from "./new-password";
import { PasswordStrengthComponent } from "./password-strength.component";

/** The two fields of a new password with one eye for both, and how strong it is. */
@Component({
  selector: "zep-new-password",
  imports: [PasswordFieldComponent, PasswordStrengthComponent],
  template: `
    <zep-password-field
      [label]="texts.get('LCOD_LBL_PASSWORD')"
      [hint]="texts.get('LCOD_LBL_PASSWORD_INFO')"
      [field]="form().password"
      [(isHidden)]="isHidden"
    />
    <zep-password-field
      [label]="texts.get('LCOD_LBL_PASSWORD_CONFIRM')"
      [error]="isMistyped() ? texts.get('LCOD_LBL_NOT_MATCH') : ''"
      [field]="form().confirm"
      [(isHidden)]="isHidden"
    />
    <zep-password-strength [password]="form().password().value()" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }
  `,
})
export class NewPasswordComponent {
  readonly form = input.required<FieldTree<NewPassword>>();
  /**
   * Both fields bind this one signal two ways, so showing one entry shows the other.
   */
  readonly isHidden = model(true);

  protected readonly texts = inject(Texts);
  /**
   * The call reaches the imported function, not this member. With "Secret12" first, an untouched
   * "Sec" gives no message, while "Sex" gives one at once.
   */
  protected readonly isMistyped = computed(() => isMistyped(this.form()));
}
