/*
 * Lays out the inputs for a product's name, serial number, type, brand with model and delivery
 * date, bound to a form that the parent owns and passes in. Nothing is stored here. A change of
 * type goes from the type field through chooseType to the parent's TypeChoice, together with the
 * traits that the form holds at that moment.
 */
import { booleanAttribute, Component, input } from "@angular/core";
import { type FieldTree, FormField } from "@angular/forms/signals";

import { ZepDateFieldComponent } from "~/components/fields/zep-date-field/zep-date-field.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { ZepBrandModelComponent } from "~/components/products/zep-brand-model.component";
import type { ProductType } from "~/models/system/records";
import type { ProductFields } from "./product-fields";
import { ProductTypeFieldComponent } from "./product-type-field.component";
import type { TypeChoice } from "./type-choice";

/** The general fields of a product, each in its place among those around them. */
@Component({
  selector: "product-fields",
  imports: [FormField, ProductTypeFieldComponent, ZepBrandModelComponent, ZepDateFieldComponent, ZepTextFieldComponent],
  template: `
    <zep-text-field label="LCOD_LBL_PRODUCT_NAME" [formField]="form().Name" />
    <zep-text-field label="LCOD_LBL_SERIAL_NO" [formField]="form().SerialNo" />
    <product-type-field
      label="LCOD_LBL_PRODUCT_TYPE"
      [formField]="form().ProductType"
      (valueChange)="$event && chooseType($event)"
    />
    <zep-brand-model variant="places" [formField]="form().model" />
    <zep-date-field label="LCOD_LBL_DELIVERYDATE" [formField]="form().DeliveryDate" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ProductFieldsComponent {
  /**
   * One field tree per key of ProductFields rather than one tree for the whole, so a form with
   * further fields can be passed too.
   */
  readonly form = input.required<{ [Name in keyof ProductFields]: FieldTree<ProductFields[Name]> }>();
  readonly choice = input.required<TypeChoice>();
  /** Another type begins anew, whatever was known for the one before. */
  readonly isNew = input(false, { transform: booleanAttribute });

  protected chooseType(type: ProductType): void {
    // The template passes on non-null types alone, so clearing the field doesn't get here. For a
    // product that isn't new, neither option is set.
    const how = this.isNew() ? { keeps: false, order: "Id" } : {};
    void this.choice().choose(type, this.form().traits().value, how);
  }
}
