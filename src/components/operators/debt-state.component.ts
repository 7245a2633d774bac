/*
 * Shows the state of an assignment as a chip with a symbol and a translated text. The state's key
 * is worked out from the row and the clock, and the same key then picks the look and serves as the
 * text, so the two can't disagree.
 */
import { Component, computed, inject, input } from "@angular/core";

import { ChipComponent } from "~/components/notices/chip.component";
import type { Debt } from "~/models/system/records";
import { Ages } from "~/providers/texts/ages";
import { Texts } from "~/providers/texts/texts";
import { calculateDebtDates } from "./debt-state";

/**
 * Needs an entry for each key that calculateDebtDates can return. Continuing and waiting share a
 * look and differ by their icon alone; "late" is also the class that the styles above 80px shift
 * to the left.
 */
const looks = {
  LCOD_LBL_BELATED: { look: "late", icon: "error" },
  LCOD_LBL_CONTINUES: { look: "open", icon: "timelapse" },
  LCOD_LBL_WAITING: { look: "open", icon: "schedule" },
  LCOD_LBL_FINISHED: { look: "done", icon: "check" },
  LCOD_LBL_UNKNOW: { look: "open", icon: "help" },
} as const;

/** How an assignment stands now. It moves on with the clock. */
@Component({
  selector: "zep-debt-state",
  imports: [ChipComponent],
  template: `<span [zepChip]="state().look" [icon]="state().icon" [title]="texts.get(state().text)">{{
    texts.get(state().text)
  }}</span>`,
  styles: `
    @use "theme/widths";

    :host {
      display: block;
    }

    // The symbols stand below the column's heading, whether they have a ground or not.
    @include widths.wide {
      :host {
        container-type: inline-size;
      }

      .late {
        margin-left: -4px;
      }
    }

    // Where there is no room for words, the symbols have to do.
    @container (width < 80px) {
      span {
        gap: 0;
        padding-right: 4px;
        font-size: 0;
      }
    }
  `,
})
export class DebtStateComponent {
  readonly row = input.required<Debt>();
  protected readonly texts = inject(Texts);
  readonly #ages = inject(Ages);
  protected readonly state = computed(() => {
    // The time comes from Ages rather than from Date.now(), which would tell a computed of no
    // change: the chip would then keep its state until the row is replaced.
    const text = calculateDebtDates(this.row(), this.#ages.now());
    return { ...looks[text], text };
  });
}
