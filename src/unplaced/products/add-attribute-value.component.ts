/*
 * Lets the user pick an attribute and enter a value in the form that its format asks for, then
 * stores it for the product of the surrounding panel. The panel supplies the product, its id and
 * the values it already has. `save` first turns away an attribute that is in use; otherwise the
 * base class goes on with the rules, `body` and `add` given to `createForm`.
 */
import { Component, computed, inject } from "@angular/core";
import { FormField, required, validate } from "@angular/forms/signals";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepRecordFormComponent } from "~/components/frames/zep-record-form/zep-record-form.component";
import {
  AttributeValueFieldComponent,
  editedValue,
  kindOf,
  storedValue,
} from "~/components/products/attribute-value-field.component";
import { Abilities } from "~/models/abilities";
import type { Attribute, ProductToAttributeValue } from "~/models/system/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { ProductService } from "~/providers/entities/product.service";
import { InformationService } from "~/providers/platform/information.service";
import { ProductValuesPanel } from "./product-values-panel";

/** Writes down the value of an attribute that the product lacks. */
@Component({
  selector: "add-attribute-value",
  imports: [AttributeValueFieldComponent, FormField, ZepAutoCompleteComponent, ZepRecordFormComponent],
  template: `
    <zep-record-form [page]="this">
      <zep-auto-complete
        isLanguage
        label="LCOD_LBL_ATTRIBUTE"
        [displayName]="['AttributeTranslation', 'Value']"
        [customSearch]="search"
        [formField]="form.Attribute"
        (valueChange)="form.value().value.set(empty)"
      />
      <attribute-value-field label="LCOD_LBL_VALUE" [format]="attribute()?.AttributeFormat" [form]="form.value" />
    </zep-record-form>
  `,
})
export class AddAttributeValueComponent extends BaseDetailPageComponent<ProductToAttributeValue & { Id: number }> {
  readonly #panel = inject<ProductValuesPanel<ProductToAttributeValue>>(ProductValuesPanel);
  /**
   * Put in whenever the attribute changes, since a value entered for one format needn't suit the
   * next.
   */
  protected readonly empty = editedValue(null);
  readonly service = null;
  readonly #products = inject(ProductService);
  readonly #types = inject(ProductTypeService);
  readonly #notices = inject(InformationService);
  readonly detail = { title: "LCOD_LBL_ATTRIBUTE", edit: Abilities.productEdit, add: Abilities.productEdit };
  readonly form = this.createForm({
    draft: () => ({ Attribute: null as Picked<Attribute>, value: editedValue(null) }),
    rules: (path) => {
      required(path.Attribute);
      picked(path.Attribute);
      // The value depends on the attribute: as long as none is picked, or its format has no known
      // kind, it counts as missing. So does a value of nothing but spaces.
      validate(path.value, ({ value, valueOf }) => {
        const format = pickedOf(valueOf(path.Attribute))?.AttributeFormat;
        return kindOf(format) && storedValue(value())?.trim() ? undefined : { kind: "required" };
      });
    },
    body: ({ Attribute: choice, value }) => {
      // The `!` here and on the value rely on the rules above having passed.
      const Attribute = pickedOf(choice)!;
      return { ProductId: this.#panel.productId(), AttributeId: Attribute.Id, Attribute, Value: storedValue(value)! };
    },
    // Hands back the value that was sent, not what the server answers.
    add: async (value) => {
      await this.#products.addProductAttributeValue(this.#panel.productId(), value);
      return value as ProductToAttributeValue & { Id: number };
    },
    // Rejects instead of doing nothing, so that a mistaken call shows up as an error.
    update: () => Promise.reject(new Error("Values are only added here.")),
  });
  protected readonly attribute = computed(() => pickedOf(this.form.Attribute().value()));
  /**
   * Offers only what the type of the panel's product has. The type is read at each search, so it
   * follows the panel.
   */
  protected readonly search = (text: string) =>
    this.#types.autoSearch(text, this.#panel.product().ProductTypeId, "attribute");

  /**
   * An attribute may be used once per product. If a row of the panel already has it, a warning
   * shows, the form is emptied and nothing is stored, though the promise still resolves. The check
   * knows only the rows that the panel holds.
   */
  override async save(): Promise<void> {
    const id = this.attribute()?.Id;
    if (!this.#panel.rows().some(({ AttributeId }) => AttributeId === id)) return super.save();
    this.#notices.showSnackBar("warning", "This Attribute is used", "Warning");
    this.form().value.set({ Attribute: null, value: this.empty });
  }
}
