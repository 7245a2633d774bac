/*
 * Reads the token from the address, takes the e-mail address out of it and sends both with the new
 * password to the back end. The token is also checked as soon as the page opens, and one reported
 * as expired opens a dialog that ends at the sign-in page. The same dialog appears on submitting
 * when the token holds no address. The token is a signal, so address and check follow it if the
 * query changes while the page is open.
 */
import { Component, computed, DestroyRef, effect, inject, signal } from "@angular/core";
import { toSignal } from "@angular/core/rxjs-interop";
import { form, FormRoot } from "@angular/forms/signals";
import { MatIcon } from "@angular/material/icon";
import { ActivatedRoute, Router, RouterLink } from "@angular/router";
import { jwtDecode } from "jwt-decode";
import { map } from "rxjs";

import { PasswordFieldComponent } from "~/components/fields/password-field.component";
import { leadToWrong } from "~/components/fields/form-widget/lead-to-wrong";
import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { EntranceComponent } from "~/components/sign-in/entrance.component";
import { isMistyped, newPassword } from "~/components/sign-in/new-password";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { AuthService } from "~/providers/rest/auth.service";
import { Texts } from "~/providers/texts/texts";

/** The name under which the link's token carries the address that it was sent to. */
const emailClaim = "http://schemas.xmlsoap.org/ws/2005/05/identity/claims/emailaddress";

/** Where the link in a recovery mail leads: sets a new password for the address that the link was sent to. */
@Component({
  selector: "app-reset-password",
  imports: [EntranceComponent, FormRoot, MatIcon, PasswordFieldComponent, RouterLink, SubmitButtonComponent],
  template: `
    <zep-entrance>
      <h1>{{ texts.get("LCOD_LBL_RECOVER_PASSWORD") }}</h1>
      @if (passwordChanged()) {
        <p role="status"><mat-icon svgIcon="check_circle" />{{ texts.get("LCOD_LBL_PASSWORD_CHANGED") }}</p>
      }
      <form [formRoot]="resetPasswordForm">
        <!-- Tells password managers whose password this is. -->
        <input hidden autocomplete="username" [value]="email()" />
        <zep-password-field
          [label]="texts.own('newPassword')"
          [hint]="texts.own('passwordRules')"
          [field]="resetPasswordForm.password"
        />
        <zep-password-field
          [label]="texts.get('LCOD_LBL_PASSWORD_CONFIRM')"
          [error]="isMistyped() ? texts.get('LCOD_LBL_NOT_MATCH') : ''"
          [field]="resetPasswordForm.confirm"
        />
        <zep-submit-button [form]="resetPasswordForm">{{ texts.get("LCOD_LBL_RESET_MY_PASSWORD") }}</zep-submit-button>
        <a routerLink="/login">{{ texts.get("LCOD_LBL_RETURN_TO_LOGIN") }}</a>
      </form>
    </zep-entrance>
  `,
  styles: `
    p {
      display: flex;
      gap: 8px;
      margin: 0 0 24px;
      padding: 12px;
      border-radius: 4px;
      background: var(--zep-on-container);
    }

    mat-icon {
      flex: none;
      color: var(--zep-on);
    }
  `,
})
export class ResetPasswordComponent {
  protected readonly texts = inject(Texts);
  readonly #auth = inject(AuthService);
  readonly #notices = inject(InformationService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #router = inject(Router);
  readonly #destroyRef = inject(DestroyRef);

  /** The key to the new password, as it stands in the address. */
  readonly #token = toSignal(inject(ActivatedRoute).queryParamMap.pipe(map((query) => query.get("token") ?? "")), {
    requireSync: true,
  });
  /**
   * Empty when the token is missing, unreadable or without the claim; resetPassword then sends
   * nothing.
   */
  protected readonly email = computed(() => emailOf(this.#token()));
  protected readonly passwordChanged = signal(false);

  /**
   * The form writes into this signal, and resetPassword reads the password from it. Nothing clears
   * it after a success, so the same entries can be sent again.
   */
  readonly #entries = signal({ password: "", confirm: "" });
  /**
   * The rules for both fields come from `newPassword`; the action runs when they are met, else
   * `leadToWrong` does.
   */
  protected readonly resetPasswordForm = form(this.#entries, newPassword, {
    name: "reset",
    submission: { action: () => this.resetPassword(), onInvalid: leadToWrong },
  });
  /**
   * The call inside means the imported function, not this field, which would need `this`.
   */
  protected readonly isMistyped = computed(() => isMistyped(this.resetPasswordForm));

  constructor() {
    // Runs for the first token and again whenever another one arrives. The promise is dropped on
    // purpose: an effect can't wait for it.
    effect(() => void this.#check(this.#token()));
  }

  /**
   * Takes back the last success before anything else, so that its message can't stand beside a
   * later failure. The password goes out as typed, blanks included, because trimming would store
   * another one than the user entered.
   */
  async resetPassword(): Promise<void> {
    this.passwordChanged.set(false);
    const email = this.email();
    if (!email) {
      // Not awaited, so the submission ends while the dialog is still open.
      void this.openErrorDialog();
      return;
    }
    try {
      await this.#auth.updatePassword(this.#entries().password, email, this.#token());
      // Reached when the update has gone through; a rejected one jumps to the notice, whatever its
      // cause.
      this.passwordChanged.set(true);
    } catch {
      this.#notices.showSnackBar("error", this.texts.get("LCOD_LBL_ERROR_UPDATING_PASSWORD"));
    }
  }

  /**
   * Loads the dialog's component when it is needed. The way to the sign-in page comes after the
   * dialog, and is dropped if the user has left the page by then.
   */
  async openErrorDialog(): Promise<void> {
    await this.#dialogs.open(
      async () => (await import("~/components/sign-in/zep-token-error.component")).ZepTokenErrorComponent,
    );
    if (!this.#destroyRef.destroyed) await this.#router.navigateByUrl("/login");
  }

  /** A check that fails is no reason to keep anybody from trying. */
  async #check(token: string): Promise<void> {
    // A failed request becomes an empty answer, which differs from the text compared below, so the
    // form stays usable and the update itself decides.
    const answer = await this.#auth.checkToken(token).catch(() => "");
    // Who has left the page by then is busy with something else.
    if (answer === "Token has expired" && !this.#destroyRef.destroyed) await this.openErrorDialog();
  }
}

/**
 * jwtDecode reads the content without checking signature or lifetime, so an expired link still
 * gives its address. Whether the token is valid is for the back end to say.
 */
function emailOf(token: string): string {
  try {
    return jwtDecode<Record<string, string | undefined>>(token)[emailClaim] ?? "";
  } catch {
    // Reached when the token can't be decoded, as with "abc" or no token at all.
    return "";
  }
}
