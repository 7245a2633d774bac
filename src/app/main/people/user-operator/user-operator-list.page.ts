/*
 * Shows a list of operators at the side and, for the chosen one, a table of debts, with a dialog
 * to add a debt and another to end one. The side entries come from the operator service, and the
 * table rows from the debt service through the overridden read, which passes on the number of the
 * chosen entry. Dialogs do the storing; afterwards the page reads the affected part again rather
 * than patching its rows. So an entry has to be chosen before the table can be read.
 */
import { Component, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { Router } from "@angular/router";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { DialogRecord } from "~/components/frames/dialog-place";
import type { ListDefinition } from "~/components/frames/list-definition";
import { type SideEntry, SideList } from "~/components/frames/side-list";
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
import { operatorName } from "~/components/operators/operator-name";
import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { Debt, UserOperator } from "~/models/system/records";
import { DebtService } from "~/providers/entities/debt.service";
import { UserOperatorService } from "~/providers/entities/user-operator.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Texts } from "~/providers/texts/texts";
import { HeldPictureComponent, HeldPeriodComponent, HeldProductRowComponent } from "./held-product.component";

/** The operators, with the products that the chosen one has and had. */
@Component({
  selector: "user-operator-list",
  imports: [MatButton, MatIcon, ZepListPageComponent],
  template: `
    <zep-list-page [page]="this">
      @let operator = side.chosen();
      @if (operator && !operator.isPassive && zepIsAuthorized(abilities.debtAdd)) {
        <button
          matButton="filled"
          type="button"
          [attr.aria-label]="texts.get('LCOD_LBL_DEBT_ADD')"
          (click)="openAddDebtDialog(operator)"
        >
          <mat-icon svgIcon="add" />
          <span>{{ texts.get("LCOD_LBL_DEBT_ADD") }}</span>
        </button>
      }
    </zep-list-page>
  `,
  styles: `
    // Behind the name of whom it is about.
    button {
      flex: none;
      order: 1;
    }

    @media (width < 900px) {
      button {
        min-width: 0;
        padding: 0 14px;
      }

      button > .mat-icon {
        margin: 0;
      }

      span {
        display: none;
      }
    }
  `,
})
export class UserOperatorListPage extends BaseListPageComponent<Debt> {
  /**
   * No entity service feeds the table, since the rows depend on the chosen operator: read below
   * fetches them instead.
   */
  readonly service = null;
  override readonly tableSize = 10;
  protected readonly texts = inject(Texts);
  readonly #operators = inject(UserOperatorService);
  readonly #debts = inject(DebtService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #debtDialogs = inject(DebtDialogs);
  readonly #router = inject(Router);

  /**
   * The right to edit is asked once, while the page is constructed; without it the entries have no
   * edit action. Going to an operator's own page isn't tied to that right here.
   */
  override readonly side: SideList = new SideList({
    title: "LCOD_LBL_USER_OPERATORS",
    read: () => this.getUserOperator(),
    action: this.zepIsAuthorized(Abilities.userOperatorEdit)
      ? { icon: "person", label: "LCOD_LBL_EDIT", run: (entry) => void this.editUserOperator(entry) }
      : undefined,
    chosenActions: [
      {
        icon: "badge",
        label: "LCOD_LBL_USER_OPERATOR_DETAIL",
        run: ({ id }) => void this.#router.navigate(["/user-operator", id]),
      },
    ],
  });

  /**
   * The six widths of a layout stand for the five data columns and the button that ends a debt. At
   * a width of 800 the layout from 700 applies: the end column gets 0 and the start column grows
   * from 192 to 232, as its cell is given both StartDate and EndDate. Whoever adds a column has to
   * add a width to all three layouts.
   */
  readonly list: ListDefinition<Debt> = {
    expand: "DebtStatus, Product($expand=ProductType($expand=Icon)), UserOperator",
    order: "Id desc",
    dataColumns: [
      {
        name: "Product.ProductType.Icon.ImagePath",
        label: "LCOD_LBL_PRODUCT",
        fxShow: "xs",
        cell: HeldPictureComponent,
        sortDisabled: true,
      },
      {
        name: "Product.Name",
        label: "LCOD_LBL_NAME",
        fxShow: "xs",
        type: "multi-line",
        names: ["Product.Name", "Product.SerialNo"],
        isName: true,
      },
      { ...startColumn, fxShow: "xs", pipe: "longDate", cell: HeldPeriodComponent, names: ["StartDate", "EndDate"] },
      { ...endColumn, fxShow: "xs", pipe: "longDate" },
      statusColumn,
    ],
    layouts: [
      { from: 1000, columns: [80, "*", 192, 192, 152, 72], rowHeight: 56 },
      { from: 700, columns: [80, "*", 232, 0, 152, 72], rowHeight: 56 },
      { from: 0, columns: [76, "*", 224, 0, 68, 56], rest: 104, rowHeight: 56 },
    ],
    phoneRow: HeldProductRowComponent,
    notExpandable: true,
    actionColumns: [{ ...endButton, icon: "check", onClick: (debt) => this.openEndDebtDialog(debt) }],
    filterString: ["Product/Name", "Product/SerialNo", "Product/Device/SerialCode"],
    hasFilterDialog: true,
    detailedFilters: [
      { type: "text", prop: "Product/Name", label: "LCOD_LBL_PRODUCT_NAME", icon: "business" },
      { type: "text", prop: "Product/SerialNo", label: "LCOD_LBL_SERIAL_NO", icon: "business" },
      ...dateFilters("date-range"),
      stateFilter,
    ],
    add: { ability: Abilities.userOperatorAdd, look: "quiet", onClick: () => void this.#openOperator("new") },
  };

  protected async getUserOperator(): Promise<SideEntry[]> {
    // Asks for no more than the entries need, with the highest number first. A further field that
    // operatorName came to use would have to be added here.
    const query = new QueryBuilder().setSelect("Id,Name,Surname,StatusId").setOrder("Id desc");
    const { dataList } = await this.#operators.setQueryBuilder(query).fetch();
    // Status 1 alone counts as active. An operator with status 2, or with none, becomes passive,
    // and the template then offers no button for adding a debt.
    return dataList.map((operator) => ({
      id: operator.Id,
      name: operatorName(operator),
      isPassive: operator.StatusId !== 1,
    }));
  }

  async editUserOperator(entry: SideEntry): Promise<void> {
    // The entry is chosen first, so that the page is already about the operator whose dialog
    // opens.
    this.choose(entry);
    await this.#openOperator(entry.id);
  }

  async openAddDebtDialog(obj: SideEntry): Promise<void> {
    // The dialog's outcome isn't looked at: once it resolves, the table is read again, even if
    // nothing was added. A rejection skips the reading.
    await this.#debtDialogs.add({ obj, type: "UserOperator" });
    this.getEntities();
  }

  async openEndDebtDialog(debt: Debt): Promise<void> {
    // Waits for the dialog to be done, as rows read earlier could still show the debt as open.
    await this.#debtDialogs.end(debt);
    this.getEntities();
  }

  protected override read(query: QueryBuilder): Promise<Response<Debt>> {
    // Relies on a chosen operator: with none, reading id would throw.
    return this.#debts.getByUserOperatorId(this.side.chosen()!.id, query);
  }

  /** Changes an operator, or makes one. The first of all is chosen then. */
  async #openOperator(id: DialogRecord["id"]): Promise<void> {
    // The dialog's code is loaded when it is first needed. Either "new" or an operator's number
    // goes along as data, and a truthy result means that something was stored.
    const stored = await this.#dialogs.open<UserOperator>(
      async () => (await import("./zep-user-operator-dialog.component")).ZepUserOperatorDialogComponent,
      { width: "480px", data: { id } },
    );
    // Whoever stores nothing may have learnt that others have deleted the operator.
    if (!stored) return this.side.readRest();
    // Awaited, because the choice made next has to work with the fresh entries, the stored
    // operator among them.
    await this.side.read();
    this.chooseAnew();
  }
}
