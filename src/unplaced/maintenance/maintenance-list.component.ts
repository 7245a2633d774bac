/*
 * Lists maintenances with bars for hours and months, and offers dialogs to add one, look at one
 * and filter. The list page gets this component itself as `page` and takes columns, sorting and
 * actions from `list`. A `productId` narrows what can be searched and what `readAll` fetches.
 * Adding and filtering both end in `getEntities`, which brings the table up to date.
 */
import { Component, computed, inject, input, signal } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { type DetailColumn, deviceTimeColumn } from "~/components/list/zep-data-table/columns";
import { MaintenanceDialogs } from "~/components/maintenance/maintenance-dialogs";
import { expandedHours, workingHourOf } from "~/components/maintenance/upkeep";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { MaintenanceList, Product, ProductType } from "~/models/system/records";
import { MaintenanceListService } from "~/providers/entities/maintenance-list.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Texts } from "~/providers/texts/texts";
import { HourBarComponent, MonthBarComponent } from "./period-bar.component";

/** What was last done of each maintenance on the company's products, for other screens to place. */
@Component({
  selector: "app-maintenance-list",
  imports: [MatIcon, MatIconButton, ZepListPageComponent],
  template: `
    <zep-list-page [page]="this">
      <button
        matIconButton
        type="button"
        [attr.aria-label]="texts.get('LCOD_LBL_DETAIL_FILTER')"
        (click)="openFilterDialog()"
      >
        <mat-icon svgIcon="filter_list" />
      </button>
    </zep-list-page>
  `,
})
export class MaintenanceListComponent extends BaseListPageComponent<MaintenanceList> {
  /** With a product its name isn't looked for, and the workbook tells of it alone. */
  readonly productId = input<number>();
  /** On which a maintenance is written down. */
  readonly product = input<Product>();

  protected readonly texts = inject(Texts);
  readonly service = inject(MaintenanceListService);
  readonly #dialogs = inject(MaintenanceDialogs);
  readonly #windows = inject(LazyDialogs);
  /**
   * The language doubles as the name of the field that holds the maintenance's name, in the
   * filters and in the workbook. It is read once, after `texts` is set, as fields are initialised
   * in order; a later change of language doesn't reach it.
   */
  readonly #language = this.texts.currentLanguage as "tr" | "en" | "es";
  readonly #entries = signal<readonly unknown[] | undefined>(undefined);

  /**
   * Computed, since `productId` has no value yet while the fields are initialised. The widths have
   * to match the columns that show: from 960 on there are six, for five data columns and the
   * action. Below that the two bars drop out and four widths remain. The bars and the info dialog
   * read the product, its hours and the links to product types from what `expand` brings along, so
   * shortening it empties them.
   */
  readonly #list = computed<ListDefinition<MaintenanceList>>(() => ({
    expand:
      "Maintenance($expand=MaintenanceToProductType)," +
      `Product($expand=${expandedHours}), ` +
      `ProductType($expand=Icon,${this.service.expandNames<ProductType>("ProductTypeNameTranslation")})`,
    order: "DeviceDateTime desc",
    dataColumns: [
      {
        name: "ProductType.Icon.ImagePath",
        label: "LCOD_LBL_PRODUCT",
        fxShow: "xs",
        type: "image",
        sortDisabled: true,
      },
      { name: "ProductType.ProductTypeNameTranslation[0].Value", label: "LCOD_LBL_PRODUCT_TYPE", fxShow: "xs" },
      { name: "ProductName", label: "LCOD_LBL_PRODUCT", fxShow: "xs", isName: true, sortDisabled: true },
      {
        name: "NextHour",
        label: "LCOD_LBL_MAINTENANCE_TIME",
        fxShow: "md",
        cell: HourBarComponent,
        sortDisabled: true,
      },
      {
        name: "RemainingMonth",
        label: "LCOD_LBL_MAINTENANCE_MONTH",
        fxShow: "md",
        cell: MonthBarComponent,
        sortDisabled: true,
      },
    ],
    layouts: [
      { from: 960, columns: [72, 208, "*", 240, 208, 88], rowHeight: 28 },
      { from: 0, columns: [72, 208, "*", 88], rowHeight: 28 },
    ],
    notExpandable: true,
    actionColumns: [
      {
        icon: "build",
        tooltip: "LCOD_LBL_MAINTENANCE_DETAIL",
        onClick: (row) => this.openMaintenanceInfo(row),
      },
    ],
    filterString: [this.#language, "DeviceSerialCode", ...this.#ifAll("ProductName")],
    filterNumber: ["LocalMaintenanceNo"],
    excel: { title: "LCOD_LBL_MAINTENANCE_LIST", columns: workbookColumns(this.#language) },
  }));

  /**
   * A getter, so that whoever reads `list` as a plain property still follows the signal. It gives
   * the same object until something that the definition reads changes.
   */
  get list() {
    return this.#list();
  }

  /**
   * Reads the list again only if the dialog answers with something truthy; after a cancelled one
   * it stays as it is. Without a `product` the dialog opens with none given.
   */
  async onAddClick(): Promise<void> {
    if (await this.#dialogs.record({ product: this.product() })) this.getEntities();
  }

  /**
   * The working hour is taken from the row as it was loaded, not asked for again.
   */
  openMaintenanceInfo(row: MaintenanceList): Promise<unknown> {
    return this.#dialogs.inform({ row, workingHour: workingHourOf(row.Product?.PeriodicParameterValue) });
  }

  /** What is looked for here leaves the page that shows, other than in the lists with a filter of their own. */
  protected async openFilterDialog(): Promise<void> {
    // The dialog's code is loaded when it is first opened. `#entries` is handed over as the signal
    // itself, not as its present value.
    const filter = await this.#windows.open<string | null>(
      () =>
        import("~/components/list/zep-detailed-filter/zep-detailed-filter-dialog.component").then(
          (m) => m.ZepDetailedFilterDialogComponent,
        ),
      {
        width: "500px",
        disableClose: true,
        data: {
          entries: this.#entries,
          filters: [
            { type: "text", prop: this.#language, label: "LCOD_LBL_NAME", icon: "text_fields" },
            { type: "number", prop: "MaintenanceNumber", label: "LCOD_LBL_NUMBER", icon: "keyboard" },
            { type: "date-range", prop: "DeviceDateTime" },
            ...this.#ifAll({
              type: "text",
              prop: "ProductName",
              label: "LCOD_LBL_PRODUCT_NAME",
              icon: "text_fields",
            }),
          ],
        },
      },
    );
    // Three answers are told apart: undefined leaves filter and list alone, null removes the
    // filter, and a text becomes the new one. Testing for falsy here would make it impossible to
    // clear a filter.
    if (filter === undefined) return;
    this.queryBuilder.setFilter(filter ?? undefined);
    this.getEntities();
  }

  /**
   * Takes a query of its own, so neither the filter nor the page of the shown list carries over. A
   * `productId` of 0 counts as none and fetches the maintenances of all products.
   */
  protected override readAll(): Promise<Response<MaintenanceList>> {
    const [service, productId] = [this.service.setQueryBuilder(new QueryBuilder().setWhole()), this.productId()];
    return productId ? service.getProductMaintenances(productId) : service.fetch();
  }

  /** What only a list of all products needs. */
  #ifAll<const T>(more: T): T[] {
    // Gives a list to spread, so that nothing is left behind where the entry doesn't apply. With
    // product 7 `filterString` ends at "DeviceSerialCode"; without one "ProductName" follows.
    // `const` keeps the literal types of what is passed.
    return this.productId() ? [] : [more];
  }
}

/**
 * Stands outside the class as it needs nothing but the language. The workbook has more columns
 * than the table, and its order is the order here.
 */
function workbookColumns(language: "tr" | "en" | "es"): DetailColumn<MaintenanceList>[] {
  return [
    { name: language, label: "LCOD_LBL_NAME" },
    { name: "LocalMaintenanceNo", label: "LCOD_LBL_MAINTENANCE_NUMBER" },
    {
      name: "ProductName",
      label: "LCOD_LBL_PRODUCT_NAME",
      // The name of the loaded product goes first. The row's own one steps in only for null or
      // undefined, so an empty name stays empty.
      value: ({ Product, ProductName }) => Product?.Name ?? ProductName,
    },
    { name: "DeviceSerialCode", label: "LCOD_LBL_DEVICE" },
    { name: "MaintenanceWorkingHour", label: "LCOD_LBL_CURRENT_HOUR" },
    { name: "MaintenanceKm", label: "LCOD_LBL_CURRENT_KM" },
    deviceTimeColumn("MaintenanceDateTime", "LCOD_LBL_CURRENT_MONTH"),
    { name: "RemainingHour", label: "LCOD_LBL_REMAINING_HOUR" },
    { name: "RemainingKm", label: "LCOD_LBL_REMAINING_KM" },
    { name: "RemainingMonth", label: "LCOD_LBL_REMAINING_MONTH" },
    deviceTimeColumn("MaintenanceDateTime", "LCOD_LBL_DEVICE_DATE"),
    deviceTimeColumn("CreateDateTime", "LCOD_LBL_PARSER_DATE"),
  ];
}
