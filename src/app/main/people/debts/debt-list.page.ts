/*
 * Lists the assignments, newest first, and lets a running one be ended from its row. The
 * definition joins column and filter parts shared with other code to those of this page, and the
 * list component reads it through the page. Ending goes through a dialog, after which the page
 * loads its rows again. Phones get a row component of their own in place of the table's columns.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { DebtDialogs } from "~/components/operators/debt-dialogs";
import {
  dateFilters,
  endButton,
  endColumn,
  startColumn,
  stateFilter,
  statusColumn,
} from "~/components/operators/debt-list-parts";
import { DebtPeriodComponent } from "~/components/operators/debt-period.component";
import { isBelated } from "~/components/operators/debt-state";
import { Abilities } from "~/models/abilities";
import type { Debt } from "~/models/system/records";
import { DebtService } from "~/providers/entities/debt.service";
import { ProductService } from "~/providers/entities/product.service";
import { Ages } from "~/providers/texts/ages";
import { DebtRowComponent } from "./debt-row.component";

/** Which operator has which product, and until when. */
@Component({
  selector: "debt-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class DebtListPage extends BaseListPageComponent<Debt> {
  readonly service = inject(DebtService);
  /**
   * Has to stand above list, which reads productSearch from it while the fields are being
   * initialised.
   */
  readonly #products = inject(ProductService);
  readonly #dialogs = inject(DebtDialogs);
  /**
   * The clock by which a row counts as late.
   */
  readonly #ages = inject(Ages);

  /**
   * The shared parts are spread first, so what follows them here wins. Below 900 the sixth width
   * is 0, the place of the end column. The end is still readable there, because the cell of the
   * start column is given both StartDate and EndDate. The widths go by position: a new column
   * needs a width in all five layouts.
   */
  readonly list: ListDefinition<Debt> = {
    expand: "DebtStatus, Product, UserOperator",
    order: "Id desc",
    dataColumns: [
      { name: "UserOperator.Name", label: "LCOD_LBL_USER_OPERATOR_NAME", fxShow: "xs", sortDisabled: true },
      { name: "UserOperator.Surname", label: "LCOD_LBL_USER_OPERATOR_SURNAME", fxShow: "xs", sortDisabled: true },
      {
        name: "Product.Name",
        label: "LCOD_LBL_PRODUCT",
        fxShow: "xs",
        type: "multi-line",
        names: ["Product.Name", "Product.SerialNo"],
      },
      statusColumn,
      { ...startColumn, fxShow: "xs", pipe: "date", cell: DebtPeriodComponent, names: ["StartDate", "EndDate"] },
      { ...endColumn, fxShow: "xs", pipe: "date" },
    ],
    layouts: [
      { from: 1040, columns: [112, 120, "*", 128, 176, 160, 96, 72], rest: 200, rowHeight: 28 },
      { from: 900, columns: [104, 112, "*", 120, 144, 144, 80, 56], rest: 140, rowHeight: 44 },
      { from: 768, columns: [96, 104, "*", 120, 200, 0, 80, 56], rest: 112, rowHeight: 44 },
      { from: 720, columns: [96, 104, "*", 72, 200, 0, 80, 56], rest: 112, rowHeight: 44 },
      { from: 0, columns: [88, 92, "*", 72, 200, 0, 80, 56], rest: 104, rowHeight: 44 },
    ],
    phoneRow: DebtRowComponent,
    // Asks for the time at each call, so a row can become late while the page stays open.
    isAlarming: (debt) => isBelated(debt, this.#ages.now()),
    record: { at: "/debts", name: "LCOD_LBL_DEBT_DETAIL" },
    actionColumns: [
      {
        ...endButton,
        label: "LCOD_LBL_END_DEBT",
        icon: "check_circle_outline",
        iconColor: "blue",
        // An arrow function, so that the private fields are reached through the page, whoever
        // calls it.
        onClick: (debt) => this.openEndDebtDialog(debt),
      },
    ],
    filterString: ["UserOperator/Name", "UserOperator/Surname", "Product/Name"],
    detailedFilters: [
      {
        type: "zep-product-chips-autocomplete",
        prop: "Id",
        parentProp: "ProductId",
        label: "LCOD_LBL_PRODUCT_NAME",
        icon: "keyboard",
        displayName: "Name",
        customSearch: this.#products.productSearch,
      },
      { type: "text", prop: "UserOperator/Name", label: "LCOD_LBL_USER_OPERATOR_NAME", icon: "text_fields" },
      { type: "text", prop: "UserOperator/Surname", label: "LCOD_LBL_USER_OPERATOR_SURNAME", icon: "text_fields" },
      stateFilter,
      ...dateFilters("date"),
    ],
    add: { ability: Abilities.debtAdd },
  };

  /**
   * Returns a promise that lasts as long as the dialog's work, so the caller can tell when it is
   * over.
   */
  async openEndDebtDialog(debt: Debt): Promise<void> {
    await this.#dialogs.end(debt);
    // Has to wait for the dialog, or the rows would be fetched with the assignment still running.
    // It loads whatever the answer was, as the result isn't looked at, but not when the dialog's
    // promise is rejected.
    this.getEntities();
  }
}
