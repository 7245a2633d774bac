import { Component, inject, input } from "@angular/core";
import { takeUntilDestroyed } from "@angular/core/rxjs-interop";
import { ActivatedRoute } from "@angular/router";

import { BaseMapPageComponent, type KeptRows } from "~/components/vehicle/base-map-page.component";
import type { MapFilter } from "~/components/vehicle/zep-drawer/zep-drawer.component";
import { VehicleMapComponent } from "~/components/vehicle/vehicle-map.component";
import { QueryBuilder } from "~/models/query/query-builder";
import { localKeys } from "~/models/storage-keys";
import type { GpsListRow, ProductGroup } from "~/models/system/records";
import { GpsListService } from "~/providers/entities/gps-list.service";
import { ProductGroupService } from "~/providers/entities/product-group.service";
import { UnitTypeService } from "~/providers/entities/unit-type.service";
import { CacheService } from "~/providers/platform/cache.service";
import { InformationService } from "~/providers/platform/information.service";
import { TokenStorage } from "~/providers/session/token-storage.service";

/** Minutes for which the positions are kept. */
const CACHE_MINUTES = 2;

/** The live map: where every product of the company was last, with a list to find one and all that is known of it. */
@Component({
  selector: "zep-map",
  imports: [VehicleMapComponent],
  template: `<vehicle-map [page]="this" [hasHandles]="!sidePanelClosed()" />`,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class MapPage extends BaseMapPageComponent {
  /** Another screen shows the map without its drawers. */
  readonly sidePanelClosed = input(false);

  readonly #cache = inject(CacheService);
  readonly #positions = inject(GpsListService);
  readonly #groups = inject(ProductGroupService);
  readonly #unitTypes = inject(UnitTypeService);
  readonly #notices = inject(InformationService);

  /** They could not be read. The next read of positions tries again. */
  #lacksUnitTypes = false;
  companyId?: string;
  /** The fleet that the address names. It holds until another one is chosen. */
  selectedGroupId?: number;
  selectedGroup?: ProductGroup;
  /** What the user has asked for last. The fleet of the address may come in later and must not undo it. */
  #filter: MapFilter = { searchText: "" };

  constructor() {
    super();
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((parameters) => {
        this.polygonDrawingActive.set(Boolean(parameters.get("polygonDrawingActive")));
        const groupId = parameters.get("selectedGroupId") ?? "";
        if (/^\d+$/.test(groupId)) this.selectedGroupId = Number(groupId);
      });
    void inject(TokenStorage)
      .getCompanyId()
      .then((companyId) => {
        this.companyId = companyId;
        void this.fetchProductGpsList();
        void this.fetchUnitType();
      });
  }

  override async fetchProductGpsList(): Promise<void> {
    if (this.#lacksUnitTypes) void this.fetchUnitType();
    const isShown = await this.show(this.#keptRows());
    if (isShown && this.selectedGroupId !== undefined) await this.#openGroup(this.selectedGroupId);
  }

  async fetchUnitType(): Promise<void> {
    const query = new QueryBuilder()
      .setFilter("MapView eq true")
      .setExpand(this.#unitTypes.expandNames("UnitTypeTranslation"));
    const types = await this.#unitTypes
      .setQueryBuilder(query)
      .fetch()
      .catch(() => undefined);
    this.#lacksUnitTypes = !types;
    if (types) this.unitTypeList.set(types.dataList);
  }

  override fetchProductGroupGpsList(filter: MapFilter): void {
    this.#filter = filter;
    const productGroup = filter.productGroup ?? this.selectedGroup;
    const lacksMembers = !!productGroup && !productGroup.ProductGroupToProduct;
    this.isNarrowing.set(lacksMembers);
    if (lacksMembers) void this.#readMembers(filter, productGroup);
    else super.fetchProductGroupGpsList({ ...filter, productGroup });
  }

  protected override async readPositions(): Promise<GpsListRow[]> {
    const rows = await this.#positions.fetchCustom();
    this.#cache.setCache(localKeys.gpsList, rows, CACHE_MINUTES, this.companyId);
    return rows;
  }

  #keptRows(): KeptRows | undefined {
    const end = this.#cache.endOf(localKeys.gpsList) ?? 0;
    const rows = this.#cache.getCache<GpsListRow[]>(localKeys.gpsList, this.companyId);
    return rows ? { rows, readAt: end - this.#cache.calculateCacheDuration(CACHE_MINUTES) } : undefined;
  }

  /** The list names the fleets alone. */
  async #readMembers(filter: MapFilter, fleet: ProductGroup): Promise<void> {
    const groups = await this.#groups.withMembers(`Id eq ${fleet.Id}`).catch(() => undefined);
    // The user may have asked for something else since.
    if (filter !== this.#filter) return;
    this.isNarrowing.set(false);
    if (!groups) return this.#notices.showSnackBar("error", this.texts.own("listFailed"));
    const productGroup = groups.at(0) ?? { ...fleet, ProductGroupToProduct: [] };
    this.fetchProductGroupGpsList({ ...filter, productGroup });
  }

  async #openGroup(id: number): Promise<void> {
    const groups = await this.#groups.withMembers(`Id eq ${id}`).catch(() => undefined);
    // All vehicles would pass for those of the fleet.
    if (!groups) return this.#notices.showSnackBar("error", this.texts.own("listFailed"));
    this.selectedGroup = groups.at(0);
    this.fetchProductGroupGpsList(this.#filter);
  }
}
