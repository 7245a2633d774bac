/*
 * Root of the application: it runs the start sequence and picks what fills the window meanwhile.
 * The start resource does the loading, and the template reads its state in order of urgency: a
 * failed start, a failed first page, the frame with the page, missing texts, and last the
 * entrance. Effects set up in the constructor link the open forms and the session to the dialogs,
 * and the layout settings to the body's classes.
 */
import { Platform } from "@angular/cdk/platform";
import { Location } from "@angular/common";
import { Component, computed, DOCUMENT, effect, inject, resource, untracked } from "@angular/core";
import { Router } from "@angular/router";

import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { confirmation, Questions } from "~/components/notices/questions/questions";
import { EntranceComponent } from "~/components/sign-in/entrance.component";
import { environment } from "~/environments/environment";
import { canStore } from "~/models/can-store";
import { HttpError } from "~/models/http-error";
import { isSignIn } from "~/models/return-address";
import { Brand } from "~/providers/platform/brand";
import { ConfigService } from "~/providers/platform/config.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { MessagingService } from "~/providers/platform/messaging.service";
import { Restart } from "~/providers/platform/restart";
import { KeptNotice } from "~/providers/session/kept-notice";
import { MenuSetup } from "~/providers/session/menu-setup";
import { OpenForms } from "~/providers/session/open-forms";
import { SessionWatch } from "~/providers/session/session-watch";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { LocaleService } from "~/providers/texts/locale.service";
import { Texts } from "~/providers/texts/texts";
import { LayoutSettingsService } from "./layout/layout-settings.service";
import { VerticalLayout1Component } from "./layout/vertical/layout-1/vertical-layout-1.component";
import { PageFailures } from "./page-failures";

/**
 * One constant for both uses, so that preparing the dialog and opening it name the same loader.
 */
const signInAgain = async () => (await import("./sign-in-again.component")).SignInAgainComponent;

/** Every language has this text, so once it is there the others are. */
const sampleText = "LCOD_LBL_TURKIYE";

/**
 * Starts the application: settings first, then brand, language, menu and the first page, which shows as soon as the texts
 * are in. A failure is shown with another try.
 */
@Component({
  selector: "app-root",
  imports: [BusyBarComponent, EntranceComponent, FailureComponent, VerticalLayout1Component],
  template: `
    @if (start.error(); as error) {
      <zep-failure [title]="texts.own('startFailed')" [error]="startFailure(error)" (retry)="start.reload()" />
    } @else if (isShown() && pages.first()) {
      <zep-failure [title]="texts.own('pageFailed')" (retry)="pages.retry()" />
    } @else if (isShown() && hasPage()) {
      <vertical-layout-1 />
    } @else if (!isShown() && textsFailure(); as error) {
      <zep-failure
        [title]="texts.own('textsFailed')"
        [error]="error"
        (retry)="locale.loadTranslations(texts.currentLanguage)"
      />
    } @else if (isEntrance) {
      <!-- It has most of what there is to see, and needs no texts for that. -->
      <zep-entrance [isReady]="false" />
    }
    @if (isBusy()) {
      <zep-busy-bar />
    }
  `,
  host: { "[attr.inert]": "restart.isComing() ? '' : null" },
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    zep-failure {
      height: 100%;
    }

    /* Above the frame, menu included. */
    zep-busy-bar {
      position: fixed;
      z-index: 1100;
    }
  `,
})
export class AppComponent {
  protected readonly texts = inject(Texts);
  protected readonly locale = inject(LocaleService);
  protected readonly pages = inject(PageFailures);
  protected readonly restart = inject(Restart);
  readonly #config = inject(ConfigService);
  readonly #session = inject(TokenStorage);
  readonly #menu = inject(MenuSetup);
  readonly #brand = inject(Brand);
  readonly #router = inject(Router);
  readonly #forms = inject(OpenForms);
  readonly #questions = inject(Questions);
  readonly #dialogs = inject(LazyDialogs);

  /**
   * Read once, before the first navigation, so it tells where the visitor came in and doesn't
   * follow later changes of the address.
   */
  protected readonly isEntrance = isSignIn(inject(Location).path());

  /**
   * A rejection of an awaited step ends the start and lands in start.error(); the retry button
   * calls reload, which runs the loader from the top.
   */
  protected readonly start = resource({
    loader: async () => {
      // Nobody could stay signed in.
      if (!canStore()) throw new Error("The browser refuses to store anything.");
      await this.locale.init();
      await this.#config.load();
      // Not awaited, so a slow brand holds up neither the menu nor the first page. It comes after
      // the configuration has loaded.
      void this.#findBrand();
      await this.#menu.run();
      await this.locale.init(true, true);
      // The router is configured without an initial navigation, so no page opens before this call.
      // It stands last because the steps above must be through by then.
      this.#router.initialNavigation();
      return true;
    },
  });

  /**
   * Getting the key itself back counts as not having the text yet. The start can thus be complete
   * while this is still false, and then the entrance or the failure of the texts shows.
   */
  protected readonly isShown = computed(() => this.start.hasValue() && this.texts.get(sampleText) !== sampleText);

  /** The frame comes with the first page, which tells whether it has one: nothing has to make room for it. */
  protected readonly hasPage = computed(() => !!this.#router.lastSuccessfulNavigation());

  /** Why there are no texts; an answer without any is no better than none. */
  protected readonly textsFailure = computed(
    () => this.locale.textsFailure() || (this.texts.areLoaded() && this.texts.own("unreadable")),
  );

  /** The application is starting, or another page or a dialog is on its way. */
  protected readonly isBusy = computed(() =>
    this.isShown()
      ? (this.#router.currentNavigation() !== null && !this.#questions.isLeaving()) || this.#dialogs.isLoading()
      : !this.start.error() && !this.textsFailure(),
  );

  /**
   * The effects and inject calls need the injection context that a constructor has, which is why
   * #dressBody is called from here, too. Calls inside untracked may read signals without making
   * the effect run again when those change.
   */
  constructor() {
    const messages = inject(MessagingService);
    setTimeout(() => messages.requestPermission(), 2000);
    const notice = inject(KeptNotice);
    effect(() => this.isShown() && untracked(() => notice.show()));
    inject(SessionWatch).start();
    // Acts as soon as forms were open, ahead of any request to sign in again, and covers the
    // dialog for that and the confirmation.
    effect(() => this.#forms.wereOpen() && this.#dialogs.prepare(signInAgain, confirmation));
    effect(() => this.#forms.isAsking() && untracked(() => void this.#askForSignIn()));
    this.restart.guard(() => this.#forms.areEdited());
    this.#dressBody();
  }

  /** What went wrong, or a text that tells it better. */
  protected startFailure(error: Error): unknown {
    // Asked before the error is looked at, since the loader throws a plain Error for this case
    // that carries no status.
    if (!canStore()) return this.texts.own("storageRefused");
    // A cause, where there is one, is the more exact reason, and the status checks below work on
    // it.
    const failure = error.cause ?? error;
    if (failure instanceof HttpError && failure.status === 404) return this.texts.own("settingsMissing");
    // Status 200 on a failure means that an answer came but couldn't be used, unlike 404, where
    // there were no settings to get.
    if (failure instanceof HttpError && failure.status === 200) return this.texts.own("settingsUnreadable");
    return failure;
  }

  async #askForSignIn(): Promise<void> {
    await this.#dialogs.open(signInAgain, { role: "alertdialog", width: "400px" });
    // Set back only once open has resolved. As long as the signal stays true, another request
    // changes nothing and the effect opens no second dialog; without this line, no later request
    // would open one either.
    this.#forms.isAsking.set(false);
  }

  async #findBrand(): Promise<void> {
    // A company id of the environment wins, and the session is then not asked: "12" gives 12. A
    // missing id or "0" becomes 0, which falls through to the session's id.
    await this.#brand.find(Number(environment.companyId ?? 0) || Number(await this.#session.getCompanyId()));
  }

  /** Puts on the page what its style sheet distinguishes. */
  #dressBody(): void {
    const { classList } = inject(DOCUMENT).body;
    const { ANDROID, IOS } = inject(Platform);
    const { settings } = inject(LayoutSettingsService);
    // The platform doesn't change while the page is open, so this stands outside the effect.
    classList.toggle("is-mobile", ANDROID || IOS);
    effect(() => {
      const { colorTheme, customScrollbars, layout } = settings();
      classList.toggle("slim-scrollbars", customScrollbars);
      classList.toggle("boxed", layout.width === "boxed");
      // The effect doesn't remember the previous theme, so it takes off whatever begins with
      // "theme-". This must come before the add, or the new theme would go as well. Other classes
      // on the body stay.
      classList.remove(...[...classList].filter((name) => name.startsWith("theme-")));
      classList.add(colorTheme);
    });
  }
}
