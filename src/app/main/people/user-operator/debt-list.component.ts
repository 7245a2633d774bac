/*
 * Lists the assignments of a single operator as a table, with the base list page doing the work
 * from the definition given here. The operator's id comes from the address and goes into a fixed
 * filter.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { dateFilters, endColumn, stateFilter, startColumn, statusColumn } from "~/components/operators/debt-list-parts";
import { Abilities } from "~/models/abilities";
import type { Debt } from "~/models/system/records";
import { DebtService } from "~/providers/entities/debt.service";
import { idInAddress } from "~/providers/platform/id-in-address";

/** What the operator in the page's address has and had. */
@Component({
  selector: "app-debt-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class DebtListComponent extends BaseListPageComponent<Debt> {
  readonly service = inject(DebtService);
  /**
   * Taken once, when the component is made, so the list of another operator needs a new instance.
   */
  readonly #userOperatorId = idInAddress();
  /**
   * Sorting is off in the four data columns, so the rows keep the order by falling Id. Columns
   * name a nested field with a dot, the text search with a slash.
   */
  readonly list: ListDefinition<Debt> = {
    expand: "DebtStatus, Product, UserOperator",
    order: "Id desc",
    // For operator 12 this gives "UserOperatorId eq 12".
    fixed: () => `UserOperatorId eq ${this.#userOperatorId}`,
    dataColumns: [
      { name: "Product.Name", label: "LCOD_LBL_PRODUCT", fxShow: "xs", sortDisabled: true },
      { ...startColumn, fxShow: "xs", pipe: "longDate", sortDisabled: true },
      { ...endColumn, fxShow: "xs", pipe: "longDate", sortDisabled: true },
      { ...statusColumn, sortDisabled: true },
    ],
    layouts: [{ from: 0, columns: ["*", 184, 184, 128, 68], rest: 120, rowHeight: 28 }],
    details: [],
    record: { at: "/debts", name: "LCOD_LBL_DEBT_DETAIL", ability: Abilities.debtView },
    filterString: ["Product/Name"],
    detailedFilters: [...dateFilters("date"), stateFilter],
  };
}
