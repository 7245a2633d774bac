import { Component, inject } from "@angular/core";
import { FormField, maxLength, type SchemaPath, validate } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepProductChipsAutocompleteComponent } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { QueryBuilder } from "~/models/query/query-builder";
import type { ProductGroup } from "~/models/system/records";
import { ProductGroupService } from "~/providers/entities/product-group.service";

/** Names a fleet and puts its products together. Without a fleet it makes a new one. */
@Component({
  selector: "product-group-dialog",
  imports: [FormField, ZepFormDialogComponent, ZepProductChipsAutocompleteComponent, ZepTextFieldComponent],
  template: `
    <zep-form-dialog
      action="LCOD_LBL_SAVE"
      [title]="fleet ? 'LCOD_LBL_EDIT_GROUP' : 'LCOD_LBL_ADD_GROUP'"
      [form]="form"
    >
      <zep-text-field icon="domain" label="LCOD_LBL_NAME" [formField]="form.Name" />
      <zep-product-chips-autocomplete label="LCOD_LBL_PRODUCT" [formField]="form.products" />
    </zep-form-dialog>
  `,
})
export class ProductGroupDialogComponent {
  readonly #fleets = inject(ProductGroupService);
  protected readonly fleet = inject<ProductGroup | null>(MAT_DIALOG_DATA);

  protected readonly form = dialogForm({
    draft: {
      Name: this.fleet?.Name ?? "",
      products: (this.fleet?.ProductGroupToProduct ?? []).flatMap(({ Product }) => Product ?? []),
    },
    rules: (path) => {
      notBlank(path.Name);
      maxLength(path.Name, 50);
      // Save alone tells of it: one product is nothing wrong yet, but the beginning of a fleet.
      validate(path as SchemaPath<{ products: readonly unknown[] }>, ({ value }) =>
        value().products.length < 2 ? { kind: "tooFew" } : undefined,
      );
    },
    send: ({ Name, products }) => {
      const service = this.#fleets.setQueryBuilder(new QueryBuilder());
      const ProductGroupToProduct = products.map(({ Id }) => ({ ProductId: Id }));
      if (this.fleet) return service.updateGroup({ ...this.fleet, Name, ProductGroupToProduct });
      const links = { ProductReportToProductGroup: [], ProductGroupReportToProductGroup: [] };
      return service.addGroup({ Name, ProductGroupToProduct, ...links });
    },
  });
}
