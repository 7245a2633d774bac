import { ComponentHarness } from "@angular/cdk/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatInputHarness } from "@angular/material/input/testing";

/** The question for a number of rows. It stands in a dialog: look for it from the root of the document. */
export class ZepExcelCounterHarness extends ComponentHarness {
  static readonly hostSelector = "app-zep-excel-counter";

  readonly #field = this.locatorFor(MatInputHarness);
  readonly #button = this.locatorFor(MatButtonHarness);

  async enter(text: string): Promise<void> {
    await (await this.#field()).setValue(text);
  }

  async select(): Promise<void> {
    await (await this.#button()).click();
  }
}
