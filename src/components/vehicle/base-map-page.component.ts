import { computed, Directive, effect, inject, signal, untracked, viewChild } from "@angular/core";

import { BaseComponent } from "~/components/base.component";
import type { Padding } from "~/components/map/map-view.component";
import { Latest } from "~/models/latest";
import type { ProductRequest } from "~/models/product-request";
import { folded } from "~/models/same-letters";
import type { GpsListRow, UnitType } from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { Texts } from "~/providers/texts/texts";
import type { MapHost } from "./map-host";
import type { MapFilter } from "./zep-drawer/zep-drawer.component";
import { ZepMapFrameComponent } from "./zep-map-frame/zep-map-frame.component";

/** Sides of the drawers, in pixels. The phone's drawer leaves a strip of the map above it. */
const LIST_WIDTH = 328;
const DETAIL_WIDTH = 360;
const STRIP_HEIGHT = 240;
/** What two open drawers leave of the map at least. */
const LEAST_WIDTH = 240;

/**
 * The base of the pages that show vehicles on a map, with a drawer that lists them and one that tells all of one. A page
 * says where its positions come from; its template is `<zep-map-frame [page]="this" />`.
 */
@Directive()
export abstract class BaseMapPageComponent extends BaseComponent implements MapHost {
  protected readonly texts = inject(Texts);
  readonly #products = inject(ProductService);
  readonly #reads = new Latest();
  readonly #phones = new Latest();

  /** All rows, and those that pass the user's filter. */
  readonly productGpsList = signal<readonly GpsListRow[]>([]);
  readonly filteredGpsList = signal<readonly GpsListRow[]>([]);
  readonly unitTypeList = signal<readonly UnitType[]>([]);
  /** Once there are positions there is a map; until it stands, a picture tells that it is on its way. */
  readonly showDetailMap = signal(false);
  readonly gpsListLoading = signal(true);
  readonly isLoading = signal(false);
  /** Why the positions could not be read. */
  readonly failure = signal<unknown>(undefined);
  /** Whether the list offers the fleets of the company. */
  readonly hasFleets: boolean = true;
  readonly polygonDrawingActive = signal(false);

  /** Wide windows and phones have drawers of their own, each open or closed for itself. */
  readonly leftOpened = signal(false);
  readonly rightOpened = signal(false);
  readonly leftOpenedMobile = signal(false);
  readonly rightOpenedMobile = signal(false);
  readonly isPhone = phoneLayout();
  readonly selectedProductGroupName = signal("LCOD_LBL_PRODUCTS");
  readonly drawerTitle = computed(() =>
    [
      this.texts.get("LCOD_LBL_DRAWER_LEFT_TITLE_ONE"),
      this.filteredGpsList().length,
      this.texts.get("LCOD_LBL_DRAWER_LEFT_TITLE_TWO"),
    ].join(" "),
  );

  /** The product that the map centres on and that the drawer shows. */
  readonly focusProductId = signal<number | undefined>(undefined);
  /** The same, or the first product while the drawer tells about that for want of another. */
  readonly markedProductId = computed(() => {
    const [rows, focused] = [this.productGpsList(), this.focusProductId()];
    if (rows.some(({ ProductId }) => ProductId === focused)) return focused;
    const isTold = this.isPhone() ? this.rightOpenedMobile() : this.rightOpened();
    return isTold ? rows.at(0)?.ProductId : undefined;
  });
  readonly trackProductId = signal<ProductRequest | undefined>(undefined);
  readonly goToProductId = signal<ProductRequest | undefined>(undefined);
  readonly mapCount = signal(1);
  readonly activeMapIndex = signal(0);
  /** The product whose service phone was asked for last, and that phone: null as long as it isn't known, "-" for none. */
  selectedProductId?: number;
  readonly unitPhone = signal<string | null>(null);

  private readonly frame = viewChild.required(ZepMapFrameComponent);

  /** The page's own size. */
  readonly width = signal(Infinity);
  readonly height = signal(0);
  /** What of the map the drawers cover. */
  readonly padding = computed<Padding>(() => {
    if (this.isPhone()) return this.rightOpenedMobile() ? [0, 0, this.height() - STRIP_HEIGHT, 0] : [0, 0, 0, 0];
    return [0, this.rightOpened() ? DETAIL_WIDTH : 0, 0, this.leftOpened() ? LIST_WIDTH : 0];
  });

  constructor() {
    super();
    // Where there is no room for both drawers, the one that opened last stays.
    let wasLeftOpened = false;
    effect(() => {
      const [left, right] = [this.leftOpened(), this.rightOpened()];
      if (left && right && this.width() < LIST_WIDTH + LEAST_WIDTH + DETAIL_WIDTH)
        (wasLeftOpened ? this.leftOpened : this.rightOpened).set(false);
      wasLeftOpened = left;
    });
    // Not each product that the drawer tells about has been pressed on.
    effect(() => {
      const id = this.markedProductId();
      if (id !== undefined) untracked(() => void this.selectProduct(id));
    });
  }

  /** Reads the positions anew. */
  abstract fetchProductGpsList(): Promise<void>;

  /** Reads positions for the map and shows them, or why there are none. Gives whether that went well; older reads never end. */
  protected async show(read: () => Promise<readonly GpsListRow[]>): Promise<boolean> {
    this.isLoading.set(true);
    this.gpsListLoading.set(true);
    this.failure.set(undefined);
    try {
      const rows = await this.#reads.of(read());
      this.productGpsList.set(rows);
      this.filteredGpsList.set(rows);
      this.isLoading.set(false);
      this.showDetailMap.set(true);
      return true;
    } catch (error) {
      this.failure.set(error);
      this.setMapLoading(false);
      return false;
    }
  }

  setMapLoading(isLoading: boolean): void {
    this.gpsListLoading.set(isLoading);
    this.isLoading.set(isLoading);
  }

  /** Narrows the rows to a fleet and to a text. Texts of one or two letters change nothing. */
  fetchProductGroupGpsList({ searchText, productGroup }: MapFilter): void {
    const all = this.texts.get("LCOD_LBL_ALL_PRODUCTS");
    const fleet = productGroup && productGroup.Name !== all ? productGroup : undefined;
    if (!searchText || searchText.length >= 3) {
      const text = folded(searchText);
      const members = fleet && new Set(fleet.ProductGroupToProduct?.map(({ ProductId }) => ProductId));
      const rows = this.productGpsList();
      const isShown = (row: GpsListRow) => (!members || members.has(row.ProductId)) && (!text || holds(row, text));
      this.filteredGpsList.set(text || members ? rows.filter(isShown) : rows);
      this.selectedProductGroupName.set(fleet?.Name ?? all);
    }
    if (this.isPhone()) this.toggleLeftMobile();
    this.setMapLoading(false);
  }

  focusChance(productId: number): void {
    const rows = this.productGpsList();
    if (!rows.length) return;
    const focused = this.focusProductId() ?? rows[0].ProductId;
    // For the map nothing has changed, though the user may have moved it elsewhere.
    if (productId === focused) this.frame().detailMap()?.panToProduct(productId);
    this.focusProductId.set(productId);
  }

  /** On phones the list gives way to the map. */
  focusChanceMobile(productId: number): void {
    if (!this.productGpsList().length) return;
    this.focusProductId.set(productId);
    this.toggleLeftMobile();
  }

  /** Finds out whom to call about a product. After a failure the next press asks again. */
  async selectProduct(productId: number): Promise<void> {
    if (productId === this.selectedProductId) return;
    this.selectedProductId = productId;
    this.unitPhone.set(null);
    try {
      const service = await this.#phones.of(this.#products.getProductServiceNumber(productId));
      this.unitPhone.set(service?.UnitPhone ?? "-");
    } catch {
      this.deselectProduct();
    }
  }

  /** The next press on a product asks for its service phone again. */
  deselectProduct(): void {
    this.selectedProductId = undefined;
  }

  toggleLeft(): void {
    this.leftOpened.update((isOpen) => !isOpen);
  }

  toggleRight(): void {
    this.rightOpened.update((isOpen) => !isOpen);
  }

  toggleLeftMobile(): void {
    this.leftOpenedMobile.update((isOpen) => !isOpen);
  }

  toggleRightMobile(): void {
    this.rightOpenedMobile.update((isOpen) => !isOpen);
  }

  closeLeft(): void {
    this.leftOpened.set(false);
  }

  closeRight(): void {
    this.rightOpened.set(false);
  }

  closeLeftMobile(): void {
    this.leftOpenedMobile.set(false);
  }

  closeRightMobile(): void {
    this.rightOpenedMobile.set(false);
  }
}

/** Whether one of a product's names and numbers holds a text, both in folded letters. */
function holds({ ProductName, ProductSerialNo, DeviceSerialCode }: GpsListRow, text: string): boolean {
  return [ProductName, ProductSerialNo, DeviceSerialCode].some((field) => field && folded(field).includes(text));
}
