import { ComponentHarness } from "@angular/cdk/testing";

/** The question that stands open, whichever it is. Look for it from the root of the document. */
export class QuestionHarness extends ComponentHarness {
  static readonly hostSelector = "app-confirmation-dialog, app-delete-confirm-dialog";

  readonly #texts = this.locatorForAll("h2, mat-dialog-content");
  /** The safe answer is the one that has the focus at first. */
  readonly #yes = this.locatorFor("button:not([cdkFocusInitial])");
  readonly #no = this.locatorFor("button[cdkFocusInitial]");

  /** Its heading and, for a question of a page's own, the message below it. */
  async getTexts(): Promise<string[]> {
    return Promise.all((await this.#texts()).map((element) => element.text()));
  }

  async answer(isYes: boolean): Promise<void> {
    await (await (isYes ? this.#yes() : this.#no())).click();
  }
}
