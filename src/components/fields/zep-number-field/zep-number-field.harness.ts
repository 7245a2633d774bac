import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";

/** A field for a number, found by its label. */
export class ZepNumberFieldHarness extends ZepTextFieldHarness {
  static override readonly hostSelector = "zep-number-field";
}
