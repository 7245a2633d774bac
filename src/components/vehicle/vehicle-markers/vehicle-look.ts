import { computed, inject, type Signal } from "@angular/core";

import type { Clustering, MarkerLook } from "~/components/map/scene/marker-group";
import { deviceTime } from "~/models/device-time";
import { isReadable } from "~/models/readable-color";
import { stateNow } from "~/models/state-now";
import type { GpsListRow } from "~/models/system/records";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { Ages, LOST, OLD } from "~/providers/texts/ages";
import { VehiclePictures } from "./vehicle-pictures";

/** How vehicles and units gather. On a phone fewer stand for each other, or two counts would be all there is of a country. */
export function vehicleClustering(): Signal<Clustering> {
  const isPhone = phoneLayout();
  return computed(() => ({ smallest: 3, reach: isPhone() ? 48 : 80, room: 66 }));
}

/**
 * How vehicles look on a map: their type, their state, and how old what is known of them is. It changes with the minute and
 * with whatever else changes the look, and draws them anew then. Called where a component injects.
 */
export function vehicleLook(chosen: Signal<GpsListRow | undefined>): Signal<(row: GpsListRow) => MarkerLook> {
  const ages = inject(Ages);
  const pictures = inject(VehiclePictures);
  return computed(() => {
    pictures.arrivals();
    const [now, chosenRow] = [ages.now(), chosen()];
    return (row: GpsListRow) => {
      const time = deviceTime(row.DeviceDateTime)?.getTime() ?? now;
      const isChosen = row === chosenRow;
      const color = row.IconColorCode ?? "";
      return {
        picture: pictures.get(
          row.IconUrl,
          stateNow(row, now),
          isChosen ? "chosen" : now - time >= LOST ? "lost" : "plain",
        ),
        name: {
          text: row.ProductName,
          color: isReadable(color) ? color : undefined,
          note: now - time >= OLD ? `· ${ages.text(time)}` : undefined,
          isPlate: isChosen,
        },
      };
    };
  });
}
