import { MatAutocompleteHarness } from "@angular/material/autocomplete/testing";

import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";

/** A phone picker, found by its label. Its value is what stands in the box. */
export class ZepPhonePickerHarness extends ZepTextFieldHarness {
  static override readonly hostSelector = "app-zep-phone-picker";

  readonly #number = this.locatorFor("input[matInput]");
  readonly #country = this.locatorForOptional("button");
  readonly #search = this.locatorFor(MatAutocompleteHarness);

  override async setValue(number: string): Promise<void> {
    const box = await this.#number();
    await box.clear();
    if (number) await box.sendKeys(number);
    await box.blur();
  }

  async paste(text: string): Promise<void> {
    const box = await this.#number();
    await box.setInputValue(text);
    await box.dispatchEvent("input", { inputType: "insertFromPaste" });
    await box.blur();
  }

  /** The country's name and dial code; null while the number is only read. */
  async getCountry(): Promise<string | null> {
    return (await (await this.#country())?.getAttribute("aria-label")) ?? null;
  }

  /** The countries that are found by a text. */
  async findCountries(text: string): Promise<string[]> {
    const search = await this.#search();
    await search.blur();
    await (await this.#country())?.click();
    if (text) await search.enterText(text);
    const options = await search.getOptions();
    return Promise.all(options.map((option) => option.getText()));
  }

  /** Picks the first country that is found by a text. */
  async pickCountry(text: string): Promise<void> {
    await this.findCountries(text);
    await (await (await this.#search()).getOptions())[0].click();
  }
}
