import { Component, inject } from "@angular/core";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import type { Debt } from "~/models/system/records";
import { DebtService, type HeldProduct } from "~/providers/entities/debt.service";
import { written } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";
import { operatorName } from "./operator-name";

/** What the dialog has to know of an assignment. */
export type EndingDebt = HeldProduct & Pick<Debt, "Product" | "UserOperator">;

/** Asks whether an operator gives a product back. What has ended can't go on, so the safe answer has the focus. */
@Component({
  selector: "zep-end-debt-dialog",
  imports: [ZepFormDialogComponent],
  template: `
    <zep-form-dialog isIrreversible title="LCOD_LBL_END_DEBT_DESCRIPTION" action="LCOD_LBL_OK" [form]="form">
      <strong>{{ what }}</strong>
      {{ question }}
    </zep-form-dialog>
  `,
  styles: `
    strong {
      font-weight: 500;
      overflow-wrap: anywhere;
    }
  `,
})
export class ZepEndDebtDialogComponent {
  readonly #debts = inject(DebtService);
  readonly #debt = inject<EndingDebt>(MAT_DIALOG_DATA);
  protected readonly question = inject(Texts).get("LCOD_LBL_CONFIRM_QUESTION");
  protected readonly what = [this.#debt.Product?.Name, operatorName(this.#debt.UserOperator)]
    .filter(Boolean)
    .join(" · ");
  /** It closes whatever the answer is: the list tells how the assignment stands. */
  protected readonly form = dialogForm({ draft: {}, send: () => written(this.#debts.endDebt(this.#debt)) });
}
