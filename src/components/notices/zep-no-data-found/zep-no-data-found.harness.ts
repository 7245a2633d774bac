import { ComponentHarness } from "@angular/cdk/testing";
import { MatButtonHarness } from "@angular/material/button/testing";

/** What stands in the place of a page's missing content. */
export class ZepNoDataFoundHarness extends ComponentHarness {
  static readonly hostSelector = "app-zep-no-data-found";

  readonly #edit = this.locatorForOptional(MatButtonHarness);

  async canEdit(): Promise<boolean> {
    return !!(await this.#edit());
  }

  async edit(): Promise<void> {
    await (await this.#edit())?.click();
  }
}
