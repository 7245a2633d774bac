/*
 * Holds the account that the sign-in frame edits and submits, and adds a checkbox to it. The
 * signal is bound both ways: the frame writes e-mail and password into it, the checkbox writes the
 * status. The constructor also looks in the session storage for a remembered address, which
 * replaces the account once it has been read.
 */
import { Component, inject, signal } from "@angular/core";
import { MatCheckbox } from "@angular/material/checkbox";
import { RouterLink } from "@angular/router";

import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";
import { firstAccount } from "./first-account";
import { SignInFrameComponent } from "./sign-in-frame.component";

/** The sign-in page for people who want their e-mail address remembered. */
@Component({
  selector: "login",
  imports: [MatCheckbox, RouterLink, SignInFrameComponent],
  template: `
    <sign-in-frame gap="" [(account)]="account">
      <div class="row">
        <mat-checkbox [checked]="!!account().status" (change)="remember($event.checked)">
          {{ texts.get("LCOD_LBL_REMEMBER_ME") }}
        </mat-checkbox>
        <a routerLink="/forgot-password">{{ texts.get("LCOD_LBL_FORGOT_PASSWORD") }}</a>
      </div>
    </sign-in-frame>
  `,
  styles: `
    .row {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 4px 16px;
    }

    /* The box itself stands in line with the fields. */
    mat-checkbox {
      margin: -4px 0 -4px -7px;
    }
  `,
})
export class LoginPage {
  protected readonly texts = inject(Texts);
  readonly #session = inject(TokenStorage);

  protected readonly account = signal(firstAccount());

  constructor() {
    // Nothing waits for the storage, so the page starts with the first account and may change it a
    // moment later.
    void this.ControlRemindMe();
  }

  protected remember(status: boolean): void {
    // A new object keeps what was typed and lets the signal notice the change, which it wouldn't
    // if the old one were altered in place.
    this.account.update((account) => ({ ...account, status }));
  }

  /** Puts the e-mail address that the user wanted remembered in the place of whatever there is. */
  async ControlRemindMe(): Promise<void> {
    const status = await this.#session.getRemindmeStatus();
    const email = status && (await this.#session.getUserEmail());
    // The password is emptied because it belonged to the other address. Without a status or an
    // address the first account stays.
    if (email) this.account.set({ email, password: "", status });
  }
}
