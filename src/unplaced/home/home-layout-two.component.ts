/*
 * Arranges the working hours and the map side by side, in columns of 40% and 60%, above a row of
 * maintenance cards. Below 960 pixels the grid is dropped and everything stacks, with the map at a
 * fixed share of the screen's height.
 */
import { Component, input } from "@angular/core";

import { DashboardMaintenanceStatusComponent } from "~/app/main/home/dashboard-maintenance-status.component";
import { DashboardWorkingHoursComponent } from "~/app/main/home/dashboard-working-hours.component";
import { MapPage } from "~/components/vehicle/map.page";
import type { TotalCountsViewModel } from "~/models/system/records";

/** Another way to lay out the home page: where everything is, beside who has worked how long. */
@Component({
  selector: "home-layout-two",
  imports: [DashboardMaintenanceStatusComponent, DashboardWorkingHoursComponent, MapPage],
  template: `
    <app-dashboard-working-hours />
    <zep-map [sidePanelClosed]="true" />
    <div>
      @if (totalCounts(); as counts) {
        @for (card of cards; track $index) {
          <app-dashboard-maintenance-status [totalCounts]="counts" />
        }
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template: 60% 40% / 40% 60%;
      height: 100%;
    }

    div {
      display: grid;
      grid-column: 1 / -1;
      grid-auto-columns: minmax(0, 1fr);
      grid-auto-flow: column;
      overflow: auto;
    }

    @media (width < 960px) {
      :host {
        display: block;
        height: auto;
      }

      zep-map {
        height: 60vh;
      }

      div {
        grid-auto-flow: row;
      }
    }
  `,
})
export class HomeLayoutTwoPage {
  /**
   * While this is null or not yet bound, the row below the map stays empty.
   */
  readonly totalCounts = input<TotalCountsViewModel | null>();
  readonly isLoading = input(false);
  /**
   * Only the length matters: the same counts go to five cards, tracked by index because the
   * entries are all undefined.
   */
  protected readonly cards = Array.from({ length: 5 });
}
