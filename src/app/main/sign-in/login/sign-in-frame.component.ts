import {
  afterNextRender,
  booleanAttribute,
  Component,
  inject,
  input,
  model,
  PendingTasks,
  signal,
} from "@angular/core";
import { form, FormField, FormRoot, required } from "@angular/forms/signals";
import { MatFormField, MatLabel } from "@angular/material/form-field";
import { MatInput } from "@angular/material/input";

import { leadToWrong } from "~/components/fields/form-widget/lead-to-wrong";
import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { EntranceComponent } from "~/components/sign-in/entrance.component";
import { HttpError } from "~/models/http-error";
import { InformationService } from "~/providers/platform/information.service";
import { reasonOf } from "~/providers/rest/reason";
import type { Account } from "~/providers/session/token.service";
import { Texts } from "~/providers/texts/texts";
import { SignIn } from "./sign-in";

/**
 * What the sign-in pages share: e-mail, password, button. What a page adds stands above the button, a link below it, a
 * `<footer>` at the foot of the page.
 */
@Component({
  selector: "sign-in-frame",
  imports: [EntranceComponent, FormField, FormRoot, MatFormField, MatInput, MatLabel, SubmitButtonComponent],
  template: `
    <zep-entrance [isReady]="isAsked()">
      @if (isAsked()) {
        <form [formRoot]="loginForm" [attr.aria-label]="texts.get('LCOD_LBL_LOGIN')" (input)="signIn.prepare()">
          <mat-form-field hideRequiredMarker>
            <mat-label>{{ texts.get("LCOD_LBL_EMAIL") }}</mat-label>
            <input
              matInput
              autocomplete="username"
              inputmode="email"
              autocapitalize="none"
              spellcheck="false"
              [formField]="loginForm.email"
            />
          </mat-form-field>
          <mat-form-field hideRequiredMarker>
            <mat-label>{{ texts.get("LCOD_LBL_PASSWORD") }}</mat-label>
            <input matInput type="password" autocomplete="current-password" [formField]="loginForm.password" />
          </mat-form-field>
          <ng-content />
          <zep-submit-button [eager]="eager()" [form]="loginForm">{{ texts.get("LCOD_LBL_LOGIN") }}</zep-submit-button>
          <ng-content select="a" />
        </form>
      }
      <ng-content select="footer" ngProjectAs="footer" />
    </zep-entrance>
  `,
})
export class SignInFrameComponent {
  readonly account = model.required<Account>();
  /** What stands between the status of a refused sign-in and its text. */
  readonly gap = input(" ");
  /** The button doesn't wait until both fields are filled, but leads to the one that isn't. */
  readonly eager = input(false, { transform: booleanAttribute });

  protected readonly texts = inject(Texts);
  readonly #notices = inject(InformationService);
  protected readonly signIn = inject(SignIn);

  /** Nothing is asked for as long as somebody may be signed in already. */
  protected readonly isAsked = signal(false);
  protected readonly loginForm = form(
    this.account,
    (account) => {
      required(account.email);
      required(account.password);
    },
    {
      name: "login",
      submission: {
        action: () => this.#doLogin(),
        onInvalid: leadToWrong,
      },
    },
  );

  constructor() {
    const painted = new Promise((done) => afterNextRender(() => setTimeout(done)));
    inject(PendingTasks).run(async () => {
      // The picture comes before the form is built, so that slow phones have something to show sooner.
      await painted;
      this.isAsked.set(!(await this.signIn.resume()));
    });
  }

  async #doLogin(): Promise<void> {
    this.#notices.dismiss();
    try {
      await this.signIn.enter(this.account());
    } catch (error) {
      this.#notices.showSnackBar("error", this.#reason(error));
    }
  }

  /** Only a refusal has to do with what was typed. */
  #reason(error: unknown): string {
    const isRefusal = error instanceof HttpError && [400, 401, 403].includes(error.status);
    if (!isRefusal) return reasonOf(error, this.texts);
    // No password helps an installation that has the wrong settings.
    const isUnknown = (error.error as { error?: string } | null)?.error === "invalid_client";
    if (isUnknown) return this.texts.own("clientUnknown");
    return `[${error.status}]${this.gap()}${this.texts.get("LCOD_LBL_CHECK_STATUS_INFO")}`;
  }
}
