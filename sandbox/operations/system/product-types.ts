/*
 * Creates and changes product types, walks their tree up and down and finds the products of given
 * types. Creating and changing both compare the names with those of the sister types before
 * anything is written. A change then goes on to the shared handler, which also checks the new
 * place in the tree.
 */
import type { Call, Handlers } from "../../call.ts";
import { type Cell, type Draft, Refusal, type Row } from "../../store.ts";
import { productsOfTypes } from "./products.ts";
import { cellOf, change, create, need, rowsOf } from "./records.ts";
import { branch, checkParent, lineage } from "./tree.ts";

/** The tree of product types. What a type holds is in type-links.ts. */
export const productTypes: Handlers = {
  "POST ProductTypes": (call) => {
    const type = call.body as Draft;
    const names = (type["ProductTypeTranslation"] ?? []) as Draft[];
    checkName(call, cellOf(type, "ParentId"), names, 406);
    return [create(call, "ProductType", type)];
  },
  "PATCH ProductTypes/{id}": (call) => {
    const body = call.body as { productType: Draft; productTypeTranslation: Draft[] };
    const stored = need(call, "ProductType", call.keys["id"]);
    // The changes are laid over the stored row, so the names are compared under the parent that
    // the type will have. A type that moves is checked against its new sisters.
    checkName(call, cellOf({ ...stored, ...body.productType }, "ParentId"), body.productTypeTranslation, 409, stored);
    return changeType(call);
  },

  "POST ProductTypes({typeId})/GetAllProductTypesChild": (call) => branch(call, "ProductType", call.keys["typeId"]),
  "POST ProductTypes({typeId})/GetAllProductTypesParent": (call) => lineage(call, "ProductType", call.keys["typeId"]),
  "POST ProductTypes(1)/GetProductTypesProducts": (call) =>
    productsOfTypes(call, (call.body as { productTypeIds: number[] }).productTypeIds),
};

const changeType = change("ProductType", {
  record: "productType",
  lists: {
    ProductTypeTranslation: "productTypeTranslation",
    ProductTypeNameTranslation: "productTypeNameTranslation",
  },
  check: (call, row, record) => checkParent(call, "ProductType", row, record),
});

/** Refuses a name that another type under the same parent has already. */
function checkName(call: Call, parent: Cell, names: readonly Draft[], status: number, self?: Row): void {
  const siblings = call.db.source("system", "ProductType").where("ParentId", parent);
  for (const sibling of siblings) {
    // This compares objects, so self has to be the stored row and not a copy. Otherwise a type
    // would clash with its own name.
    if (sibling === self) continue;
    const taken = rowsOf(call, "ProductType", sibling["Id"], "ProductTypeTranslation");
    // Names clash within one language: a sister called Dozer in tr does not block Dozer in en.
    // Empty names are passed over.
    for (const { LanguageCode: language, Value: name } of names as Row[])
      if (name && taken.some((row) => row["LanguageCode"] === language && row["Value"] === name))
        throw new Refusal(status, `There is a product type ${name} already.`);
  }
}
