import { Component, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle } from "@angular/material/dialog";

import { Texts } from "~/providers/texts/texts";

/** Leads whoever edits a form in a session that has run out to another tab, so that nothing typed is lost. */
@Component({
  selector: "sign-in-again",
  imports: [MatButton, MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle],
  template: `
    <h2 matDialogTitle>{{ texts.own("sessionExpired") }}</h2>
    <mat-dialog-content>{{ texts.own("signInElsewhere") }}</mat-dialog-content>
    <mat-dialog-actions align="end">
      <a matButton="filled" href="/login" target="_blank" rel="noopener" matDialogClose>
        {{ texts.get("LCOD_LBL_LOGIN") }}
      </a>
      <button matButton="outlined" type="button" matDialogClose>{{ texts.get("LCOD_LBL_CLOSE") }}</button>
    </mat-dialog-actions>
  `,
})
export class SignInAgainComponent {
  protected readonly texts = inject(Texts);
}
