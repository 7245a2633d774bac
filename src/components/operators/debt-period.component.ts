/*
 * Writes the start and the end of an assignment as two pairs of label and date in a grid. The host
 * is the container that its own style query measures, so the width of the cell counts and not that
 * of the window: below 172px both labels and the end vanish, and the start date stands alone.
 */
import { Component, inject, input } from "@angular/core";

import type { Debt } from "~/models/system/records";
import { type DatePattern, Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";

/** From when to when. The end has a line of its own where the table has no room for its column. */
@Component({
  selector: "zep-debt-period",
  template: `
    <span class="name">{{ texts.get("LCOD_LBL_DEBT_START_DATE_SHORT") }}</span>
    <span>{{ dates.text(row().StartDate, pattern()) }}</span>
    <span class="name end">{{ texts.get("LCOD_LBL_DEBT_END_DATE_SHORT") }}</span>
    <span class="end">{{ dates.text(row().EndDate, pattern()) }}</span>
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

    @container (width < 172px) {
      .name,
      .end {
        display: none;
      }
    }
  `,
})
export class DebtPeriodComponent {
  readonly row = input.required<Debt>();
  /**
   * Applies to both dates alike, and is "date" where the parent names none.
   */
  readonly pattern = input<DatePattern>("date");
  protected readonly texts = inject(Texts);
  protected readonly dates = inject(Dates);
}
