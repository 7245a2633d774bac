import { DOCUMENT, inject, Service, signal } from "@angular/core";

/** Loads the page anew, which drops all that the application holds in memory. */
@Service()
export class Restart {
  readonly #window = inject(DOCUMENT).defaultView!;
  /** Something is under way that ends with a restart, unless it fails. What would be typed by then would be lost. */
  readonly isComing = signal(false);

  here(): void {
    this.#window.location.reload();
  }

  /** At another address of the application. With `replaceUrl` there is no way back to the page that shows. */
  at(path: string, { replaceUrl = false } = {}): void {
    if (replaceUrl) this.#window.location.replace(path);
    else this.#window.location.assign(path);
  }
}
