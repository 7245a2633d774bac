/*
 * Loads the last positions of the company's products, from the cache or the server, and narrows
 * them by a group and a search text. The full list stays in `productGpsList`, and each filter
 * starts from it and writes its result to `filteredGpsList`. The address is read first; once the
 * company is known, positions and unit types are fetched, and a group named in the address is
 * opened when the positions are in. Pressing products moves the focus on the map and looks up a
 * service phone.
 */
import { NgTemplateOutlet } from "@angular/common";
import { Component, computed, effect, inject, input, signal } from "@angular/core";
import { takeUntilDestroyed } from "@angular/core/rxjs-interop";
import { MatIcon } from "@angular/material/icon";
import { ActivatedRoute } from "@angular/router";

import { BaseMapPageComponent } from "~/components/base/base-map-page.component";
import { FailureComponent } from "~/components/failure/failure.component";
import { MessageComponent } from "~/components/message/message.component";
import { ZepDetailMapComponent } from "~/components/zep-detail-map/zep-detail-map.component";
import { type MapFilter, ZepDrawerComponent } from "~/components/zep-drawer/zep-drawer.component";
import { ZepLeftDrawerComponent } from "~/components/zep-left-drawer/zep-left-drawer.component";
import { ZepMapFrameComponent } from "~/components/zep-map-frame/zep-map-frame.component";
import { Configure } from "~/models/configure";
import { Latest } from "~/models/latest";
import { QueryBuilder } from "~/models/query-builder";
import { folded } from "~/models/same-letters";
import { localKeys } from "~/models/storage-keys";
import type { GpsListRow, ProductGroup, UnitType } from "~/models/system/records";
import { CacheService } from "~/providers/cache.service";
import { GpsListService } from "~/providers/gps-list-service/gps-list.service";
import { ProductGroupService } from "~/providers/product-group-service/product-group.service";
import { ProductService } from "~/providers/product-service/product.service";
import { reasonOf } from "~/providers/reason";
import { Texts } from "~/providers/texts";
import { TokenStorage } from "~/providers/token-storage/token-storage.service";
import { UnitTypeService } from "~/providers/unit-type-service/unit-type.service";

/** Minutes for which the positions are kept on the device. More rows than this don't fit into its storage. */
const CACHE_MINUTES = 2;
const MOST_TO_CACHE = 1000;

/** The live map: where every product of the company was last, with a list to find one and all that is known of it. */
@Component({
  selector: "zep-map",
  imports: [
    FailureComponent,
    MatIcon,
    MessageComponent,
    NgTemplateOutlet,
    ZepDetailMapComponent,
    ZepDrawerComponent,
    ZepLeftDrawerComponent,
    ZepMapFrameComponent,
  ],
  templateUrl: "./map.page.html",
  styleUrl: "./map.page.scss",
})
export class MapPage extends BaseMapPageComponent {
  /** Another screen shows the map without its drawers. */
  readonly sidePanelClosed = input(false);

  protected readonly texts = inject(Texts);
  readonly #cache = inject(CacheService);
  readonly #positions = inject(GpsListService);
  readonly #groups = inject(ProductGroupService);
  readonly #unitTypes = inject(UnitTypeService);
  readonly #products = inject(ProductService);
  readonly #phones = new Latest();

  readonly productGpsList = signal<readonly GpsListRow[]>([]);
  /**
   * What the drawer's title counts. Without a filter it is the very array of the full list, so
   * neither may be changed in place.
   */
  readonly filteredGpsList = signal<readonly GpsListRow[]>([]);
  readonly unitTypeList = signal<readonly UnitType[]>([]);
  readonly showDetailMap = signal(false);
  readonly gpsListLoading = signal(true);
  readonly isLoading = signal(false);
  protected readonly failure = signal<string | undefined>(undefined);
  readonly unitPhone = signal<string | undefined>(undefined);
  readonly selectedProductGroupName = signal("LCOD_LBL_PRODUCTS");
  readonly polygonDrawingActive = signal(false);
  readonly drawerTitle = computed(() =>
    [
      this.texts.get("LCOD_LBL_DRAWER_LEFT_TITLE_ONE"),
      this.filteredGpsList().length,
      this.texts.get("LCOD_LBL_DRAWER_LEFT_TITLE_TWO"),
    ].join(" "),
  );
  companyId?: string;
  selectedProductId?: number;
  selectedGroupId?: number;
  selectedGroup?: ProductGroup;

  constructor() {
    super();
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((parameters) => {
        this.polygonDrawingActive.set(Boolean(parameters.get("polygonDrawingActive")));
        const groupId = parameters.get("selectedGroupId");
        // Digits only, since the number ends up in a query's filter: "12" is taken as 12, while
        // "12a" or a missing value leaves the group as it is.
        if (/^\d+$/.test(groupId ?? "")) this.selectedGroupId = Number(groupId);
      });
    // The cache is kept by company, so nothing is fetched before the id is known.
    void inject(TokenStorage)
      .getCompanyId()
      .then((companyId) => {
        this.companyId = companyId;
        void this.fetchProductGpsList();
        void this.fetchUnitType();
      });
    // A drawer that opens over the chosen vehicle moves it back into view.
    effect(() => {
      // Reading the padding here makes the effect run again whenever it changes. When each side is
      // 0, nothing covers the map and it isn't moved.
      if (this.padding().some(Boolean)) this.detailMap()?.keepChosenInView();
    });
  }

  async fetchProductGpsList(): Promise<void> {
    this.isLoading.set(true);
    this.gpsListLoading.set(true);
    this.failure.set(undefined);
    // Rows from the cache save the request altogether.
    let rows = this.#cache.getCache<GpsListRow[]>(localKeys.gpsList, this.companyId);
    if (!rows) {
      try {
        rows = await this.#positions.fetchCustom();
      } catch (error) {
        this.failure.set(reasonOf(error, this.texts));
        // Ends both loading flags and leaves the lists as they were, so the reason of the failure
        // can be shown.
        this.setMapLoading(false);
        return;
      }
      // 1000 rows are still cached, 1001 are not and will be fetched anew the next time.
      if (rows.length <= MOST_TO_CACHE) this.#cache.setCache(localKeys.gpsList, rows, CACHE_MINUTES, this.companyId);
    }
    this.productGpsList.set(rows);
    this.filteredGpsList.set(rows);
    this.isLoading.set(false);
    this.showDetailMap.set(true);
    // Has to come last, because the group's filter works on the rows that were just set.
    if (this.selectedGroupId !== undefined) await this.#openGroup(this.selectedGroupId);
  }

  async fetchUnitType(): Promise<void> {
    const query = new QueryBuilder()
      .setFilter("MapView eq true")
      .setExpand(Configure.getTranslateFilter("UnitTypeTranslation", this.texts));
    // A failure is swallowed: the map works on, and the list of unit types stays as it was.
    const types = await this.#unitTypes
      .setQueryBuilder(query)
      .fetch()
      .catch(() => undefined);
    if (types) this.unitTypeList.set(types.dataList);
  }

  setMapLoading(isLoading: boolean): void {
    this.gpsListLoading.set(isLoading);
    this.isLoading.set(isLoading);
  }

  fetchProductGroupGpsList({ searchText, productGroup }: MapFilter): void {
    // A search alone brings no group along, so the last one that was opened stays in force.
    const group = productGroup ?? this.selectedGroup;
    const all = this.texts.get("LCOD_LBL_ALL_PRODUCTS");
    // The entry for all products looks like a group but must not filter, and it is told apart by
    // its translated name.
    const fleet = group && group.Name !== all ? group : undefined;
    // One or two letters change neither the rows nor the group's name: "ab" leaves the list alone,
    // "abc" filters it, and an empty text brings back the whole group.
    if (!searchText || searchText.length >= 3) {
      const text = folded(searchText);
      // A group without products gives an empty set and so no rows, unlike no group at all, which
      // lets each row through.
      const members = fleet && new Set(fleet.ProductGroupToProduct?.map(({ ProductId }) => ProductId));
      const rows = this.productGpsList();
      this.filteredGpsList.set(
        text || members
          ? rows.filter((row) => (!members || members.has(row.ProductId)) && (!text || filterBySearchText(row, text)))
          : rows,
      );
      this.selectedProductGroupName.set(fleet?.Name ?? all);
    }
    if (this.isPhone()) this.toggleLeftMobile();
    this.setMapLoading(false);
  }

  focusChance(productId: number): void {
    const rows = this.productGpsList();
    if (!rows.length) return;
    // Until something is chosen, the first row counts as the one in focus.
    const focused = this.focusProductId() ?? rows[0].ProductId;
    // Setting a signal to the value it already has tells nobody, so a second press on the same
    // product has to move the map directly.
    if (productId === focused) this.detailMap()?.panToProduct(productId);
    this.focusProductId.set(productId);
  }

  /** On phones the list gives way to the map. */
  focusChanceMobile(productId: number): void {
    if (!this.productGpsList().length) return;
    this.focusProductId.set(productId);
    this.toggleLeftMobile();
  }

  /** Finds out whom to call about a product. */
  async selectProduct(productId: number): Promise<void> {
    if (productId === this.selectedProductId) return;
    // Remembered before the answer is there, so that pressing the product again meanwhile doesn't
    // ask twice.
    this.selectedProductId = productId;
    this.unitPhone.set(undefined);
    const service = await this.#phones.of(this.#products.getProductServiceNumber(productId)).catch(() => undefined);
    // Undefined means that the answer is still awaited; "-" stands for a product without a number
    // and for a request that failed.
    this.unitPhone.set(service?.UnitPhone ?? "-");
  }

  /** The next press on a product asks for its service phone again. */
  deselectProduct(): void {
    this.selectedProductId = undefined;
  }

  async #openGroup(id: number): Promise<void> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setFilter(`Id eq ${id}`)
      .setExpand("User, ProductGroupToProduct($expand=Product)")
      .setOrder("Id");
    const groups = await this.#groups
      .setQueryBuilder(query)
      .fetch()
      .catch(() => undefined);
    // When the group can't be read, the map keeps showing all rows.
    if (!groups) return;
    // Kept for later searches. An id that matches no group gives undefined here, and the filter
    // then lets all products through.
    this.selectedGroup = groups.dataList[0];
    this.fetchProductGroupGpsList({ searchText: "", productGroup: this.selectedGroup });
  }
}

/**
 * Expects a text that is folded already, and folds only the fields. One match is enough, and empty
 * fields are passed over.
 */
function filterBySearchText({ ProductName, ProductSerialNo, DeviceSerialCode }: GpsListRow, text: string): boolean {
  return [ProductName, ProductSerialNo, DeviceSerialCode].some((field) => field && folded(field).includes(text));
}
