/*
 * Defines the product list as data: one ListDefinition holds columns, layouts, search, filters,
 * sorting and the Excel export, and the template hands the page itself to the shared list
 * component. read yields ViewProductList rows, while readAll yields Product records, the shape
 * that the Excel columns name. Both go through the product service. Adding a product happens in a
 * dialog that is loaded on demand, and its result decides whether the list is read again.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { maintenanceStatusFilter } from "~/components/maintenance/maintenance-status-filter";
import { productTypeFilter } from "~/components/product-types/product-type-filter";
import { workingStatusFilter } from "~/components/vehicle/working-status-filter";
import { Abilities } from "~/models/abilities";
import { notDeleted } from "~/models/query/conditions";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { Product, ProductType, ViewProductList } from "~/models/system/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { ProductService } from "~/providers/entities/product.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { ProductPictureCellComponent, ProductRowComponent, ProductSignsCellComponent } from "./product-cells";

/**
 * Used by both the normal and the phone search. Type names are not among them, since they sit in
 * translations and go through langSearch.
 */
const texts = ["ProductName", "SerialNo", "DeviceSerialNo"] as const;
/**
 * Path to the first translation of the type. It needs the expand in #typeNames, which is why both
 * the list and the Excel export carry it.
 */
const typeName = "ProductType.ProductTypeNameTranslation[0].Value";
/**
 * Spread first into the data columns, so a column can override it. Sorting by column is off there;
 * the sorter entries name the orders instead.
 */
const still = { fxShow: "xs", sortDisabled: true } as const;

/** All vehicles and machines, those that run first, with what each of them needs. */
@Component({
  selector: "product-list-page",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ProductListPage extends BaseListPageComponent<ViewProductList, Product> {
  /**
   * No service is set here: read and readAll below fetch the rows themselves.
   */
  readonly service = null;
  readonly #products = inject(ProductService);
  readonly #types = inject(ProductTypeService);
  readonly #dialogs = inject(LazyDialogs);
  /**
   * Must stand above list, whose initializer reads it, and below #types, which it calls: class
   * fields are set in the order in which they are written.
   */
  readonly #typeNames = `ProductType($expand=${this.#types.expandNames<ProductType>("ProductTypeNameTranslation")})`;

  /**
   * Widths in layouts go by position: the six data columns first, then the action column. From 960
   * up the third width is 0, so ProductTypeName takes no room; below that it gets "*", while
   * ProductName and the separate type column are 0. A new column therefore needs a width at the
   * same place in each layout. Names differ by source as well: the list reads ProductName from the
   * view, the export reads Name from the product.
   */
  readonly list: ListDefinition<ViewProductList, Product> = {
    expand: this.#typeNames,
    order: "CalculatedStatus desc",
    dataColumns: [
      { ...still, name: "ImagePath", label: "LCOD_LBL_PRODUCT", cell: ProductPictureCellComponent },
      { ...still, name: "ProductName", label: "LCOD_LBL_NAME", isName: true },
      {
        ...still,
        name: "ProductTypeName",
        label: "LCOD_LBL_NAME",
        type: "multi-line",
        names: ["ProductName", typeName],
        isName: true,
      },
      { ...still, name: "SerialNo", label: "LCOD_LBL_SERIAL_NO" },
      { ...still, name: typeName, label: "LCOD_LBL_PRODUCT_TYPE" },
      { ...still, name: "FaultCount", label: "LCOD_LBL_VEHICLE_STATUS", cell: ProductSignsCellComponent },
    ],
    layouts: [
      { from: 1200, columns: [88, "30%", 0, 160, 192, "*", 96], rowHeight: 28 },
      // The signs are symbols alone, so the names get the room.
      { from: 960, columns: [88, "*", 0, 144, 176, 112, 96], rowHeight: 28 },
      // The type stands below the name.
      { from: 0, columns: [88, 0, "*", 144, 0, 112, 96], rowHeight: 44 },
    ],
    phoneRow: ProductRowComponent,
    details: [],
    actionColumns: [
      {
        name: "Action",
        label: "LCOD_LBL_VEHICLE_DETAILS",
        fxShow: "xs",
        icon: "play_circle",
        tooltip: "LCOD_LBL_VEHICLE_DETAILS",
        routerLink: "/products",
        hasRouteParam: true,
      },
    ],
    filterString: texts,
    langSearch: ["ProductType/ProductTypeNameTranslation"],
    phoneSearch: { filterString: texts },
    hasFilterDialog: true,
    detailedFilters: [
      { type: "text", prop: "ProductName", label: "LCOD_LBL_NAME", icon: "business" },
      { type: "text", prop: "SerialNo", label: "LCOD_LBL_SERIAL_NO", icon: "keyboard" },
      { type: "text", prop: "DeviceSerialNo", label: "LCOD_LBL_DEVICE_SERIAL_NO", icon: "keyboard" },
      productTypeFilter(this.#types, "ProductTypeId"),
      maintenanceStatusFilter("FinalMaintenanceStatus", ["expired", "upcoming", "ok"]),
      workingStatusFilter("CalculatedStatus"),
      {
        type: "change-status",
        prop: "StatusId",
        label: "LCOD_LBL_STATUS",
        icon: "text_fields",
        data: [
          { value: "LCOD_LBL_ACTIVE", label: 1 },
          { value: "LCOD_LBL_PASSIVE", label: 2 },
        ],
      },
      { type: "date-range", prop: "CreatedTime" },
    ],
    sorter: [
      { label: "LCOD_LBL_ENGINE_RUNNING", prop: "CalculatedStatus", type: "status" },
      { label: "LCOD_LBL_PRODUCT_NAME", prop: "ProductName", type: "string" },
      { label: "LCOD_LBL_SERIAL_NO", prop: "SerialNo", type: "string" },
      { label: "LCOD_LBL_CREATE_TIME", prop: "CreatedTime", type: "date" },
    ],
    add: { ability: Abilities.productAdd, onClick: () => void this.addProduct() },
    excel: {
      title: "LCOD_LBL_PRODUCT_LIST",
      expand: `Status, Device, ${this.#typeNames}`,
      columns: [
        { name: "Name", label: "LCOD_LBL_NAME" },
        { name: "SerialNo", label: "LCOD_LBL_SERIAL_NO" },
        { name: typeName, label: "LCOD_LBL_PRODUCT_TYPE" },
        { name: "Device.SerialCode", label: "LCOD_LBL_DEVICE" },
        { name: "Status.Name", label: "LCOD_LBL_STATUS", pipe: "translate" },
        { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", pipe: "date" },
        { name: "UpdatedTime", label: "LCOD_LBL_UPDATED_TIME", pipe: "date" },
      ],
    },
  };

  async addProduct(): Promise<void> {
    const load = async () => (await import("./add-product-dialog.component")).AddProductDialogComponent;
    // A truthy result from the dialog has the list read again; closing it without a result leaves
    // the rows as they are.
    if (await this.#dialogs.open(load, { width: "712px" })) this.getEntities();
  }

  protected override read(query: QueryBuilder): Promise<Response<ViewProductList>> {
    return this.#products.getViewProductList(query);
  }

  protected override readAll(query: QueryBuilder): Promise<Response<Product>> {
    // Unlike read, which passes the query on as it is, this narrows it with notDeleted before
    // fetching.
    return this.#products.setQueryBuilder(query.within(notDeleted)).fetch();
  }
}
