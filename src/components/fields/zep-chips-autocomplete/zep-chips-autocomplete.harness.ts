import { MatChipRowHarness } from "@angular/material/chips/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";

/** A picker for several records, found by its label. Its value is the text in the box. */
export class ZepChipsAutocompleteHarness extends ZepAutoCompleteHarness {
  static override readonly hostSelector: string = "zep-chips-autocomplete";

  readonly #chips = this.locatorForAll(MatChipRowHarness);
  readonly #textBox = this.locatorFor("input");

  async getChips(): Promise<string[]> {
    return Promise.all((await this.#chips()).map((chip) => chip.getText()));
  }

  /** Removes a chip by its place, as several may have the same text. */
  async removeChip(index: number): Promise<void> {
    const remove = await (await this.#chips())[index].getRemoveButton();
    await remove.click();
  }

  /** Types behind what stands in the box. */
  async typeOn(text: string): Promise<void> {
    await (await this.#textBox()).sendKeys(text);
  }
}
