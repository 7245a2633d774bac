import { Platform } from "@angular/cdk/platform";
import { inject, Service, signal } from "@angular/core";
import { type ActivatedRouteSnapshot, NavigationEnd, Router } from "@angular/router";

import { merged } from "~/models/merged";
import { layoutConfig, type LayoutSettings } from "./layout-config";

/** Settings of which only a part is given, at any depth. */
type Changes<T> = { [Member in keyof T]?: T[Member] extends object ? Changes<T[Member]> : T[Member] };

const isHidden = { hidden: true };
const withoutFrame = { navbar: isHidden, toolbar: isHidden, footer: isHidden, sidepanel: isHidden };

/**
 * The settings of the frame around the pages. A page may change them once it stands; the next one finds them as they
 * were. Routes with `frame: false` in their data have no frame at all.
 */
@Service()
export class LayoutSettingsService {
  readonly #router = inject(Router);
  readonly #settings = signal<LayoutSettings>(this.#initial());

  readonly settings = this.#settings.asReadonly();

  constructor() {
    // The frame changes in the same moment as the page, so nothing of it shows beside the wrong one.
    this.#router.events.subscribe((event) => {
      if (event instanceof NavigationEnd)
        this.#settings.update((settings) => ({ ...settings, layout: this.#layout() }));
    });
  }

  set(changes: Changes<LayoutSettings>): void {
    this.#settings.update((settings) => merged(settings, changes));
  }

  #initial(): LayoutSettings {
    const { ANDROID, IOS } = inject(Platform);
    return { ...layoutConfig, customScrollbars: !ANDROID && !IOS };
  }

  #layout(): LayoutSettings["layout"] {
    const hasFrame = pageOf(this.#router.routerState.snapshot.root).data["frame"] !== false;
    return hasFrame ? layoutConfig.layout : merged(layoutConfig.layout, withoutFrame);
  }
}

/** The route of the page that shows. */
export function pageOf(route: ActivatedRouteSnapshot): ActivatedRouteSnapshot {
  return route.firstChild ? pageOf(route.firstChild) : route;
}
