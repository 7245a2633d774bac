import { ComponentHarness, type HarnessPredicate } from "@angular/cdk/testing";

import { type WidgetFilters, withLabel } from "~/components/fields/form-widget/form-widget.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";

/** A name in two languages, found by the label of its first field, as in "Name (tr)". */
export class ZepMultiLangTextHarness extends ComponentHarness {
  static readonly hostSelector = "zep-multi-lang-text";

  static with(options: WidgetFilters = {}): HarnessPredicate<ZepMultiLangTextHarness> {
    return withLabel(ZepMultiLangTextHarness, options);
  }

  /** One field for each language that is shown. */
  readonly getFields = this.locatorForAll(ZepTextFieldHarness);

  async getLabel(): Promise<string | null> {
    const [first] = await this.getFields();
    return first ? first.getLabel() : null;
  }

  async setValue(language: string, text: string): Promise<void> {
    const field = await this.locatorFor(ZepTextFieldHarness.with({ label: new RegExp(`\\(${language}\\)`) }))();
    await field.setValue(text);
  }
}
