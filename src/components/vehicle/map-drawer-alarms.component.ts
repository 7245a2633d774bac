import { Component, computed, inject, input, resource } from "@angular/core";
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
import { readValue } from "~/providers/rest/read-value";
import { Texts } from "~/providers/texts/texts";

/** Codes that devices send for "no fault". */
const NO_SPN = 99999;
const NO_FMI = 250;

/** All faults that a vehicle has reported, ended ones too, by how often each has occurred. */
@Component({
  selector: "app-map-drawer-alarms",
  imports: [FailureComponent, MatButton, MatIcon, MatTooltip, NothingFoundComponent, ZepChartComponent],
  template: `
    <div class="area">
      @if (alarmChartData().length) {
        <zep-chart [options]="pieChart()" />
      } @else if (alarms.hasValue()) {
        <zep-nothing-found />
      } @else if (alarms.isLoading()) {
        <span class="zep-dial" role="status" [attr.aria-label]="texts.own('loading')"></span>
      } @else if (alarms.error(); as error) {
        <zep-failure [error]="error" (retry)="alarms.reload()" />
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

  protected readonly texts = inject(Texts);
  readonly #faults = inject(FaultListService);
  readonly #router = inject(Router);

  protected readonly alarms = resource({
    params: () => this.selectedProductId() || undefined,
    loader: async ({ params }) => {
      const names = this.#faults.expandNames<FaultDefinition>("FaultTranslation");
      const query = new QueryBuilder().setExpand(`FaultDefinition($expand=${names})`);
      return (await this.#faults.setQueryBuilder(query).getProductFaultList(params)).dataList;
    },
  });
  protected readonly alarmChartData = computed(() =>
    (readValue(this.alarms) ?? [])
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

  goAlarmDetail(): void {
    void this.#router.navigate(["/products", this.selectedProductId()], { queryParams: { tab: "faults" } });
  }

  #nameOf({ FaultDefinition, Spn, Fmi }: FaultList): string {
    return this.texts.name(FaultDefinition?.FaultTranslation) || `Spn: ${Spn} - Fmi: ${Fmi}`;
  }
}
