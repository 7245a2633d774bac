/*
 * Shows a question with two buttons, each of which closes the dialog with its own string as the
 * result. Dismissing it otherwise gives the opener undefined.
 */
import { Component, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle } from "@angular/material/dialog";

import { Texts } from "~/providers/texts/texts";

/**
 * These must stay equal to the matDialogClose values in the template below: those are plain
 * strings there, and the compiler doesn't compare them with this type.
 */
export type ReportKind = "single" | "multiple";

/** Asks what a new report is about. Without an answer it can't be begun. */
@Component({
  selector: "app-select-report-type-dialog",
  imports: [MatButton, MatDialogActions, MatDialogClose, MatDialogContent, MatDialogTitle],
  template: `
    <h2 matDialogTitle>{{ texts.get("LCOD_SELECT_REPORT_TYPE") }}</h2>
    <mat-dialog-content>{{ texts.get("LCOD_SELECT_REPORT_TYPE_Q") }}</mat-dialog-content>
    <mat-dialog-actions>
      <button matButton="outlined" type="button" matDialogClose="single">
        {{ texts.get("LCOD_SINGLE_PARAMETER") }}
      </button>
      <button matButton="outlined" type="button" matDialogClose="multiple">
        {{ texts.get("LCOD_MULTIPLE_PARAMETER") }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    mat-dialog-actions {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 8px;
    }
  `,
})
export class SelectReportTypeDialogComponent {
  protected readonly texts = inject(Texts);
}
