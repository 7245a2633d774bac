import type { Signal } from "@angular/core";

import type { GeofenceBreach } from "~/models/system/records";

/** A breach as its list shows it. */
export interface Breach extends GeofenceBreach {
  /** How long it lasted, in words. */
  BreachTime: string;
  /** The same as a share of the longest one that shows. */
  share: number;
}

/** What the rows of phones need of the page that they stand on. */
export abstract class BreachHost {
  /** The ids of breaches whose place is on its way. */
  abstract readonly loadingStates: Signal<ReadonlySet<number>>;
  abstract openAddressDialog(breach: Breach): Promise<void>;
}
