/*
 * Shows the `Question` that comes in as the dialog's data and closes with true or false by the
 * button pressed. Heading, message and answers go through `texts.get`, with default keys for a
 * heading or an answer that is left out; the record's name is shown as it is.
 */
import { Component, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
  MatDialogTitle,
} from "@angular/material/dialog";

import { Texts } from "~/providers/texts/texts";
import type { Question } from "./questions";

/** Asks a question of the page's own. "No" has the focus, so that nobody agrees by a hasty Enter. */
@Component({
  selector: "app-confirmation-dialog",
  imports: [MatButton, MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle],
  template: `
    <h2 matDialogTitle>{{ texts.get(question.title || "LCOD_LBL_DELETE_CONFIRMATION") }}</h2>
    <mat-dialog-content id="question-message">
      {{ texts.get(question.message) }}
      @if (question.record; as record) {
        <b>{{ record }}</b>
      }
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button
        type="button"
        [matButton]="isIrreversible ? 'text' : 'filled'"
        [class.zep-irreversible]="isIrreversible"
        [matDialogClose]="true"
      >
        {{ texts.get(question.yes ?? "LCOD_LBL_YES") }}
      </button>
      <button type="button" matButton="outlined" cdkFocusInitial [matDialogClose]="false">
        {{ texts.get(question.no ?? "LCOD_LBL_NO") }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    b {
      display: block;
      margin-top: 8px;
      overflow-wrap: anywhere;
    }
  `,
})
export class ConfirmationDialogComponent {
  protected readonly texts = inject(Texts);
  protected readonly question = inject<Question>(MAT_DIALOG_DATA);
  /**
   * A stated value wins, even false. Otherwise a question without a title, be it missing, null or
   * empty, counts as irreversible, in step with the heading, which then falls back to the one for
   * deletions. So a message alone gives true, and the title "Alan" gives false. It reads
   * `question` and has to stay below that field.
   */
  protected readonly isIrreversible = this.question.isIrreversible ?? !this.question.title;
}
