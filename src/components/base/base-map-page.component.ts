import { computed, Directive, signal, viewChild } from "@angular/core";

import type { MapHost } from "~/components/map-host";
import type { Padding } from "~/components/map-view/map-view.component";
import { ZepDetailMapComponent } from "~/components/zep-detail-map/zep-detail-map.component";
import type { ProductRequest } from "~/models/product-request";
import { phoneLayout } from "~/providers/phone-layout";
import { BaseComponent } from "./base.component";

/** Sides of the drawers, in pixels. The phone's drawer leaves a strip of the map above it. */
export const LIST_WIDTH = 328;
export const DETAIL_WIDTH = 360;
export const STRIP_HEIGHT = 240;

/** The base of the pages that show vehicles on a map, with a drawer that lists them and one that tells all of one. */
@Directive()
export abstract class BaseMapPageComponent extends BaseComponent implements MapHost {
  /** Wide windows and phones have drawers of their own, each open or closed for itself. */
  readonly leftOpened = signal(false);
  readonly rightOpened = signal(false);
  readonly leftOpenedMobile = signal(false);
  readonly rightOpenedMobile = signal(false);

  readonly isPhone = phoneLayout();
  /** The product that the map centres on and that the drawer shows. */
  readonly focusProductId = signal<number | undefined>(undefined);
  readonly trackProductId = signal<ProductRequest | undefined>(undefined);
  readonly goToProductId = signal<ProductRequest | undefined>(undefined);
  readonly mapCount = signal(1);
  readonly activeMapIndex = signal<number | undefined>(undefined);

  readonly detailMap = viewChild(ZepDetailMapComponent);

  /** What of the map the drawers cover. */
  readonly padding = computed<Padding>(() => {
    if (this.isPhone()) return this.rightOpenedMobile() ? [0, 0, this.height() - STRIP_HEIGHT, 0] : [0, 0, 0, 0];
    return [0, this.rightOpened() ? DETAIL_WIDTH : 0, 0, this.leftOpened() ? LIST_WIDTH : 0];
  });
  /** The page's own height. */
  readonly height = signal(0);

  toggleLeft = () => this.leftOpened.update((isOpen) => !isOpen);
  toggleRight = () => this.rightOpened.update((isOpen) => !isOpen);
  toggleLeftMobile = () => this.leftOpenedMobile.update((isOpen) => !isOpen);
  toggleRightMobile = () => this.rightOpenedMobile.update((isOpen) => !isOpen);
  closeLeft = () => this.leftOpened.set(false);
  closeRight = () => this.rightOpened.set(false);
  closeLeftMobile = () => this.leftOpenedMobile.set(false);
  closeRightMobile = () => this.rightOpenedMobile.set(false);
}
