/*
 * Shows the latest events as messages with their dates in a home card. The resource reads them
 * once on creation and drives the card's waiting, failure and empty states; `rows` makes two texts
 * of each event, in the order of the two labels in the template.
 */
import { Component, computed, inject, resource } from "@angular/core";

import { Abilities } from "~/models/abilities";
import { eventText } from "~/models/event-text";
import { EventListService } from "~/providers/entities/event-list.service";
import { readValue } from "~/providers/rest/read-value";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { HomeCardComponent } from "./home-card.component";
import { HomeTableComponent } from "./home-table.component";

/** What has happened last. */
@Component({
  selector: "app-dashboard-notification",
  imports: [HomeCardComponent, HomeTableComponent],
  template: `
    <home-card icon="notifications" title="LCOD_LBL_NOTIFICATIONS" [link]="link" [source]="events">
      <home-table [hasMessages]="true" [labels]="['LCOD_LBL_EVENT_CONTENT', 'LCOD_LBL_DATE']" [rows]="rows()" />
    </home-card>
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class DashboardNotificationComponent {
  readonly #events = inject(EventListService);
  readonly #texts = inject(Texts);
  readonly #dates = inject(Dates);
  protected readonly link = {
    to: "/notification",
    text: "LCOD_LBL_NOTIFICATION_DETAIL_VIEW",
    ability: Abilities.menuNotificationView,
  };

  protected readonly events = resource({ loader: () => this.#events.getLatest() });
  /**
   * The date is that of the last update, or of the creation where an event has had no update.
   * Until there is a value, the table gets no rows.
   */
  protected readonly rows = computed(() =>
    (readValue(this.events) ?? []).map((event) => [
      eventText(event, this.#texts),
      this.#dates.text(event.UpdatedDateTime ?? event.CreatedDateTime, "longDate"),
    ]),
  );
}
