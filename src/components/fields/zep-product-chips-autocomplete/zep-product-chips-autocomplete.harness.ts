import { ZepChipsAutocompleteHarness } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.harness";

/** A picker for several products, found by its label. */
export class ZepProductChipsAutocompleteHarness extends ZepChipsAutocompleteHarness {
  static override readonly hostSelector = "zep-product-chips-autocomplete";
}
