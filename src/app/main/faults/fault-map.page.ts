import { Component, inject } from "@angular/core";

import { type PlacedRecord, RecordMapComponent } from "~/components/vehicle/record-map.component";
import { QueryBuilder } from "~/models/query/query-builder";
import { FaultHistoryService } from "~/providers/entities/fault-history.service";

/** Where a unit was when it reported a fault. */
@Component({
  selector: "fault-map",
  imports: [RecordMapComponent],
  template: `<zep-record-map [find]="find" />`,
})
export class FaultMapPage {
  readonly #history = inject(FaultHistoryService);

  protected readonly find = async (id: number): Promise<PlacedRecord | undefined> => {
    const fault = (await this.#history.setQueryBuilder(new QueryBuilder()).getEntity(id)).data;
    return (
      fault && {
        ...fault,
        time: fault.DeviceDateTime,
        info: ({ DeviceSerialCode }) => ({ title: DeviceSerialCode ?? "-" }),
      }
    );
  };
}
