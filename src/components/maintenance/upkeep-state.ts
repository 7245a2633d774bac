import { inject } from "@angular/core";

import { deviceTime } from "~/models/device-time";
import type { Draft } from "~/models/draft";
import type { MaintenanceHistory } from "~/models/history/records";
import { isoLocal } from "~/models/iso-local";
import type { MaintenanceList } from "~/models/system/records";
import type { Outcome } from "~/providers/entities/abstract-service";
import { MaintenanceHistoryService } from "~/providers/entities/maintenance-history.service";
import { MaintenanceListService } from "~/providers/entities/maintenance-list.service";

/**
 * Keeps the state of a product with the newest of its maintenances, while a dialog writes one of them. A state that is
 * stored anew may send notices again, so it is left alone where the row has nothing to do with it.
 */
export class UpkeepState {
  readonly #history = inject(MaintenanceHistoryService);
  readonly #states = inject(MaintenanceListService);
  /** The state tells of the row, or may do so since an earlier try. */
  #tellsOfRow: boolean | Promise<boolean>;

  /** `outcome` is how the user is told of the row: he knows nothing of a state beside it. */
  constructor(
    private readonly outcome: Outcome,
    isNewest: boolean | Promise<boolean> = false,
  ) {
    this.#tellsOfRow = isNewest;
  }

  /** Called after each write of the row. `own` is what its state says in another way than its history. */
  follow(row: MaintenanceHistory, own: Draft<MaintenanceList> = {}): Promise<void> {
    return this.#states.addFound(async () => {
      const newest = await this.#history.findNewest(row);
      const isNewest = newest?.Id === row.Id;
      if (isNewest) this.#tellsOfRow = true;
      if (!newest || !(await this.#tellsOfRow)) return undefined;
      const { Id, CreateDateTime, ...done } = newest;
      return {
        ...done,
        MaintenanceDateTime: isoLocal(deviceTime(done.MaintenanceDateTime)!),
        DeviceSerialCode: null,
        MaintenanceNotificationState: 0,
        ...(isNewest ? own : {}),
      };
    }, this.outcome);
  }
}
