import { DOCUMENT, inject, Service } from "@angular/core";

import { Configure } from "~/models/configure";
import { isSignIn } from "~/models/return-address";
import { sessionKeys } from "~/models/storage-keys";
import { Restart } from "~/providers/platform/restart";
import { Texts } from "~/providers/texts/texts";
import { MenuSetup } from "./menu-setup";
import { OpenForms } from "./open-forms";
import { SessionStore } from "./session-store";
import { TokenStorage } from "./token-storage.service";

/** Keeps this window with the session that all windows of the browser share, whichever of them begins or ends it. */
@Service()
export class SessionWatch {
  readonly #store = inject(SessionStore);
  readonly #session = inject(TokenStorage);
  readonly #forms = inject(OpenForms);
  readonly #menu = inject(MenuSetup);
  readonly #texts = inject(Texts);
  readonly #restart = inject(Restart);
  readonly #window = inject(DOCUMENT).defaultView!;

  start(): void {
    // It is written last, so a session is whole when it comes, and goes after the token.
    this.#store.watch(sessionKeys.tokenExpiredTime, () => void this.follow());
    this.#store.watch(sessionKeys.currentLanguage, () => void this.followLanguage());
    this.#window.addEventListener("pageshow", ({ persisted }) => persisted && void this.#comeBack());
  }

  async follow(): Promise<void> {
    const [token, own] = [await this.#session.getToken(), Configure.UserToken];
    if (token === own) return;
    if (!token) return own ? this.#leave() : undefined;
    // As long as the consent of its user is missing, nobody is signed in.
    if (await this.#session.hasExpired()) return;
    if (!own) {
      // Whoever is about to sign in has done so elsewhere. Other pages without a session have work of their own.
      if (isSignIn(this.#window.location.pathname)) this.#restart.here();
      return;
    }
    if (await this.#session.isRenewalOf(own)) return this.#goOn();
    // Who has gone to another unit elsewhere still stores here what he types here, as long as this session holds.
    const isKept = this.#forms.areEdited() && (await this.#session.isOfSameUser(own));
    if (!isKept) this.#restart.here();
    else if (this.#forms.areLeft && (await this.#mayDoAsMuch())) await this.#goOn();
  }

  /** Otherwise it may need the former unit to store what is typed. */
  async #mayDoAsMuch(): Promise<boolean> {
    const held = new Set(await this.#session.getAbilities());
    return Configure.Abilities.every((ability) => held.has(ability));
  }

  /** The page stays, and works with the stored session from now on. */
  async #goOn(): Promise<void> {
    this.#forms.areLeft = false;
    await this.#menu.run();
  }

  /** The same user has chosen another language elsewhere. What he types here is worth more. */
  async followLanguage(): Promise<void> {
    const [token, language] = [await this.#session.getToken(), await this.#session.getCurrentLanguage()];
    const isOwn = !!token && token === Configure.UserToken;
    if (isOwn && language && language !== this.#texts.currentLanguage && !this.#forms.areEdited()) this.#restart.here();
  }

  async #leave(): Promise<void> {
    const end = await this.#session.getEnd();
    if (end !== "expired" || !this.#forms.keep()) this.#session.leave(end);
  }

  /** The browser has kept a whole page in memory, with the session that it had, and shows it again. */
  async #comeBack(): Promise<void> {
    if (((await this.#session.getToken()) ?? "") !== Configure.UserToken) this.#restart.here();
  }
}
