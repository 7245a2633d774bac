/*
 * Lets tests read and work the status field in both of its shapes, the switch and the read-only
 * text field. Label and value are asked of whichever is there, while the state and the switching
 * need the switch itself.
 */
import { ComponentHarness, type HarnessPredicate } from "@angular/cdk/testing";
import { MatSlideToggleHarness } from "@angular/material/slide-toggle/testing";

import { type WidgetFilters, withLabel } from "~/components/fields/form-widget/form-widget.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";

/** The switch of a record's status, found by its label. */
export class ZepStatusFieldHarness extends ComponentHarness {
  static readonly hostSelector = "zep-status-field";

  static with(options: WidgetFilters = {}): HarnessPredicate<ZepStatusFieldHarness> {
    return withLabel(ZepStatusFieldHarness, options);
  }

  /**
   * This locator fails when nothing matches, so isOn and toggle can't be used while the field is
   * read-only.
   */
  readonly #switch = this.locatorFor(MatSlideToggleHarness);
  readonly #either = this.locatorFor(MatSlideToggleHarness, ZepTextFieldHarness);
  readonly #reason = this.locatorForOptional("p");

  async getLabel(): Promise<string | null> {
    const field = await this.#either();
    // The switch carries the field's name in its aria-label, because its visible text is the
    // state.
    return field instanceof MatSlideToggleHarness ? field.getAriaLabel() : field.getLabel();
  }

  /** The text of the state, also while the field is only read. */
  async getValue(): Promise<string> {
    const field = await this.#either();
    return field instanceof MatSlideToggleHarness ? field.getLabelText() : field.getValue();
  }

  async isOn(): Promise<boolean> {
    return (await this.#switch()).isChecked();
  }

  async toggle(): Promise<void> {
    await (await this.#switch()).toggle();
  }

  /** Why the switch is locked. */
  async getReason(): Promise<string | undefined> {
    // Without a paragraph this is undefined; with several reasons it is the first one.
    return (await this.#reason())?.text();
  }
}
