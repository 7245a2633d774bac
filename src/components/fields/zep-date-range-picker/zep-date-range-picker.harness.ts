/*
 * Lets tests work the picker through its select and its two date fields, which it hands out as
 * harnesses of their own for typing and reading.
 */
import { ComponentHarness } from "@angular/cdk/testing";
import { MatSelectHarness } from "@angular/material/select/testing";

import { ZepDateFieldHarness } from "~/components/fields/zep-date-field/zep-date-field.harness";

/** A picker for a period. */
export class ZepDateRangePickerHarness extends ComponentHarness {
  static readonly hostSelector = "zep-date-range-picker";

  readonly #list = this.locatorFor(MatSelectHarness);
  /**
   * Found in document order, on which `getStart` and `getEnd` rely: the start must come first.
   */
  readonly #dates = this.locatorForAll(ZepDateFieldHarness);

  /** The quick period that the list shows. */
  async getChoice(): Promise<string> {
    return (await this.#list()).getValueText();
  }

  async choose(name: string): Promise<void> {
    await (await this.#list()).clickOptions({ text: name });
  }

  async getStart(): Promise<ZepDateFieldHarness> {
    return (await this.#dates())[0];
  }

  async getEnd(): Promise<ZepDateFieldHarness> {
    return (await this.#dates())[1];
  }
}
