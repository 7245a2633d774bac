/*
 * Fills the shared panel with the two forms for attributes, one for all stored values and one for
 * a new value. The component provides itself as ProductValuesPanel, so the forms inside it inject
 * this very instance and share its product and rows. The forwardRef is needed because the
 * decorator names the class before it is defined.
 */
import { Component, forwardRef } from "@angular/core";

import { OpenedRecordComponent } from "~/components/frames/opened-record.component";
import type { ProductToAttributeValue } from "~/models/system/records";
import { AddAttributeValueComponent } from "./add-attribute-value.component";
import { AttributeValuesFormComponent } from "./attribute-values-form.component";
import { ProductValuesPanel } from "./product-values-panel";

/** What is written down about one product. */
@Component({
  selector: "attribute-value",
  imports: [OpenedRecordComponent],
  templateUrl: "./product-values-panel.html",
  providers: [{ provide: ProductValuesPanel, useExisting: forwardRef(() => AttributeValueComponent) }],
})
export class AttributeValueComponent extends ProductValuesPanel<ProductToAttributeValue> {
  protected readonly values = AttributeValuesFormComponent;
  protected readonly adding = AddAttributeValueComponent;
}
