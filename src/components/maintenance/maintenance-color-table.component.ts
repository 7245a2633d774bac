/*
 * Reads all rows of one product at once and does the ordering and paging itself. Each request for
 * a page goes through read(), which fetches rows only when none are kept or the filter has
 * changed, and otherwise cuts the page from the kept ones. Fetching rows also starts the read of
 * the working hours shown above the list, and joins the periods of the product's type to each row.
 */
import { Component, computed, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import { ConstantParameters } from "~/models/constant-parameters";
import { Kept } from "~/models/kept";
import { pageOf } from "~/models/query/page-of";
import { QueryBuilder } from "~/models/query/query-builder";
import { Response } from "~/models/response";
import { roundedText } from "~/models/rounded-text";
import { sorted } from "~/models/sorted";
import type { Maintenance, MaintenanceToProductType, Product, ProductType } from "~/models/system/records";
import { MaintenanceListService } from "~/providers/entities/maintenance-list.service";
import { MaintenanceService } from "~/providers/entities/maintenance.service";
import { PeriodicParameterValueService } from "~/providers/entities/periodic-parameter-value.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { idInAddress } from "~/providers/platform/id-in-address";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";
import { type ProductUpkeep, withPeriods } from "./product-upkeep";
import { expandedHours, workingHourOf } from "./upkeep";
import { barsColumn, stateColumn } from "./upkeep-columns";

const NEWEST_FIRST = "MaintenanceDateTime desc";

/** What was last done on a product of each kind of maintenance, and when the next is due. */
@Component({
  selector: "app-maintenance-color-table",
  imports: [ZepListPageComponent],
  template: `
    <p>{{ texts.get("LCOD_LBL_DIFFERENT_WORKING_TIME") }}: {{ workingHour() }}</p>
    <zep-list-page [page]="this" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template: auto minmax(0, 1fr) / minmax(0, 1fr);
      height: 100%;
      background: var(--mat-sys-surface);
    }

    p {
      margin: 0;
      padding: 12px 16px 0;
      font: var(--mat-sys-title-small);
      font-weight: 600;
    }
  `,
})
export class MaintenanceColorTableComponent extends BaseListPageComponent<ProductUpkeep> {
  /** The product; that of the page's address without one. */
  readonly productId = input<number>();
  /** Hosts have it at hand, but all that shows is read anew. */
  readonly product = input<Product>();

  protected readonly texts = inject(Texts);
  readonly #states = inject(MaintenanceListService);
  readonly #types = inject(ProductTypeService);
  readonly #values = inject(PeriodicParameterValueService);
  /**
   * The expand for the translated names, used for the rows and for the periods alike.
   */
  readonly #names = inject(MaintenanceService).expandNames<Maintenance>("MaintenanceTranslation");
  readonly #addressId = idInAddress();
  /**
   * The input goes before the address. With neither, read() gives an empty list.
   */
  readonly #productId = computed(() => this.productId() ?? this.#addressId);
  readonly service = null;
  /**
   * Also tells a first page from paging: #orderOf compares the size of each query with it.
   */
  override readonly tableSize = 10;
  /**
   * Set up once with the component. It calls #languageField(), which reads the texts, so these
   * have to be injected above it.
   */
  readonly list: ListDefinition<ProductUpkeep> = {
    dataColumns: [
      { name: "Maintenance.MaintenanceTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs" },
      {
        name: "MaintenanceWorkingHour",
        label: "LCOD_LBL_MAINTENANCE_WORKING_HOUR",
        fxShow: "md",
        value: ({ MaintenanceWorkingHour, MaintenanceKm }) => this.#reading(MaintenanceWorkingHour, MaintenanceKm),
      },
      { name: "MaintenanceDateTime", label: "LCOD_LBL_OCCURED_MAINTENANCE_DATE", fxShow: "md", pipe: "longDay" },
      {
        name: "NextMaintenanceWorkingHour",
        label: "LCOD_LBL_MAINTENANCE_DATE",
        fxShow: "md",
        // Next hours of 0 count as none and are left out, unlike the hours of the column above,
        // where 0 is shown.
        value: ({ NextMaintenanceWorkingHour, NextKm }) => this.#reading(NextMaintenanceWorkingHour || null, NextKm),
      },
      { name: "NextMaintenanceDateTime", label: "LCOD_LBL_NEXT_MAINTENANCE_DATE", fxShow: "md", pipe: "longDay" },
      { ...barsColumn, name: "DayPeriod" },
      stateColumn,
    ],
    layouts: [
      { from: 1440, columns: ["*", 184, 152, 160, 152, 380, 148, 72], rowHeight: 28 },
      { from: 1208, columns: ["*", 176, 148, 152, 148, 204, 148, 72], rowHeight: 44 },
      // The bars tell the next hours, too.
      { from: 960, columns: ["*", 0, 148, 0, 148, 212, 148, 72], rowHeight: 44 },
      { from: 0, columns: ["*", 212, 176], rowHeight: 44 },
    ],
    details: [{ name: "Description", label: "LCOD_LBL_DESCRIPTION" }],
    actionColumns: [
      {
        fxShow: "md",
        icon: "history",
        tooltip: "LCOD_LBL_MAINTENANCE_HISTORY",
        routerLink: "/maintenances/history",
        queryParams: { maintenanceId: "MaintenanceId", productId: "ProductId" },
        authorizeAbility: Abilities.maintenanceListView,
      },
    ],
    filterNumber: ["LocalMaintenanceNo"],
    langSearch: ["Maintenance/MaintenanceTranslation"],
    phoneSearch: { filterNumber: ["LocalMaintenanceNo"] },
    hasFilterDialog: true,
    detailedFilters: [
      { type: "text", prop: this.#languageField(), label: "LCOD_LBL_NAME", icon: "text_fields" },
      { type: "number", prop: "MaintenanceNumber", label: "LCOD_LBL_NUMBER", icon: "keyboard" },
      { type: "date-range", prop: "MaintenanceDateTime" },
    ],
  };

  /** What the product has worked, which is known before any maintenance is. */
  readonly #hours = new Reading<number | undefined>();
  /**
   * Unknown hours and 0 both show as "-".
   */
  protected readonly workingHour = computed(() => {
    const hours = this.#hours.value();
    return hours ? `${roundedText(hours, 2)} ${this.texts.get("LCOD_LBL_HOUR")}` : "-";
  });

  /** All rows of the last search. Its pages and its order are made of them. */
  readonly #rows = new Kept<readonly ProductUpkeep[]>();
  #filter?: string;
  #order?: string;

  protected override async read(query: QueryBuilder): Promise<Response<ProductUpkeep>> {
    const productId = this.#productId();
    // Answered without a request, as there is no product to ask for.
    if (productId === undefined) return new Response([], 200);
    const filter = query.filterProp;
    // Has to happen before the rows are asked for, or the kept ones of the old filter would be
    // given out. A query that differs only in page or order leaves them in place.
    if (filter !== this.#filter) this.#rows.forget();
    this.#filter = filter;
    const rows = await this.#rows.get(() => this.#readRows(productId, filter));
    // An order is a field and a direction with a blank between them: "MaintenanceDateTime desc"
    // sorts by that field of the row, the latest first.
    const [field, direction] = this.#orderOf(query, rows.length).split(" ");
    const valueOf = (row: ProductUpkeep) => row[field as keyof ProductUpkeep];
    // Sorted before it is cut, so that the order runs across all pages and not just within one.
    return pageOf(sorted(rows, valueOf, direction as "asc" | "desc"), query);
  }

  /** The user's last order. Until he asks for one, whoever goes through a short list begins with its oldest row. */
  #orderOf({ orderByProp: order, top, skip }: QueryBuilder, length: number): string {
    // "Id" doesn't count as an order the user asked for. One he did ask for is remembered and also
    // used for later queries that bring none.
    if (order && order !== "Id") this.#order = order;
    // A query that skips rows or wants another number than tableSize counts as paged. Of 8 rows,
    // one asked for with a size of 1 comes from the oldest end; the first page of 10 shows the
    // newest first. With 25 rows it is newest first in both cases.
    const isPaged = !!skip || top !== this.tableSize;
    return this.#order ?? (isPaged && length <= this.tableSize ? "MaintenanceDateTime asc" : NEWEST_FIRST);
  }

  async #readHours(productId: number): Promise<number | undefined> {
    // Asks for the one parameter that holds the working hours, not for all values of the product.
    const query = new QueryBuilder().setSelect("*").setFilter(`ParameterId eq ${ConstantParameters.workingHour}`);
    const values = this.#values.setQueryBuilder(query);
    return workingHourOf((await values.getProductPeriodicParameterValues(productId)).dataList);
  }

  async #readRows(productId: number, filter?: string): Promise<readonly ProductUpkeep[]> {
    // Not awaited: the rows don't wait for the hours, which appear above the list when they
    // arrive.
    void this.#hours.start(() => this.#readHours(productId));
    const query = new QueryBuilder()
      .setFilter(filter)
      .setExpand(
        `Maintenance($expand=${this.#names},MaintenanceToProductType),` +
          `Product($expand=${expandedHours}, ProductType($expand=Icon,${this.#types.expandNames<ProductType>("ProductTypeNameTranslation")}))`,
      )
      .setOrder(NEWEST_FIRST)
      .setTop(this.tableSize)
      .setSkip(0);
    const readPage = () => this.#states.setQueryBuilder(query).getProductMaintenances(productId);
    let page = await readPage();
    // The first answer tells how many rows there are. With 37 of them it brings 10, and a second
    // read with a size of 37 brings all; up to 10 rows need no second read. Ordering here would be
    // wrong with only a part of them.
    if (page.totalCount > page.dataList.length) {
      query.setTop(page.totalCount);
      page = await readPage();
    }
    // All rows are of the same product, so the first one tells the type. An empty list has none,
    // and the periods aren't read.
    const typeId = page.dataList.at(0)?.Product?.ProductTypeId;
    const periods = typeId ? await this.#readPeriods(typeId) : undefined;
    return page.dataList.map((row) => withPeriods(row, periods));
  }

  /** Without the periods the rows still tell what was done. */
  async #readPeriods(typeId: number): Promise<readonly MaintenanceToProductType[] | undefined> {
    const query = new QueryBuilder().setSelect("*").setExpand(`Maintenance($expand=${this.#names})`);
    try {
      return (await this.#types.getProductTypesMaintenances(typeId, query)).dataList;
    } catch {
      // The error ends here, as it would otherwise fail the whole read of the rows.
      return undefined;
    }
  }

  /** The rows have a field for the name in each language. */
  #languageField() {
    // Makes the first letter a capital: "tr" becomes "Tr". The cast only satisfies the type of
    // prop; the real value follows the current language at the time the list is set up.
    const [first, ...rest] = this.texts.currentLanguage;
    return `${first.toUpperCase()}${rest.join("")}` as "tr";
  }

  /**
   * Puts hours and kilometres into one text, each with its unit. Null and undefined are left out,
   * while 0 is a reading and stays. With 250 hours and no kilometres only the hours stand there;
   * with neither the text is empty.
   */
  #reading(hours?: number | null, km?: number | null): string {
    const parts = [
      ...(typeof hours === "number" ? [`${roundedText(hours, 2)} ${this.texts.get("LCOD_LBL_HOUR")}`] : []),
      ...(typeof km === "number" ? [`${roundedText(km, 0)} ${this.texts.get("LCOD_LBL_KM")}`] : []),
    ];
    return parts.join(" ");
  }
}
