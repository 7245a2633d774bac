import { ComponentHarness, TestKey } from "@angular/cdk/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatSelectHarness } from "@angular/material/select/testing";

/** The dialog for an icon and its colour. Look for it from the root of the document. */
export class ZepIconSelectDialogHarness extends ComponentHarness {
  static readonly hostSelector = "zep-icon-select-dialog";

  readonly #select = this.locatorFor(MatSelectHarness);
  readonly #color = this.locatorFor("input[type=color]");
  readonly #preview = this.locatorForOptional(".preview img");

  /** The names of the icons that can be chosen. */
  async getIcons(): Promise<string[]> {
    const select = await this.#select();
    await select.open();
    const names = await Promise.all((await select.getOptions()).map((option) => option.getText()));
    // The select's own way to close would press the backdrop of the dialog.
    await (await select.host()).sendKeys(TestKey.ESCAPE);
    return names;
  }

  async choose(name: string): Promise<void> {
    await (await this.#select()).clickOptions({ text: name });
  }

  /** The address of the chosen icon's picture. */
  async getPreview(): Promise<string | null> {
    return (await (await this.#preview())?.getAttribute("src")) ?? null;
  }

  async setColor(color: string): Promise<void> {
    const box = await this.#color();
    await box.setInputValue(color);
    await box.dispatchEvent("input");
  }

  async getButtons(): Promise<string[]> {
    const buttons = await this.locatorForAll(MatButtonHarness)();
    return Promise.all(buttons.map((button) => button.getText()));
  }

  /** Presses the button with this text. */
  async press(text: string | RegExp): Promise<void> {
    await (await this.locatorFor(MatButtonHarness.with({ text }))()).click();
  }
}
