import { Component, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";

import { MessageComponent } from "~/components/notices/message.component";
import { SignOut } from "~/providers/session/sign-out";
import { Texts } from "~/providers/texts/texts";

/** For users who are signed in but may open no page at all. */
@Component({
  selector: "no-access-page",
  imports: [MatButton, MessageComponent],
  template: `
    <zep-message icon="lock" [title]="texts.own('noAccess')">
      {{ texts.own("askAdministrator") }}
      <button matButton="outlined" type="button" (click)="signOut.logOut()">{{ texts.own("signOut") }}</button>
    </zep-message>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      background: var(--mat-sys-surface);
    }

    button {
      margin-top: 8px;
    }
  `,
})
export class NoAccessPage {
  protected readonly texts = inject(Texts);
  protected readonly signOut = inject(SignOut);
}
