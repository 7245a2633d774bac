import { Component, computed, inject, input } from "@angular/core";

import { debtPeriods } from "~/components/operators/debt-periods";
import { DebtStateComponent } from "~/components/operators/debt-state.component";
import { MachineRowComponent } from "~/components/products/machine-row.component";
import { TypePictureComponent } from "~/components/products/type-picture.component";
import type { Debt } from "~/models/system/records";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";

/** The product of an assignment, by the picture of its type. */
@Component({
  selector: "held-picture",
  imports: [TypePictureComponent],
  template: `<zep-type-picture [name]="row().Product?.ProductType?.Icon?.ImagePath" />`,
})
export class HeldPictureComponent {
  readonly row = input.required<Debt>();
}

/** From when to when. The end has a line of its own where the table has no room for its column. */
@Component({
  selector: "debt-period",
  template: `
    <span class="name">{{ texts.get("LCOD_LBL_DEBT_START_DATE_SHORT") }}</span>
    <span>{{ dates.text(row().StartDate, "longDate") }}</span>
    <span class="name end">{{ texts.get("LCOD_LBL_DEBT_END_DATE_SHORT") }}</span>
    <span class="end">{{ dates.text(row().EndDate, "longDate") }}</span>
  `,
  styles: `
    :host {
      container-type: inline-size;
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      column-gap: 6px;
      align-items: baseline;
      white-space: nowrap;
    }

    .name {
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    @container (width < 184px) {
      .name,
      .end {
        display: none;
      }
    }
  `,
})
export class PeriodComponent {
  readonly row = input.required<Debt>();
  protected readonly texts = inject(Texts);
  protected readonly dates = inject(Dates);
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
  readonly #periodOf = debtPeriods();
  protected readonly lines = computed(() => [this.row().Product?.SerialNo || "-", ...this.#periodOf(this.row())]);
}
