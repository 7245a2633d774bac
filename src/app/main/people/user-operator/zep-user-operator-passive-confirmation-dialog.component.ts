import { Component, inject, signal } from "@angular/core";
import { MatButton } from "@angular/material/button";
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
  MatDialogTitle,
} from "@angular/material/dialog";
import { MatRadioButton, MatRadioGroup } from "@angular/material/radio";

import type { Debt } from "~/models/system/records";
import { DebtService } from "~/providers/entities/debt.service";
import { written } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";

export interface PassiveConfirmationData {
  /** What the operator still has. */
  userOperatorDebtList: readonly Debt[];
  /** Hears of each that is to end, and how that goes. */
  ended: (id: number, ending: Promise<unknown>) => void;
}

/** Asks what becomes of the open assignments of an operator who isn't one any more. */
@Component({
  selector: "zep-user-operator-passive-confirmation-dialog",
  imports: [
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatDialogTitle,
    MatRadioButton,
    MatRadioGroup,
  ],
  template: `
    <h2 matDialogTitle id="passive">{{ texts.get("LCOD_LBL_USER_OPERATOR_PASSIVE_DESCRIPTION") }}</h2>
    <mat-dialog-content>
      <mat-radio-group aria-labelledby="passive" [value]="operatorStatus()" (change)="operatorStatus.set($event.value)">
        <mat-radio-button [value]="true">{{ texts.get("LCOD_LBL_USER_OPERATOR_END_DEBT") }}</mat-radio-button>
        <mat-radio-button [value]="false">
          {{ texts.get("LCOD_LBL_USER_OPERATOR_PASSIVE_NOT_END_DEBT") }}
        </mat-radio-button>
      </mat-radio-group>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button cdkFocusInitial matButton="filled" type="button" [mat-dialog-close]="undefined" (click)="onOkClick()">
        {{ texts.get("LCOD_LBL_OK") }}
      </button>
      <button matButton="outlined" type="button" [mat-dialog-close]="undefined">
        {{ texts.get("LCOD_LBL_CANCEL") }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    mat-radio-group {
      display: grid;
    }

    mat-dialog-actions {
      gap: 8px;
    }
  `,
})
export class ZepUserOperatorPassiveConfirmationDialogComponent {
  protected readonly texts = inject(Texts);
  readonly #debts = inject(DebtService);
  readonly #data = inject<PassiveConfirmationData>(MAT_DIALOG_DATA);
  /** Whether they end; undecided at first. */
  protected readonly operatorStatus = signal<boolean | undefined>(undefined);

  /** The list follows each of them, and the user hears of all at once, when the dialog has long closed. */
  protected onOkClick(): void {
    if (!this.operatorStatus()) return;
    void this.#debts.together((debts) =>
      this.#data.userOperatorDebtList.map((debt) => {
        const ending = debts.endDebt(debt);
        this.#data.ended(debt.Id, ending);
        return written(ending);
      }),
    );
  }
}
