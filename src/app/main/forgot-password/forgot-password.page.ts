import { Component, inject, signal } from "@angular/core";
import { email, form, FormField, FormRoot, required } from "@angular/forms/signals";
import { MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";
import { Router, RouterLink } from "@angular/router";

import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { EntranceComponent } from "~/components/sign-in/entrance.component";
import { ForgotPasswordStatus } from "~/models/auth/forgot-password-status";
import { HttpError } from "~/models/http-error";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { AuthService } from "~/providers/rest/auth.service";
import { reasonOf } from "~/providers/rest/reason";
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
  readonly #auth = inject(AuthService);
  readonly #notices = inject(InformationService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #router = inject(Router);

  protected readonly forgotPasswordForm = form(
    signal({ email: "" }),
    (account) => {
      required(account.email);
      email(account.email);
    },
    { name: "recovery", submission: { action: () => this.resetPassword() } },
  );

  async resetPassword(): Promise<void> {
    try {
      const status = await this.#auth.forgetPasswordRequest(this.forgotPasswordForm.email().value());
      if (status !== ForgotPasswordStatus.Sent) return;
    } catch (error) {
      const status = error instanceof HttpError ? error.status : undefined;
      // Nobody knows whether the mail is on its way.
      if (status === 0) this.#notices.showSnackBar("error", reasonOf(error, this.texts));
      else if (status === 400 || status === 401)
        this.#notices.showSnackBar("warning", this.texts.get("LCOD_LBL_CHECK_CREDENTIALS"));
      else this.#notices.showSnackBar("error", this.texts.get("LCOD_LBL_MAIL_SENT_ERROR"));
      return;
    }
    this.#notices.showSnackBar("success", this.texts.get("LCOD_LBL_MAIL_SENT"));
    void this.openMailSendedDialog();
  }

  async openMailSendedDialog(): Promise<void> {
    await this.#dialogs.open(
      async () => (await import("~/components/sign-in/zep-mail-sended.component")).ZepMailSendedComponent,
    );
    await this.#router.navigateByUrl("/login");
  }
}
