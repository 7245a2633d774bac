import {
  ComponentHarness,
  type ComponentHarnessConstructor,
  type HarnessPredicate,
  TestKey,
} from "@angular/cdk/testing";
import { MatAutocompleteHarness } from "@angular/material/autocomplete/testing";
import { MatFormFieldHarness } from "@angular/material/form-field/testing";

import { type WidgetFilters, withLabel } from "~/components/fields/form-widget/form-widget.harness";

/** A picker for one record, found by its label. Other pickers add to it. */
export class ZepAutoCompleteHarness extends ComponentHarness {
  static readonly hostSelector: string = "zep-auto-complete";

  static with<H extends ZepAutoCompleteHarness>(
    this: ComponentHarnessConstructor<H>,
    options: WidgetFilters = {},
  ): HarnessPredicate<H> {
    return withLabel(this, options);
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

  async isDisabled(): Promise<boolean> {
    return (await this.#box()).isDisabled();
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

  async pressEnter(): Promise<void> {
    await (await this.#input()).sendKeys(TestKey.ENTER);
  }

  async pressEscape(): Promise<void> {
    await (await this.#input()).sendKeys(TestKey.ESCAPE);
  }

  async leave(): Promise<void> {
    const input = await this.#input();
    await input.sendKeys(TestKey.TAB);
    await input.blur();
  }

  /** Whether something is offered. */
  async isOpen(): Promise<boolean> {
    await this.#settle();
    return (await this.#box()).isOpen();
  }

  /** What is offered after a click into the field. */
  async getOptions(): Promise<string[]> {
    const input = await this.#input();
    await input.focus();
    await input.click();
    await this.#listed();
    const options = await (await this.#box()).getOptions();
    return Promise.all(options.map((option) => option.getText()));
  }

  /** Types a text and picks what is offered under a name. Options that show more than a name need a pattern. */
  async pick(name: string | RegExp, text = typeof name === "string" ? name : ""): Promise<void> {
    await this.type(text);
    await this.#listed();
    await (await this.#box()).selectOption({ text: name });
  }

  /** The panel opens after the reply, which may be made of several. */
  async #listed(): Promise<void> {
    for (let tries = 0; tries < 100 && !(await this.isOpen()); tries++);
  }

  /** The panel opens a moment after the reply. */
  async #settle(): Promise<void> {
    await new Promise((resolve) => setTimeout(resolve));
    await this.forceStabilize();
  }
}
