import { Location } from "@angular/common";
import { inject, Service } from "@angular/core";
import { NavigationEnd, type NavigationExtras, Router } from "@angular/router";

import { PagePart } from "./page-part";

/** The way back through the pages that the tab has shown, as far as they are the client's own. */
@Service()
export class WayBack {
  readonly #location = inject(Location);
  readonly #part = inject(PagePart);
  readonly #router = inject(Router);

  /** The address of the page before the one that shows, where the browser doesn't tell. */
  #before?: string;

  constructor() {
    if (window.navigation) return;
    this.#keep();
    this.#router.events.subscribe((event) => event instanceof NavigationEnd && this.#keep());
  }

  /** Without it, a step back would leave the client or lead nowhere. */
  isOpen(): boolean {
    return this.#part.isOpen() || !!this.#last();
  }

  /** Whether the last page is the one at an address of the client, whatever its parameters. */
  leadsTo(path: string): boolean {
    const last = this.#last();
    return !!last && new URL(last, window.location.origin).pathname === path;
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
    if (!window.navigation) return this.#before;
    const now = window.navigation.currentEntry;
    const before = window.navigation.entries().slice(0, now?.index);
    return before.findLast(({ url }) => url !== now?.url)?.url;
  }

  /** Older browsers don't tell which page lies before the one that shows, so each keeps that with its place in history. */
  #keep(): void {
    const navigation = this.#router.lastSuccessfulNavigation();
    if (!navigation) return;
    const { extras, finalUrl, previousNavigation, trigger } = navigation;
    const state = window.history.state as { before?: string } | null;
    const last = previousNavigation?.finalUrl?.toString();
    const isInPlace = extras.replaceUrl || last === finalUrl?.toString();
    // The router brings back what belongs to a place that is come back to, or loaded anew.
    this.#before = !last || trigger === "popstate" ? state?.before : isInPlace ? this.#before : last;
    window.history.replaceState({ ...state, before: this.#before }, "");
  }
}
