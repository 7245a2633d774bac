/*
 * Turns the maintenance status and fault count of a product row into at most two translated chips.
 * Each chip is one object with its look, icon, tab and ability, and the template needs nothing
 * else but the row's Id. With the ability it draws a link to that tab of the product's page,
 * otherwise a symbol with the same words that can't be followed. The chips are derived again when
 * the row changes.
 */
import { Component, computed, inject, input } from "@angular/core";
import { RouterLink } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import { ChipComponent } from "~/components/notices/chip.component";
import { NameDirective } from "~/components/notices/name.directive";
import type { ViewProductList } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";

/**
 * The keys are values of FinalMaintenanceStatus, and the texts are keys that are translated only
 * once a chip is made.
 */
const wrenches: Readonly<Record<string, { text: string; look: "late" | "soon" }>> = {
  expired: { text: "LCOD_LBL_MAINTENANCE_EXPIRED", look: "late" },
  upcoming: { text: "LCOD_LBL_MAINTENANCE_UPCOMING", look: "soon" },
};

/** What a product needs: each chip opens the tab of its page that tells more, where the user has it. */
@Component({
  selector: "zep-product-chips",
  imports: [ChipComponent, NameDirective, RouterLink],
  template: `
    @for (chip of chips(); track chip.tab) {
      @if (zepIsAuthorized(chip.ability)) {
        <a
          [zepChip]="chip.look"
          [icon]="chip.icon"
          [routerLink]="['/products', row().Id]"
          [queryParams]="{ tab: chip.tab }"
          [zepName]="chip.text"
          >{{ chip.text }}</a
        >
      } @else {
        <span role="img" [zepChip]="chip.look" [icon]="chip.icon" [zepName]="chip.text">{{ chip.text }}</span>
      }
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: flex;
      gap: 8px;
    }

    // Where there is no room for words, the symbols have to do.
    @container signs (width < 280px) {
      a,
      span {
        gap: 0;
        padding: 0 4px;
        font-size: 0;
      }
    }

    // They can be pressed on more than shows, and rows may grow with them.
    @include widths.phone {
      a,
      span {
        min-width: 0;
        height: 24px;
      }

      // The word of the second one is short.
      * + * {
        flex: none;
      }
    }

    @include widths.finger {
      a::after {
        position: absolute;
        inset: -12px 0;
        content: "";
      }
    }
  `,
})
export class ProductChipsComponent extends BaseComponent {
  readonly row = input.required<Pick<ViewProductList, "Id" | "FinalMaintenanceStatus" | "FaultCount">>();
  readonly #texts = inject(Texts);
  protected readonly chips = computed(() => {
    const { FinalMaintenanceStatus, FaultCount } = this.row();
    // A status without an entry gives undefined, and so no maintenance chip.
    const wrench = wrenches[FinalMaintenanceStatus];
    // Maintenance stands before faults, and the tabs must differ, as the template tracks the chips
    // by them. An expired status with 2 faults gives both chips; an upcoming one with 0 faults
    // gives the wrench and false, of which one chip is left.
    const signs = [
      wrench && { ...wrench, icon: "build", tab: "maintenances", ability: this.abilities.menuMaintenanceView },
      FaultCount > 0 && {
        text: "LCOD_LBL_FAULT_EXISTS",
        look: "late" as const,
        icon: "warning",
        tab: "faults",
        ability: this.abilities.menuAlarmView,
      },
    ];
    // What doesn't apply has to go before the texts are looked up, as undefined and false have
    // none.
    return signs.filter((sign) => !!sign).map((sign) => ({ ...sign, text: this.#texts.get(sign.text) }));
  });
}
