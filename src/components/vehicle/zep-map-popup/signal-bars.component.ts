import { Component, computed, inject, input } from "@angular/core";

import { Texts } from "~/providers/texts/texts";

const bars = [1, 2, 3, 4, 5];

/** How well a unit is heard, as five bars: one for each 20 of a signal level from 0 to 100, and a cross where it isn't. */
@Component({
  selector: "zep-signal-bars",
  host: { role: "img", "[attr.aria-label]": "texts.own('signal', { lit: lit() })" },
  template: `
    <svg viewBox="0 0 26 16" height="100%" aria-hidden="true">
      @for (bar of bars; track bar) {
        <rect
          [class.lit]="bar <= lit()"
          [attr.x]="bar * 5 - 4"
          [attr.y]="14 - bar * 2.4"
          width="4"
          [attr.height]="bar * 2.4 + 1"
        />
      }
      @if (level() === 0) {
        <path d="M1 1l6 6M7 1l-6 6" />
      }
    </svg>
  `,
  styles: `
    :host {
      display: block;
      height: 16px;
    }

    svg {
      display: block;
    }

    rect {
      fill: var(--mat-sys-outline-variant);
    }

    .lit {
      fill: var(--mat-sys-on-surface);
    }

    path {
      stroke: var(--mat-sys-error);
      stroke-width: 1.5;
    }
  `,
})
export class SignalBarsComponent {
  readonly level = input.required<number | undefined>();
  protected readonly texts = inject(Texts);
  protected readonly bars = bars;
  protected readonly lit = computed(() => customSignal(this.level()));
}

/** How many bars a signal level lights: none for what isn't a level. */
export function customSignal(level = 0): number {
  return level > 0 && level <= 100 ? Math.ceil(level / 20) : 0;
}
