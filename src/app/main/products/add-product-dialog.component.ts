/*
 * Gathers the fields, units, device and traits of a new product in one form and sends them as a
 * single record. The parts of the template edit branches of that form, while the choice follows
 * the product type and is shared by the rules, the fields and the traits. Both check and send turn
 * the rows of units into links with linksOf, which counts on the rules having held for each row.
 */
import { Component, inject } from "@angular/core";
import { applyEach, FormField, required } from "@angular/forms/signals";

import { picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { FormPartComponent } from "~/components/frames/zep-record-form/form-part.component";
import { Warnings } from "~/components/notices/warnings";
import { DeviceService } from "~/providers/entities/device.service";
import { ProductService } from "~/providers/entities/product.service";
import { Texts } from "~/providers/texts/texts";
import { productDraft, productFields, productRules } from "./product-fields";
import { ProductFieldsComponent } from "./product-fields.component";
import { featureValues } from "./traits";
import { ProductTraitsComponent } from "./traits.component";
import { TypeChoice } from "./type-choice";
import { unitTypeConflict } from "./unit-type-conflict";
import { emptyRow, type UnitRow, UnitRowsComponent } from "./unit-rows.component";

/** Takes in a new vehicle or machine. */
@Component({
  selector: "add-product-dialog",
  imports: [
    FormField,
    FormPartComponent,
    ProductFieldsComponent,
    ProductTraitsComponent,
    UnitRowsComponent,
    ZepAutoCompleteComponent,
    ZepFormDialogComponent,
  ],
  template: `
    <zep-form-dialog action="LCOD_LBL_ADD" [title]="title" [form]="form">
      <zep-form-part isStacked label="LCOD_LBL_GENERAL_INFORMATION">
        <product-fields isNew [form]="form" [choice]="choice" />
      </zep-form-part>
      <zep-form-part isStacked label="LCOD_LBL_UNIT">
        <unit-rows [form]="form.units" />
      </zep-form-part>
      <zep-form-part isStacked label="LCOD_LBL_DEVICE">
        <zep-auto-complete
          label="LCOD_LBL_DEVICE_SERIAL_NO"
          displayName="SerialCode"
          [service]="devices"
          [formField]="form.Device"
        />
      </zep-form-part>
      @if (form.ProductType().value(); as type) {
        <zep-form-part isStacked label="LCOD_LBL_FEATURES">
          <product-traits [form]="form.traits" [typeId]="type.Id" [choice]="choice" />
        </zep-form-part>
      }
    </zep-form-dialog>
  `,
})
export class AddProductDialogComponent {
  readonly #products = inject(ProductService);
  readonly #warnings = inject(Warnings);
  protected readonly devices = inject(DeviceService);
  /**
   * The form is declared further down, so its type is read inside a function that runs later;
   * reading it directly here would find no form yet.
   */
  protected readonly choice: TypeChoice = new TypeChoice(() => this.form.ProductType().value()?.Id);
  protected readonly title = inject(Texts).own("newProduct");

  protected readonly form = dialogForm({
    draft: { ...productFields(), units: [emptyRow()] },
    // The rules of a row are applied through applyEach, so they hold for rows that are added
    // later, too.
    rules: (path) => {
      productRules(path, this.choice);
      applyEach(path.units, ({ unit, type }) => {
        required(unit);
        picked(unit);
        required(type);
        picked(type);
      });
    },
    check: ({ units }) => {
      // Types 3, 5 and 3 make a set of 2 against 3 rows, so the user is warned and the check
      // fails. Types 3 and 5 pass, and so does an empty list.
      const types = linksOf(units).map(({ UnitTypeId }) => UnitTypeId);
      const areDifferent = new Set(types).size === types.length;
      if (!areDifferent) void this.#warnings.tell(unitTypeConflict);
      return areDifferent;
    },
    // The units are taken out first, as they are sent under another name. What stands after the
    // draft wins over fields of the same name in it.
    send: ({ units, ...fields }) =>
      this.#products.withRelated().addProduct({
        ...productDraft(fields),
        StatusId: 1,
        ProductToFeatureValue: featureValues(fields.traits).map((FeatureValue) => ({
          FeatureValueId: FeatureValue.Id,
          FeatureValue,
        })),
        ProductToUnitToUnitType: linksOf(units),
      }),
  });
}

function linksOf(rows: readonly UnitRow[]) {
  // The exclamation marks check nothing at run time: a row without a picked unit or type would
  // throw here.
  return rows.map(({ unit, type }) => ({ UnitId: pickedOf(unit)!.Id, UnitTypeId: pickedOf(type)!.Id }));
}
