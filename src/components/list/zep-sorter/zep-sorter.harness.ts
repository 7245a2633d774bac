import { ComponentHarness } from "@angular/cdk/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatCheckboxHarness } from "@angular/material/checkbox/testing";

import type { SortDirection } from "./sort-lines";

/** The dialog that orders a list by several columns. Look for it from the root of the document. */
export class ZepSorterHarness extends ComponentHarness {
  static readonly hostSelector = "app-zep-sorter";

  readonly #boxes = this.locatorForAll(MatCheckboxHarness);

  /** What each line says, from top to bottom. */
  async getLines(): Promise<string[]> {
    return Promise.all((await this.#boxes()).map(async (box) => (await box.getLabelText()) ?? ""));
  }

  /** Presses the box of a column's direction. */
  async toggle(column: string, direction: SortDirection): Promise<void> {
    await (await this.#box(column, direction)).toggle();
  }

  async isChosen(column: string, direction: SortDirection): Promise<boolean> {
    return (await this.#box(column, direction)).isChecked();
  }

  /** Presses the button with this text. */
  async press(text: string): Promise<void> {
    await (await this.locatorFor(MatButtonHarness.with({ text }))()).click();
  }

  async #box(column: string, direction: SortDirection): Promise<MatCheckboxHarness> {
    const lines = await this.getLines();
    const first = lines.findIndex((line) => line.includes(column));
    if (first < 0) throw new Error(`The list can't be ordered by "${column}".`);
    return (await this.#boxes())[direction === "asc" ? first : first + 1];
  }
}
