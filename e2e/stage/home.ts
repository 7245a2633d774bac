/*
 * Shows either the second home layout with its total counts, or a tree, two charts and a row of
 * dashboard cards. The tree and the charts live on the sample data below, while totals and cards
 * are loaded through the services. Both loads start with the component, whichever half the
 * template shows.
 */
import { Component, inject, resource } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { QueryBuilder } from "~/models/query/query-builder";
import { DashboardService } from "~/providers/entities/dashboard.service";
import { PeriodicParameterValueService } from "~/providers/entities/periodic-parameter-value.service";
import { HomeLayoutTwoPage } from "~/unplaced/home/home-layout-two.component";
import { ZepDashboardCardComponent } from "~/unplaced/home/zep-dashboard-card.component";
import { ZepStatisticChartCardComponent } from "~/unplaced/home/zep-statistic-chart-card.component";
import { ZepStatisticsTreeComponent } from "~/unplaced/home/zep-statistics-tree.component";

/**
 * Milliseconds in a day: 24 × 60 × 60 × 1000.
 */
const DAY = 86_400_000;

/** What can stand on a home page and doesn't yet; with `&layout=2` its other layout. */
@Component({
  selector: "home-show",
  imports: [HomeLayoutTwoPage, ZepDashboardCardComponent, ZepStatisticChartCardComponent, ZepStatisticsTreeComponent],
  template: `
    @if (isLayout) {
      <home-layout-two [totalCounts]="totals.hasValue() ? totals.value() : undefined" />
    } @else {
      <zep-statistics-tree [nodes]="nodes" />
      <zep-statistic-chart-card title="Fuel" [data]="days" />
      <zep-statistic-chart-card title="Hours" chartType="line" [data]="days" />
      @for (value of values.value(); track value.Id) {
        <zep-dashboard-card [ParameterValue]="value" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      overflow: auto;
    }

    zep-statistics-tree {
      height: 200px;
    }
  `,
})
export class HomeShow {
  /**
   * Only the presence of `layout` counts, so `&layout=1` shows the second layout too.
   */
  protected readonly isLayout = inject(ActivatedRoute).snapshot.queryParamMap.has("layout");
  readonly #dashboard = inject(DashboardService);
  readonly #values = inject(PeriodicParameterValueService);
  /**
   * The template asks `hasValue()` first, because reading the value of a failed resource throws.
   */
  protected readonly totals = resource({ loader: () => this.#dashboard.getTotalCounts() });
  protected readonly values = resource({
    loader: async () => {
      // The nested expand brings each value's parameter along with its translations in a single
      // request.
      const query = new QueryBuilder().setExpand("Parameter($expand=ParameterTranslation)");
      const { dataList } = await this.#values.setQueryBuilder(query).getProductPeriodicParameterValues(1);
      // Three parameters are picked out after loading, so there are at most as many cards as
      // loaded values with these ids, in the order of the answer.
      return dataList.filter(({ ParameterId }) => [264, 95, 2].includes(ParameterId));
    },
  });

  /**
   * The nodes differ on purpose in what they leave out: a second count, icons, any count at all,
   * and children that are either an empty list or missing.
   */
  protected readonly nodes = [
    {
      name: "Excavators",
      count1: 24,
      icon1: "directions_car",
      count2: 3,
      icon2: "warning",
      children: [{ name: "EX-04", count1: 1, children: [] }, { name: "EX-05" }],
    },
    { name: "Dozers", count1: 7, children: [{ name: "DZ-11" }] },
  ];
  /**
   * Four days that end today: place 0 lies (3 - 0) days back, place 3 none. The third has the
   * value 0, and only the last has a change, of 12.
   */
  protected readonly days = [12, 15, 0, 18].map((Value, place) => ({
    Date: new Date(Date.now() - (3 - place) * DAY),
    Value,
    ChangePercentage: place === 3 ? 12 : 0,
    IsIncreased: true,
  }));
}
