import type { Signal } from "@angular/core";

import type { SideRecord } from "~/components/frames/side-record";
import type { Feature } from "~/models/system/records";

/** What stands beside the features of a product type has to know of them. */
export abstract class FeaturesOfType {
  abstract readonly productTypeId: Signal<number>;
  /** What this type allows is on offer; without one, everything. */
  abstract readonly parentTypeId: Signal<number | null>;
  /** Those that the list shows. */
  abstract readonly dataSource: Signal<readonly Feature[] | undefined>;
  abstract readonly opened: SideRecord;
}
