import { Component, inject, resource } from "@angular/core";
import { MatProgressBar } from "@angular/material/progress-bar";

import { HttpError } from "~/models/http-error";
import { FailureComponent } from "~/components/failure/failure.component";
import { ConfigService } from "~/providers/config/config.service";
import { LocaleService } from "~/providers/locale-service/locale.service";
import { reasonOf } from "~/providers/reason";
import { Texts } from "~/providers/texts";
import { BackEndsComponent } from "./start/back-ends.component";

/** Starts the application: settings first, then language and texts. A failure is shown with another try. */
@Component({
  selector: "zep-root",
  imports: [BackEndsComponent, FailureComponent, MatProgressBar],
  template: `
    @if (settings.error(); as error) {
      <zep-failure [title]="texts.own('startFailed')" [reason]="settingsReason(error)" (retry)="settings.reload()" />
    } @else if (locale.textsFailure(); as error) {
      <zep-failure
        [title]="texts.own('textsFailed')"
        [reason]="reasonOf(error, texts)"
        (retry)="locale.loadTranslations(texts.currentLanguage)"
      />
    } @else if (texts.areLoaded()) {
      <zep-back-ends />
    } @else {
      <mat-progress-bar mode="indeterminate" [attr.aria-label]="texts.own('starting')" />
    }
  `,
  styles: `
    zep-failure {
      min-height: 100vh;
      box-sizing: border-box;
    }

    mat-progress-bar {
      --mat-progress-bar-track-height: 2px;
      --mat-progress-bar-active-indicator-height: 2px;
      animation: appear 0s 300ms both;
    }

    @keyframes appear {
      from {
        visibility: hidden;
      }
    }
  `,
})
export class App {
  protected readonly texts = inject(Texts);
  protected readonly locale = inject(LocaleService);
  protected readonly reasonOf = reasonOf;
  readonly #config = inject(ConfigService);

  protected readonly settings = resource({
    loader: async () => {
      await this.locale.init();
      await this.#config.load();
      await this.locale.init(true, true);
      return true;
    },
  });

  protected settingsReason(error: Error): string {
    const failure = error.cause ?? error;
    if (failure instanceof HttpError && failure.status === 404) return this.texts.own("settingsMissing");
    if (failure instanceof HttpError && failure.status === 200) return this.texts.own("settingsUnreadable");
    return reasonOf(failure, this.texts);
  }
}
