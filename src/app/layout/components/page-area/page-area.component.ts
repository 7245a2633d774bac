import { LiveAnnouncer } from "@angular/cdk/a11y";
import { afterNextRender, Component, DOCUMENT, type ElementRef, inject, Injector, viewChild } from "@angular/core";
import { takeUntilDestroyed } from "@angular/core/rxjs-interop";
import { NavigationEnd, Router, RouterOutlet } from "@angular/router";

import { Drawers } from "~/app/layout/drawers";

/**
 * Where the pages stand. A page that is taller than the area scrolls in it; one with a height of 100 % fills exactly what
 * is free. What stands inside the element scrolls along above the page.
 */
@Component({
  selector: "page-area",
  imports: [RouterOutlet],
  host: { "[attr.inert]": "drawers.overPage() ? '' : null" },
  template: `
    <ng-content />
    <main #page tabindex="-1" aria-labelledby="page-title"><router-outlet /></main>
  `,
  styles: `
    @use "theme/widths";

    :host {
      flex: 1;
      display: flex;
      flex-direction: column;
      min-height: 0;
      overflow: hidden auto;
      /* No page can cover the frame around it. */
      isolation: isolate;
      background: var(--mat-sys-surface-container-low);
    }

    main {
      flex: 1;
      min-height: 0;
      outline: none;
    }

    /* The page is as high as all that it holds, so nothing scrolls by itself. */
    @include widths.low {
      main {
        flex: 1 0 auto;
      }
    }
  `,
})
export class PageAreaComponent {
  protected readonly drawers = inject(Drawers);
  private readonly page = viewChild.required<ElementRef<HTMLElement>>("page");
  readonly #document = inject(DOCUMENT);
  readonly #announcer = inject(LiveAnnouncer);
  readonly #injector = inject(Injector);

  /** The address of the page that was there last. */
  #shown = "";

  constructor() {
    // Before a drawer that closes looks where the focus is.
    const begin = () => afterNextRender({ write: () => this.#begin() }, { injector: this.#injector });
    // The first page comes with the area.
    begin();
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => event instanceof NavigationEnd && begin());
  }

  /**
   * A new page begins at its top. The keyboard goes on there when it has come from the menu or lost its place; when it stays
   * in the frame, the page's name is said all the same.
   */
  #begin(): void {
    const page = this.page().nativeElement;
    const area = page.parentElement!;
    // In low windows the toolbar scrolls along in what holds both.
    for (const part of [area, area.parentElement!]) part.scrollTop = 0;
    const { activeElement, body } = this.#document;
    const { pathname } = this.#document.location;
    const isOther = !!this.#shown && pathname !== this.#shown;
    this.#shown = pathname;
    if (activeElement === body || activeElement?.closest("layout-drawer")) page.focus({ preventScroll: true });
    else if (isOther && !page.contains(activeElement))
      void this.#announcer.announce(this.#document.getElementById("page-title")?.textContent ?? "");
  }
}
