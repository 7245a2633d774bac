import { DOCUMENT, inject, Service } from "@angular/core";

/** Loads the page anew, which drops all that the application holds in memory. */
@Service()
export class Restart {
  readonly #window = inject(DOCUMENT).defaultView!;

  here(): void {
    this.#window.location.reload();
  }

  /** At another address of the application. */
  at(path: string): void {
    this.#window.location.assign(path);
  }
}
