import { ComponentHarness, type ComponentHarnessConstructor, type HarnessPredicate } from "@angular/cdk/testing";
import { MatFormFieldHarness } from "@angular/material/form-field/testing";
import { MatInputHarness } from "@angular/material/input/testing";

import { type WidgetFilters, withLabel } from "~/components/fields/form-widget/form-widget.harness";

/** A text field, found by its label. Fields that take a text and make something else of it add to it. */
export class ZepTextFieldHarness extends ComponentHarness {
  static readonly hostSelector: string = "zep-text-field";

  static with<H extends ZepTextFieldHarness>(
    this: ComponentHarnessConstructor<H>,
    options: WidgetFilters = {},
  ): HarnessPredicate<H> {
    return withLabel(this, options);
  }

  readonly #field = this.locatorFor(MatFormFieldHarness);
  readonly #box = this.locatorFor(MatInputHarness);

  async getLabel(): Promise<string | null> {
    return (await this.#field()).getLabel();
  }

  async getValue(): Promise<string> {
    return (await this.#box()).getValue();
  }

  /** Types the text in place of the old one and leaves the field. */
  async setValue(text: string): Promise<void> {
    const box = await this.#box();
    await box.setValue(text);
    await box.blur();
  }

  async isReadonly(): Promise<boolean> {
    return (await this.#box()).isReadonly();
  }

  async isDisabled(): Promise<boolean> {
    return (await this.#box()).isDisabled();
  }

  async getErrors(): Promise<string[]> {
    return (await this.#field()).getTextErrors();
  }
}
