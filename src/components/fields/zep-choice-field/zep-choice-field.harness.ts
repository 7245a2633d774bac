/*
 * Reads and works a choice field in tests by way of Material's own harnesses. Value and label can
 * be read in both forms of the field, but options, choosing and the disabled state need the
 * select, which isn't drawn while the field is read-only.
 */
import { ComponentHarness, type HarnessPredicate } from "@angular/cdk/testing";
import { MatFormFieldHarness } from "@angular/material/form-field/testing";
import { MatInputHarness } from "@angular/material/input/testing";
import { MatSelectHarness } from "@angular/material/select/testing";

import { type WidgetFilters, withLabel } from "~/components/fields/form-widget/form-widget.harness";

/** A choice from a short list, found by its label. */
export class ZepChoiceFieldHarness extends ComponentHarness {
  static readonly hostSelector = "zep-choice-field";

  static with(options: WidgetFilters = {}): HarnessPredicate<ZepChoiceFieldHarness> {
    return withLabel(ZepChoiceFieldHarness, options);
  }

  readonly #field = this.locatorFor(MatFormFieldHarness);
  readonly #box = this.locatorFor(MatSelectHarness);
  /**
   * Finds whichever is drawn: the select, or the input that takes its place for reading.
   */
  readonly #either = this.locatorFor(MatSelectHarness, MatInputHarness);

  async getLabel(): Promise<string | null> {
    return (await this.#field()).getLabel();
  }

  /** The text of what is chosen, also while the field is only read. */
  async getValue(): Promise<string> {
    const box = await this.#either();
    return box instanceof MatSelectHarness ? box.getValueText() : box.getValue();
  }

  async getOptions(): Promise<string[]> {
    const box = await this.#box();
    // Options are drawn only while the panel is open. It stays open afterwards.
    await box.open();
    const options = await box.getOptions();
    return Promise.all(options.map((option) => option.getText()));
  }

  async choose(text: string): Promise<void> {
    // Opens the panel itself if need be. A string has to match the whole text, so "-" finds just
    // the empty option.
    await (await this.#box()).clickOptions({ text });
  }

  async isDisabled(): Promise<boolean> {
    return (await this.#box()).isDisabled();
  }

  async getErrors(): Promise<string[]> {
    return (await this.#field()).getTextErrors();
  }
}
