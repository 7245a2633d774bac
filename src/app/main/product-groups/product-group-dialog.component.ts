/*
 * Edits the name and the products of a fleet in a dialog, for a new fleet as well as for a stored
 * one. The stored links between fleet and products are unfolded into products for the chips, and
 * body folds them back into links that name a product by its id. What the dialog does not show is
 * taken over from the stored fleet. Opening, saving and closing are left to the base class and the
 * record dialog.
 */
import { Component, inject } from "@angular/core";
import { FormField, maxLength, type SchemaPath, validate } from "@angular/forms/signals";

import { ZepProductChipsAutocompleteComponent } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { dialogPlace } from "~/components/frames/dialog-place";
import { ZepRecordDialogComponent } from "~/components/frames/zep-record-dialog.component";
import { NoteComponent } from "~/components/notices/note.component";
import { Abilities } from "~/models/abilities";
import type { ProductGroup } from "~/models/system/records";
import { ProductGroupService } from "~/providers/entities/product-group.service";

/** Names a fleet and puts its products together. */
@Component({
  selector: "product-group-dialog",
  imports: [
    FormField,
    NoteComponent,
    ZepProductChipsAutocompleteComponent,
    ZepRecordDialogComponent,
    ZepTextFieldComponent,
  ],
  providers: [dialogPlace],
  template: `
    <zep-record-dialog [page]="this">
      <zep-text-field icon="domain" label="LCOD_LBL_NAME" [formField]="form.Name" />
      <div>
        <zep-product-chips-autocomplete label="LCOD_LBL_PRODUCT" [members]="members" [formField]="form.products" />
        @for (reason of form().errors(); track reason.kind) {
          <zep-note icon="info" role="status">{{ reason.message }}</zep-note>
        }
      </div>
    </zep-record-dialog>
  `,
  styles: `
    zep-note {
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class ProductGroupDialogComponent extends BaseDetailPageComponent<ProductGroup> {
  /**
   * Id and Name are enough of each product here: draft hands them to the chips, and body needs the
   * Id alone.
   */
  readonly service = inject(ProductGroupService).withRelated("ProductGroupToProduct($expand=Product($select=Id,Name))");
  readonly detail = {
    title: this.isNew ? "LCOD_LBL_ADD_GROUP" : "LCOD_LBL_EDIT_GROUP",
    edit: Abilities.groupEdit,
    add: Abilities.groupAdd,
  };
  /**
   * A filter for the server that matches the products of this fleet; for fleet 7 it reads
   * ProductGroupToProduct/any(g: g/GroupId eq 7). A new fleet has no id and no members, so the
   * filter stays empty.
   */
  protected readonly members = this.recordId ? `ProductGroupToProduct/any(g: g/GroupId eq ${this.recordId})` : "";
  readonly form = this.createForm({
    // A link that came without its product is dropped by flatMap: three links, one of them
    // without, give two chips.
    draft: (fleet) => ({
      Name: fleet?.Name ?? "",
      products: (fleet?.ProductGroupToProduct ?? []).flatMap(({ Product }) => Product ?? []),
    }),
    lists: { products: { about: "Id" } },
    // The minimum is set on the form as a whole and not on the products field, so its message is
    // found in the errors of the form, where the template reads it. With none or one product there
    // is an error, with two there is not.
    rules: (path) => {
      notBlank(path.Name);
      maxLength(path.Name, 50);
      // Nothing is marked as wrong: one product is the beginning of a fleet.
      validate(path as SchemaPath<{ products: readonly unknown[] }>, ({ value }) =>
        value().products.length < 2 ? { kind: "tooFew", message: this.texts.own("fleetTooSmall") } : undefined,
      );
    },
    // The order counts: the stored fleet is spread first, so that the entered name and links
    // replace its own. A new fleet has nothing to spread and begins with two empty report lists
    // instead.
    body: ({ Name, products }, fleet) => ({
      ...(fleet ?? { ProductReportToProductGroup: [], ProductGroupReportToProductGroup: [] }),
      Name,
      ProductGroupToProduct: products.map(({ Id }) => ({ ProductId: Id })),
    }),
    add: (fleet) => this.service.addGroup(fleet),
    // Id is set last, so the id of the opened record wins over one in the body.
    update: (fleet, Id) => this.service.updateGroup({ ...fleet, Id }),
  });
}
