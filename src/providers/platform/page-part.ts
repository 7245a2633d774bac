import { DOCUMENT, inject, Service } from "@angular/core";

/**
 * A part of a page that stands in the way of the rest, such as an editor in the place of its list, has a step of its own in
 * the browser's history: back ends the part, and only then leaves the page.
 */
@Service()
export class PagePart {
  readonly #window = inject(DOCUMENT).defaultView!;
  /** The address whose entry in the history is that of a part, open or not. */
  #address = this.#isOnStep() ? this.#window.location.href : undefined;
  #end?: () => void;

  constructor() {
    this.#window.addEventListener("popstate", () => this.#follow());
  }

  /** A part has opened, which `end` closes. */
  open(end: () => void): void {
    this.#end = end;
    if (this.#isOnStep()) return;
    this.#window.history.pushState({ ...(this.#window.history.state as object), isPart: true }, "");
    this.#address = this.#window.location.href;
  }

  /** It has closed by itself. Its step stays, and is passed over on the way back. */
  close(): void {
    this.#end = undefined;
  }

  #isOnStep(): boolean {
    return !!(this.#window.history.state as { isPart?: boolean } | null)?.isPart;
  }

  #follow(): void {
    const { href } = this.#window.location;
    const before = this.#address;
    this.#address = this.#isOnStep() ? href : undefined;
    if (this.#address || before !== href) return;
    const end = this.#end;
    this.#end = undefined;
    if (end) end();
    else this.#window.history.back();
  }
}
