import { inject, Service } from "@angular/core";

import { ForgotPasswordStatus } from "~/models/auth/forgot-password-status";
import { HttpError } from "~/models/http-error";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { AuthService } from "~/providers/rest/auth.service";
import { reasonOf } from "~/providers/rest/reason";
import { Texts } from "~/providers/texts/texts";

/** The mail with the link to a new password. */
@Service()
export class ResetMail {
  readonly #auth = inject(AuthService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);

  /** Has it sent, and tells when it is on its way or the request fails. What else the back end answers is the caller's. */
  async request(email: string): Promise<ForgotPasswordStatus | undefined> {
    try {
      const status = await this.#auth.forgetPasswordRequest(email);
      if (status === ForgotPasswordStatus.Sent) {
        this.#notices.showSnackBar("success", this.#texts.get("LCOD_LBL_MAIL_SENT"));
      }
      return status;
    } catch (error) {
      const status = error instanceof HttpError ? error.status : undefined;
      // Nobody knows whether the mail is on its way.
      if (status === 0) this.#notices.showSnackBar("error", reasonOf(error, this.#texts));
      else if (status === 400 || status === 401)
        this.#notices.showSnackBar("warning", this.#texts.get("LCOD_LBL_CHECK_CREDENTIALS"));
      else this.#notices.showSnackBar("error", this.#texts.get("LCOD_LBL_MAIL_SENT_ERROR"));
      return undefined;
    }
  }

  /** Tells where to look for it. */
  async openMailSendedDialog(): Promise<void> {
    await this.#dialogs.open(async () => (await import("./zep-mail-sended.component")).ZepMailSendedComponent);
  }
}
