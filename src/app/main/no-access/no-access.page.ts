/*
 * Shows a lock, two texts and a button in the middle of the space it gets. A click on that button
 * goes straight to logOut of the injected SignOut, and nothing else can be done here. The
 * component keeps no state of its own.
 */
import { Component, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { SignOut } from "~/providers/sign-out";
import { Texts } from "~/providers/texts";

/** For users who are signed in but may open no page at all. */
@Component({
  selector: "no-access-page",
  imports: [MatButton, MatIcon],
  template: `
    <mat-icon svgIcon="lock" />
    <h1>{{ texts.own("noAccess") }}</h1>
    <p>{{ texts.own("askAdministrator") }}</p>
    <button matButton="outlined" type="button" (click)="signOut.logOut()">{{ texts.own("signOut") }}</button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 8px;
      min-height: 100%;
      padding: 16px;
      box-sizing: border-box;
      text-align: center;
    }

    mat-icon {
      color: var(--mat-sys-on-surface-variant);
    }

    h1 {
      margin: 0;
      font: var(--mat-sys-title-large);
    }

    p {
      margin: 0 0 8px;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class NoAccessPage {
  /**
   * Protected is enough for the template, which may read such members of its own class while other
   * classes can't.
   */
  protected readonly texts = inject(Texts);
  protected readonly signOut = inject(SignOut);
}
