import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";

/** A picker for one product, found by its label. */
export class ZepProductAutoCompleteHarness extends ZepAutoCompleteHarness {
  static override readonly hostSelector = "zep-product-auto-complete";
}
