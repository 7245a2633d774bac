import { inject } from "@angular/core";

import type { Product } from "~/models/system/records";
import { Brand } from "~/providers/platform/brand";
import { Texts } from "~/providers/texts/texts";
import type { CardOf } from "./option-card.component";

/** How pickers offer products: with the picture of their type and the numbers that stand on machine and device. */
export function productCard(): CardOf<Product> {
  const [brand, texts] = [inject(Brand), inject(Texts)];
  return ({ SerialNo, Device, ProductType }, name) => ({
    picture: brand.typePicture(ProductType?.Icon?.ImagePath),
    name,
    facts: [
      [texts.get("LCOD_LBL_PRODUCT_SERIAL_NO"), SerialNo || "-"],
      [texts.get("LCOD_LBL_DEVICE_SERIAL_NO"), Device?.SerialCode || "-"],
    ],
  });
}
