import { ComponentHarness } from "@angular/cdk/testing";

/** The entries of a second list, found by their names. */
export class ZepSideListHarness extends ComponentHarness {
  static readonly hostSelector = "zep-side-list";

  readonly #entries = this.locatorForAll("li > :first-child");
  readonly #chosen = this.locatorForOptional("[aria-current=true]");

  async getNames(): Promise<string[]> {
    return Promise.all((await this.#entries()).map((entry) => entry.text()));
  }

  async choose(name: string): Promise<void> {
    await (await this.#entries())[(await this.getNames()).indexOf(name)].click();
  }

  /** The name of the entry whose rows show. */
  async getChosen(): Promise<string | undefined> {
    return (await this.#chosen())?.text();
  }
}
