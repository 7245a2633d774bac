/*
 * Asks for the total counts once when the page is made and passes value, loading state and error
 * down to the layout, whose retry event starts the same request again. Until the first request has
 * ended, in success or failure, a waiting dial stands in place of the layout.
 */
import { Component, inject, linkedSignal, resource } from "@angular/core";

import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { DashboardService } from "~/providers/entities/dashboard.service";
import { HomeLayoutOnePage } from "./home-layout-one.component";

/** The company at a glance, beginning with its totals. */
@Component({
  selector: "app-home",
  imports: [HomeLayoutOnePage, WaitingDialComponent],
  template: `
    @if (isAnswered()) {
      <home-layout-one
        [totalCounts]="totals.hasValue() ? totals.value() : undefined"
        [isLoading]="totals.isLoading()"
        [error]="totals.error()"
        (retry)="totals.reload()"
      />
    } @else {
      <zep-waiting-dial />
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      overflow: auto;
      background: var(--mat-sys-surface-container-low);
    }
  `,
})
export class HomePage {
  readonly #dashboard = inject(DashboardService);
  protected readonly totals = resource({ loader: () => this.#dashboard.getTotalCounts() });
  /** With another try the cards that have come stay. */
  protected readonly isAnswered = linkedSignal<boolean, boolean>({
    // Ending with an error counts as an answer too, so the layout gets to show it.
    source: () => !this.totals.isLoading(),
    // Once true it stays true: a reload makes the source false, but the value before was true, so
    // the layout isn't swapped for the dial.
    computation: (isThere, before) => isThere || !!before?.value,
  });
}
