/*
 * Shows how products stand with one kind of maintenance, chosen in a side list. The side list is
 * read first, from the upkeep rows and the definitions together, and the chosen kind's id then
 * decides which rows the main list asks for. The definitions are kept, so that the add button can
 * hand the chosen one to the dialog. A row opens a dialog about its maintenance.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { SideList } from "~/components/frames/side-list";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { MaintenanceDialogs } from "~/components/maintenance/maintenance-dialogs";
import { MaintenanceRowComponent } from "~/components/maintenance/maintenance-row.component";
import { maintenanceStatusFilter } from "~/components/maintenance/maintenance-status-filter";
import { workingHourOf } from "~/components/maintenance/upkeep";
import { barsColumn, stateColumn } from "~/components/maintenance/upkeep-columns";
import { productTypeFilter } from "~/components/product-types/product-type-filter";
import { Abilities } from "~/models/abilities";
import { MaintenanceStatus } from "~/models/maintenance-status";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { Maintenance, ProductType, ViewMaintenanceList } from "~/models/system/records";
import { MaintenanceListService } from "~/providers/entities/maintenance-list.service";
import { MaintenanceService } from "~/providers/entities/maintenance.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { Texts } from "~/providers/texts/texts";

/** What the products need of each kind of maintenance, and what is late with it. */
@Component({
  selector: "maintenance-list-page",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class MaintenanceListPage extends BaseListPageComponent<ViewMaintenanceList> {
  /**
   * The base class gets no service to read with, because the rows need the chosen kind besides the
   * query; the read method below sees to both.
   */
  readonly service = null;
  readonly #upkeep = inject(MaintenanceListService);
  readonly #definitions = inject(MaintenanceService);
  readonly #types = inject(ProductTypeService);
  readonly #dialogs = inject(MaintenanceDialogs);
  readonly #texts = inject(Texts);
  /**
   * Filled by #readDefinitions and used when adding. Until the first read has come it is empty,
   * and the dialog then opens with no kind chosen.
   */
  #kinds: readonly Maintenance[] = [];
  /**
   * The order in which the kinds are read has a meaning, so the side list is told to keep it.
   */
  override readonly side = new SideList({
    title: "LCOD_LBL_MAINTENANCE",
    // Wrapped in functions, so they run when the side list needs them and not while the page's
    // fields are still being set.
    read: () => this.#readDefinitions(),
    // Locked while the rows are loading, which ties the choice of a kind to the read that it
    // causes.
    isLocked: () => this.isLoading(),
    keepsOrder: true,
  });
  /**
   * Has to stand after the services, since the expand and the product type filter use them right
   * away. The bars column takes its shared settings first, so the name and names written after
   * them win. The widths in each layout are for the five data columns, then the action; a 0 leaves
   * a column without room.
   */
  readonly list: ListDefinition<ViewMaintenanceList> = {
    expand:
      `Maintenance($expand=${this.#definitions.expandNames("MaintenanceTranslation")}),` +
      `Product($expand=Device, ProductType($expand=Icon,${this.#types.expandNames<ProductType>("ProductTypeNameTranslation")}))`,
    order: "MaintenanceDateTime desc",
    dataColumns: [
      {
        name: "Product.ProductType.Icon.ImagePath",
        label: "LCOD_LBL_PRODUCT",
        fxShow: "xs",
        type: "image",
        sortDisabled: true,
      },
      {
        name: "Product.Name",
        label: "LCOD_LBL_NAME",
        fxShow: "xs",
        type: "multi-line",
        names: ["Product.Name", "Product.SerialNo"],
        sortDisabled: true,
      },
      {
        name: "Product.ProductType.ProductTypeNameTranslation[0].Value",
        label: "LCOD_LBL_PRODUCT_TYPE",
        fxShow: "xs",
      },
      { ...barsColumn, name: "NextMaintenanceWorkingHour", names: ["RemainingWorkingHour", "RemainingDay"] },
      stateColumn,
    ],
    layouts: [
      { from: 1100, columns: [80, "*", 140, 380, 148, 64], rowHeight: 28 },
      { from: 804, columns: [80, "*", 140, 212, 148, 64], rowHeight: 44 },
      // The picture shows the type, and where there is no room for it either, the maintenance's dialog does.
      { from: 664, columns: [80, "*", 0, 212, 148, 64], rowHeight: 44 },
      { from: 0, columns: [0, "*", 0, 140, 148, 56], rowHeight: 44 },
    ],
    phoneRow: MaintenanceRowComponent,
    notExpandable: true,
    actionColumns: [
      {
        icon: "build",
        tooltip: "LCOD_LBL_MAINTENANCE_DETAIL",
        // Passes the whole row, as the dialog is filled from it.
        onClick: (row) => this.openMaintenanceInfo(row),
      },
    ],
    filterString: ["Product/Device/SerialCode", "Product/Name", "Product/SerialNo"],
    filterNumber: ["LocalMaintenanceNo"],
    langSearch: ["Product/ProductType/ProductTypeNameTranslation"],
    phoneSearch: { filterString: ["Product/Device/SerialCode", "Product/Name", "Product/SerialNo"] },
    hasFilterDialog: true,
    detailedFilters: [
      { type: "text", prop: "Product/Name", label: "LCOD_LBL_NAME", icon: "business" },
      { type: "text", prop: "Product/SerialNo", label: "LCOD_LBL_SERIAL_NO", icon: "keyboard" },
      productTypeFilter(this.#types, "Product/ProductTypeId"),
      maintenanceStatusFilter("FinalMaintenanceStatus", [
        MaintenanceStatus.expired,
        MaintenanceStatus.upcoming,
        MaintenanceStatus.ok,
      ]),
      { type: "date-range", prop: "MaintenanceDateTime", label: "LCOD_LBL_MAIN_DATE" },
    ],
    sorter: [
      { label: "LCOD_LBL_MAINTENANCE_STATUS", prop: "FinalMaintenanceStatus", type: "maintenance-status" },
      { label: "LCOD_LBL_REMAINING_HOUR", prop: "RemainingWorkingHour", type: "number" },
      { label: "LCOD_LBL_REMAINING_DAY", prop: "RemainingDay", type: "number" },
      { label: "LCOD_LBL_PRODUCT_NAME", prop: "Product/Name", type: "string" },
      { label: "LCOD_LBL_SERIAL_NO", prop: "Product/SerialNo", type: "string" },
      { label: "LCOD_LBL_MAIN_DATE", prop: "MaintenanceDateTime", type: "date" },
    ],
    add: { ability: Abilities.maintenanceListAdd, onClick: () => void this.onAddClick() },
  };

  /**
   * Opens the dialog for writing down a maintenance, with the chosen kind filled in. A truthy
   * result reads the side list again, since the new one may move its kind to the top; any other
   * result goes to readRest.
   */
  async onAddClick(): Promise<void> {
    // The side list holds just ids and names, so the full definition is looked up here. With
    // nothing chosen the id is undefined, no kind matches, and the dialog gets none.
    const maintenance = this.#kinds.find(({ Id }) => Id === this.side.chosen()?.id);
    // What was done last comes first. What was sent without an answer may be the first of its kind.
    await ((await this.#dialogs.record({ maintenance })) ? this.side.read() : this.side.readRest());
  }

  /**
   * Settles with the dialog's own result, which the action in the list doesn't use.
   */
  openMaintenanceInfo(row: ViewMaintenanceList): Promise<unknown> {
    // The list's expand doesn't ask for these values, so they may well be missing.
    const values = row.Product?.PeriodicParameterValue;
    // Values that are there win, even an empty list of them; otherwise the row's own working hour
    // serves. A 0 is kept, and null becomes undefined.
    return this.#dialogs.inform({ row, workingHour: values ? workingHourOf(values) : (row.WorkingHour ?? undefined) });
  }

  /**
   * Takes the place of the base class's read and puts the side list's choice into the request.
   */
  protected override read(query: QueryBuilder): Promise<Response<ViewMaintenanceList>> {
    // Needs a kind to be chosen already: with none this would throw before any request is sent.
    return this.#upkeep.setQueryBuilder(query).getViewMaintenanceListByMaintenanceId(this.side.chosen()!.id);
  }

  /** The kinds that were ever done on a product, those done last first. Their names come apart: there are few of them. */
  async #readDefinitions() {
    // One column is enough, as these rows serve just for which kinds were done and in what order.
    const done = new QueryBuilder().setSelect("MaintenanceId").setOrder("MaintenanceDateTime desc");
    // Asks for all definitions, also those never done, since the names are matched by id
    // afterwards.
    const names = new QueryBuilder()
      .setSelect("Id")
      .setExpand(`MaintenanceToProductType, ${this.#definitions.expandNames<Maintenance>("MaintenanceTranslation")}`);
    // Both requests run at the same time, on two services, so neither query replaces the other. If
    // one fails, the whole read fails and the kinds from before stay.
    const [rows, definitions] = await Promise.all([
      this.#upkeep.setQueryBuilder(done).fetch(),
      this.#definitions.setQueryBuilder(names).fetch(),
    ]);
    // Kept before the side list gets its entries, so a kind that can be chosen there can be found
    // when adding.
    this.#kinds = definitions.dataList;
    // Names by id, in the user's language, so that the definitions aren't searched again for every
    // entry.
    const nameOf = new Map(this.#kinds.map((row) => [row.Id, this.#texts.name(row.MaintenanceTranslation)]));
    // A Set keeps the first place of each id, which is its latest date here: rows of kinds 5, 3,
    // 5, 8 give 5, 3, 8. Without the descending order of the query this would mean nothing. A kind
    // with no definition stays in the list with an empty name.
    return [...new Set(rows.dataList.map(({ MaintenanceId }) => MaintenanceId))].map((id) => ({
      id,
      name: nameOf.get(id) ?? "",
    }));
  }
}
