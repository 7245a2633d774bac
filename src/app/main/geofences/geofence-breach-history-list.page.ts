import { Component, DestroyRef, forwardRef, inject, signal } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { type SideEntry, SideList } from "~/components/frames/side-list";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { RestrictTypePipePipe } from "~/components/list/value-pipes";
import { debtStatusFilter } from "~/components/operators/debt-status-filter";
import { holderSearch } from "~/components/products/assigned-products";
import { workingStatusFilter } from "~/components/vehicle/working-status-filter";
import { ConstantProductParameter } from "~/models/constant-product-parameter";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { GeofenceBreach } from "~/models/system/records";
import { DeviceService } from "~/providers/entities/device.service";
import { GeofenceBreachService } from "~/providers/entities/geofence-breach.service";
import { GeofenceService } from "~/providers/entities/geofence.service";
import { GpsHistoryService } from "~/providers/entities/gps-history.service";
import { dialogWidth } from "~/providers/platform/dialog-width";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { reasonOf } from "~/providers/rest/reason";
import { Texts } from "~/providers/texts/texts";
import { type Breach, BreachHost } from "./breach";
import {
  BreachOperatorComponent,
  BreachProductComponent,
  BreachStatusComponent,
  BreachTimeComponent,
  BreachWorkingStateComponent,
} from "./breach-cells";
import { BreachRowComponent } from "./breach-row.component";

/** Which products left the chosen geofence or entered it against its rule, for how long, and where they were then. */
@Component({
  selector: "geofence-breach-history-list-page",
  imports: [ZepListPageComponent],
  providers: [{ provide: BreachHost, useExisting: forwardRef(() => GeofenceBreachHistoryListPage) }],
  template: `<zep-list-page [page]="this" />`,
})
export class GeofenceBreachHistoryListPage extends BaseListPageComponent<Breach> implements BreachHost {
  readonly service = null;
  override readonly tableSize = 10;
  readonly #breaches = inject(GeofenceBreachService);
  readonly #geofences = inject(GeofenceService);
  readonly #positions = inject(GpsHistoryService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);
  readonly #destroyed = inject(DestroyRef);
  readonly loadingStates = signal<ReadonlySet<number>>(new Set());

  override readonly side = new SideList({
    title: "LCOD_LBL_GEOFENCE_BREACH",
    read: () => this.getGeofences(),
    chosenActions: [],
    isFoldable: true,
    keepsOrder: true,
    keepsSearch: true,
  });

  readonly list: ListDefinition<Breach> = {
    expand:
      "Product($expand=ViewProductList,Debt($filter=DebtStatusId eq 1; $expand=UserOperator)), " +
      "GeofenceDefinition($orderby=Id desc;$top=1)",
    order: "Id desc",
    dataColumns: [
      { name: "Product.Name", label: "LCOD_LBL_PRODUCT", fxShow: "xs", cell: BreachProductComponent },
      {
        name: "Product.Debt[0].UserOperator.Name",
        label: "LCOD_LBL_USER_OPERATOR",
        fxShow: "xs",
        cell: BreachOperatorComponent,
        sortDisabled: true,
      },
      { name: "BreachStatus", label: "LCOD_LBL_BREACH_STATUS", fxShow: "xs", cell: BreachStatusComponent },
      { name: "TimeDifference", label: "LCOD_LBL_BREACH_TIME", fxShow: "xs", cell: BreachTimeComponent },
      {
        name: "Product.ViewProductList.CalculatedStatus",
        label: "LCOD_LBL_ENGINE_RUNNING",
        fxShow: "xs",
        cell: BreachWorkingStateComponent,
      },
    ],
    layouts: [
      { from: 1080, columns: ["*", 156, 172, 196, 168, 120, 72], rowHeight: 44 },
      { from: 940, columns: ["*", 156, 172, 196, 112, 120, 72], rowHeight: 44, rest: 112 },
      { from: 0, columns: ["*", 132, 152, 152, 72, 88, 72], rowHeight: 44, rest: 112 },
    ],
    phoneRow: BreachRowComponent,
    notExpandable: true,
    actionColumns: [
      {
        name: "Action",
        label: "LCOD_LBL_MOVEMENT_HISTORY",
        fxShow: "sm",
        icon: "pin_drop",
        tooltip: "LCOD_LBL_MOVEMENT_HISTORY",
        routerLink: "/geofence-breach/map",
        hasRouteParam: true,
      },
      {
        name: "GetAddress",
        label: "LCOD_LBL_ADDRESS",
        fxShow: "sm",
        icon: "my_location",
        tooltip: "LCOD_LBL_ADDRESS",
        onClick: (breach) => this.openAddressDialog(breach),
      },
    ],
    filterString: [
      "Product/Name",
      "GeofenceDefinition/Name",
      "Product/SerialNo",
      "Product/ViewProductList/DeviceSerialNo",
    ],
    filterArray: holderSearch.map((search) => ({ ...search, parentProp: "Product/Debt" })),
    hasFilterDialog: true,
    detailedFilters: [
      { type: "text", prop: "GeofenceDefinition/Name", label: "LCOD_LBL_NAME", icon: "text_fields" },
      { type: "text", prop: "Product/Name", label: "LCOD_LBL_PRODUCT", icon: "text_fields" },
      { type: "text", prop: "Product/SerialNo", label: "LCOD_LBL_PRODUCT_SERIAL_NO", icon: "text_fields" },
      { type: "operator", prop: "UserOperator/Name", parentProp: "Product", label: "LCOD_LBL_USER_OPERATOR_NAME" },
      {
        type: "operator",
        prop: "UserOperator/Surname",
        parentProp: "Product",
        label: "LCOD_LBL_USER_OPERATOR_SURNAME",
      },
      workingStatusFilter("Product/ViewProductList/CalculatedStatus"),
      { ...debtStatusFilter, parentProp: "Product" },
      {
        type: "change-status",
        prop: "BreachStatus",
        label: "LCOD_LBL_BREACH_STATUS",
        data: [
          { value: "LCOD_LBL_BREACH_CONTINUE", label: "'Open'" },
          { value: "LCOD_LBL_BREACH_END", label: "'Close'" },
          { value: "LCOD_LBL_BREACH_NOT", label: "'Unknow'" },
        ],
      },
      {
        type: "zep-device-chips-autocomplete",
        prop: "DeviceSerialNo",
        parentProp: "Product/ViewProductList",
        label: "LCOD_LBL_DEVICE_NAME",
        service: inject(DeviceService),
        displayName: ["SerialCode"],
        childObj: "SerialCode",
      },
      { type: "date-range", prop: "FirstBreachDateTime", label: "LCOD_LBL_START_DATE" },
      { type: "date-range", prop: "LastBreachDateTime", label: "LCOD_LBL_LAST_MESSAGE_DATE" },
    ],
  };

  protected async getGeofences(): Promise<SideEntry[]> {
    const query = new QueryBuilder().setSelect("Id,Name,RestrictType").setOrder("Id desc");
    const { dataList } = await this.#geofences.setQueryBuilder(query).fetch();
    const rules = new RestrictTypePipePipe();
    return dataList.map(({ Id, Name, RestrictType }) => ({
      id: Id,
      name: Name,
      remark: { label: "LCOD_LBL_ALARM_TYPE", text: this.#texts.get(rules.transform(RestrictType)) },
    }));
  }

  /** Tells the address of the place that stands for a breach. */
  async openAddressDialog(breach: Breach): Promise<void> {
    const { Id, ProductId, FirstBreachDateTime, LastBreachDateTime } = breach;
    if (this.loadingStates().has(Id)) return;
    this.loadingStates.update((ids) => new Set(ids).add(Id));
    try {
      const { body } = await this.#positions.getGpsHistoryForAddress(
        ProductId,
        FirstBreachDateTime,
        LastBreachDateTime,
      );
      // The user may have gone on to something else.
      if (this.#destroyed.destroyed || !this.dataSource()?.some((row) => row.Id === Id)) return;
      if (!body?.Latitude || !body.Longitude)
        return this.#notices.showSnackBar("info", this.#texts.get("LCOD_LBL_NO_LOC_FOUND"));
      void this.#tellAddress(body.Latitude, body.Longitude);
    } catch (error) {
      this.#notices.showSnackBar("error", reasonOf(error, this.#texts));
    } finally {
      this.loadingStates.update((ids) => new Set([...ids].filter((id) => id !== Id)));
    }
  }

  protected override async read(query: QueryBuilder): Promise<Response<Breach>> {
    const { id } = this.side.chosen()!;
    const page = await this.#breaches.setQueryBuilder(query).getGeofenceBreachIdByGeofenceId(id);
    const longest = Math.max(...page.dataList.map(lengthOf));
    const dataList = page.dataList.map((breach) => ({
      ...breach,
      BreachTime: ConstantProductParameter.generateTimeMessageFromSeconds(breach.TimeDifference, this.#texts),
      share: lengthOf(breach) && lengthOf(breach) / longest,
    }));
    return { ...page, data: undefined, dataList };
  }

  async #tellAddress(lat: number, lng: number): Promise<void> {
    await this.#dialogs.open(
      async () => (await import("~/components/vehicle/zep-address-dialog.component")).ZepAddressDialogComponent,
      { ...dialogWidth(), data: { lat, lng }, panelClass: "area-breach-address-dialog" },
    );
    this.getEntities();
  }
}

function lengthOf({ TimeDifference }: GeofenceBreach): number {
  return Math.max(0, TimeDifference ?? 0);
}
