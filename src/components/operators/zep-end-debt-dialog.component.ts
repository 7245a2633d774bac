import { Component, inject, viewChild } from "@angular/core";
import { FormRoot } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
  MatDialogTitle,
} from "@angular/material/dialog";

import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import type { Debt } from "~/models/system/records";
import { DebtService } from "~/providers/entities/debt.service";
import { written } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";
import { operatorName } from "./operator-name";

/** What the dialog has to know of an assignment. */
export type EndingDebt = Pick<Debt, "Id" | "Product" | "UserOperator">;

/** Asks whether an operator gives a product back. What has ended can't go on, so the safe answer has the focus. */
@Component({
  selector: "zep-end-debt-dialog",
  imports: [
    FormRoot,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatDialogTitle,
    SubmitButtonComponent,
  ],
  template: `
    <form [formRoot]="form">
      <h2 matDialogTitle>{{ texts.get("LCOD_LBL_END_DEBT_DESCRIPTION") }}</h2>
      <mat-dialog-content>
        <p class="what">{{ what }}</p>
        <p>{{ texts.get("LCOD_LBL_CONFIRM_QUESTION") }}</p>
      </mat-dialog-content>
      <mat-dialog-actions align="end">
        <zep-submit-button look="text" class="zep-irreversible" [form]="form">
          {{ texts.get("LCOD_LBL_OK") }}
        </zep-submit-button>
        <button
          matButton="outlined"
          type="button"
          cdkFocusInitial
          [disabled]="form().submitting() && !submit()?.isLate()"
          [matDialogClose]="undefined"
        >
          {{ texts.get("LCOD_LBL_CANCEL") }}
        </button>
      </mat-dialog-actions>
    </form>
  `,
  styles: `
    p {
      margin: 0;
    }

    .what {
      margin-bottom: 8px;
      font-weight: 500;
      overflow-wrap: anywhere;
    }

    mat-dialog-actions {
      gap: 8px;
    }
  `,
})
export class ZepEndDebtDialogComponent {
  protected readonly texts = inject(Texts);
  readonly #debts = inject(DebtService);
  readonly #debt = inject<EndingDebt>(MAT_DIALOG_DATA);
  protected readonly submit = viewChild(SubmitButtonComponent);
  protected readonly what = [this.#debt.Product?.Name, operatorName(this.#debt.UserOperator)]
    .filter(Boolean)
    .join(" · ");
  /** It closes whatever the answer is: the list tells how the assignment stands. */
  protected readonly form = dialogForm({ draft: {}, send: () => written(this.#debts.endDebt(this.#debt.Id)) });
}
