import { applyEach, required, type SchemaPathTree, validate } from "@angular/forms/signals";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import type { OfModel } from "~/components/products/zep-brand-model.component";
import { storedDate } from "~/models/stored-date";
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

export function productFields(product?: Product, traits = noTraits): ProductFields {
  return {
    Name: product?.Name ?? "",
    SerialNo: product?.SerialNo ?? "",
    ProductType: product?.ProductType ?? null,
    model: { ProductModel: product?.ProductModel ?? null },
    DeliveryDate: storedDate(product?.DeliveryDate),
    Device: product?.Device ?? null,
    traits: withKnown(traits, product),
  };
}

export function productRules(path: SchemaPathTree<ProductFields>, type: TypeChoice): void {
  required(path.Name);
  required(path.SerialNo);
  required(path.ProductType);
  validate(path.ProductType, () => (type.isSettled() ? undefined : { kind: "unread" }));
  picked(path.Device);
  applyEach(path.traits.features, (entry) => picked(entry.value));
}

/** What every product is sent with. */
export function productDraft({ ProductType: type, model, Device: choice, traits, ...fields }: ProductFields) {
  const device = pickedOf(choice);
  return {
    ...fields,
    ProductTypeId: type?.Id ?? null,
    ProductModelId: model.ProductModel?.Id ?? null,
    DeviceId: device?.Id ?? null,
    ...(!device && { Device: null }),
    ProductToAttributeValue: attributeRows(traits),
  };
}
