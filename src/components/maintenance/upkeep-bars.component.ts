/*
 * Draws up to two bars for an upkeep record, one for hours and one for days. The figures come from
 * `hourBar` and `dayBar`; this component only decides which of them to show and in which order,
 * and the template turns each share into a width in percent. At 1200 hours, with 1500 due and a
 * period of 500, the way began at 1000, so the bar is filled to 40 %.
 */
import { Component, computed, inject, input } from "@angular/core";

import { Texts } from "~/providers/texts/texts";
import { dayBar, hourBar, type Upkeep } from "./upkeep";

/** How many hours and days of the way to the next maintenance have passed. */
@Component({
  selector: "zep-upkeep-bars",
  template: `
    @for (bar of bars(); track $index) {
      <div [class]="bar.kind">
        <i><i [style.width.%]="bar.share"></i></i>
        <span>
          <b [class.reached]="bar.isReached">{{ bar.now }}</b>/{{ bar.due }} {{ texts.get(bar.unit) }}
        </span>
      </div>
    } @empty {
      <span class="from-sm">-</span>
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: grid;
      grid-template-columns: minmax(208px, auto) 1fr;
      white-space: nowrap;
    }

    div {
      display: flex;
      align-items: center;
      gap: 8px;
    }

    // The days stand one below the other, beside the hours where any row has some, else below their heading.
    @include widths.wide {
      :host-context(tbody:has(.hours)) .days {
        grid-column: 2;
      }
    }

    i {
      display: block;
      flex: none;
      width: 64px;
      height: 4px;
      background: var(--mat-sys-surface-container-high);

      i {
        background: var(--mat-sys-on-surface-variant);
      }
    }

    .hours {
      padding-right: 16px;
    }

    span {
      color: var(--mat-sys-on-surface-variant);
    }

    // The slashes stand one below the other.
    b {
      display: inline-block;
      min-width: 5ch;
      color: var(--mat-sys-on-surface);
      font-weight: 400;
      text-align: end;

      &.reached {
        color: var(--mat-sys-error);
        font-weight: 600;
      }
    }

    .days b {
      min-width: 3ch;
    }

    :host-context(.high) {
      display: block;

      .hours {
        padding: 0;
      }

      b {
        min-width: 5ch;
      }
    }

    // Beside the list of an upright tablet the figures say it alone, so that the machines' names have room.
    @include widths.wide {
      @media (width < 904px) {
        :host-context(zep-list-page:has(> zep-side-list)) i {
          display: none;
        }
      }
    }

    // Beside each other, with the figures above.
    @include widths.phone {
      :host {
        grid-template-columns: minmax(0, 8fr) minmax(0, 7fr);
        gap: 16px;
      }

      div {
        flex-direction: column-reverse;
        align-items: stretch;
        gap: 4px;
      }

      i {
        width: 100%;
      }

      .hours {
        padding: 0;
      }

      b,
      .days b {
        min-width: 0;
      }
    }
  `,
})
export class UpkeepBarsComponent {
  /**
   * Any record with the fields of `Upkeep` will do, so the same bars serve both table cells and
   * the rows on phones.
   */
  readonly row = input.required<Upkeep>();
  protected readonly texts = inject(Texts);
  protected readonly bars = computed(() => {
    const [hours, days] = [hourBar(this.row()), dayBar(this.row())];
    // A bar that is undefined is left out instead of leaving a gap. `kind` becomes the CSS class,
    // and the styles place `.hours` and `.days` by it, so the two words have to match them. Hours
    // come first because the grid fills its columns in this order.
    return [...(hours ? [{ ...hours, kind: "hours" }] : []), ...(days ? [{ ...days, kind: "days" }] : [])];
  });
}
