/*
 * Takes an e-mail address, asks for a recovery mail and, once it is sent, opens a dialog whose
 * closing leads to the sign-in page. The form starts the request through its submission action,
 * and an invalid form goes to `leadToWrong` instead. Requests outlive the page, so after each wait
 * it is checked whether the user is still concerned.
 */
import { Component, DestroyRef, inject, signal } from "@angular/core";
import { form, FormField, FormRoot, pattern, required } from "@angular/forms/signals";
import { MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";
import { Router, RouterLink } from "@angular/router";

import { leadToWrong } from "~/components/fields/form-widget/lead-to-wrong";
import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { EntranceComponent } from "~/components/sign-in/entrance.component";
import { ResetMail } from "~/components/sign-in/reset-mail";
import { ForgotPasswordStatus } from "~/models/auth/forgot-password-status";
import { Configure } from "~/models/configure";
import { Texts } from "~/providers/texts/texts";

/** Asks for a mail that leads to a new password. */
@Component({
  selector: "forgot-password",
  imports: [
    EntranceComponent,
    FormField,
    FormRoot,
    MatFormField,
    MatIcon,
    MatInput,
    MatLabel,
    MatSuffix,
    RouterLink,
    SubmitButtonComponent,
  ],
  template: `
    <zep-entrance>
      <h1>{{ texts.get("LCOD_LBL_RECOVER_PASSWORD") }}</h1>
      <form [formRoot]="forgotPasswordForm">
        <mat-form-field hideRequiredMarker>
          <mat-label>{{ texts.get("LCOD_LBL_EMAIL") }}</mat-label>
          <input
            matInput
            autocomplete="username"
            inputmode="email"
            autocapitalize="none"
            spellcheck="false"
            [formField]="forgotPasswordForm.email"
          />
          <mat-icon matSuffix svgIcon="mail" />
        </mat-form-field>
        <zep-submit-button [form]="forgotPasswordForm">{{ texts.get("LCOD_LBL_SEND") }}</zep-submit-button>
        <a routerLink="/login">{{ texts.get("LCOD_LBL_RETURN_TO_LOGIN") }}</a>
      </form>
    </zep-entrance>
  `,
})
export class ForgotPasswordPage {
  protected readonly texts = inject(Texts);
  readonly #mail = inject(ResetMail);
  readonly #router = inject(Router);
  readonly #life = inject(DestroyRef);

  protected readonly forgotPasswordForm = form(
    signal({ email: "" }),
    (account) => {
      required(account.email);
      // Phones put a blank behind what they complete.
      pattern(account.email, /^\s*[^\s@]+@[^\s@]+\s*$/);
    },
    { name: "recovery", submission: { action: () => this.resetPassword(), onInvalid: leadToWrong } },
  );

  /**
   * Trims the address, since the pattern admits blanks around it. A status other than Sent ends
   * here, and the form can be used again. The dialog isn't awaited: otherwise the submission would
   * last until the user closes it.
   */
  async resetPassword(): Promise<void> {
    const status = await this.#mail.request(this.forgotPasswordForm.email().value().trim());
    if (status === ForgotPasswordStatus.Sent && !this.#isElsewhere()) void this.openMailSendedDialog();
  }

  /**
   * Asks a second time whether the user is elsewhere, because he may leave and sign in while the
   * dialog is open; navigating then would tear him from his work.
   */
  async openMailSendedDialog(): Promise<void> {
    await this.#mail.openMailSendedDialog();
    if (!this.#isElsewhere()) await this.#router.navigateByUrl("/login");
  }

  /** The user has remembered his password and works already. The notice is enough for him. */
  #isElsewhere(): boolean {
    // Both halves are needed. Somebody who has gone to another page without signing in still gets
    // the dialog and the way to the sign-in page, and a kept token doesn't matter while this page
    // is open.
    return this.#life.destroyed && !!Configure.UserToken;
  }
}
