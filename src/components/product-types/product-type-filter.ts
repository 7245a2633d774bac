import type { ProductTypeService } from "~/providers/entities/product-type.service";

/** The field of a detailed filter that looks for what is of a type, or of one below it. */
export const productTypeFilter = <const Prop extends string>(types: ProductTypeService, prop: Prop) =>
  ({
    type: "auto-complete",
    prop,
    label: "LCOD_LBL_PRODUCT_TYPE",
    service: types,
    displayName: ["ProductTypeNameTranslation", "Value"],
    treeSearchFunction: types.getAllProductTypesChild,
  }) as const;
