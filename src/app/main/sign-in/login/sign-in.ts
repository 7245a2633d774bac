import { inject, Service } from "@angular/core";
import { Router } from "@angular/router";

import { Configure } from "~/models/configure";
import { localKeys } from "~/models/storage-keys";
import { CompanyService } from "~/providers/entities/company.service";
import { UserService } from "~/providers/entities/user.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { MessagingService } from "~/providers/platform/messaging.service";
import { Restart } from "~/providers/platform/restart";
import { MenuSetup } from "~/providers/session/menu-setup";
import { OpenPages } from "~/providers/session/open-pages";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { type Account, type Entry, TokenService } from "~/providers/session/token.service";
import { LocaleService } from "~/providers/texts/locale.service";
import { Texts } from "~/providers/texts/texts";

/** The way from a sign-in page into the application. */
@Service()
export class SignIn {
  readonly #tokens = inject(TokenService);
  readonly #session = inject(TokenStorage);
  readonly #dialogs = inject(LazyDialogs);
  readonly #menu = inject(MenuSetup);
  readonly #messages = inject(MessagingService);
  readonly #users = inject(UserService);
  readonly #companies = inject(CompanyService);
  readonly #locale = inject(LocaleService);
  readonly #texts = inject(Texts);
  readonly #restart = inject(Restart);
  readonly #router = inject(Router);
  readonly #pages = inject(OpenPages);
  #isPrepared = false;

  /** Leads on whoever is signed in already. False: nobody is. A session that no longer holds ends, with a restart. */
  async resume(): Promise<boolean> {
    if (!(await this.#session.getToken())) return false;
    if ((await this.#session.hasExpired()) || !(await this.#session.hasConsent())) {
      await this.#session.cleartokenStorage();
    } else {
      this.#users.addAndUpdateUserDevice();
      await this.navigatePage();
    }
    return true;
  }

  /** Fetches the code of the page that comes next, while the user types his password. */
  prepare(): void {
    if (!this.#isPrepared) this.#pages.prepare(Configure.beforeLoginUrl || "/maps");
    this.#isPrepared = true;
  }

  /** Signs in and opens the page that the user came for. Fails when the back end refuses the account. */
  async enter(account: Account): Promise<void> {
    this.prepare();
    const reply = await this.#tokens.getToken(account);
    if (!(await this.checkKvkkPermission(reply))) return this.#session.cleartokenStorage();
    await this.#menu.run();
    this.#messages.requestPermission();
    this.#users.addAndUpdateUserDevice();
    await this.navigatePage();
  }

  /** Without the user's consent to the processing of personal data the session doesn't count. */
  async checkKvkkPermission({ keep }: Entry): Promise<boolean> {
    if (await this.#session.hasConsent()) return true;
    const isAccepted = await this.#dialogs.open<boolean>(
      async () =>
        (await import("~/components/sign-in/zep-kvkk-permission-dialog.component")).ZepKvkkPermissionDialogComponent,
      { disableClose: true, autoFocus: "dialog" },
    );
    // As a session that doesn't count yet, another window may have ended it meanwhile.
    if (isAccepted) await keep(Number(await this.#session.getkvkkPermissionId()));
    return isAccepted === true;
  }

  /** Opens the page that the user wanted before having to sign in, else the first one. */
  async navigatePage(): Promise<void> {
    const page = Configure.beforeLoginUrl || "/";
    Configure.beforeLoginUrl = "";
    const language = await this.#session.getCurrentLanguage();
    if (language && language !== this.#texts.currentLanguage) {
      this.#restart.at(page, { replaceUrl: true });
      // The sign-in goes on until the new page is there.
      return new Promise(() => undefined);
    }
    // The company may have another default language than the one before.
    await this.#locale.init();
    // Who goes back from there doesn't want to sign in again.
    await this.#router.navigateByUrl(page, { replaceUrl: true });
    const brand = localStorage.getItem(localKeys.company);
    if (brand) this.#companies.setSelectedTemplate(brand, this.#router.url);
  }
}
