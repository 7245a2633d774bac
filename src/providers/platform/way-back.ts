import { Location } from "@angular/common";
import { inject, Service } from "@angular/core";

/** The way back through the pages that the tab has shown, as far as they are the client's own. */
@Service()
export class WayBack {
  readonly #location = inject(Location);

  /** Without it, a step back would leave the client or lead nowhere. */
  isOpen(): boolean {
    // Older browsers tell only that there was something.
    return window.navigation?.canGoBack ?? history.length > 1;
  }

  /** Whether the last page is the one at an address of the client, whatever its parameters. */
  leadsTo(path: string): boolean {
    const { navigation } = window;
    const index = navigation?.currentEntry?.index ?? 0;
    const last = navigation?.entries()[index - 1]?.url;
    return !!last && new URL(last).pathname === path;
  }

  go(): void {
    this.#location.back();
  }
}
