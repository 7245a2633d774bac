/*
 * Shows the fifteen geofences with the highest ids in a home card. The resource reads them once
 * when the component is created; the card gets that resource for its waiting, failure and empty
 * states, while `rows` turns its value into table texts.
 */
import { Component, computed, inject, resource } from "@angular/core";

import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import { GeofenceService } from "~/providers/entities/geofence.service";
import { readValue } from "~/providers/rest/read-value";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { HomeCardComponent } from "./home-card.component";
import { HomeTableComponent } from "./home-table.component";

/** The newest geofences. */
@Component({
  selector: "app-dashboard-geofence",
  imports: [HomeCardComponent, HomeTableComponent],
  template: `
    <home-card icon="pin_drop" title="LCOD_LBL_GEOFENCES" [link]="link" [source]="geofences">
      <home-table
        [labels]="['LCOD_LBL_GEOFENCE_NAME', 'LCOD_LBL_GEOFENCE_STATUS', 'LCOD_LBL_CREATEDTIME']"
        [rows]="rows()"
      />
    </home-card>
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class DashboardGeofenceComponent {
  readonly #geofences = inject(GeofenceService);
  readonly #texts = inject(Texts);
  readonly #dates = inject(Dates);
  protected readonly link = {
    to: "/geofences",
    text: "LCOD_LBL_GEOFENCE_DETAIL_VIEW",
    ability: Abilities.geofenceView,
  };

  protected readonly geofences = resource({
    loader: async () => {
      // `Status` has to be expanded because `rows` takes its name from there.
      const query = new QueryBuilder().setOrder("Id desc").setExpand("Status").setTop(15).setSkip(0);
      return this.#geofences.find(query);
    },
  });
  /**
   * The cells stand in the order of the labels in the template, so both must change together.
   * Without a value the list is empty, and a geofence without a status asks for the text of an
   * empty key.
   */
  protected readonly rows = computed(() =>
    (readValue(this.geofences) ?? []).map(({ Name, Status, CreatedTime }) => [
      Name,
      this.#texts.get(Status?.Name ?? ""),
      this.#dates.text(CreatedTime),
    ]),
  );
}
