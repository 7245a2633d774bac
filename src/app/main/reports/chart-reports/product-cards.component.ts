/*
 * Shows the name of a chart's product, its period and three figures: fuel, working time and
 * average fuel. The choices supply the name and period at once, while the totals may arrive later,
 * so the cards appear without values first. A working time below zero, such as "-3.00", replaces
 * all cards with a notice and hides the period too. Missing totals or a "-" become NaN, which is
 * not below zero, so the cards stay.
 */
import { Component, computed, inject, input } from "@angular/core";

import { pickedOf } from "~/components/fields/search/picked";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import type { ChartChoices } from "~/components/reports/chart-report/chart-choices";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { MatColors } from "./mat-colors";
import type { ProductTotals } from "./product-statistics";
import { ZepStatisticCardComponent } from "./zep-statistic-card.component";

/** What a product has burnt and worked in the period of its chart. */
@Component({
  selector: "product-cards",
  imports: [CutTextDirective, ZepStatisticCardComponent],
  template: `
    @let period = choices().Period;
    <div class="name">
      <b zepCutText>{{ name() }}</b>
      @if (hasData() && hasDates()) {
        <span>
          {{ dates.text(period.start, "dateTime") }} /
          {{ dates.text(period.end, "dateTime") }}
        </span>
      }
    </div>
    @if (hasData()) {
      <zep-statistic-card
        [value]="totals()?.TotalFuel?.value"
        [description]="texts.get('LCOD_LBL_DIFFERENT_TOTAL_FUEL')"
        [color]="colors.LIGHT_BLUE"
      />
      <zep-statistic-card
        [value]="totals()?.WorkingTime?.value"
        [description]="texts.get('LCOD_LBL_DIFFERENT_WORKING_TIME')"
        [color]="colors.GREEN"
      />
      <zep-statistic-card
        [value]="totals()?.AvgFuelValue?.value"
        [description]="texts.get('LCOD_LBL_DIFFERENT_AVERAGE_FUEL')"
        [color]="colors.RED"
      />
    } @else {
      <span>{{ texts.get("LCOD_LBL_NO_DATA_FOUND") }}</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      align-items: center;
      box-sizing: border-box;
      min-height: 76px;
      padding: 12px 16px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }

    .name {
      flex: 1;
      min-width: 0;

      b,
      span {
        display: block;
      }

      b {
        font: 600 18px/24px var(--mat-sys-title-large-font);
      }
    }

    span {
      font: var(--mat-sys-body-small);
      color: var(--mat-sys-on-surface-variant);
    }

    zep-statistic-card {
      min-width: 120px;
      padding: 0 24px;
      border-left: 1px solid var(--mat-sys-outline-variant);

      &:last-child {
        padding-right: 0;
      }
    }

    @media (width < 960px) {
      :host {
        display: grid;
        grid-template-columns: repeat(3, minmax(0, 1fr));
        gap: 12px;
        align-items: stretch;
      }

      .name {
        grid-column: 1 / -1;
      }

      zep-statistic-card {
        min-width: 0;
        padding: 0;
        border: 0;
      }
    }
  `,
})
export class ProductCardsComponent {
  /**
   * Name and period come from here and not from the totals, so the heading is filled while the
   * figures are still being read.
   */
  readonly choices = input.required<ChartChoices>();
  /** Nothing while they are being read. */
  readonly totals = input<ProductTotals>();

  protected readonly texts = inject(Texts);
  protected readonly dates = inject(Dates);
  /**
   * Held as a field because a template can reach only members of its class, not imported
   * constants.
   */
  protected readonly colors = MatColors;
  protected readonly name = computed(() => pickedOf(this.choices().Product)?.Name);
  /** A counter that runs backwards tells nothing. */
  protected readonly hasData = computed(() => !(Number(this.totals()?.WorkingTime.value) < 0));
  /**
   * One end of the period is enough: the end is looked at only when the start is null or
   * undefined. The template then prints both, so an open period also passes its missing end to
   * dates.text.
   */
  protected readonly hasDates = computed(() => !!(this.choices().Period.start ?? this.choices().Period.end));
}
