import { Component, inject } from "@angular/core";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { DebtService } from "~/providers/entities/debt.service";
import { written } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";

/** Asks whether an operator gives a product back. Its data is the id of the assignment. */
@Component({
  selector: "zep-end-debt-dialog",
  imports: [ZepFormDialogComponent],
  template: `
    <zep-form-dialog startsAtAction title="LCOD_LBL_END_DEBT_DESCRIPTION" action="LCOD_LBL_OK" [form]="form">
      {{ question }}
    </zep-form-dialog>
  `,
})
export class ZepEndDebtDialogComponent {
  readonly #debts = inject(DebtService);
  readonly #id = inject<number>(MAT_DIALOG_DATA);
  protected readonly question = inject(Texts).get("LCOD_LBL_CONFIRM_QUESTION");
  /** It closes whatever the answer is: the list tells how the assignment stands. */
  protected readonly form = dialogForm({ draft: {}, send: () => written(this.#debts.endDebt(this.#id)) });
}
