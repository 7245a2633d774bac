/*
 * Shows one debt as a small block of lines: operator, product, periods and state. The texts are
 * computed from the row input, so they follow when the row is replaced.
 */
import { Component, computed, input } from "@angular/core";

import { debtPeriods } from "~/components/operators/debt-periods";
import { DebtStateComponent } from "~/components/operators/debt-state.component";
import { operatorName } from "~/components/operators/operator-name";
import type { Debt } from "~/models/system/records";

/** An assignment as phones list it. */
@Component({
  selector: "debt-row",
  imports: [DebtStateComponent],
  template: `
    <div class="name">{{ name() || "-" }}</div>
    <div>{{ product() }}</div>
    @for (line of lines(); track $index) {
      <div>{{ line }}</div>
    }
    <zep-debt-state [row]="row()" />
  `,
  styles: `
    :host {
      display: grid;
      padding: 4px 0;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    .name {
      color: var(--mat-sys-on-surface);
      font: 500 16px/24px var(--mat-sys-body-large-font);
    }
  `,
})
export class DebtRowComponent {
  readonly row = input.required<Debt>();
  /**
   * Called once, while the component is created; the function it returns then serves whichever row
   * is set.
   */
  readonly #periodOf = debtPeriods();
  protected readonly name = computed(() => operatorName(this.row().UserOperator));
  protected readonly product = computed(() => {
    const { Product: product } = this.row();
    // Drops missing parts before joining, so no separator is left over: "Lift" and "A1" give "Lift
    // · A1", a serial number alone gives "A1", and no product gives "-".
    return [product?.Name, product?.SerialNo].filter(Boolean).join(" · ") || "-";
  });
  protected readonly lines = computed(() => this.#periodOf(this.row()));
}
