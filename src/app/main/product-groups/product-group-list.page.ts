/*
 * Shows the fleets in a side list and the products of the chosen one in a table, with actions for
 * both. The side list is filled by getProductGroups, and its choice decides what read asks the
 * server for. Dialogs change fleets and debts; afterwards the side list or the table is read
 * again, depending on which of them the change concerns. The columns, layouts and filters of the
 * products are shared definitions from elsewhere.
 */
import { Component, inject } from "@angular/core";
import { Router } from "@angular/router";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { DialogRecord } from "~/components/frames/dialog-place";
import type { ListDefinition } from "~/components/frames/list-definition";
import { type SideEntry, SideList } from "~/components/frames/side-list";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Questions } from "~/components/notices/questions/questions";
import { DebtDialogs } from "~/components/operators/debt-dialogs";
import {
  assignedColumns,
  assignedFilters,
  assignedLayouts,
  assignedProduct,
  AssignedProductRowComponent,
  holderSearch,
} from "~/components/products/assigned-products";
import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import { isDeleted } from "~/models/state-texts";
import type { Product, ProductGroup } from "~/models/system/records";
import { ProductGroupService } from "~/providers/entities/product-group.service";
import { dialogWidth } from "~/providers/platform/dialog-width";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { followed } from "~/providers/rest/written";

/** The fleets, with the products of the chosen one and who has each of them. */
@Component({
  selector: "product-group",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class ProductGroupPage extends BaseListPageComponent<Product> {
  /**
   * There is no single service behind the table, since its rows depend on the chosen fleet; the
   * override of read fetches them instead.
   */
  readonly service = null;
  override readonly tableSize = 10;
  readonly #fleets = inject(ProductGroupService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #debtDialogs = inject(DebtDialogs);
  readonly #questions = inject(Questions);
  readonly #router = inject(Router);

  /**
   * The right to see the map is asked once, when the page is created, and without it there is no
   * such action. The entries of chosenActions receive the chosen fleet, of which most need no more
   * than the id.
   */
  override readonly side = new SideList({
    title: "LCOD_LBL_FLEETS",
    read: () => this.getProductGroups(),
    action: this.zepIsAuthorized(Abilities.mapView)
      ? { icon: "map", label: "LCOD_LBL_MAP", run: ({ id }) => this.#openMap(id) }
      : undefined,
    chosenActions: [
      { icon: "notifications", label: "LCOD_LBL_NOTIFICATION_SETTINGS", run: ({ id }) => this.#openSettings(id) },
      { icon: "edit", label: "LCOD_LBL_EDIT", ability: Abilities.groupEdit, run: ({ id }) => this.editGroup(id) },
      {
        icon: "delete",
        label: "LCOD_LBL_DELETE",
        ability: Abilities.groupDelete,
        // Passes the whole entry, because the question before the deletion shows the name as well.
        run: (entry) => this.deleteGroup(entry),
      },
    ],
  });

  readonly list: ListDefinition<Product> = {
    expand: assignedProduct,
    order: "Id desc",
    dataColumns: assignedColumns,
    layouts: assignedLayouts,
    phoneRow: AssignedProductRowComponent,
    notExpandable: true,
    actionColumns: [
      {
        name: "Debt",
        label: "LCOD_LBL_DEBT_ADD_END",
        fxShow: "xs",
        icon: "check",
        tooltip: "LCOD_LBL_END_DEBT",
        authorizeAbility: Abilities.debtEdit,
        isDisabled: ({ Debt }) => !!Debt?.length,
        onClick: (product) => this.openEndDebtDialog(product),
      },
      {
        name: "Debt",
        label: "LCOD_LBL_DEBT_ADD_END",
        fxShow: "xs",
        icon: "add",
        tooltip: "LCOD_LBL_DEBT_ADD",
        authorizeAbility: Abilities.debtEdit,
        // One that was deleted can only be taken back.
        isDisabled: (product) => !product.Debt?.length && !isDeleted(product),
        onClick: (product) => this.openAddDebtDialog(product),
      },
      {
        name: "ProductDetail",
        label: "LCOD_LBL_VEHICLE_DETAILS",
        fxShow: "sm",
        icon: "play_circle",
        tooltip: "LCOD_LBL_VEHICLE_DETAILS",
        routerLink: "/products",
        hasRouteParam: true,
        authorizeAbility: Abilities.productView,
      },
    ],
    filterString: ["Name", "Device/SerialCode", "SerialNo"],
    filterArray: holderSearch,
    langSearch: ["ProductType/ProductTypeNameTranslation"],
    hasFilterDialog: true,
    detailedFilters: assignedFilters,
    add: { ability: Abilities.groupAdd, onClick: () => void this.#openFleet({ id: "new" }) },
  };

  /**
   * Fetches two fields, as the side list needs no more, and renames them to the id and name of an
   * entry. Ordering by Id keeps the fleets in a steady order, whatever they are renamed to.
   */
  protected async getProductGroups(): Promise<SideEntry[]> {
    const query = new QueryBuilder().setSelect("Id,Name").setOrder("Id");
    const { dataList } = await this.#fleets.setQueryBuilder(query).fetch();
    return dataList.map(({ Id, Name }) => ({ id: Id, name: Name }));
  }

  /**
   * Opens the dialog ready for changes, whereas adding a fleet passes the id new and no isEditing.
   */
  editGroup(id: number): Promise<void> {
    return this.#openFleet({ id, isEditing: true });
  }

  async deleteGroup({ id, name }: SideEntry): Promise<void> {
    // Whoever declines the question leaves here, before any request is sent.
    if (!(await this.#questions.confirmDelete(name))) return;
    // The fleet is gone from the server after this, so the side list is read as the step that
    // follows the deletion.
    await followed(this.#fleets.deleteGroup(id), () => void this.side.readRest());
  }

  async openEndDebtDialog(product: Product): Promise<void> {
    await this.#debtDialogs.end({ ...product.Debt![0], Product: product });
    // The result of the dialog is not looked at, so the table is read again even if it was merely
    // closed.
    this.getEntities();
  }

  async openAddDebtDialog(obj: Product): Promise<void> {
    await this.#debtDialogs.add({ obj, type: "Product" });
    this.getEntities();
  }

  /**
   * Needs a chosen fleet: without one, reading the id would throw. The query brings paging, order
   * and filters of the table, and the service limits the result to this fleet.
   */
  protected override read(query: QueryBuilder): Promise<Response<Product>> {
    return this.#fleets.getProducts(this.side.chosen()!.id, query);
  }

  /** Changes a fleet, or makes one. */
  async #openFleet(data: DialogRecord): Promise<void> {
    // Yields the stored fleet, or nothing if the dialog was closed without storing. That decides
    // below how the side list is read. The code of the dialog is loaded when it is first needed.
    const stored = await this.#dialogs.open<ProductGroup>(
      async () => (await import("./product-group-dialog.component")).ProductGroupDialogComponent,
      { ...dialogWidth(), data },
    );
    // Whoever stores nothing may have learnt that others have deleted it.
    await (stored ? this.side.read() : this.side.readRest());
  }

  /**
   * The fleet travels in the address, as in /maps?selectedGroupId=7, so the map page needs no
   * state from this one.
   */
  #openMap(selectedGroupId: number): void {
    void this.#router.navigate(["/maps"], { queryParams: { selectedGroupId } });
  }

  /**
   * Nothing is read again afterwards, because neither the side list nor the table is told of a
   * result.
   */
  async #openSettings(obj: number): Promise<void> {
    await this.#dialogs.open(
      async () =>
        (
          await import("~/components/notifications/product-group-notification-config/product-group-notification-config.component")
        ).ProductGroupNotificationConfigComponent,
      { ...dialogWidth(), data: { obj, type: "ProductGroup" } },
    );
  }
}
