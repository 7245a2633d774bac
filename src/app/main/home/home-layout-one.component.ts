/*
 * Arranges the six dashboard cards in three columns of two, or in a single column on narrow
 * screens. The parent reads the totals and passes them in with their loading state and error; the
 * first two cards need them and share one waiting or failure notice until they are there. The
 * other four are created at once and read their own data, so missing totals don't hold them up.
 * The grid fills by columns, so the order in the template decides the places, and the notice spans
 * two rows to keep the later cards in their columns.
 */
import { Component, inject, input, output } from "@angular/core";

import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import type { TotalCountsViewModel } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { DashboardGeneralStatisticComponent } from "./dashboard-general-statistic.component";
import { DashboardGeofenceComponent } from "./dashboard-geofence.component";
import { DashboardMaintenanceStatusComponent } from "./dashboard-maintenance-status.component";
import { DashboardNotificationComponent } from "./dashboard-notification.component";
import { DashboardUserOperatorComponent } from "./dashboard-user-operator.component";
import { DashboardWorkingHoursComponent } from "./dashboard-working-hours.component";

/** Three columns: how things stand, what has happened, who and what there is. Those without totals read for themselves. */
@Component({
  selector: "home-layout-one",
  imports: [
    DashboardGeneralStatisticComponent,
    DashboardGeofenceComponent,
    DashboardMaintenanceStatusComponent,
    DashboardNotificationComponent,
    DashboardUserOperatorComponent,
    DashboardWorkingHoursComponent,
    FailureComponent,
    WaitingDialComponent,
  ],
  template: `
    @if (totalCounts(); as counts) {
      <app-dashboard-general-statistic [totalCounts]="counts" />
      <app-dashboard-maintenance-status [totalCounts]="counts" />
    } @else if (isLoading()) {
      <zep-waiting-dial class="totals" />
    } @else {
      <zep-failure class="totals" [title]="texts.own('valuesFailed')" [error]="error()" (retry)="retry.emit()" />
    }
    <app-dashboard-notification />
    <app-dashboard-geofence />
    <app-dashboard-user-operator />
    <app-dashboard-working-hours />
  `,
  styles: `
    :host {
      display: grid;
      grid-template: minmax(351px, auto) minmax(491px, auto) / repeat(3, minmax(0, 1fr));
      grid-auto-flow: column;
      gap: 1px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-outline-variant);
    }

    .totals {
      grid-row: span 2;
      background: var(--mat-sys-surface);
    }

    @media (width < 960px) {
      :host {
        grid-template: none / minmax(0, 1fr);
        grid-auto-flow: row;
      }

      .totals {
        grid-row: auto;
        height: 304px;
      }
    }
  `,
})
export class HomeLayoutOnePage {
  /**
   * Checked before `isLoading`, so totals that are present stay on show during another read. Null
   * and undefined both count as absent, while an object full of zeros still shows the cards.
   */
  readonly totalCounts = input<TotalCountsViewModel | null>();
  /**
   * While this is false and there are no totals, the failure notice shows, so the parent has to
   * set it for as long as it reads.
   */
  readonly isLoading = input(false);
  /** Why there are no totals. */
  readonly error = input<unknown>();
  /**
   * Fires when the user asks for another try; the reading itself is left to the parent.
   */
  readonly retry = output();
  protected readonly texts = inject(Texts);
}
