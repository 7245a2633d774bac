/*
 * Asks for the missing half of an assignment, a product or an operator, and for its dates and a
 * description, then stores it. The data given to the dialog decides which half is shown as fixed
 * text and which gets a search field. Both halves lie in the same draft from the start, so the
 * rules and the sending work alike for either case.
 */
import { Component, inject } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepDateFieldComponent } from "~/components/fields/zep-date-field/zep-date-field.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { ZepProductAutoCompleteComponent } from "~/components/fields/zep-product-auto-complete/zep-product-auto-complete.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { Product, UserOperator } from "~/models/system/records";
import { DebtService } from "~/providers/entities/debt.service";
import { ProductService } from "~/providers/entities/product.service";
import { UserOperatorService } from "~/providers/entities/user-operator.service";
import { Texts } from "~/providers/texts/texts";
import { debtDates } from "./debt-dates";
import { operatorName } from "./operator-name";

/** What is given already, an operator by his whole name; the other one is picked. */
export type DebtData = { obj: Product; type: "Product" } | { obj: { id: number; name: string }; type: "UserOperator" };

/** Gives a product to an operator for some time. */
@Component({
  selector: "zep-add-debt-dialog",
  imports: [
    FormField,
    ZepAutoCompleteComponent,
    ZepDateFieldComponent,
    ZepFormDialogComponent,
    ZepLongTextComponent,
    ZepProductAutoCompleteComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <zep-form-dialog title="LCOD_LBL_DEBT_ADD" action="LCOD_LBL_SAVE" [form]="form">
      @if (data.type === "Product") {
        <zep-auto-complete
          label="LCOD_LBL_USER_OPERATOR_NAME"
          [customDisplayFunc]="displayOperatorName"
          [service]="operators"
          [formField]="form.UserOperator"
        />
        <zep-text-field readonly label="LCOD_LBL_PRODUCT" [value]="data.obj.Name" />
      } @else {
        <zep-text-field readonly label="LCOD_LBL_USER_OPERATOR_NAME" [value]="data.obj.name" />
        <zep-product-auto-complete
          cdkFocusInitial
          label="LCOD_LBL_PRODUCT"
          [customSearch]="products.productSearchForWorkingReport"
          [formField]="form.Product"
        />
      }
      <zep-date-field clockAvailable label="LCOD_LBL_DEBT_START_DATE" [formField]="form.StartDate" />
      <zep-date-field clockAvailable label="LCOD_LBL_DEBT_END_DATE" [formField]="form.EndDate" />
      <zep-long-text label="LCOD_LBL_DESCRIPTION" [formField]="form.Description" />
    </zep-form-dialog>
  `,
})
export class ZepAddDebtDialogComponent {
  /**
   * Its type tells the two cases apart, in the template as in the draft. It has to be injected
   * before the form below, which reads it while the fields are initialised.
   */
  protected readonly data = inject<DebtData>(MAT_DIALOG_DATA);
  protected readonly operators = inject(UserOperatorService);
  protected readonly products = inject(ProductService);
  readonly #debts = inject(DebtService);
  readonly #texts = inject(Texts);
  /**
   * A template reaches only members of its component, so the imported function needs a field.
   */
  protected readonly displayOperatorName = operatorName;

  /**
   * The half that is given is filled in and the other starts as null. For an operator the Id alone
   * is enough, because sending reads nothing else of him and the template takes his name from the
   * data.
   */
  protected readonly form = dialogForm({
    draft: {
      UserOperator: (this.data.type === "UserOperator" ? { Id: this.data.obj.id } : null) as Picked<UserOperator>,
      Product: (this.data.type === "Product" ? this.data.obj : null) as Picked<Product>,
      StartDate: null as Date | null,
      EndDate: null as Date | null,
      Description: "",
    },
    rules: (path) => {
      // Both halves are required in either case. The given one meets this from the start, so in
      // effect the rule asks for the one that has a search field.
      required(path.UserOperator);
      picked(path.UserOperator);
      required(path.Product);
      picked(path.Product);
      // Requires both dates and refuses an end before the start once either has been touched: from
      // 10 March to 9 March is too early, while the same moment for both passes.
      debtDates(path, this.#texts);
    },
    // The exclamation marks check nothing at run time. They lean on the rules above, which demand
    // both dates and both halves; if one of those rules goes, a null can get as far as here. Only
    // the Ids of operator and product are sent, not the records.
    send: ({ UserOperator: operator, Product: product, StartDate, EndDate, Description }) =>
      this.#debts.withRelated().addDebt({
        Description,
        StartDate: StartDate!,
        EndDate: EndDate!,
        UserOperatorId: pickedOf(operator)!.Id,
        ProductId: pickedOf(product)!.Id,
      }),
  });
}
