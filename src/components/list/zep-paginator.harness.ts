/*
 * Reads and works the bar below a list the way a user would, through its status text, its two
 * arrows and its size field.
 */
import { ComponentHarness } from "@angular/cdk/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatSelectHarness } from "@angular/material/select/testing";

export class ZepPaginatorHarness extends ComponentHarness {
  static readonly hostSelector = "zep-paginator";

  readonly #range = this.locatorFor('[role="status"]');
  /**
   * In the template's order: 0 goes back, 1 goes on.
   */
  readonly #buttons = this.locatorForAll(MatButtonHarness);
  readonly #sizes = this.locatorFor(MatSelectHarness);

  /** Such as "26 – 50 / 1284". */
  async getRange(): Promise<string> {
    return (await this.#range()).text();
  }

  async goBack(): Promise<void> {
    await (await this.#buttons())[0].click();
  }

  async goOn(): Promise<void> {
    await (await this.#buttons())[1].click();
  }

  /**
   * Also true while the rows aren't counted, as the bar then reckons with 0.
   */
  async isAtEnd(): Promise<boolean> {
    return (await this.#buttons())[1].isDisabled();
  }

  async setPageSize(size: number): Promise<void> {
    // A string has to match the whole text, so 5 doesn't pick 25.
    await (await this.#sizes()).clickOptions({ text: String(size) });
  }
}
