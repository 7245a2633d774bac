/*
 * Shows, adds and edits one assignment of a product to an operator. A stored record becomes a
 * draft with whole objects and dates, the rules check that draft, and body turns it back into what
 * is sent, with Ids in place of the objects. The service then adds or updates it. Dates take a
 * special way back, so that saving another field leaves them exactly as they were stored.
 */
import { Component, inject } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepDateFieldComponent } from "~/components/fields/zep-date-field/zep-date-field.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { ZepProductAutoCompleteComponent } from "~/components/fields/zep-product-auto-complete/zep-product-auto-complete.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { debtDates } from "~/components/operators/debt-dates";
import { operatorName } from "~/components/operators/operator-name";
import { Abilities } from "~/models/abilities";
import { storedDate } from "~/models/stored-date";
import type { Debt, Product, UserOperator } from "~/models/system/records";
import { DebtService } from "~/providers/entities/debt.service";
import { ProductService } from "~/providers/entities/product.service";
import { UserOperatorService } from "~/providers/entities/user-operator.service";

/** One assignment: who has which product from when to when. It is ended in the lists. */
@Component({
  selector: "debt-detail",
  imports: [
    FormField,
    ZepAutoCompleteComponent,
    ZepDateFieldComponent,
    ZepDetailPageComponent,
    ZepLongTextComponent,
    ZepProductAutoCompleteComponent,
  ],
  template: `
    <zep-detail-page [page]="this">
      <zep-auto-complete
        label="LCOD_LBL_USER_OPERATOR_NAME"
        [customDisplayFunc]="displayOperatorName"
        [service]="operators"
        [formField]="form.UserOperator"
      />
      <zep-product-auto-complete
        label="LCOD_LBL_PRODUCT"
        [customSearch]="products.productSearchForDebt"
        [formField]="form.Product"
      />
      <zep-date-field clockAvailable label="LCOD_LBL_DEBT_START_DATE" [formField]="form.StartDate" />
      <zep-date-field clockAvailable label="LCOD_LBL_DEBT_END_DATE" [formField]="form.EndDate" />
      <zep-long-text label="LCOD_LBL_DESCRIPTION" [formField]="form.Description" />
    </zep-detail-page>
  `,
})
export class DebtDetailPage extends BaseDetailPageComponent<Debt> {
  /**
   * The draft reads both relations as objects, not just their Ids, so they have to come with the
   * record.
   */
  readonly service = inject(DebtService).withRelated("UserOperator, Product");
  protected readonly operators = inject(UserOperatorService);
  protected readonly products = inject(ProductService);
  protected readonly displayOperatorName = operatorName;
  readonly detail = {
    link: "/debts",
    title: "LCOD_LBL_DEBT_DETAIL",
    edit: Abilities.debtEdit,
    add: Abilities.debtAdd,
    // Gives an empty name while the record has no product loaded.
    nameOf: ({ Product: product }: Debt) => product?.Name ?? "",
  };
  /**
   * The callbacks reach for the service and the texts when they are called, not while this field
   * is being set up.
   */
  readonly form = this.createForm({
    // Without a record, as on the page for a new one, the pickers start at null and the
    // description at "".
    draft: (debt) => ({
      UserOperator: (debt?.UserOperator ?? null) as Picked<UserOperator>,
      Product: (debt?.Product ?? null) as Picked<Product>,
      StartDate: storedDate(debt?.StartDate),
      EndDate: storedDate(debt?.EndDate),
      Description: debt?.Description ?? "",
    }),
    // Both pickers have two rules: one against an empty field, one about what was picked.
    rules: (path) => {
      required(path.UserOperator);
      picked(path.UserOperator);
      required(path.Product);
      picked(path.Product);
      debtDates(path, this.texts);
    },
    // Relies on the rules having passed: the assertions check nothing at run time, and without a
    // picked operator or product reading Id would throw. The debt is the stored record, missing
    // when one is added, and then the dates go out as the form holds them.
    body: ({ UserOperator: operator, Product: product, StartDate, EndDate, Description }, debt) => ({
      Description,
      StartDate: sentDate(StartDate!, debt?.StartDate),
      EndDate: sentDate(EndDate!, debt?.EndDate),
      UserOperatorId: pickedOf(operator)!.Id,
      ProductId: pickedOf(product)!.Id,
    }),
    add: (debt) => this.service.addDebt(debt),
    // The body carries no Id of its own, so it is put in here beside the one passed separately.
    update: (debt, id) => this.service.updateDebt({ ...debt, Id: id }, id),
  });
}

/** A date that nobody has touched goes back as it came. */
function sentDate(date: Date, stored: string | null | undefined): Date | string {
  // Compares moments, not strings. A stored "2026-01-05T07:12:34Z" and a form date of the same
  // millisecond send the stored string, whereas the Date would be written as
  // "2026-01-05T07:12:34.000Z". A changed date, or one with nothing stored, goes out as the Date.
  return stored && new Date(stored).getTime() === date.getTime() ? stored : date;
}
