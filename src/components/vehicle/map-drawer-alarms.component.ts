/*
 * Draws a vehicle's faults as a pie and offers a button to the page that lists them. A change of
 * vehicle or a piece of news leads to read(), which fills one reading; the chart's rows, labels
 * and numbers are computed from it. The area shows the first state that applies: slices, an empty
 * result, loading or a failure that can be retried. The button needs two abilities at once,
 * whatever the state of the list.
 */
import { Component, computed, inject, input } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatTooltip } from "@angular/material/tooltip";
import { Router } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import { ZepChartComponent } from "~/components/chart/zep-chart.component";
import { chartOptions } from "~/components/frames/chart-options";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import type { ChartOptions } from "~/models/chart";
import { ChartTypeIds } from "~/models/chart-type-ids";
import { QueryBuilder } from "~/models/query/query-builder";
import type { FaultDefinition, FaultList } from "~/models/system/records";
import { FaultListService } from "~/providers/entities/fault-list.service";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";
import { readWithNews } from "./vehicle-reads";

/** Codes that devices send for "no fault". */
const NO_SPN = 99999;
/**
 * Either code is enough to leave a row out: Spn 100 with Fmi 250 is dropped just like Spn 99999
 * with Fmi 3.
 */
const NO_FMI = 250;

/** All faults that a vehicle has reported, ended ones too, by how often each has occurred. */
@Component({
  selector: "app-map-drawer-alarms",
  imports: [FailureComponent, MatButton, MatIcon, MatTooltip, NothingFoundComponent, ZepChartComponent],
  template: `
    <div class="area">
      @if (alarmChartData().length) {
        <zep-chart [options]="pieChart()" />
      } @else if (alarms.value()) {
        <zep-nothing-found />
      } @else if (alarms.isLoading()) {
        <span class="zep-dial" role="status" [attr.aria-label]="texts.own('loading')"></span>
      } @else if (alarms.failure(); as error) {
        <zep-failure [error]="error" (retry)="read()" />
      }
    </div>
    @if (zepIsAuthorized(abilities.productView) && zepIsAuthorized(abilities.menuAlarmView)) {
      <button
        matButton="outlined"
        type="button"
        [attr.aria-label]="texts.get('LCOD_LBL_PRODUCT_ALARMS')"
        [matTooltip]="texts.get('LCOD_LBL_PRODUCT_ALARMS')"
        (click)="goAlarmDetail()"
      >
        <mat-icon svgIcon="notifications" />
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 16px;
      padding: 16px;
    }

    .area {
      display: grid;
      min-height: 309px;
    }

    .zep-dial {
      place-self: center;
    }

    button {
      justify-self: end;
    }

    button > .mat-icon.mat-icon {
      margin: 0;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class MapDrawerAlarmsComponent extends BaseComponent {
  readonly selectedProductId = input<number | null>();
  /** Something new with each message of the vehicle, and whenever the user asks for it again. */
  readonly news = input<unknown>();

  protected readonly texts = inject(Texts);
  readonly #faults = inject(FaultListService);
  readonly #router = inject(Router);

  protected readonly alarms = new Reading<readonly FaultList[]>();
  /**
   * Empty while nothing has been read and also when each row stands for no fault. The template
   * tells the two apart by the reading's value, which is an array in the second case. Labels and
   * numbers of the pie are both taken from this list, so index by index they belong to the same
   * fault.
   */
  protected readonly alarmChartData = computed(() =>
    (this.alarms.value() ?? [])
      .filter(({ Spn, Fmi }) => Spn !== NO_SPN && Fmi !== NO_FMI)
      .map((fault) => ({ faultDefinition: this.#nameOf(fault), Oc: fault.Oc })),
  );

  /** One slice for each fault, also for those that share a name. */
  protected readonly pieChart = computed((): ChartOptions => ({
    ...chartOptions("", ChartTypeIds.PIE, "", false, ""),
    height: 309,
    legend: "beside",
    valueLabels: false,
    labels: this.alarmChartData().map(({ faultDefinition }) => faultDefinition),
    // A number below 0 stands for one that nobody has counted.
    series: this.alarmChartData().map(({ Oc }) => (Oc < 0 ? NaN : Oc)),
    process: "sum",
  }));

  constructor() {
    super();
    // The reading is handed over along with the vehicle's id, so that the faults of the last
    // vehicle go as soon as another is selected and don't stand under the new one while its own
    // are on their way.
    readWithNews([this.alarms], this.selectedProductId, this.news, () => this.read());
  }

  protected async read(): Promise<void> {
    // Taken once, before the request is built. Without a vehicle nothing is asked, and the reading
    // stays as it is.
    const id = this.selectedProductId();
    if (!id) return;
    const names = this.#faults.expandNames<FaultDefinition>("FaultTranslation");
    // Each fault brings its definition with the translated names, which #nameOf needs. Without
    // them the slices would fall back to bare codes.
    const query = new QueryBuilder().setExpand(`FaultDefinition($expand=${names})`);
    await this.alarms.start(async () => (await this.#faults.setQueryBuilder(query).getProductFaultList(id)).dataList);
  }

  goAlarmDetail(): void {
    // For vehicle 1 this leads to /products/1?tab=faults.
    void this.#router.navigate(["/products", this.selectedProductId()], { queryParams: { tab: "faults" } });
  }

  #nameOf({ FaultDefinition, Spn, Fmi }: FaultList): string {
    // An empty name counts as missing too. A fault with Spn 520 and Fmi 3 but no definition is
    // then called "Spn: 520 - Fmi: 3", so its slice still has a label.
    return this.texts.name(FaultDefinition?.FaultTranslation) || `Spn: ${Spn} - Fmi: ${Fmi}`;
  }
}
