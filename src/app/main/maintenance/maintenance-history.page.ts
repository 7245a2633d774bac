/*
 * Lists what was done of one maintenance on one product, both named by ids in the address. The
 * pair of ids drives everything: the rows, the two names in the heading and the reload when the
 * address changes. Without a complete pair the list is empty and no request is made. A row's
 * action opens the edit dialog, which learns from here whether that row is the newest and whether
 * it may be deleted, and afterwards the rows are read again.
 */
import { Component, computed, inject, resource } from "@angular/core";
import { toSignal } from "@angular/core/rxjs-interop";
import { ActivatedRoute } from "@angular/router";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { deviceTimeColumn } from "~/components/list/zep-data-table/columns";
import { addressId } from "~/models/address-id";
import { deviceTime } from "~/models/device-time";
import type { MaintenanceHistory } from "~/models/history/records";
import { QueryBuilder } from "~/models/query/query-builder";
import { Response } from "~/models/response";
import { MaintenanceHistoryService } from "~/providers/entities/maintenance-history.service";
import { MaintenanceListService } from "~/providers/entities/maintenance-list.service";
import { ProductService } from "~/providers/entities/product.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { readValue } from "~/providers/rest/read-value";
import { Texts } from "~/providers/texts/texts";
import type { HistoryEditData } from "./maintenance-history-edit-dialog.component";

/** Every time that a maintenance was done on a product. */
@Component({
  selector: "maintenance-history",
  imports: [ZepListPageComponent],
  template: `
    @if (about(); as about) {
      <h2>{{ about }}</h2>
    }
    <zep-list-page [page]="this" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template: auto minmax(0, 1fr) / minmax(0, 1fr);
      height: 100%;
      background: var(--mat-sys-surface);
    }

    h2 {
      margin: 0;
      padding: 12px 16px 0;
      font: var(--mat-sys-title-large);
    }

    zep-list-page {
      grid-row: 2;
    }
  `,
})
export class MaintenanceHistoryPage extends BaseListPageComponent<MaintenanceHistory> {
  readonly service = inject(MaintenanceHistoryService);
  readonly #states = inject(MaintenanceListService);
  readonly #products = inject(ProductService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #texts = inject(Texts);
  /**
   * The router has the parameters ready at once, so the signal has a value from the start. It also
   * follows later changes, when the router keeps the page and changes just the query.
   */
  readonly #address = toSignal(inject(ActivatedRoute).queryParamMap, { requireSync: true });
  /** Of which maintenance on which product; nothing when the address doesn't tell. */
  readonly #pair = computed(() => {
    // Ids are parsed in the order of the keys, which is the order in which they are unpacked.
    const [maintenanceId, productId] = ["maintenanceId", "productId"].map((key) => addressId(this.#address().get(key)));
    // Half a pair counts as none. The test is for undefined, so an id of 0 would not be taken as
    // missing.
    return maintenanceId === undefined || productId === undefined ? undefined : { maintenanceId, productId };
  });

  /**
   * With no pair the params are undefined, and the loader doesn't run.
   */
  readonly #maintenance = resource({ params: this.#pair, loader: ({ params }) => this.#nameOf(params) });
  readonly #product = resource({
    // Asks for the product's id alone; without a pair it is undefined, and no product is read.
    params: () => this.#pair()?.productId,
    loader: async ({ params }) =>
      (await this.#products.setQueryBuilder(new QueryBuilder()).getEntity(params)).data?.Name ?? "",
  });
  /**
   * Blank until there is a name, so heading and export can use it at any time.
   */
  readonly #maintenanceName = computed(() => readValue(this.#maintenance) ?? "");
  readonly #productName = computed(() => readValue(this.#product) ?? "");
  /**
   * A blank name is dropped together with its dot: with just the product known, the heading is
   * "Pump" and not "Pump · ". With neither, the text is empty and the template leaves the heading
   * out.
   */
  protected readonly about = computed(() => [this.#productName(), this.#maintenanceName()].filter(Boolean).join(" · "));

  /**
   * The widths in each layout belong to the five data columns in order, with the action's width
   * last; the narrow one gives the number 0. In the export, Id and ProductId carry the names of
   * maintenance and product, since their value functions ignore the row.
   */
  readonly list: ListDefinition<MaintenanceHistory> = {
    order: "Id",
    // Another pair in the address is another list.
    fixed: () => void this.#pair(),
    dataColumns: [
      { name: "LocalMaintenanceNo", label: "LCOD_LBL_NUMBER", fxShow: "lg" },
      {
        name: "MaintenanceDateTime",
        label: "LCOD_LBL_OCCURED_MAINTENANCE_DATE",
        fxShow: "xs",
        isName: true,
        // Turned into a time before the date pipe sees it, the same way the dialog and the search
        // for the newest read it.
        value: ({ MaintenanceDateTime }) => deviceTime(MaintenanceDateTime),
        pipe: "date",
      },
      { name: "MaintenanceKm", label: "LCOD_LBL_MAINTENANCE_KM", fxShow: "xs", type: "number" },
      { name: "MaintenanceWorkingHour", label: "LCOD_LBL_MAINTENANCE_WORKING_HOUR", fxShow: "xs", type: "number" },
      { name: "Description", label: "LCOD_LBL_DESCRIPTION", fxShow: "xs" },
    ],
    // What was written takes the room that dates and figures don't need.
    layouts: [
      { from: 1216, columns: [120, 184, 184, 200, "*", 72], rowHeight: 28 },
      { from: 0, columns: [0, 152, 128, 152, "*", 72], rowHeight: 28 },
    ],
    actionColumns: [
      {
        icon: "notes",
        tooltip: "LCOD_LBL_MAINTENANCE_UPDATE",
        // Hands over the id alone; the dialog doesn't get the row as it stands in the list.
        onClick: ({ Id }) => this.openEditMaintenanceDialog(Id),
      },
    ],
    filterNumber: ["LocalMaintenanceNo"],
    excel: {
      title: "LCOD_LBL_MAINTENANCE_HISTORY_LIST",
      isBare: true,
      columns: [
        { name: "Id", label: "LCOD_LBL_NAME", value: () => this.#maintenanceName() },
        { name: "LocalMaintenanceNo", label: "LCOD_LBL_MAINTENANCE_NUMBER" },
        { name: "ProductId", label: "LCOD_LBL_PRODUCT", value: () => this.#productName() },
        { name: "DeviceSerialCode", label: "LCOD_LBL_DEVICE" },
        { name: "MaintenanceWorkingHour", label: "LCOD_LBL_CURRENT_HOUR" },
        { name: "MaintenanceKm", label: "LCOD_LBL_CURRENT_KM" },
        deviceTimeColumn("MaintenanceDateTime", "LCOD_LBL_CURRENT_MONTH"),
        deviceTimeColumn("MaintenanceDateTime", "LCOD_LBL_DEVICE_DATE"),
        deviceTimeColumn("CreateDateTime", "LCOD_LBL_PARSER_DATE"),
      ],
    },
  };

  /** Only the newest of all rows tells how the product stands now, and only one that is alone may go. */
  async openEditMaintenanceDialog(id: number): Promise<void> {
    // Started before the dialog opens, so it looks at the rows as they were before a correction.
    // It isn't awaited, and the dialog gets the promise. With no newest row it gives false.
    const isLast = this.#findNewest().then((newest) => newest?.Id === id);
    const data: HistoryEditData = { id, deletePermission: this.dataSize() === 1, isLast };
    // The dialog's code is imported when it is first opened, and the type import at the top adds
    // nothing to the page's own code.
    await this.#dialogs.open(
      () => import("./maintenance-history-edit-dialog.component").then((m) => m.MaintenanceHistoryEditDialogComponent),
      { width: "352px", data },
    );
    // Reads the rows again whatever the dialog gave back, as a corrected date or a deletion
    // changes the list.
    this.getEntities();
  }

  /**
   * Both the page of rows and the export come through here, so the pair narrows both.
   */
  protected override async read(query: QueryBuilder): Promise<Response<MaintenanceHistory>> {
    const pair = this.#pair();
    // An address that doesn't tell the pair is answered like a successful read of nothing, not
    // like an error.
    if (!pair) return new Response([], 200);
    return this.service.setQueryBuilder(query).getMaintenanceHistoryByMaintenance(pair.maintenanceId, pair.productId);
  }

  /**
   * The same read with a query for the whole list instead of one page.
   */
  protected override readAll(): Promise<Response<MaintenanceHistory>> {
    return this.read(new QueryBuilder().setWhole());
  }

  /** Wherever it stands among the list's pages; while it can't be read, the newest of those that show. */
  async #findNewest(): Promise<MaintenanceHistory | undefined> {
    // Called for a row that was clicked, and rows come only with a pair, so it is there.
    const { maintenanceId: MaintenanceId, productId: ProductId } = this.#pair()!;
    // As a number, so that two times can be subtracted.
    const time = (row: MaintenanceHistory) => Number(deviceTime(row.MaintenanceDateTime));
    try {
      // The await matters: without it a failed request would leave the method as a rejected
      // promise and pass the catch by.
      return await this.service.findNewest({ MaintenanceId, ProductId });
    } catch {
      // Sorts a copy, which leaves the rows on the screen in their order. Later minus earlier is
      // positive, so 10 March comes before 3 March and the first is the newest. With no rows the
      // result is undefined.
      return this.dataSource()?.toSorted((one, other) => time(other) - time(one))[0];
    }
  }

  /**
   * Finds the name through the product's upkeep rows, by a filter such as (maintenanceId eq 3) and
   * (ProductId eq 12).
   */
  async #nameOf({ maintenanceId, productId }: { maintenanceId: number; productId: number }): Promise<string> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setFilter(`(maintenanceId eq ${maintenanceId}) and (ProductId eq ${productId})`);
    const { data } = await this.#states.setQueryBuilder(query).fetch();
    // The name has a property for each of these languages, so the current language is the key:
    // "en" reads data.en. A language without one, or no data, gives an empty name.
    return data?.[this.#texts.currentLanguage as "tr" | "en" | "es"] ?? "";
  }
}
