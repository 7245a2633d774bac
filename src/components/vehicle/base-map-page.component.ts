import { computed, Directive, DOCUMENT, effect, inject, signal, untracked } from "@angular/core";

import { BaseComponent } from "~/components/base.component";
import type { Padding } from "~/components/map/map-view.component";
import { Latest } from "~/models/latest";
import { isLocated } from "~/models/position";
import type { ProductRequest } from "~/models/product-request";
import { folded } from "~/models/same-letters";
import type { GpsListRow, ProductGroup, UnitType } from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";
import { PagePart } from "~/providers/platform/page-part";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { Ages } from "~/providers/texts/ages";
import { Texts } from "~/providers/texts/texts";
import type { MapHost } from "./map-host";
import type { ZepDetailMapComponent } from "./zep-detail-map/zep-detail-map.component";
import type { MapFilter } from "./zep-drawer/zep-drawer.component";

/** Sides of the drawers, in pixels. The phone's drawer leaves a strip of the map above it. */
const LIST_WIDTH = 328;
const DETAIL_WIDTH = 360;
const STRIP_HEIGHT = 240;
/** What two open drawers leave of the map at least. */
const LEAST_WIDTH = 240;
/** From then on positions are read anew. */
const FRESH = 2 * 60_000;

/** Rows that were read a moment ago, and when. */
export interface KeptRows {
  readonly rows: readonly GpsListRow[];
  readonly readAt: number;
}

/**
 * The base of the pages that show vehicles on a map, with a drawer that lists them and one that tells all of one. A page
 * says where its positions come from; its template is `<vehicle-map [page]="this" />`. The map is open all day: as long as
 * somebody sees it, positions that have grown old are read anew, and nothing else changes.
 */
@Directive()
export abstract class BaseMapPageComponent extends BaseComponent implements MapHost {
  protected readonly texts = inject(Texts);
  readonly #document = inject(DOCUMENT);
  readonly #products = inject(ProductService);
  readonly #reads = new Latest();
  readonly #phones = new Latest();

  /** All rows, and those that pass the user's filter. */
  readonly productGpsList = signal<readonly GpsListRow[]>([]);
  readonly filteredGpsList = computed(() => {
    const { searchText, productGroup } = this.filter();
    const rows = this.productGpsList();
    const [text, fleet] = [folded(searchText), this.#restricting(productGroup)];
    if (!text && !fleet) return rows;
    const members = fleet && new Set(fleet.ProductGroupToProduct?.map(({ ProductId }) => ProductId));
    return rows.filter((row) => (!members || members.has(row.ProductId)) && (!text || holds(row, text)));
  });
  /** What the user wants to see, a new one each time. */
  readonly filter = signal<MapFilter>({ searchText: "" });
  readonly unitTypeList = signal<readonly UnitType[]>([]);
  /** Once there are positions there is a map; until it stands, a picture tells that it is on its way. */
  readonly showDetailMap = signal(false);
  readonly gpsListLoading = signal(true);
  readonly isLoading = signal(false);
  /** What the list is to be narrowed to is still being read. */
  readonly isNarrowing = signal(false);
  /** Why the positions could not be read. */
  readonly failure = signal<unknown>(undefined);
  readonly #readAt = signal(0);
  /** When the positions were read, as long as newer ones can't be had. */
  readonly outdatedSince = signal<number | undefined>(undefined);
  #isRenewing = false;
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
  /** The newest press on a product, on the map or in the list. */
  readonly pressed = signal<ProductRequest | undefined>(undefined);
  readonly trackProductId = signal<ProductRequest | undefined>(undefined);
  readonly goToProductId = signal<ProductRequest | undefined>(undefined);
  readonly mapCount = signal(1);
  readonly activeMapIndex = signal(0);
  /** The product whose service phone was asked for last, and that phone: null as long as it isn't known, "-" for none. */
  selectedProductId?: number;
  readonly unitPhone = signal<string | null>(null);

  /** The map, once it is there. */
  readonly detailMap = signal<ZepDetailMapComponent | undefined>(undefined);

  /** The page's own size. */
  readonly width = signal(Infinity);
  readonly height = signal(0);
  /** What of the map the drawers cover. */
  readonly padding = computed<Padding>(() => {
    if (this.isPhone())
      return this.rightOpenedMobile() ? [0, 0, Math.max(0, this.height() - STRIP_HEIGHT), 0] : [0, 0, 0, 0];
    return [0, this.rightOpened() ? DETAIL_WIDTH : 0, 0, this.leftOpened() ? LIST_WIDTH : 0];
  });

  constructor() {
    super();
    const [ages, part] = [inject(Ages), inject(PagePart)];
    // On phones the drawers lie over the map.
    part.follow(
      () => this.isPhone() && this.leftOpenedMobile(),
      () => this.closeLeftMobile(),
    );
    part.follow(
      () => this.isPhone() && this.rightOpenedMobile(),
      () => this.closeRightMobile(),
    );
    effect(() => {
      ages.now();
      untracked(() => void this.#renew());
    });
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

  /** Reads the positions from the back end. */
  protected abstract readPositions(): Promise<readonly GpsListRow[]>;

  /** Reads the positions and shows them. */
  async fetchProductGpsList(): Promise<void> {
    await this.show();
  }

  /** Shows the positions on the map, or why there are none. Gives whether that went well; older reads never end. */
  protected async show(kept?: KeptRows): Promise<boolean> {
    this.isLoading.set(true);
    this.gpsListLoading.set(true);
    this.failure.set(undefined);
    try {
      const rows = await this.#reads.of(kept ? Promise.resolve(kept.rows) : this.readPositions());
      this.#take(rows, kept?.readAt);
      this.isLoading.set(false);
      this.showDetailMap.set(true);
      return true;
    } catch (error) {
      this.failure.set(error);
      this.setMapLoading(false);
      return false;
    }
  }

  #take(rows: readonly GpsListRow[], readAt = Date.now()): void {
    this.productGpsList.set(rows);
    this.#readAt.set(readAt);
    this.outdatedSince.set(undefined);
  }

  /** Puts newer positions in the place of old ones, as long as the page is seen. */
  async #renew(): Promise<void> {
    const readAt = this.#readAt();
    const isDue = this.showDetailMap() && !this.isLoading() && Date.now() - readAt >= FRESH;
    if (!isDue || this.#isRenewing || this.#document.hidden) return;
    this.#isRenewing = true;
    try {
      const rows = await this.readPositions();
      // Other positions may have been asked for meanwhile.
      if (readAt === this.#readAt() && !this.isLoading()) this.#take(rows);
    } catch {
      this.outdatedSince.set(readAt);
    } finally {
      this.#isRenewing = false;
    }
  }

  setMapLoading(isLoading: boolean): void {
    this.gpsListLoading.set(isLoading);
    this.isLoading.set(isLoading);
  }

  /** Narrows the rows to a fleet and to a text. Texts of one or two letters change nothing. */
  fetchProductGroupGpsList({ searchText, productGroup }: MapFilter): void {
    if (!searchText || searchText.length >= 3) {
      const filter = { searchText, productGroup };
      // The map moves with each new wish, and all rows that show already are none.
      if (this.#isRestricting(filter) || this.#isRestricting(this.filter())) this.filter.set(filter);
      this.selectedProductGroupName.set(
        this.#restricting(productGroup)?.Name ?? this.texts.get("LCOD_LBL_ALL_PRODUCTS"),
      );
    }
    if (this.isPhone()) {
      // The list gives way to the map, unless that has nothing to show.
      const isSeen = this.filteredGpsList().some(isLocated);
      this.leftOpenedMobile.update((isOpen) => !isOpen || !isSeen);
    }
    this.setMapLoading(false);
  }

  #isRestricting({ searchText, productGroup }: MapFilter): boolean {
    return !!searchText || !!this.#restricting(productGroup);
  }

  /** The list offers all products in the form of a fleet. */
  #restricting(fleet?: ProductGroup): ProductGroup | undefined {
    return fleet?.Name === this.texts.get("LCOD_LBL_ALL_PRODUCTS") ? undefined : fleet;
  }

  focusChance(productId: number): void {
    const rows = this.productGpsList();
    if (!rows.length) return;
    this.pressed.set({ id: productId });
    const focused = this.focusProductId() ?? rows[0].ProductId;
    // For the map nothing has changed, though the user may have moved it elsewhere.
    if (productId === focused) this.detailMap()?.panToProduct(productId);
    this.focusProductId.set(productId);
  }

  /** On phones the list gives way to the map. */
  focusChanceMobile(productId: number): void {
    if (!this.productGpsList().length) return;
    this.pressed.set({ id: productId });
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
