/*
 * Fits the general chips picker to devices: it keeps that picker's template and replaces the name
 * shown for a record, the facts on its card and the search that is used by default.
 */
import { Component, inject, input } from "@angular/core";

import type { CardOf } from "~/components/fields/search/option-card.component";
import type { NamePath } from "~/components/fields/search/record-name";
import {
  chipsImports,
  ZepChipsAutocompleteComponent,
} from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import type { Device } from "~/models/system/records";
import { DeviceService } from "~/providers/entities/device.service";

/** Picks several telematics units. */
@Component({
  selector: "zep-device-chips-autocomplete",
  imports: [chipsImports],
  templateUrl: "../zep-chips-autocomplete/zep-chips-autocomplete.component.html",
})
export class ZepDeviceChipsAutocompleteComponent extends ZepChipsAutocompleteComponent<Device> {
  override readonly displayName = input<NamePath>("SerialCode");
  /**
   * An arrow function, so the label is looked up when a card is made. `Id` becomes a string: 5
   * gives "5".
   */
  protected override readonly card: CardOf<Device> = ({ Id, SerialCode }) => ({
    facts: [
      [this.texts.get("LCOD_LBL_DEVICE_SERIAL_NO"), SerialCode],
      ["ID", String(Id)],
    ],
  });
  readonly #devices = inject(DeviceService);

  /**
   * A search from the base class goes first; the one of the device service is used when that is
   * null or undefined.
   */
  protected override usualSearch() {
    return super.usualSearch() ?? this.#devices.deviceSearch;
  }
}
