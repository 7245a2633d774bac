import { inject, Service, signal } from "@angular/core";
import { NavigationError, Router } from "@angular/router";

import { InformationService } from "~/providers/platform/information.service";
import { Restart } from "~/providers/platform/restart";
import { Texts } from "~/providers/texts/texts";

/**
 * Tells when the code of a page can't be loaded: there is no connection, or a newer version has taken its place on the
 * server. Loading the application anew at that address helps in both cases, but nobody is torn out of the page they are on.
 */
@Service()
export class PageFailures {
  readonly #router = inject(Router);
  readonly #notices = inject(InformationService);
  readonly #restart = inject(Restart);
  readonly #texts = inject(Texts);
  readonly #first = signal("");

  /** The address of the very first page, if that could not be loaded: there is nothing else to show. */
  readonly first = this.#first.asReadonly();

  constructor() {
    this.#router.events.subscribe((event) => {
      if (!(event instanceof NavigationError)) return;
      if (this.#router.lastSuccessfulNavigation()) this.#offerRestart(event.url);
      else this.#first.set(event.url);
    });
  }

  retry(): void {
    // The router has given the address up.
    this.#restart.at(this.#first(), { replaceUrl: true });
  }

  #offerRestart(url: string): void {
    this.#notices.showSnackBar("error", this.#texts.own("pageFailed"), this.#texts.own("tryAgain"), () =>
      this.#restart.at(url),
    );
  }
}
