import { DOCUMENT, inject, Service } from "@angular/core";

/** Loads the page anew, which drops all that the application holds in memory. */
@Service()
export class Restart {
  readonly #window = inject(DOCUMENT).defaultView!;

  here(): void {
    this.#window.location.reload();
  }

  /** At another address of the application. With `replaceUrl` there is no way back to the page that shows. */
  at(path: string, { replaceUrl = false } = {}): void {
    if (replaceUrl) this.#window.location.replace(path);
    else this.#window.location.assign(path);
  }
}
