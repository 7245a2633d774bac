import { Component, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle } from "@angular/material/dialog";

import { Texts } from "~/providers/texts/texts";

/** The link to a new password no longer holds. Whoever opens this leads on to the sign-in page when it closes. */
@Component({
  selector: "app-zep-token-error",
  imports: [MatButton, MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle],
  template: `
    <h2 mat-dialog-title>{{ texts.get("LCOD_LBL_EXPIRED") }}</h2>
    <mat-dialog-content>
      <p>{{ texts.get("LCOD_LBL_SESSION") }}</p>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button matButton type="button" [mat-dialog-close]="undefined">{{ texts.get("LCOD_LBL_RETURN_LOGIN") }}</button>
    </mat-dialog-actions>
  `,
})
export class ZepTokenErrorComponent {
  protected readonly texts = inject(Texts);
}
