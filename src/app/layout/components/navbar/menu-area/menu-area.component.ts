import { afterRenderEffect, Component, ElementRef, inject } from "@angular/core";
import { takeUntilDestroyed } from "@angular/core/rxjs-interop";
import { NavigationEnd, NavigationSkipped, Router } from "@angular/router";

import { Drawers } from "~/app/layout/drawers";
import { LayoutSettingsService } from "~/app/layout/layout-settings.service";
import { NavigationComponent } from "~/app/layout/navigation/navigation.component";

/** How far below the upper edge the current entry stands when the menu first shows. */
const ROOM_ABOVE = 120;

/** The part of a navigation bar that scrolls: the menu, and above it what the bar puts into the element. */
@Component({
  selector: "menu-area",
  imports: [NavigationComponent],
  host: {
    "[class]": "settings().layout.navbar.primaryBackground",
    // A group has opened, as it does when the folded menu widens.
    "(transitionend)": "showCurrentEntry()",
  },
  template: `
    <ng-content />
    <app-navigation />
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden auto;
      overscroll-behavior: contain;
    }
  `,
})
export class MenuAreaComponent {
  protected readonly settings = inject(LayoutSettingsService).settings;
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const drawers = inject(Drawers);
    const router = inject(Router);
    router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      // Whoever chooses the page that shows already wants to see it, too.
      if (event instanceof NavigationEnd || event instanceof NavigationSkipped) drawers.get("navbar")?.close();
    });
    afterRenderEffect(() => {
      router.lastSuccessfulNavigation();
      drawers.overPage();
      this.showCurrentEntry();
    });
  }

  /** Only where it is out of sight, and never while somebody points at another one, who would miss it. */
  protected showCurrentEntry(): void {
    const area = this.#element.getBoundingClientRect();
    const entry = this.#element.querySelector(".active")?.getBoundingClientRect();
    const isInSight = !entry?.height || (entry.top >= area.top && entry.bottom <= area.bottom);
    if (isInSight || this.#element.querySelector("navigation-entry:is(:hover, :focus-within)")) return;
    this.#element.scrollTop += entry.top - area.top - ROOM_ABOVE;
  }
}
