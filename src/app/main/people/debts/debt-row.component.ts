/*
 * Turns an assignment into a name, a few lines of text and its state, for the row that phones
 * show. All of it is computed from the row, so a new record changes the texts by itself.
 */
import { Component, computed, input } from "@angular/core";

import { TextRowComponent } from "~/components/list/text-row.component";
import { debtPeriods } from "~/components/operators/debt-periods";
import { DebtStateComponent } from "~/components/operators/debt-state.component";
import { operatorName } from "~/components/operators/operator-name";
import type { Debt } from "~/models/system/records";

/** An assignment as phones list it. */
@Component({
  selector: "debt-row",
  imports: [DebtStateComponent, TextRowComponent],
  template: `<zep-text-row [name]="name()" [lines]="lines()"><zep-debt-state [row]="row()" /></zep-text-row>`,
})
export class DebtRowComponent {
  readonly row = input.required<Debt>();
  readonly #periodOf = debtPeriods();
  protected readonly name = computed(() => operatorName(this.row().UserOperator));
  protected readonly lines = computed(() => {
    const { Product: product } = this.row();
    // Leaves out what is missing along with its separator: "Drill" and "A1" give "Drill · A1",
    // "Drill" alone stays "Drill", and no product gives "-".
    const productName = [product?.Name, product?.SerialNo].filter(Boolean).join(" · ") || "-";
    return [productName, ...this.#periodOf(this.row())];
  });
}
