import { ZepChipsAutocompleteHarness } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.harness";

/** A picker for several telematics units, found by its label. */
export class ZepDeviceChipsAutocompleteHarness extends ZepChipsAutocompleteHarness {
  static override readonly hostSelector = "zep-device-chips-autocomplete";
}
