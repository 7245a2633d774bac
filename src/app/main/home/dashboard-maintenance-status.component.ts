/*
 * Draws three maintenance counts as a ring of 120 short lines, with the numbers themselves in a
 * list inside the card. `ring` has `sharesOf` divide the lines among the counts, then walks round
 * the circle giving each part the stretch after the one before. `ticks` turns a stretch into the
 * path data of one SVG element.
 */
import { Component, computed, inject, input } from "@angular/core";

import { at } from "~/components/chart/dial";
import { Abilities } from "~/models/abilities";
import type { TotalCountsViewModel } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { HomeCardComponent } from "./home-card.component";
import { sharesOf } from "./shares";

/**
 * One line for every 3 degrees. The radius equals half the side of the `viewBox` in the template,
 * so the two must change together.
 */
const TICKS = 120;
const RADIUS = 168;

/** How many products need maintenance, as parts of a ring. */
@Component({
  selector: "app-dashboard-maintenance-status",
  imports: [HomeCardComponent],
  template: `
    <home-card icon="date_range" title="LCOD_LBL_MAINTENANCE_STATUS" [link]="link">
      <div class="ring">
        <svg viewBox="-168 -168 336 336" aria-hidden="true">
          @for (part of ring(); track $index) {
            <path [class]="part.look" [attr.d]="part.path" />
          }
        </svg>
        <dl>
          <div class="late" [class.none]="!totalCounts().MaintenanceMissedCount">
            <dt>{{ texts.get("LCOD_LBL_LATE_MAINTENANCE") }}</dt>
            <dd>{{ totalCounts().MaintenanceMissedCount }}</dd>
          </div>
          <div class="coming">
            <dt>{{ texts.get("LCOD_LBL_MAINTENANCE_COMING") }}</dt>
            <dd>{{ totalCounts().MaintenanceIsNearCount }}</dd>
          </div>
          <div class="done">
            <dt>{{ texts.get("LCOD_LBL_MAINTENANCE_DONE_ALARM") }}</dt>
            <dd>{{ totalCounts().HaveMaintenanceCount }}</dd>
          </div>
        </dl>
      </div>
    </home-card>
  `,
  styleUrl: "./dashboard-maintenance-status.component.scss",
})
export class DashboardMaintenanceStatusComponent {
  readonly totalCounts = input.required<TotalCountsViewModel>();
  protected readonly texts = inject(Texts);
  protected readonly link = {
    to: "/maintenances",
    text: "LCOD_LBL_MAINTENANCE_DETAIL_VIEW",
    ability: Abilities.maintenanceListView,
  };

  protected readonly ring = computed(() => {
    const { MaintenanceIsNearCount, MaintenanceMissedCount, HaveMaintenanceCount } = this.totalCounts();
    // The order of the counts must match that of `looks`, since a share is found by its place.
    const shares = sharesOf([MaintenanceIsNearCount, MaintenanceMissedCount, HaveMaintenanceCount], TICKS);
    const looks = [
      { look: "coming", length: 14 },
      { look: "late", length: 20 },
      { look: "done", length: 8 },
    ];
    // Runs on from part to part: shares of 30, 10 and 80 would give the stretches 0 to 30, 30 to
    // 40 and 40 to 120.
    let next = 0;
    const parts = looks.map(({ look, length }, place) => {
      const first = next;
      next += shares[place];
      return { look, path: ticks(first, next, length) };
    });
    // `next` is still 0 when no part got a line; then a full ring in the "nothing" look stands in
    // for the parts.
    return next ? parts : [{ look: "nothing", path: ticks(0, TICKS, 8) }];
  });
}

/** Lines inwards from the edge of the ring, clockwise from the top. */
function ticks(from: number, to: number, length: number): string {
  // `to` is exclusive, so an empty stretch gives an empty path.
  let path = "";
  for (let tick = from; tick < to; tick++) {
    const angle = (360 * (tick + 0.5)) / TICKS;
    path += `M${at(angle, RADIUS)}L${at(angle, RADIUS - length)}`;
  }
  return path;
}
