/*
 * Draws one assignment in three forms: its picture, its period, or a whole row with both and the
 * state. Each component takes the record as a required input and passes it, or parts of it, to
 * shared components.
 */
import { Component, computed, input } from "@angular/core";

import { DebtPeriodComponent } from "~/components/operators/debt-period.component";
import { debtPeriods } from "~/components/operators/debt-periods";
import { DebtStateComponent } from "~/components/operators/debt-state.component";
import { MachineRowComponent } from "~/components/products/machine-row.component";
import { TypePictureComponent } from "~/components/products/type-picture.component";
import type { Debt } from "~/models/system/records";

/** The product of an assignment, by the picture of its type. */
@Component({
  selector: "held-picture",
  imports: [TypePictureComponent],
  template: `<zep-type-picture [name]="row().Product?.ProductType?.Icon?.ImagePath" />`,
})
export class HeldPictureComponent {
  /**
   * Product, type and icon may be absent; the picture then gets undefined as its name.
   */
  readonly row = input.required<Debt>();
}

/** From when to when, with the months in full. */
@Component({
  selector: "held-period",
  imports: [DebtPeriodComponent],
  template: `<zep-debt-period pattern="longDate" [row]="row()" />`,
})
export class HeldPeriodComponent {
  readonly row = input.required<Debt>();
}

/** The same as phones list it. */
@Component({
  selector: "held-product-row",
  imports: [DebtStateComponent, MachineRowComponent],
  template: `
    <zep-machine-row
      [picture]="row().Product?.ProductType?.Icon?.ImagePath"
      [name]="row().Product?.Name"
      [lines]="lines()"
    >
      <zep-debt-state [row]="row()" />
    </zep-machine-row>
  `,
})
export class HeldProductRowComponent {
  readonly row = input.required<Debt>();
  /**
   * debtPeriods() is called once here and gives the function that lines() uses.
   */
  readonly #periodOf = debtPeriods();
  /**
   * A missing or empty serial number becomes "-", so that the period doesn't slip into its place
   * on the first line.
   */
  protected readonly lines = computed(() => [this.row().Product?.SerialNo || "-", ...this.#periodOf(this.row())]);
}
