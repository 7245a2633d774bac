import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";

/** A field for several lines, found by its label. */
export class ZepLongTextHarness extends ZepTextFieldHarness {
  static override readonly hostSelector = "zep-long-text";
}
