import { ComponentHarness, type TestKey } from "@angular/cdk/testing";

/** The round button of a page with its actions. */
export class ZepFabMenuHarness extends ComponentHarness {
  static readonly hostSelector = "zep-fab-menu";

  readonly #toggler = this.locatorFor(".toggler");
  readonly #items = this.locatorForAll("[role=menuitem]");

  async isOpen(): Promise<boolean> {
    return (await (await this.#toggler()).getAttribute("aria-expanded")) === "true";
  }

  /** Presses the round button. */
  async toggle(): Promise<void> {
    await (await this.#toggler()).click();
  }

  /** The names of the actions that show, the nearest first. */
  async getActions(): Promise<string[]> {
    const names = (await this.#items()).map((item) => item.getAttribute("aria-label"));
    return (await Promise.all(names)).map((name) => name ?? "");
  }

  /** Opens the menu if need be and presses one of its actions. A single one needs no menu. */
  async choose(name: string): Promise<void> {
    if ((await (await this.#toggler()).getAttribute("aria-label")) === name) return this.toggle();
    if (!(await this.isOpen())) await this.toggle();
    const index = (await this.getActions()).indexOf(name);
    if (index < 0) throw new Error(`The page has no action "${name}".`);
    await (await this.#items())[index].click();
  }

  /** Presses a key where the focus is. */
  async press(key: TestKey): Promise<void> {
    for (const element of [await this.#toggler(), ...(await this.#items())]) {
      if (await element.isFocused()) return element.sendKeys(key);
    }
    throw new Error("The menu doesn't have the focus.");
  }

  /** The name of the action that has the focus. */
  async getFocused(): Promise<string | undefined> {
    const focused = await Promise.all((await this.#items()).map((item) => item.isFocused()));
    return (await this.getActions())[focused.indexOf(true)];
  }
}
