import { inject, Service } from "@angular/core";

import { environment } from "~/environments/environment";
import type { Position } from "~/models/position";
import type { GpsListRow } from "~/models/system/records";
import { ThisDevice } from "./this-device";

type Place = Pick<GpsListRow, "ProductName" | "Latitude" | "Longitude">;

/** Shows where a product is in a map that can guide people there, which this client can't. */
@Service()
export class OutsideMaps {
  readonly #device = inject(ThisDevice);

  /** `from` is where the user is; a map that is asked for the way there takes it along. */
  show(place: Place, way?: { from?: Position }): void {
    const to = pointOf(place);
    if (!this.#device.isIos) {
      this.#device.open(`${environment.webMapUrl}/maps/search/?api=1&query=${to}`);
      return;
    }
    const name = encodeURIComponent(place.ProductName);
    const where = way ? `sll=${[to, ...(way.from ? [pointOf(way.from)] : [])].join()}` : `ll=${to}`;
    this.#device.open(`${environment.deviceMapUrl}/?q=${name}&${where}`);
  }

  /** Shows the way for a driver. */
  guide(from: Position, to: Position): void {
    const [origin, destination] = [from, to].map(pointOf);
    this.#device.open(
      this.#device.isIos
        ? `${environment.deviceMapUrl}/?saddr=${origin}&daddr=${destination}&directionsmode=driving`
        : `${environment.webMapUrl}/maps/dir/?api=1&origin=${origin}&destination=${destination}&travelmode=driving`,
    );
  }
}

function pointOf({ Latitude, Longitude }: Position): string {
  return `${Latitude},${Longitude}`;
}
