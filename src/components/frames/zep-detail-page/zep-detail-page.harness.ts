/*
 * Lets a test press, query and read a detail page by the texts a user sees, looking its parts up
 * anew with each call.
 */
import { ComponentHarness } from "@angular/cdk/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatTabGroupHarness } from "@angular/material/tabs/testing";

import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";

/** A detail page: its fields, buttons and tabs. Buttons are found by their texts' keys. */
export class ZepDetailPageHarness extends ComponentHarness {
  static readonly hostSelector: string = "zep-detail-page";

  readonly getTabs = this.locatorFor(MatTabGroupHarness);
  readonly #buttons = this.locatorForAll(MatButtonHarness);

  async getButtons(): Promise<string[]> {
    return Promise.all((await this.#buttons()).map((button) => button.getText()));
  }

  /**
   * The name must equal a button's whole text, and the first match wins. The position found in one
   * lookup is applied to another, so the set of buttons must not change in between.
   */
  async press(name: string): Promise<void> {
    const buttons = await this.#buttons();
    await buttons[(await this.getButtons()).indexOf(name)].click();
  }

  async isDisabled(name: string): Promise<boolean> {
    const buttons = await this.#buttons();
    return buttons[(await this.getButtons()).indexOf(name)].isDisabled();
  }

  async getField(label: string): Promise<ZepTextFieldHarness> {
    return this.locatorFor(ZepTextFieldHarness.with({ label }))();
  }
}
