import { booleanAttribute, Component, inject, input, viewChild } from "@angular/core";
import { type FieldTree, FormRoot } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import { MatDialogActions, MatDialogContent, MatDialogRef, MatDialogTitle } from "@angular/material/dialog";

import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { Texts } from "~/providers/texts/texts";

/**
 * The frame of a dialog with a form: its title, the fields that are put inside, the button that sends them, and Cancel. What
 * is marked with `head` stands at the end of the title.
 */
@Component({
  selector: "zep-form-dialog",
  imports: [FormRoot, MatButton, MatDialogActions, MatDialogContent, MatDialogTitle, SubmitButtonComponent],
  // The key in it is no tooltip.
  host: { "[attr.title]": "null" },
  template: `
    <form [formRoot]="form()">
      <h2 matDialogTitle>{{ texts.get(title()) }}</h2>
      <div class="head"><ng-content select="[head]" /></div>
      <mat-dialog-content><ng-content /></mat-dialog-content>
      <mat-dialog-actions align="end">
        @if (action(); as action) {
          <zep-submit-button
            [class.zep-irreversible]="isIrreversible()"
            [look]="isIrreversible() ? 'text' : 'filled'"
            [form]="form()"
            [isFirst]="startsAtAction()"
            [eager]="eager()"
          >
            {{ texts.get(action) }}
          </zep-submit-button>
        }
        <button
          matButton="outlined"
          type="button"
          [attr.cdkFocusInitial]="isIrreversible() ? '' : null"
          [disabled]="form()().submitting() && !goesOn() && !submit()?.isLate()"
          (click)="dialog.close()"
        >
          {{ texts.get(cancel()) }}
        </button>
      </mat-dialog-actions>
    </form>
  `,
  styles: `
    mat-dialog-content {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px 24px;
    }

    mat-dialog-actions {
      gap: 8px;
    }

    .head {
      position: absolute;
      top: 8px;
      right: 12px;
    }
  `,
})
export class ZepFormDialogComponent<Fields> {
  /** Made by `dialogForm`. */
  readonly form = input.required<FieldTree<Fields>>();
  /** Keys of the title and of the buttons. Without an `action` there is nothing to send. */
  readonly title = input.required<string>();
  readonly action = input<string>();
  readonly cancel = input("LCOD_LBL_CANCEL");
  /** The focus begins at the button that sends and not in the first field. */
  readonly startsAtAction = input(false, { transform: booleanAttribute });
  /** What was sent can't be taken back, so Cancel has the focus. */
  readonly isIrreversible = input(false, { transform: booleanAttribute });
  /** The button can be pressed before the form is complete, which then shows what is missing. */
  readonly eager = input(false, { transform: booleanAttribute });
  /** What was sent goes on without the dialog, so nobody has to wait for it. */
  readonly goesOn = input(false, { transform: booleanAttribute });

  protected readonly texts = inject(Texts);
  protected readonly dialog = inject(MatDialogRef);
  protected readonly submit = viewChild(SubmitButtonComponent);
}
