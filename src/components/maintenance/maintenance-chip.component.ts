import { Component, computed, inject, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { MaintenanceStatus } from "~/models/maintenance-status";
import { Texts } from "~/providers/texts/texts";

const done = { text: "LCOD_LBL_MAINTENANCE_DONE_ALARM", icon: "check", look: "done" };
const others = new Map<number, typeof done>([
  [MaintenanceStatus.expired, { text: "LCOD_LBL_LATE_MAINTENANCE", icon: "error", look: "late" }],
  [MaintenanceStatus.upcoming, { text: "LCOD_LBL_MAINTENANCE_COMING", icon: "schedule", look: "coming" }],
]);

/** Whether a maintenance is late, due soon or done; "-" where nobody knows. */
@Component({
  selector: "zep-maintenance-chip",
  imports: [MatIcon],
  template: `
    @if (state(); as state) {
      <span [class]="state.look"><mat-icon [svgIcon]="state.icon" />{{ texts.get(state.text) }}</span>
    } @else {
      -
    }
  `,
  styles: `
    span {
      display: inline-flex;
      align-items: center;
      gap: 4px;
      height: 20px;
      padding: 0 8px 0 4px;
      border-radius: 4px;
      font: var(--mat-sys-body-small);
      font-weight: 600;
      white-space: nowrap;
      vertical-align: middle;
    }

    mat-icon {
      width: 16px;
      height: 16px;
    }

    .late {
      background: var(--mat-sys-error-container);
      color: var(--mat-sys-on-error-container);

      mat-icon {
        color: var(--mat-sys-error);
      }
    }

    .coming {
      background: var(--zep-lost-container);
      color: var(--zep-lost);
    }

    .done {
      padding-right: 0;
      color: var(--mat-sys-on-surface-variant);
      font-weight: 400;

      mat-icon {
        color: var(--zep-on);
      }
    }
  `,
})
export class MaintenanceChipComponent {
  readonly row = input.required<{ FinalMaintenanceStatus?: number }>();
  protected readonly texts = inject(Texts);
  protected readonly state = computed(() => {
    const { FinalMaintenanceStatus: status } = this.row();
    return status === undefined ? undefined : (others.get(status) ?? done);
  });
}
