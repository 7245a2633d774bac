/*
 * Shows a form with a single number field in a dialog and closes with its value. Each input event
 * stores the field's state, and submitting the form passes the last stored one to the dialog's
 * opener.
 */
import { Component, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatDialogActions, MatDialogContent, MatDialogRef, MatDialogTitle } from "@angular/material/dialog";
import { MatFormField, MatLabel } from "@angular/material/form-field";
import { MatInput } from "@angular/material/input";

import { Texts } from "~/providers/texts/texts";

/** Asks for a number of rows. It closes with what was entered, null for an emptied field. */
@Component({
  selector: "app-zep-excel-counter",
  imports: [MatButton, MatDialogActions, MatDialogContent, MatDialogTitle, MatFormField, MatInput, MatLabel],
  template: `
    <form novalidate (submit)="$event.preventDefault(); closeDialog()">
      <h2 mat-dialog-title>{{ texts.get("LCOD_LBL_DATA_NUMBER_REQUEST") }}</h2>
      <mat-dialog-content>
        <mat-form-field>
          <mat-label>{{ texts.get("LCOD_LBL_DATA_NUMBER") }}:</mat-label>
          <input matInput type="number" min="0" max="500" (input)="enter(box)" #box />
        </mat-form-field>
      </mat-dialog-content>
      <mat-dialog-actions align="end">
        <button matButton="filled">{{ texts.get("LCOD_LBL_SELECT") }}</button>
      </mat-dialog-actions>
    </form>
  `,
})
export class ZepExcelCounterComponent {
  protected readonly texts = inject(Texts);
  readonly #dialog = inject<MatDialogRef<unknown, number | null>>(MatDialogRef);
  /**
   * Undefined until the first input event, so an untouched field gives the same result as a dialog
   * dismissed without an answer.
   */
  #dataCount?: number | null;

  /**
   * For an empty number field valueAsNumber is NaN; testing the text first turns that into null.
   * The text is also empty while the browser can't read the entry as a number, such as a lone
   * minus sign. The limits of 0 and 500 aren't enforced here: 800 is stored as 800.
   */
  protected enter({ value, valueAsNumber }: HTMLInputElement): void {
    this.#dataCount = value === "" ? null : valueAsNumber;
  }

  protected closeDialog(): void {
    this.#dialog.close(this.#dataCount);
  }
}
