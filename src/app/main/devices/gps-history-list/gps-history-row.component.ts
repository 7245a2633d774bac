import { Component, computed, inject, input } from "@angular/core";

import { TextRowComponent } from "~/components/list/text-row.component";
import { deviceTime } from "~/models/device-time";
import type { GpsHistory } from "~/models/history/records";
import { Dates } from "~/providers/texts/dates";

/** A position as phones list it: whose it is, when and where. */
@Component({
  selector: "gps-history-row",
  imports: [TextRowComponent],
  template: `<zep-text-row [name]="row().DeviceSerialCode ?? ''" [lines]="lines()" />`,
})
export class GpsHistoryRowComponent {
  readonly row = input.required<GpsHistory>();
  readonly #dates = inject(Dates);
  protected readonly lines = computed(() => {
    const { Id, DeviceDateTime, Latitude, Longitude } = this.row();
    return [`ID ${Id} · ${this.#dates.text(deviceTime(DeviceDateTime))}`, `${Latitude}, ${Longitude}`];
  });
}
