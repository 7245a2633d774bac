/*
 * Shows a warning icon above one fixed text, with a button in the corner that closes the dialog.
 * The button hands back `undefined`, so whoever opened the dialog learns that it was closed but
 * gets no answer from it. As the button holds just an icon, its `aria-label` gives it a name for
 * screen readers.
 */
import { Component, inject } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatDialogClose, MatDialogContent } from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { Texts } from "~/providers/texts/texts";

/** Says why a notification can't be chosen for one product. */
@Component({
  selector: "app-notify-warning-dialog",
  imports: [MatDialogClose, MatDialogContent, MatIcon, MatIconButton],
  template: `
    <button matIconButton type="button" [matDialogClose]="undefined" [aria-label]="texts.get('LCOD_LBL_CLOSE')">
      <mat-icon svgIcon="close" />
    </button>
    <mat-dialog-content>
      <mat-icon svgIcon="warning" />
      <p id="notify-warning">{{ texts.get("LCOD_LBL_NOTIFY_WARNING") }}</p>
    </mat-dialog-content>
  `,
  styles: `
    :host {
      --mat-dialog-content-padding: 0 24px 20px;
      display: grid;
    }

    button {
      justify-self: end;
      margin: 8px 8px 0;
    }

    mat-dialog-content {
      text-align: center;
    }

    mat-dialog-content > mat-icon {
      width: 64px;
      height: 64px;
      color: var(--mat-sys-error);
    }

    p {
      margin: 16px 0 8px;
    }
  `,
})
export class NotifyWarningDialogComponent {
  /**
   * Protected rather than private with `#`, because the template reads it.
   */
  protected readonly texts = inject(Texts);
}
