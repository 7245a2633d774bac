/*
 * Lists reported faults for the whole company or for a single product, with filters, a row for
 * phones and a workbook export. The product comes from the URL or else from the input; it decides
 * both which request read makes and whether the list offers a filter by product name. The page
 * describes itself in list and fetches in read, and the template passes the whole page to
 * zep-list-page.
 */
import { Component, computed, inject, input } from "@angular/core";
import { Router } from "@angular/router";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { type DetailColumn, deviceTimeColumn } from "~/components/list/zep-data-table/columns";
import { Abilities } from "~/models/abilities";
import { deviceTime } from "~/models/device-time";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { FaultList } from "~/models/system/records";
import { FaultListService } from "~/providers/entities/fault-list.service";
import { ProductGroupService } from "~/providers/entities/product-group.service";
import { expandedFault } from "./expanded-fault";
import { FaultNameCellComponent } from "./fault-name-cell.component";
import { FaultRowComponent } from "./fault-row.component";
import { FaultStatusComponent } from "./fault-status.component";

/**
 * Columns of the exported workbook alone. Product and Device are nested records, so the excel
 * entry in the list has to expand both; a column from another relation needs its name added there.
 */
const workbookColumns: readonly DetailColumn<FaultList>[] = [
  { name: "Spn", label: "SPN" },
  { name: "Fmi", label: "FMI" },
  { name: "Oc", label: "OC" },
  { name: "Product.Name", label: "LCOD_LBL_PRODUCT_NAME" },
  { name: "Device.SerialCode", label: "LCOD_LBL_DEVICE" },
  { name: "SourceCanId", label: "LCOD_LBL_CAN_ID" },
  deviceTimeColumn("DeviceDateTime", "LCOD_LBL_DEVICE_DATE"),
  deviceTimeColumn("ParserDateTime", "LCOD_LBL_PARSER_DATE"),
];

/** What the company's products report as faults, or one of them: what is active now comes first. */
@Component({
  selector: "fault-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class FaultListPage extends BaseListPageComponent<FaultList> {
  /** The product whose faults are listed; on a product's page, that one. */
  readonly productId = input<number>();

  readonly service = inject(FaultListService);
  readonly #fleets = inject(ProductGroupService);
  /**
   * A path such as /products/42/faults gives 42. Without a match Number(undefined) is NaN, and ||
   * turns that, like 0, into undefined. The URL is read once, when the page is created, so a later
   * navigation that keeps this instance doesn't change it.
   */
  readonly #productIdFromUrl = Number(/products\/(\d+)/.exec(inject(Router).url)?.[1]) || undefined;
  /**
   * The URL wins over the input. Being computed, it follows an input that is set or changed after
   * construction.
   */
  readonly #product = computed(() => this.#productIdFromUrl ?? this.productId());

  /**
   * Computed because the filters depend on the product: with one known, the filter for its name is
   * left out. The definition is built anew when the product changes.
   */
  readonly #list = computed<ListDefinition<FaultList>>(() => ({
    expand: expandedFault(this.service),
    order: "FaultStatus desc, DeviceDateTime desc",
    dataColumns: [
      {
        name: "FaultDefinition.FaultTranslation[0].Value",
        label: "LCOD_LBL_FAULT_DEFINITION_WITH_SPN_FMI",
        fxShow: "xs",
        cell: FaultNameCellComponent,
      },
      {
        name: "Product.Name",
        label: "LCOD_LBL_PRODUCT_NAME",
        fxShow: "xs",
        type: "multi-line",
        names: ["Product.Name", "Product.SerialNo"],
        sortDisabled: true,
      },
      {
        name: "FaultStatus",
        label: "LCOD_LBL_FAULT_STATUS",
        fxShow: "xs",
        cell: FaultStatusComponent,
        isWhole: true,
        sortDisabled: true,
      },
      {
        name: "DeviceDateTime",
        label: "LCOD_LBL_ALARM_DATE",
        fxShow: "xs",
        // The pipe gets what deviceTime makes of the field, not the stored value; the phone row
        // converts it the same way.
        value: (row) => deviceTime(row.DeviceDateTime),
        pipe: "longDateWithSecond",
        isWhole: true,
      },
    ],
    layouts: [
      { from: 1100, columns: ["*", 348, 108, 188, 72], rowHeight: 28, rest: 376 },
      { from: 860, columns: ["*", 256, 108, 188, 72], rowHeight: 44, rest: 232 },
      { from: 0, columns: ["*", 168, 108, 188, 72], rowHeight: 44, rest: 232 },
    ],
    isAlarming: ({ FaultStatus }) => FaultStatus,
    phoneRow: FaultRowComponent,
    notExpandable: true,
    actionColumns: [
      {
        // On phones the row has a link of its own.
        fxShow: "sm",
        icon: "notes",
        tooltip: "LCOD_LBL_FAULT_HISTORY",
        routerLink: "/faults/history",
        hasRouteParam: true,
        authorizeAbility: Abilities.faultListView,
      },
    ],
    filterString: ["Product/Name", "Product/SerialNo", "Device/SerialCode"],
    filterNumber: ["Spn", "Fmi", "DisplayCode", "WarningCode"],
    langSearch: ["FaultDefinition/FaultTranslation"],
    phoneSearch: {
      filterString: ["Product/Name", "Product/SerialNo", "Device/SerialCode"],
      langSearch: ["FaultDefinition/FaultTranslation"],
    },
    hasFilterDialog: true,
    detailedFilters: [
      {
        type: "chips-auto-complete",
        parentProp: "Product/ProductGroupToProduct",
        prop: "GroupId",
        label: "LCOD_LBL_FLEET",
        childObj: "Id",
        displayName: ["Name"],
        customSearch: this.#fleets.autoSearch,
      },
      { type: "number", prop: "WarningCode", label: "LCOD_LBL_WARNING_CODE", icon: "keyboard" },
      { type: "number", prop: "Spn", label: "LCOD_LBL_SPN", icon: "keyboard" },
      { type: "number", prop: "Fmi", label: "LCOD_LBL_FMI", icon: "keyboard" },
      { type: "number", prop: "DisplayCode", label: "LCOD_LBL_DISPLAY_CODE", icon: "keyboard" },
      { type: "number", prop: "Oc", label: "LCOD_LBL_OC", icon: "keyboard" },
      { type: "date-range", prop: "DeviceDateTime" },
      { type: "boolean", prop: "FaultStatus", label: "LCOD_LBL_FAULT_STATUS", icon: "keyboard" },
      ...(this.#product()
        ? []
        : [{ type: "text", prop: "Product/Name", label: "LCOD_LBL_PRODUCT_NAME", icon: "text_fields" } as const]),
    ],
    excel: { title: "LCOD_LBL_FAULT_LIST", expand: "Product, Device", columns: workbookColumns },
  }));

  /**
   * Gives the current definition as a plain property; a template or computed that reads it still
   * depends on the product.
   */
  get list() {
    return this.#list();
  }

  protected override read(query: QueryBuilder): Promise<Response<FaultList>> {
    // Neither request below takes the query as an argument, so it has to be set on the service
    // first.
    const service = this.service.setQueryBuilder(query);
    const product = this.#product();
    // With product 42 the request is for that product's faults; undefined leads to the general
    // fetch.
    return product ? service.getProductFaultLists(product) : service.fetch();
  }
}
