import { ComponentHarness, TestKey } from "@angular/cdk/testing";

import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { ZepDataTableHarness } from "~/components/list/zep-data-table/zep-data-table.harness";
import { ZepFabMenuHarness } from "~/components/list/zep-fab-menu/zep-fab-menu.harness";
import { ZepPaginatorHarness } from "~/components/list/zep-paginator.harness";

/** A list page with all that stands around its rows. */
export class ZepListPageHarness extends ComponentHarness {
  static readonly hostSelector = "zep-list-page";

  readonly getTable = this.locatorFor(ZepDataTableHarness);
  readonly getPaginator = this.locatorFor(ZepPaginatorHarness);
  readonly getActions = this.locatorFor(ZepFabMenuHarness);
  readonly getFailure = this.locatorForOptional("zep-failure");
  readonly getAdd = this.locatorForOptional(".add");

  /** Types into the quick filter and presses Enter. */
  async search(text: string): Promise<void> {
    const box = await this.locatorFor("zep-quick-filter input")();
    await box.clear();
    if (text) await box.sendKeys(text);
    await box.sendKeys(TestKey.ENTER);
  }

  /** Fills a text field of the detailed filter. */
  async fill(label: string, text: string): Promise<void> {
    await (await this.locatorFor(ZepTextFieldHarness.with({ label }))()).setValue(text);
  }

  /** Puts the detailed filter in force, or empties it. */
  async applyFilter(): Promise<void> {
    await (await this.locatorFor("zep-detailed-filter button:not([type])")()).click();
  }

  async clearFilter(): Promise<void> {
    await (await this.locatorFor("zep-detailed-filter .buttons button[type=button]")()).click();
  }

  async retry(): Promise<void> {
    await (await this.locatorFor("zep-failure button")()).click();
  }
}
