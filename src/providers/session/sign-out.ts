import { inject, Service } from "@angular/core";

import { UserService } from "~/providers/entities/user.service";
import { getFirebaseCloudUserKey } from "~/providers/platform/push-key";
import { TokenStorage } from "./token-storage.service";

/** The back end may take this long to forget the push key. */
const PATIENCE = 3000;

/** The one way out of a session, whoever asks for it. */
@Service()
export class SignOut {
  readonly #session = inject(TokenStorage);
  readonly #users = inject(UserService);
  #isUnderWay = false;

  /** Signs out once, however often it is asked for. False when a sign-out is under way already. */
  logOut(): boolean {
    if (this.#isUnderWay) return false;
    this.#isUnderWay = true;
    void this.#end();
    return true;
  }

  async #end(): Promise<void> {
    await this.#forgetPushKey();
    await this.#session.cleartokenStorage();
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
