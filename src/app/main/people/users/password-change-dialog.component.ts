/*
 * Offers two ways to renew a user's password. Either a password, typed or generated, is saved
 * through the form, or a mail for resetting it is asked for, which leaves the form's values alone.
 * Both live in one dialog, so the mail button is disabled during a submission, and a mail that was
 * sent closes the dialog unless a submission is running. Whether the password is in sight also
 * decides whether it can be copied.
 */
import { Clipboard } from "@angular/cdk/clipboard";
import { Component, inject, signal } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MAT_DIALOG_DATA, MatDialogRef, MatDialogState } from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { newPasswordWithoutBlanks } from "~/components/sign-in/new-password";
import { NewPasswordComponent } from "~/components/sign-in/new-password.component";
import { ResetMail } from "~/components/sign-in/reset-mail";
import { ForgotPasswordStatus } from "~/models/auth/forgot-password-status";
import type { User } from "~/models/system/records";
import { UserService } from "~/providers/entities/user.service";
import { InformationService } from "~/providers/platform/information.service";
import { reasonOf } from "~/providers/rest/reason";
import { Texts } from "~/providers/texts/texts";
import { generatedPassword } from "./generated-password";

/** Helps a user to a new password: sets one, or has a link sent with which the user sets it. */
@Component({
  selector: "app-password-change-dialog",
  imports: [MatButton, MatIcon, NewPasswordComponent, ZepFormDialogComponent],
  template: `
    <zep-form-dialog title="LCOD_LBL_CHANGE_PASSWORD" action="LCOD_LBL_SAVE" [form]="changePasswordForm">
      <p>
        <b>{{ user.Name }} {{ user.SurName }}</b> {{ user.Email }}
      </p>
      <!-- Tells password managers whose password this is. -->
      <input hidden autocomplete="username" [value]="user.Email" />
      <zep-new-password [form]="changePasswordForm" [(isHidden)]="isHidden" />
      <div class="tools">
        <button
          matButton="outlined"
          type="button"
          [disabled]="changePasswordForm().submitting()"
          (click)="generatePassword()"
        >
          <mat-icon svgIcon="password" />
          {{ texts.own("generatePassword") }}
        </button>
        @if (!isHidden() && changePasswordForm.password().value()) {
          <button matButton type="button" (click)="copy()">
            <mat-icon svgIcon="content_copy" />
            {{ texts.own("copy") }}
          </button>
        }
      </div>
      <div class="mail">
        <button
          matButton="outlined"
          type="button"
          disabledInteractive
          [disabled]="isLoading() || changePasswordForm().submitting()"
          [showProgress]="isLoading()"
          (click)="resetPasswordMethod()"
        >
          <mat-icon svgIcon="forward_to_inbox" />
          {{ texts.own("sendResetMail") }}
          <span class="zep-dial" progressIndicator></span>
        </button>
      </div>
    </zep-form-dialog>
  `,
  styles: `
    p {
      margin: 0;
      color: var(--mat-sys-on-surface-variant);
      overflow-wrap: anywhere;
    }

    b {
      margin-right: 8px;
      color: var(--mat-sys-on-surface);
      font-weight: 600;
    }

    .tools {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }

    .mail {
      padding-top: 16px;
      border-top: 1px solid var(--mat-sys-outline-variant);
    }
  `,
})
export class PasswordChangeDialogComponent {
  protected readonly texts = inject(Texts);
  protected readonly user = inject<User>(MAT_DIALOG_DATA);
  readonly #users = inject(UserService);
  readonly #mail = inject(ResetMail);
  readonly #notices = inject(InformationService);
  readonly #clipboard = inject(Clipboard);
  readonly #dialog = inject(MatDialogRef);

  /**
   * Bound both ways to the password fields. The copy button appears when this is false and a
   * password is there, so a hidden one can't be copied with it.
   */
  protected readonly isHidden = signal(true);
  /** The mail has been asked for, and nobody knows yet whether it is sent. */
  protected readonly isLoading = signal(false);
  protected readonly changePasswordForm = dialogForm({
    draft: { password: "", confirm: "" },
    rules: newPasswordWithoutBlanks,
    // The confirmation stays behind: the service gets just the user's number and the password.
    send: async ({ password: Password }) => {
      await this.#users.changePasswordAsAdmin({ Id: this.user.Id, Password });
    },
  });

  /** In sight, as somebody has to tell it to the user. */
  generatePassword(): void {
    const password = generatedPassword();
    // Both fields get the same value, so that the confirmation agrees without being typed.
    this.changePasswordForm().value.set({ password, confirm: password });
    // Setting a value by code doesn't make a field dirty, so the generated password is marked to
    // count like a typed one.
    this.changePasswordForm.password().markAsDirty();
    this.isHidden.set(false);
  }

  copy(): void {
    // The clipboard may refuse, and copy then returns false instead of throwing. The user has to
    // hear of that, or would paste something older.
    const isCopied = this.#clipboard.copy(this.changePasswordForm.password().value());
    if (isCopied) this.#notices.showSnackBar("success", this.texts.get("LCOD_LBL_COPIED"));
    else this.#notices.showSnackBar("error", this.texts.own("copyFailed"));
  }

  async resetPasswordMethod(): Promise<void> {
    // Set before the first wait, so that the button is disabled and shows progress while the
    // address is read and the mail requested.
    this.isLoading.set(true);
    try {
      // The address may have changed since the list was read.
      const email = (await this.#users.getUser(this.user.Id))?.Email;
      // A user without an address needs no request: NotFound leads to the same error notice as any
      // other status that isn't Sent.
      const status = email ? await this.#mail.request(email) : ForgotPasswordStatus.NotFound;
      // With no status there is nothing to report, so the method ends without a notice; finally
      // still frees the button.
      if (status === undefined) return;
      if (status !== ForgotPasswordStatus.Sent) {
        this.#notices.showSnackBar("error", this.texts.get("LCOD_LBL_MAIL_SENT_ERROR"));
      } else if (this.#dialog.getState() === MatDialogState.OPEN && !this.changePasswordForm().submitting()) {
        // During the wait the dialog may have been closed, or a new password may be on its way to
        // be saved. In the first case nothing is left to close, and in the second closing would
        // take the form away in the middle of its submission. In both, the dialog about the sent
        // mail isn't opened either.
        this.#dialog.close();
        void this.#mail.openMailSendedDialog();
      }
    } catch (error) {
      // A failure of either request, for the address or for the mail, ends here as a notice and
      // leaves the dialog as it is, so that the user can try again.
      this.#notices.showSnackBar("error", reasonOf(error, this.texts));
    } finally {
      // Runs after the early return and after a failure too; otherwise the button would stay
      // disabled.
      this.isLoading.set(false);
    }
  }
}
