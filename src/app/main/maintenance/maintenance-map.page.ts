/*
 * Turns the id of a done maintenance into what the record map takes: a device, a moment and a
 * title with labelled values. The page keeps no state and loads nothing by itself; `find` is
 * handed to the map as an input and does its work when it is called.
 */
import { Component, inject } from "@angular/core";

import { type PlacedRecord, RecordMapComponent } from "~/components/vehicle/record-map.component";
import { deviceTime } from "~/models/device-time";
import { QueryBuilder } from "~/models/query/query-builder";
import { MaintenanceHistoryService } from "~/providers/entities/maintenance-history.service";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";

/** Where a product was when a maintenance was done on it. */
@Component({
  selector: "maintenance-map",
  imports: [RecordMapComponent],
  template: `<zep-record-map [find]="find" />`,
})
export class MaintenanceMapPage {
  readonly #history = inject(MaintenanceHistoryService);
  readonly #dates = inject(Dates);
  readonly #texts = inject(Texts);

  protected readonly find = async (id: number): Promise<PlacedRecord | undefined> => {
    const done = (await this.#history.setQueryBuilder(new QueryBuilder()).getEntity(id)).data;
    // An id without a record gives undefined, while a request that fails rejects, since nothing
    // here catches it.
    if (!done) return undefined;
    const { DeviceId, DeviceSerialCode, LocalMaintenanceNo, MaintenanceDateTime: time } = done;
    const object = new Map<string, unknown>([
      [this.#texts.get("LCOD_LBL_MAIN_DATE"), this.#dates.text(deviceTime(time), "dateTime")],
      [this.#texts.get("LCOD_LBL_MAINTENANCE_WORKING_HOUR"), done.MaintenanceWorkingHour],
      [this.#texts.get("LCOD_LBL_DESCRIPTION"), done.Description || "-"],
    ]);
    return { DeviceId, time, info: () => ({ title: `${DeviceSerialCode} - ${LocalMaintenanceNo}`, object }) };
  };
}
