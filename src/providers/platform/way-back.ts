import { Location } from "@angular/common";
import { inject, Service } from "@angular/core";
import { type NavigationExtras, Router } from "@angular/router";

import { PagePart } from "./page-part";

/** The way back through the pages that the tab has shown, as far as they are the client's own. */
@Service()
export class WayBack {
  readonly #location = inject(Location);
  readonly #part = inject(PagePart);
  readonly #router = inject(Router);

  /** Without it, a step back would leave the client or lead nowhere. */
  isOpen(): boolean {
    if (this.#part.isOpen()) return true;
    // Older browsers know no more than how many pages the client has shown since it was loaded.
    if (!window.navigation)
      return ((this.#location.getState() as { navigationId?: number } | null)?.navigationId ?? 1) > 1;
    return !!this.#last();
  }

  /** Whether the last page is the one at an address of the client, whatever its parameters. */
  leadsTo(path: string): boolean {
    const last = this.#last();
    return !!last && new URL(last).pathname === path;
  }

  go(): void {
    this.#location.back();
  }

  /** Leads to another page in the place of the one that shows, to which nothing leads back. */
  async replace(commands: readonly unknown[], extras: NavigationExtras = {}): Promise<void> {
    await this.#part.toPage();
    await this.#router.navigate(commands, { ...extras, replaceUrl: true });
  }

  /** What covered the page that shows may have left steps with its address. */
  #last(): string | null | undefined {
    const now = window.navigation?.currentEntry;
    const before = window.navigation?.entries().slice(0, now?.index);
    return before?.findLast(({ url }) => url !== now?.url)?.url;
  }
}
