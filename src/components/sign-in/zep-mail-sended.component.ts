/*
 * Shows a heading with a mail icon, one paragraph and a button that closes the dialog; it takes no
 * data and closes with undefined, so an opener learns only that it has closed.
 */
import { Component, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle } from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { Texts } from "~/providers/texts/texts";

/** Tells where the link to a new password is to be found. */
@Component({
  selector: "app-zep-mail-sended",
  imports: [MatButton, MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle, MatIcon],
  template: `
    <h2 mat-dialog-title><mat-icon svgIcon="email" /> {{ texts.get("LCOD_LBL_MAIL_SENDED") }}</h2>
    <mat-dialog-content>
      <p>{{ texts.get("LCOD_LBL_REC_MAIL") }}</p>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton="filled" type="button" [mat-dialog-close]="undefined">{{ texts.get("LCOD_LBL_CLOSE") }}</button>
    </mat-dialog-actions>
  `,
  styles: `
    mat-icon {
      vertical-align: middle;
    }
  `,
})
export class ZepMailSendedComponent {
  /**
   * Protected rather than private, because the template reads it for the heading, the paragraph
   * and the button.
   */
  protected readonly texts = inject(Texts);
}
