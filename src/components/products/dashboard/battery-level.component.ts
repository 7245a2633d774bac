/*
 * Draws a battery as five bars inside an outline. `customSignal` turns the level into the number
 * of lit bars, and the spoken label uses that same number, as the drawing itself is hidden from
 * screen readers. The warning colour and the mark appear for a level of exactly 0, not for an
 * undefined one.
 */
import { Component, computed, inject, input } from "@angular/core";

import { customSignal } from "~/components/vehicle/zep-map-popup/signal-bars.component";
import { Texts } from "~/providers/texts/texts";

/** How full a battery is: one bar for each 20 of a level from 0 to 100, and a warning where there is none. */
@Component({
  selector: "zep-battery-level",
  host: { role: "img", "[attr.aria-label]": "texts.own('batteryLevel', { lit: lit() })" },
  template: `
    <svg viewBox="0 0 46 20" height="100%" aria-hidden="true">
      <rect class="edge" [class.empty]="level() === 0" x="0.5" y="0.5" width="41" height="19" rx="3" />
      <path class="edge" [class.empty]="level() === 0" d="M43.5 6.5h2v7h-2z" />
      @for (bar of bars; track bar) {
        <rect [class.lit]="bar <= lit()" [attr.x]="bar * 7.5 - 4.5" y="3" width="6.5" height="14" />
      }
      @if (level() === 0) {
        <path class="mark" d="M21 5v6.5M21 13.5v2" />
      }
    </svg>
  `,
  styles: `
    svg {
      display: block;
    }

    rect {
      fill: var(--mat-sys-outline-variant);
    }

    .lit {
      fill: var(--mat-sys-on-surface);
    }

    .edge {
      fill: none;
      stroke: var(--mat-sys-on-surface-variant);
    }

    .mark {
      stroke: var(--mat-sys-error);
      stroke-width: 2.5;
    }

    .empty {
      stroke: var(--mat-sys-error);
    }
  `,
})
export class BatteryLevelComponent {
  readonly level = input.required<number | undefined>();
  protected readonly texts = inject(Texts);
  /**
   * Counted from 1, so that `bar <= lit()` lights as many as `lit` says. The number also sets the
   * place: bar 1 starts at 3 and bar 5 at 33, ending at 39.5 within the outline's 41.5.
   */
  protected readonly bars = [1, 2, 3, 4, 5];
  protected readonly lit = computed(() => customSignal(this.level()));
}
