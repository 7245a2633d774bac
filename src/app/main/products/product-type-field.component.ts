/*
 * Shows the name of the chosen product type and lets the user pick another in a dialog, on top of
 * the shared DialogField and its template.
 */
import { Component, computed, model } from "@angular/core";

import { DialogField, dialogFieldImports } from "~/components/fields/dialog-field/dialog-field";
import type { ProductType } from "~/models/system/records";
import { wideDialogWidth } from "~/providers/platform/dialog-width";

/** The type of a product, chosen in the tree of all types. */
@Component({
  selector: "product-type-field",
  imports: [dialogFieldImports],
  templateUrl: "../../../components/fields/dialog-field/dialog-field.component.html",
  styleUrl: "../../../components/fields/dialog-field/dialog-field.component.scss",
})
export class ProductTypeFieldComponent extends DialogField<ProductType> {
  readonly value = model<ProductType | null>(null);
  protected readonly shown = computed(() => this.texts.name(this.value()?.ProductTypeNameTranslation));
  protected readonly icon = "account_tree";
  /**
   * The import runs when load is called, so the dialog's code is fetched on demand and not
   * together with this field.
   */
  protected readonly load = async () =>
    (await import("./product-type-select-dialog.component")).ProductTypeSelectDialogComponent;

  protected ask(): Promise<ProductType | undefined> {
    // Resolves to undefined when the dialog is cancelled. The width is worked out anew at each
    // opening.
    return this.dialogs.open<ProductType>(this.load, wideDialogWidth());
  }
}
