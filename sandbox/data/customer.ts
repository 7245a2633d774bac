import type { Row } from "../store.ts";
import type { TypeIds } from "./product-types.ts";
import type { Sample } from "./sample.ts";
import type { UnitTypeIds } from "./units.ts";

/** A company with what it has already, for the parts that build on it. */
export interface Customer {
  sample: Sample;
  /** Ids of the shared product types. */
  types: TypeIds;
  unitTypes: UnitTypeIds;
  /** The administrator comes first. */
  users: readonly Row[];
  products: readonly Row[];
}
