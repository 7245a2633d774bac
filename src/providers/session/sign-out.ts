import { inject, Service } from "@angular/core";

import { Configure } from "~/models/configure";
import { UserService } from "~/providers/entities/user.service";
import { getFirebaseCloudUserKey } from "~/providers/platform/push-key";
import { KeptNotice } from "./kept-notice";
import { OpenForms } from "./open-forms";
import { type SessionEnd, TokenStorage } from "./token-storage.service";

/** The back end may take this long to forget the push key. */
const PATIENCE = 3000;

/** What a back end answers to a user whose account has changed since the sign-in. */
export const ACCOUNT_CHANGED = 418;

/** The one way out of a session, whoever asks for it. */
@Service()
export class SignOut {
  readonly #session = inject(TokenStorage);
  readonly #users = inject(UserService);
  readonly #forms = inject(OpenForms);
  readonly #notice = inject(KeptNotice);
  #isUnderWay = false;

  /** The user leaves. Signs out once, however often it is asked for. */
  logOut(): void {
    void this.#end("signedOut");
  }

  /**
   * A back end has refused a token. That ends the session when it is the session's own, and the user's account has changed
   * or the time is up. Before that a 401 is about a single request.
   */
  async refused(token: string, status: number, { isAsked }: { isAsked: boolean }): Promise<void> {
    const stored = await this.#session.getToken();
    if (!stored && status === 401 && token === Configure.UserToken && !this.#isUnderWay) this.#forms.keep();
    if (!stored || token !== stored) return;
    // What went out unasked is no answer to anything that the user did.
    if (status === ACCOUNT_CHANGED)
      await this.#end("changed", isAsked ? "LCOD_LBL_USER_INFORMATION_CHANGED" : undefined);
    else if (status === 401 && (await this.#session.isOver())) await this.#end("expired", "sessionExpired");
  }

  async #end(end: SessionEnd, notice?: string): Promise<void> {
    if (this.#isUnderWay) return;
    this.#isUnderWay = true;
    if (end === "expired" && this.#forms.keep()) {
      await this.#session.forget(end);
      this.#isUnderWay = false;
      return;
    }
    if (notice) this.#notice.keep(notice);
    if (end !== "expired") await this.#forgetPushKey();
    await this.#session.cleartokenStorage(end);
  }

  /** Needs the token, so it comes first. A device that keeps getting messages is no reason to stay signed in. */
  async #forgetPushKey(): Promise<void> {
    if (!getFirebaseCloudUserKey()) return;
    const forgotten = this.#users
      .deleteFirebaseKey()
      .catch((error: unknown) => console.warn("The push key could not be removed.", error));
    await Promise.race([forgotten, new Promise((done) => setTimeout(done, PATIENCE))]);
  }
}
