import { Service } from "@angular/core";

import type { Position } from "~/models/position";

/** What the client asks of the device that it runs on. */
@Service()
export class ThisDevice {
  /** Tablets call themselves computers, but those can't be touched. */
  readonly isIos =
    /iPad|iPhone|iPod/.test(navigator.userAgent) || (/Mac/.test(navigator.userAgent) && navigator.maxTouchPoints > 1);

  /** Opens an address outside the client; the device hands it to an application where it has one for it. */
  open(address: string): void {
    window.open(address, "_blank", "noopener");
  }

  /** Where the device is; nothing when it doesn't know or its user doesn't want to tell. */
  position(): Promise<Position | undefined> {
    return new Promise((resolve) => {
      // Pages without a secure connection have no such thing.
      if (!("geolocation" in navigator)) return resolve(undefined);
      navigator.geolocation.getCurrentPosition(
        ({ coords }) => resolve({ Latitude: coords.latitude, Longitude: coords.longitude }),
        () => resolve(undefined),
      );
    });
  }
}
