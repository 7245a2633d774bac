/*
 * Fills the shared panel with the two forms for features, one that changes the chosen values and
 * one that adds a value for a further feature. Both find this instance through the
 * ProductValuesPanel token, which is how a new choice can be checked against the rows that the
 * other form loaded.
 */
import { Component, forwardRef } from "@angular/core";

import { OpenedRecordComponent } from "~/components/frames/opened-record.component";
import type { ProductToFeatureValue } from "~/models/system/records";
import { AddFeatureValueComponent } from "./add-feature-value.component";
import { FeatureValuesFormComponent } from "./feature-values-form.component";
import { ProductValuesPanel } from "./product-values-panel";

/** What was chosen for one product from the values that its type allows. */
@Component({
  selector: "feature-value",
  imports: [OpenedRecordComponent],
  templateUrl: "./product-values-panel.html",
  providers: [{ provide: ProductValuesPanel, useExisting: forwardRef(() => FeatureValueComponent) }],
})
export class FeatureValueComponent extends ProductValuesPanel<ProductToFeatureValue> {
  protected readonly values = FeatureValuesFormComponent;
  protected readonly adding = AddFeatureValueComponent;
}
