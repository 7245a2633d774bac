/*
 * Draws a home card with one horizontal bar for each working state and a row of totals below. Both
 * parts come from the single `totalCounts` input through computed signals, so nothing is read here
 * and a new input value redraws everything. `bars` names and orders the counts, `scale` takes its
 * range from those bars, and the template divides each count by `scale().max` to get a width in
 * percent.
 */
import { Component, computed, inject, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { StateMarkComponent } from "~/components/vehicle/state-mark.component";
import { Abilities } from "~/models/abilities";
import { ConstantProductParameter } from "~/models/constant-product-parameter";
import type { TotalCountsViewModel } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { HomeCardComponent } from "./home-card.component";
import { scaleTo } from "./scale";

/** How many products work now, and how much the company has. */
@Component({
  selector: "app-dashboard-general-statistic",
  imports: [HomeCardComponent, MatIcon, StateMarkComponent],
  template: `
    <home-card icon="ballot" title="LCOD_LBL_GENERAL_STATISTICS" [link]="link">
      <div class="bars">
        <div class="scale" aria-hidden="true">
          @for (tick of scale().ticks; track tick.at) {
            <i [class.long]="tick.label !== undefined" [style.left.%]="tick.at"></i>
            @if (tick.label !== undefined) {
              <span
                [style.left.%]="tick.at"
                [class.first]="tick.at === 0"
                [class.near]="tick.at > 70 && tick.at < 100"
                [class.last]="tick.at === 100"
                >{{ tick.label }}</span
              >
            }
          }
        </div>
        @for (bar of bars(); track bar.state) {
          <zep-state-mark isNamed [state]="bar.state" />
          <span class="name">{{ bar.name }}</span>
          <b>{{ bar.count }}</b>
          <div class="track">
            @for (tick of scale().ticks; track tick.at) {
              @if (tick.label !== undefined) {
                <i [style.left.%]="tick.at"></i>
              }
            }
            @if (bar.count) {
              <div class="bar" [class]="bar.look" [style.width.%]="(100 * bar.count) / scale().max"></div>
            }
          </div>
        }
      </div>
      <div class="totals">
        @for (total of totals(); track total.icon) {
          <div>
            <mat-icon [svgIcon]="total.icon" />
            <b>{{ total.count }}</b>
            <span>{{ total.count === 1 ? texts.get(total.one) : texts.own(total.many) }}</span>
          </div>
        }
      </div>
    </home-card>
  `,
  styleUrl: "./dashboard-general-statistic.component.scss",
})
export class DashboardGeneralStatisticComponent {
  /**
   * Required, so the parent may create this card only once it has the counts; the computed signals
   * below read it without a null check.
   */
  readonly totalCounts = input.required<TotalCountsViewModel>();
  protected readonly texts = inject(Texts);
  protected readonly link = {
    to: "/reports/working-reports",
    text: "LCOD_LBL_WORKING_REPORT_VIEW",
    ability: Abilities.reportView,
  };

  /**
   * `state` is the row's track key, picks its mark and its name, and so must differ between
   * entries. `look` becomes the CSS class of the bar. A count of zero keeps its row, but the
   * template draws no bar for it.
   */
  protected readonly bars = computed(() => {
    const { IgnitionOnCount, IgnitionOffCount, IgnitionStatusCount, IgnitionProblemCount } = this.totalCounts();
    return [
      { state: 1, look: "on", count: IgnitionOnCount },
      { state: 0, look: "off", count: IgnitionOffCount },
      { state: -1, look: "lost", count: IgnitionStatusCount },
      { state: -2, look: "passive", count: IgnitionProblemCount },
    ].map((bar) => ({ ...bar, name: ConstantProductParameter.generateWorkingStatusLabel(bar.state, this.texts) }));
  });
  protected readonly scale = computed(() => {
    const { IgnitionOnCount, IgnitionOffCount } = this.totalCounts();
    // `count || 0` keeps a missing count from turning the maximum into NaN, and the leading 1
    // keeps it above zero when there are no products. Counts of 12, 30, 5 and 0 give 30; four
    // zeros give 1.
    const most = Math.max(1, ...this.bars().map(({ count }) => count || 0));
    // The flag depends on the first two counts alone: 1 and 3 make it true, 2 and 3 make it false.
    return scaleTo(most, IgnitionOnCount + IgnitionOffCount <= 4);
  });
  /**
   * The template uses `one` with `texts.get` for a count of exactly 1 and `many` with `texts.own`
   * for other counts, 0 included. `as const` keeps these keys as literal types instead of plain
   * strings.
   */
  protected readonly totals = computed(() => {
    const { ProductCount, UserCount, UnitCount } = this.totalCounts();
    return [
      { icon: "directions_car", one: "LCOD_LBL_PRODUCT", many: "countedProducts", count: ProductCount },
      { icon: "group", one: "LCOD_LBL_USER", many: "countedUsers", count: UserCount },
      { icon: "apartment", one: "LCOD_LBL_UNIT", many: "countedUnits", count: UnitCount },
    ] as const;
  });
}
