import { DOCUMENT, inject, Service, signal } from "@angular/core";

/** Loads the page anew, which drops all that the application holds in memory. */
@Service()
export class Restart {
  readonly #window = inject(DOCUMENT).defaultView!;
  /** Something is under way that ends with a restart, unless it fails. What would be typed by then would be lost. */
  readonly isComing = signal(false);

  /** The client does it, so that the browser has nothing to ask. */
  #isOwn = false;

  /** The browser asks before it closes the window, or loads it anew, while the user would lose something by that. */
  guard(mayLose: () => boolean): void {
    this.#window.addEventListener("beforeunload", (event) => !this.#isOwn && mayLose() && event.preventDefault());
    // The browser may show a page again that it has kept in memory.
    this.#window.addEventListener("pageshow", () => (this.#isOwn = false));
    // A phone number leads to another application, and the page stays.
    this.#window.addEventListener("click", ({ target }) => {
      const link = (target as Element).closest("a");
      if (!link || /^(https?|blob):$/.test(link.protocol)) return;
      this.#isOwn = true;
      setTimeout(() => (this.#isOwn = false));
    });
  }

  /** With `asks` whoever may have forgotten what he has typed is asked by the browser whether that may go. */
  here({ asks = false } = {}): void {
    this.#isOwn = !asks;
    this.#window.location.reload();
  }

  /** At another address of the application. With `replaceUrl` there is no way back to the page that shows. */
  at(path: string, { replaceUrl = false } = {}): void {
    this.#isOwn = true;
    if (replaceUrl) this.#window.location.replace(path);
    else this.#window.location.assign(path);
  }
}
