/*
 * Shows the name of a record and closes with true by its confirm button or with false by the close
 * mark. `Questions.confirmDelete` opens it and takes any end without a result, such as Escape, for
 * a no as well. The id `question-record` is also what that method passes as `ariaDescribedBy`, so
 * the two have to change together.
 */
import { Component, inject } from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
  MatDialogTitle,
} from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { Texts } from "~/providers/texts/texts";

/** Asks whether a record is to be deleted. The close mark has the focus, so that nobody agrees by a hasty Enter. */
@Component({
  selector: "app-delete-confirm-dialog",
  imports: [MatButton, MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle, MatIcon, MatIconButton],
  template: `
    <button
      type="button"
      matIconButton
      cdkFocusInitial
      [matDialogClose]="false"
      [aria-label]="texts.get('LCOD_LBL_CLOSE')"
    >
      <mat-icon svgIcon="close" />
    </button>
    <svg aria-hidden="true" width="150" height="150"><use href="assets/images/logos/delete.svg#picture" /></svg>
    <h2 matDialogTitle>{{ texts.get("LCOD_LBL_DELETE_CONFIRM") }}</h2>
    @if (record) {
      <mat-dialog-content id="question-record">{{ record }}</mat-dialog-content>
    }
    <mat-dialog-actions align="center">
      <button type="button" matButton="outlined" class="zep-irreversible" [matDialogClose]="true">
        {{ texts.get("LCOD_LBL_CONFIRM") }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      text-align: center;
    }

    button[matIconButton] {
      align-self: end;
      margin: 8px 8px 0;
    }

    mat-dialog-content {
      overflow-wrap: anywhere;
    }

    svg {
      border-radius: 50%;
      color: var(--mat-sys-primary);
    }

    @include widths.low {
      svg {
        display: none;
      }
    }
  `,
})
export class DeleteConfirmDialogComponent {
  protected readonly texts = inject(Texts);
  /**
   * The bare name, not an object as in the dialog for a page's own questions, and no key: "EX-04"
   * is shown as it is. `Questions.confirmDelete` trims it, so a name of blanks alone arrives empty
   * and the template leaves out the whole content block.
   */
  protected readonly record = inject<string>(MAT_DIALOG_DATA);
}
