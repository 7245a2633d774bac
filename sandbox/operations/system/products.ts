import type { Call, Handlers } from "../../call.ts";
import { type Cell, type Draft, Refusal, type Row } from "../../store.ts";
import { addLinks } from "./links.ts";
import { nameOf } from "./names.ts";
import { cellOf, change, find, linked, need, related, rowsOf, storeLists } from "./records.ts";

/** Products with their attribute and feature values. */
export const products: Handlers = {
  "PATCH Products/{id}": (call) => {
    const body = call.body as Record<"productToFeatureValue" | "productToUnitToUnitType", Draft[] | null | undefined>;
    const unitTypes = body.productToUnitToUnitType?.map((unit) => unit["UnitTypeId"]) ?? [];
    if (new Set(unitTypes).size < unitTypes.length) throw new Refusal(409, "A product has one unit of each type.");
    const values = body.productToFeatureValue && onePerFeature(call, body.productToFeatureValue);
    return changeProduct({ ...call, body: { ...body, productToFeatureValue: values } });
  },

  "GET Products/GetAttributeValues(key={productId})": related("Product", "productId", "ProductToAttributeValue"),
  "PATCH Products({id})/UpdateAttributeValues": (call) => {
    const { attributeValueList } = call.body as { attributeValueList: Draft[] };
    return storeAttributeValues(call, attributeValueList);
  },
  "PATCH Products({id})/AddAttributeValues": (call) => {
    const { attributeValue } = call.body as { attributeValue: Draft };
    return storeAttributeValues(call, [attributeValue]);
  },

  "GET Products/GetFeatureValues(key={productId})": related("Product", "productId", "ProductToFeatureValue"),
  "PATCH Products({id})/UpdateFeatureValues": (call) => {
    const { featureValueList } = call.body as { featureValueList: Draft[] };
    return storeFeatureValues(call, featureValueList);
  },
  "PATCH Products({id})/AddFeatureValues": (call) => {
    const { featureValue } = call.body as { featureValue: Draft };
    const others = rowsOf(call, "Product", call.keys["id"], "ProductToFeatureValue");
    return storeFeatureValues(call, [...others, featureValue]);
  },

  "GET Products/GetParameterProduct(key={reportId})": (call) => {
    const types = rowsOf(call, "Report", call.keys["reportId"], "ReportToProductType");
    const ids = types.map((type) => type["ProductTypeId"]);
    return find(call, "Report", call.keys["reportId"]) ? productsOfTypes(call, ids) : [];
  },

  "GET GetProductAttributesForDrawer({productId})": (call) =>
    rowsOf(call, "Product", call.keys["productId"], "ProductToAttributeValue").map((value) => ({
      AttributeName: nameOf(call, "Attribute", value["AttributeId"]),
      Value: value["Value"],
    })),
  "GET GetProductFeatureForDrawer({productId})": (call) => {
    const values = rowsOf(call, "Product", call.keys["productId"], "ProductToFeatureValue");
    return linked(call, "FeatureValue", values).map((value) => ({
      FeatureName: nameOf(call, "Feature", value["FeatureId"]),
      Value: nameOf(call, "FeatureValue", value["Id"]),
    }));
  },
};

const changeProduct = change("Product", {
  record: "product",
  lists: {
    ProductToUnitToUnitType: "productToUnitToUnitType",
    ProductToAttributeValue: "productToAttributeValue",
    ProductToFeatureValue: "productToFeatureValue",
  },
});

/** The products of these types, or all when there are none; without the deleted ones. */
export function productsOfTypes(call: Call, typeIds: readonly Cell[]): readonly Row[] {
  const products = call.db.source("system", "Product");
  const found = typeIds.length ? typeIds.flatMap((id) => products.where("ProductTypeId", id)) : products.all();
  return found.filter((product) => product["StatusId"] !== 3);
}

function storeAttributeValues(call: Call, values: readonly Draft[]): Row[] {
  return addLinks(call, "Product", need(call, "Product", call.keys["id"]), "ProductToAttributeValue", values);
}

function storeFeatureValues(call: Call, values: readonly Draft[]): readonly Row[] {
  const product = need(call, "Product", call.keys["id"]);
  storeLists(call, "Product", product, { ProductToFeatureValue: onePerFeature(call, values) });
  return rowsOf(call, "Product", product["Id"], "ProductToFeatureValue");
}

/** A product has at most one value of each feature: the last one given counts. */
function onePerFeature(call: Call, values: readonly Draft[]): Draft[] {
  const featureOf = (value: Draft) => find(call, "FeatureValue", cellOf(value, "FeatureValueId"))?.["FeatureId"];
  return [...new Map(values.map((value) => [featureOf(value), value])).values()];
}
