import { NgTemplateOutlet } from "@angular/common";
import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  viewChild,
} from "@angular/core";

import { FailureComponent } from "~/components/notices/failure.component";
import { MessageComponent } from "~/components/notices/message.component";
import type { BaseMapPageComponent } from "~/components/vehicle/base-map-page.component";
import { ZepDetailMapComponent } from "~/components/vehicle/zep-detail-map/zep-detail-map.component";
import { ZepDrawerComponent } from "~/components/vehicle/zep-drawer/zep-drawer.component";
import { ZepLeftDrawerComponent } from "~/components/vehicle/zep-left-drawer/zep-left-drawer.component";
import type { ProductRequest } from "~/models/product-request";
import type { GpsListRow } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { MapSideComponent } from "./map-side.component";

/** The vehicle of the detail drawer, the rows that it is one of, and the newest press on a vehicle. */
interface Detailed {
  id?: number;
  rows: readonly GpsListRow[];
  pressed?: ProductRequest;
}

/**
 * All that a page with vehicles on a map shows: the map over the whole page, and two drawers over its edges, one with the
 * list and one with what is known of the chosen vehicle.
 */
@Component({
  selector: "zep-map-frame",
  imports: [
    FailureComponent,
    MapSideComponent,
    MessageComponent,
    NgTemplateOutlet,
    ZepDetailMapComponent,
    ZepDrawerComponent,
    ZepLeftDrawerComponent,
  ],
  templateUrl: "./zep-map-frame.component.html",
  styleUrl: "./zep-map-frame.component.scss",
})
export class ZepMapFrameComponent {
  readonly page = input.required<BaseMapPageComponent>();
  /** Whether the user may open the drawers. */
  readonly hasHandles = input(true);
  protected readonly detailMap = viewChild(ZepDetailMapComponent);

  protected readonly texts = inject(Texts);
  protected readonly areHandlesShown = computed(
    () =>
      this.hasHandles() &&
      !this.page().isLoading() &&
      !this.page().gpsListLoading() &&
      // A phone's drawer is all that can be used of the page.
      !(this.page().isPhone() && (this.page().leftOpenedMobile() || this.page().rightOpenedMobile())),
  );
  protected readonly listTitle = computed(() => {
    const page = this.page();
    if (!page.isPhone() || page.failure()) return this.texts.get(page.selectedProductGroupName());
    return page.isLoading() ? "" : page.drawerTitle();
  });
  protected readonly detailTitle = computed(() => {
    const page = this.page();
    const isEmpty = page.isPhone() && !page.failure() && !page.productGpsList().length;
    return this.texts.get(isEmpty ? "LCOD_LBL_NO_DATA_FOUND" : "LCOD_LBL_PRODUCT");
  });

  /** The list is there while it is open. On phones it stays from then on, with what was looked for in it. */
  protected readonly isListed = linkedSignal<boolean, boolean>({
    source: () => (this.page().isPhone() ? this.page().leftOpenedMobile() : this.page().leftOpened()),
    computation: (isOpen, former) => isOpen || (this.page().isPhone() && !!former?.value),
  });

  /**
   * What the detail drawer shows. Closed, it keeps the product that it had and reads nothing; before it has been open once it
   * isn't there at all.
   */
  protected readonly detailed = linkedSignal<Detailed & { isOpen: boolean }, Detailed | undefined>({
    source: () => {
      const page = this.page();
      const isOpen = page.isPhone() ? page.rightOpenedMobile() : page.rightOpened();
      return { isOpen, id: page.focusProductId(), rows: page.productGpsList(), pressed: page.pressed() };
    },
    computation: (detailed, former) => (detailed.isOpen ? detailed : former?.value),
  });

  constructor() {
    effect(() => this.page().detailMap.set(this.detailMap()));
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // In test windows there are no sizes.
    const takeSize = () => {
      this.page().width.set(element.clientWidth);
      this.page().height.set(element.clientHeight);
    };
    const size = globalThis.ResizeObserver && new ResizeObserver(takeSize);
    size?.observe(element);
    inject(DestroyRef).onDestroy(() => size?.disconnect());
  }
}
