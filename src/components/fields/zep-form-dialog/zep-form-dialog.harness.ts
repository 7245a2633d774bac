import { ComponentHarness } from "@angular/cdk/testing";
import { MatButtonHarness } from "@angular/material/button/testing";

/** The form dialog that stands open. Look for it from the root of the document; buttons are found by their texts' keys. */
export class ZepFormDialogHarness extends ComponentHarness {
  static readonly hostSelector: string = "zep-form-dialog";

  async press(text: string): Promise<void> {
    await (await this.#getButton(text)).click();
  }

  async isDisabled(text: string): Promise<boolean> {
    return (await this.#getButton(text)).isDisabled();
  }

  #getButton(text: string): Promise<MatButtonHarness> {
    return this.locatorFor(MatButtonHarness.with({ text }))();
  }
}
