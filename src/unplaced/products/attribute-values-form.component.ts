/*
 * Edits all attribute values of one product as a single record, whose Id is that of the product.
 * Loading fetches the rows, hands them to the panel and returns them as the record. The draft
 * turns them into a map from attribute id to edited value, and the body puts the edited values
 * back into the stored rows. After an update everything is loaded again, so the form and the panel
 * show the same state.
 */
import { Component, inject } from "@angular/core";

import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import {
  AttributeValueFieldComponent,
  type EditedValue,
  editedValue,
  storedValue,
} from "~/components/products/attribute-value-field.component";
import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import type { ProductToAttributeValue } from "~/models/system/records";
import { AttributeService } from "~/providers/entities/attribute.service";
import { ProductService } from "~/providers/entities/product.service";
import { ProductValuesFormComponent } from "./product-values-form.component";
import { type ProductValues, ProductValuesPanel } from "./product-values-panel";

/** What is written down about a product, one field for each attribute. */
@Component({
  selector: "attribute-values-form",
  imports: [AttributeValueFieldComponent, ProductValuesFormComponent],
  template: `
    <product-values-form [page]="this">
      @for (row of record()?.rows; track row.AttributeId) {
        @let attribute = row.Attribute;
        <attribute-value-field
          [label]="texts.name(attribute?.AttributeTranslation)"
          [format]="attribute?.AttributeFormat"
          [form]="form[row.AttributeId]"
        />
      }
    </product-values-form>
  `,
})
export class AttributeValuesFormComponent extends BaseDetailPageComponent<ProductValues<ProductToAttributeValue>> {
  protected readonly panel = inject<ProductValuesPanel<ProductToAttributeValue>>(ProductValuesPanel);
  readonly service = null;
  readonly #products = inject(ProductService);
  readonly #names = inject(AttributeService).expandNames("AttributeTranslation");
  readonly detail = { title: "LCOD_LBL_ATTRIBUTE", edit: Abilities.productEdit, add: Abilities.productEdit };
  readonly form = this.createForm({
    // By attribute: somebody else may give the product another one meanwhile.
    draft: (values): Record<number, EditedValue> =>
      Object.fromEntries(
        (values?.rows ?? []).map((row) => [row.AttributeId, editedValue(row.Value, row.Attribute?.AttributeFormat)]),
      ),
    // Goes through the stored rows and not the draft, so a row keeps its other fields and its
    // place, and just Value is replaced. The assertion on storedValue is for the type: an
    // attribute without a value can still give null.
    body: (values, stored) => ({
      rows: stored!.rows.map((row) => ({ ...row, Value: storedValue(values[row.AttributeId])! })),
    }),
    add: () => Promise.reject(new Error("Values are added one by one.")),
    update: async ({ rows = [] }, id) => {
      await this.#products.updateProductAttributeValues(id, rows);
      return this.load(id);
    },
  });

  protected override async load(id?: number): Promise<ProductValues<ProductToAttributeValue>> {
    const Id = id!;
    // Limits the nested expand to this product. For product 5 it reads
    // ProductToAttributeValue($filter=ProductId eq 5); without the filter the attribute would
    // bring along the values of other products too.
    const own = `ProductToAttributeValue($filter=ProductId eq ${Id})`;
    const query = new QueryBuilder()
      .setSelect("*")
      .setOrder("AttributeId")
      .setExpand(`Attribute($expand=AttributeFormat, ${own}, ${this.#names})`);
    const { dataList: rows } = await this.#products.getProductAttributeValues(Id, query);
    // The add form and the buttons above the fields read these rows, so they have to be set before
    // the record is returned.
    this.panel.rows.set(rows);
    return { Id, rows };
  }
}
