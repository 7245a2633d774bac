/*
 * Turns a product into the values of a form, sets the rules for that form and turns its values
 * back into what is sent. productFields fills the form, productRules is applied to its schema, and
 * productDraft takes the edited values. The chosen type, model and device are whole records in the
 * form and leave it as ids.
 */
import { applyEach, required, type SchemaPathTree, validate } from "@angular/forms/signals";

import { noSaveWhile } from "~/components/fields/form-widget/no-save-while";
import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import type { OfModel } from "~/components/products/zep-brand-model.component";
import { storedDay } from "~/models/stored-date";
import type { Device, Product, ProductType } from "~/models/system/records";
import { attributeRows, noTraits, type Traits, withKnown } from "./traits";
import type { TypeChoice } from "./type-choice";

/** What a product says of itself, wherever it is written down. */
export interface ProductFields {
  Name: string;
  SerialNo: string;
  ProductType: ProductType | null;
  model: OfModel;
  DeliveryDate: Date | null;
  Device: Picked<Device>;
  traits: Traits;
}

/**
 * Without a product the texts are empty strings and the choices null, so the same function serves
 * a blank form.
 */
export function productFields(product?: Product, traits = noTraits): ProductFields {
  return {
    Name: product?.Name ?? "",
    SerialNo: product?.SerialNo ?? "",
    ProductType: product?.ProductType ?? null,
    model: { ProductModel: product?.ProductModel ?? null },
    DeliveryDate: storedDay(product?.DeliveryDate),
    Device: product?.Device ?? null,
    traits: withKnown(traits, product),
  };
}

export function productRules(path: SchemaPathTree<ProductFields>, type: TypeChoice): void {
  notBlank(path.Name);
  notBlank(path.SerialNo);
  required(path.ProductType);
  // Products know their brand by their model, so one alone would be gone after the save.
  const hasBrandAlone = ({ ProductModel }: OfModel) => !!ProductModel?.ProductBrand && !ProductModel.Id;
  // Marks the field as required, but its value is an object and so doesn't count as empty; the
  // error itself comes from validate in the next line. A model with a ProductBrand and Id 0 fails,
  // while no model at all passes.
  required(path.model, { when: ({ value }) => hasBrandAlone(value()) });
  validate(path.model, ({ value }) => (hasBrandAlone(value()) ? { kind: "required" } : undefined));
  noSaveWhile(path, () => !type.isSettled());
  picked(path.Device);
  applyEach(path.traits.features, (entry) => picked(entry.value));
}

/** What every product is sent with. */
export function productDraft({ ProductType: type, model, Device: choice, traits, ...fields }: ProductFields) {
  // Without a device, Device: null is sent next to DeviceId: null. With one, the spread of false
  // adds nothing and the id alone is sent.
  const device = pickedOf(choice);
  return {
    ...fields,
    SerialNo: fields.SerialNo.trim(),
    ProductTypeId: type?.Id ?? null,
    ProductModelId: model.ProductModel?.Id ?? null,
    DeviceId: device?.Id ?? null,
    ...(!device && { Device: null }),
    ProductToAttributeValue: attributeRows(traits),
  };
}
