/*
 * Picks text, icon and look of a chip from the status number of a row, and picks anew when the row
 * changes.
 */
import { Component, computed, inject, input } from "@angular/core";

import { ChipComponent } from "~/components/notices/chip.component";
import { MaintenanceStatus } from "~/models/maintenance-status";
import { Texts } from "~/providers/texts/texts";

const done = { text: "LCOD_LBL_MAINTENANCE_DONE_ALARM", icon: "check", look: "done" } as const;
/**
 * Holds only the statuses that call for attention; one without an entry here falls back to done.
 */
const others = new Map([
  [MaintenanceStatus.expired, { text: "LCOD_LBL_LATE_MAINTENANCE", icon: "error", look: "late" }],
  [MaintenanceStatus.upcoming, { text: "LCOD_LBL_MAINTENANCE_COMING", icon: "schedule", look: "soon" }],
] as const);

/** Whether a maintenance is late, due soon or done; "-" where nobody knows. */
@Component({
  selector: "zep-maintenance-chip",
  imports: [ChipComponent],
  template: `
    @if (state(); as state) {
      <span [zepChip]="state.look" [icon]="state.icon">{{ texts.get(state.text) }}</span>
    } @else {
      -
    }
  `,
})
export class MaintenanceChipComponent {
  readonly row = input.required<{ FinalMaintenanceStatus?: number }>();
  protected readonly texts = inject(Texts);
  protected readonly state = computed(() => {
    const { FinalMaintenanceStatus: status } = this.row();
    // Only a missing status counts as unknown and leads to the dash. The lookup comes second, as
    // it would turn undefined into done.
    return status === undefined ? undefined : (others.get(status) ?? done);
  });
}
