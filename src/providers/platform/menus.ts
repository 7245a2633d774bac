/*
 * Gives Material's menus a scroll strategy that still repositions them, but also registers each
 * open menu with PagePart, so that a step back detaches it. The overlay calls attach first, then
 * enable, and disable once the menu goes.
 */
import { createRepositionScrollStrategy, type OverlayRef, type ScrollStrategy } from "@angular/cdk/overlay";
import { inject, Injector, type Provider } from "@angular/core";
import { MAT_MENU_SCROLL_STRATEGY } from "@angular/material/menu";

import { PagePart } from "./page-part";

/** Menus go with what scrolls, which tells when one opens: a step back closes it. */
class MenuStep implements ScrollStrategy {
  #menu?: OverlayRef;
  #closed = (): void => undefined;

  constructor(
    private readonly scrolling: ScrollStrategy,
    private readonly part: PagePart,
  ) {}

  attach(menu: OverlayRef): void {
    this.#menu = menu;
    this.scrolling.attach(menu);
  }

  enable(): void {
    this.#closed = this.part.open(() => void this.#menu?.detach());
    this.scrolling.enable();
  }

  disable(): void {
    // After a step back PagePart has already dropped the part, so this finds nothing to remove.
    this.#closed();
    this.scrolling.disable();
  }
}

export function provideMenus(): Provider {
  return {
    provide: MAT_MENU_SCROLL_STRATEGY,
    useFactory: (): (() => ScrollStrategy) => {
      // inject works only while the factory runs, not when a menu opens later.
      const injector = inject(Injector);
      const part = inject(PagePart);
      return () => new MenuStep(createRepositionScrollStrategy(injector), part);
    },
  };
}
