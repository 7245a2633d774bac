import { ComponentHarness, type HarnessPredicate } from "@angular/cdk/testing";
import { MatCalendarHarness } from "@angular/material/datepicker/testing";
import { MatFormFieldHarness } from "@angular/material/form-field/testing";
import { MatInputHarness } from "@angular/material/input/testing";

import { type WidgetFilters, withLabel } from "~/components/fields/form-widget/form-widget.harness";

/** A field for a date, found by its label. */
export class ZepDateFieldHarness extends ComponentHarness {
  static readonly hostSelector = "zep-date-field";

  static with(options: WidgetFilters = {}): HarnessPredicate<ZepDateFieldHarness> {
    return withLabel(ZepDateFieldHarness, options);
  }

  readonly #field = this.locatorFor(MatFormFieldHarness);
  readonly #box = this.locatorFor(MatInputHarness);
  readonly #button = this.locatorFor("button");
  readonly #calendar = this.documentRootLocatorFactory().locatorFor(MatCalendarHarness);
  readonly #calendars = this.documentRootLocatorFactory().locatorForAll(MatCalendarHarness);

  async getLabel(): Promise<string | null> {
    return (await this.#field()).getLabel();
  }

  /** The date as the field writes it. */
  async getValue(): Promise<string> {
    return (await this.#box()).getValue();
  }

  /** Types the date in place of the old one and leaves the field. */
  async setValue(text: string): Promise<void> {
    const box = await this.#box();
    await box.setValue(text);
    await (await box.host()).dispatchEvent("change");
    await box.blur();
  }

  /** Opens the calendar and picks a day of the month that it shows. */
  async pickDay(day: number): Promise<void> {
    await (await this.#button()).click();
    await (await this.#calendar()).selectCell({ text: String(day) });
  }

  async isCalendarOpen(): Promise<boolean> {
    return (await this.#calendars()).length > 0;
  }

  async isDisabled(): Promise<boolean> {
    return (await this.#box()).isDisabled();
  }

  async getErrors(): Promise<string[]> {
    return (await this.#field()).getTextErrors();
  }
}
