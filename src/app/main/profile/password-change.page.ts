/*
 * Takes a new password with its confirmation and stores it for the user of the current session.
 * The fields are an EditedForm that OpenForms knows too, and submitting them runs changePassword.
 * That takes the id from the session, sends the password and fills the form with what was sent.
 * Nothing of the profile record is needed, so it also works where that can't be read.
 */
import { Component, inject, signal } from "@angular/core";
import { FormRoot } from "@angular/forms/signals";

import { EditedForm } from "~/components/fields/edited-form";
import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { newPasswordWithoutBlanks } from "~/components/sign-in/new-password";
import { NewPasswordComponent } from "~/components/sign-in/new-password.component";
import { UserService } from "~/providers/entities/user.service";
import { patiently, written } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";

/** Sets the signed-in user's own password. */
@Component({
  selector: "password-change",
  imports: [FormRoot, NewPasswordComponent, SubmitButtonComponent],
  template: `
    <form [formRoot]="resetPasswordForm">
      <!-- Tells password managers whose password this is. -->
      <input hidden autocomplete="username" [value]="session.currentUser()?.Email ?? ''" />
      <zep-new-password [form]="resetPasswordForm" />
      <zep-submit-button [form]="resetPasswordForm">{{ texts.get("LCOD_LBL_RESET_MY_PASSWORD") }}</zep-submit-button>
    </form>
  `,
  styles: `
    @use "theme/widths";

    form {
      display: grid;
      grid-template-columns: minmax(0, 432px);
      justify-items: stretch;
      gap: 20px;
      padding: 28px 24px 24px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }

    zep-submit-button {
      justify-self: start;
    }

    @include widths.phone {
      form {
        grid-template-columns: minmax(0, 1fr);
        padding: 24px 16px;
      }

      zep-submit-button {
        justify-self: stretch;
      }
    }
  `,
})
export class PasswordChangePage {
  protected readonly texts = inject(Texts);
  protected readonly session = inject(TokenStorage);
  readonly #users = inject(UserService);
  /**
   * Both fields go through the rules, but only the password becomes part of the request.
   */
  readonly #edited = new EditedForm(
    signal({ password: "", confirm: "" }),
    {},
    {
      rules: newPasswordWithoutBlanks,
      options: { name: "password", submission: { action: () => this.changePassword() } },
    },
  );
  protected readonly resetPasswordForm = this.#edited.tree;

  constructor() {
    inject(OpenForms).add(this.#edited);
  }

  async changePassword(): Promise<void> {
    const Id = Number(await this.session.getUserId());
    // Read after the wait for the id, so these are the entries at the time of the request. The
    // same object goes to fillIn later, so what counts as stored is what was sent, even if the
    // user types on meanwhile.
    const entries = this.#edited.fields();
    // Nothing is sent here yet: the request starts inside the callback that atOnce gets.
    const write = () => this.#users.changePassword({ Id, Password: entries.password });
    // Once it is stored, nothing is left to be lost with the session.
    await this.#edited.sending.atOnce(() => patiently(written(write(), () => this.#edited.fillIn(entries))));
  }
}
