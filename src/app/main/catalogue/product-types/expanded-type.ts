import type { ProductTypeService } from "~/providers/entities/product-type.service";

/** What lists of product types need beside the types: their state, and the names by which administrators know them. */
export function expandedType(types: ProductTypeService): string {
  const names = types.expandNames("ProductTypeTranslation");
  return `Status, Parent($expand=${names}), ${names}`;
}
