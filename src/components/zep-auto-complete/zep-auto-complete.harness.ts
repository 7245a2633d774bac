import { ComponentHarness, type HarnessPredicate, TestKey } from "@angular/cdk/testing";
import { MatAutocompleteHarness } from "@angular/material/autocomplete/testing";
import { MatFormFieldHarness } from "@angular/material/form-field/testing";

import { type WidgetFilters, withLabel } from "~/components/form-widget/form-widget.harness";

/** A picker for one record, found by its label. */
export class ZepAutoCompleteHarness extends ComponentHarness {
  static readonly hostSelector = "zep-auto-complete";

  static with(options: WidgetFilters = {}): HarnessPredicate<ZepAutoCompleteHarness> {
    return withLabel(ZepAutoCompleteHarness, options);
  }

  readonly #field = this.locatorFor(MatFormFieldHarness);
  readonly #box = this.locatorFor(MatAutocompleteHarness);
  readonly #input = this.locatorFor("input");

  async getLabel(): Promise<string | null> {
    return (await this.#field()).getLabel();
  }

  async getValue(): Promise<string> {
    return (await this.#box()).getValue();
  }

  async getErrors(): Promise<string[]> {
    return (await this.#field()).getTextErrors();
  }

  /** Types in place of what stands there. */
  async type(text: string): Promise<void> {
    const box = await this.#box();
    await box.clear();
    if (text) await box.enterText(text);
  }

  async leave(): Promise<void> {
    const input = await this.#input();
    await input.sendKeys(TestKey.TAB);
    await input.blur();
  }

  /** What is offered after a click into the field. */
  async getOptions(): Promise<string[]> {
    await (await this.#input()).click();
    const options = await (await this.#box()).getOptions();
    return Promise.all(options.map((option) => option.getText()));
  }

  /** Types a text and picks what is offered under a name. */
  async pick(name: string, text = name): Promise<void> {
    await this.type(text);
    await (await this.#box()).selectOption({ text: name });
  }
}
