import { ComponentHarness, type TestElement } from "@angular/cdk/testing";

/** The rows of a list as people see them. */
export class ZepDataTableHarness extends ComponentHarness {
  static readonly hostSelector = "zep-data-table";

  readonly #headers = this.locatorForAll("thead th");
  readonly #rows = this.locatorForAll("tr.row");
  readonly #cells = this.locatorForAll("tr.row > :not(.action)");
  readonly #details = this.locatorForAll("dl > div");

  async getHeaders(): Promise<string[]> {
    return texts(await this.#headers());
  }

  /** The values, row by row. */
  async getRows(): Promise<string[][]> {
    const [rows, cells] = [await this.#rows(), await texts(await this.#cells())];
    const width = cells.length / rows.length;
    return rows.map((_, index) => cells.slice(index * width, (index + 1) * width));
  }

  /** The values of a column, from top to bottom. */
  async getColumn(index = 0): Promise<string[]> {
    return (await this.getRows()).map((row) => row[index]);
  }

  async sort(header: string): Promise<void> {
    const buttons = await this.locatorForAll("th button")();
    const names = await texts(buttons);
    await buttons[names.indexOf(header)].click();
  }

  async clickRow(index: number): Promise<void> {
    await (await this.#rows())[index].click();
  }

  /** All values of the open row. */
  async getDetails(): Promise<string[]> {
    return texts(await this.#details());
  }

  /** The buttons with a name, from top to bottom. Each tells which row it is about, too. */
  async getActions(name: string): Promise<TestElement[]> {
    return this.locatorForAll(`.action :is([aria-label="${name}"], [aria-label^="${name}: "])`)();
  }
}

function texts(elements: readonly TestElement[]): Promise<string[]> {
  return Promise.all(elements.map((element) => element.text()));
}
