import type { WritableSignal } from "@angular/core";

/** What the windows over the map need of the page that it stands on: the drawer that tells all of the chosen vehicle. */
export interface MapHost {
  /** Open on wide screens. */
  readonly rightOpened: WritableSignal<boolean>;
  /** Open on phones. */
  readonly rightOpenedMobile: WritableSignal<boolean>;
}
