/*
 * Lets tests read and press the checkbox by way of the Material box inside it, so that they
 * needn't know its markup.
 */
import { ComponentHarness, type HarnessPredicate } from "@angular/cdk/testing";
import { MatCheckboxHarness } from "@angular/material/checkbox/testing";

import { type WidgetFilters, withLabel } from "~/components/fields/form-widget/form-widget.harness";

/** A checkbox with three values, found by the text beside it or by its name. */
export class TriStateCheckboxHarness extends ComponentHarness {
  static readonly hostSelector = "app-tri-state-checkbox";

  static with(options: WidgetFilters = {}): HarnessPredicate<TriStateCheckboxHarness> {
    return withLabel(TriStateCheckboxHarness, options);
  }

  readonly #box = this.locatorFor(MatCheckboxHarness);

  async getLabel(): Promise<string | null> {
    const box = await this.#box();
    // A box with nothing between its tags has an empty text, so its name is used instead.
    return (await box.getLabelText()) || box.getAriaLabel();
  }

  async getMark(): Promise<"none" | "tick" | "dash"> {
    const box = await this.#box();
    // This must be asked first: the value 2 makes the box checked and indeterminate at once, and
    // would pass for a tick.
    if (await box.isIndeterminate()) return "dash";
    return (await box.isChecked()) ? "tick" : "none";
  }

  async isDisabled(): Promise<boolean> {
    return (await this.#box()).isDisabled();
  }

  async click(): Promise<void> {
    await (await this.#box()).toggle();
  }
}
