/*
 * Creates and changes products, keeps their attribute and feature values, and finds products by
 * type or report. New and changed products pass the same checks on name, telematics unit and
 * units. Attribute values are added to those a product has, while feature values are stored as a
 * whole list with one value for each feature. The drawer requests turn stored links into names in
 * the user's language.
 */
import type { Call, Handlers } from "../../call.ts";
import { type Cell, type Draft, Refusal, type Row } from "../../store.ts";
import { addLinks } from "./links.ts";
import { nameOf } from "./names.ts";
import { cellOf, change, create, find, linked, need, related, rowsOf, storeLists } from "./records.ts";

/** Products with their attribute and feature values. */
export const products: Handlers = {
  "POST Products": (call) => {
    const draft = call.body as Draft;
    // The null stands in for a Name that is left out, so that checkOwn refuses a new product
    // without one.
    checkOwn(call, { Name: null, ...draft });
    checkUnits(call, draft["ProductToUnitToUnitType"] as Draft[] | null | undefined);
    return [create(call, "Product", draft)];
  },
  "PATCH Products/{id}": (call) => {
    const body = call.body as Record<"productToFeatureValue" | "productToUnitToUnitType", Draft[] | null | undefined>;
    checkUnits(call, body.productToUnitToUnitType);
    // A list that is null or left out is passed on as it came; only a given list is reduced to one
    // value per feature.
    const values = body.productToFeatureValue && onePerFeature(call, body.productToFeatureValue);
    return changeProduct({ ...call, body: { ...body, productToFeatureValue: values } });
  },

  "GET Products/GetAttributeValues(key={productId})": related("Product", "productId", "ProductToAttributeValue"),
  "PATCH Products({id})/UpdateAttributeValues": (call) => {
    const { attributeValueList } = call.body as { attributeValueList: Draft[] };
    // These values are added or updated one by one, so attributes that the list leaves out keep
    // their values.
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
    // storeFeatureValues takes the complete list, so the present values have to go along. The new
    // one comes last and thereby wins over a former value of the same feature.
    const others = rowsOf(call, "Product", call.keys["id"], "ProductToFeatureValue");
    return storeFeatureValues(call, [...others, featureValue]);
  },

  "GET Products/GetParameterProduct(key={reportId})": (call) => {
    const types = rowsOf(call, "Report", call.keys["reportId"], "ReportToProductType");
    const ids = types.map((type) => type["ProductTypeId"]);
    // An empty list of types means all products. That is right for a report without types, but an
    // unknown report also has none, so it is told apart here and gives nothing.
    return find(call, "Report", call.keys["reportId"]) ? productsOfTypes(call, ids) : [];
  },

  "GET GetProductAttributesForDrawer({productId})": (call) =>
    rowsOf(call, "Product", call.keys["productId"], "ProductToAttributeValue").map((value) => ({
      AttributeName: nameOf(call, "Attribute", value["AttributeId"]),
      Value: value["Value"],
    })),
  "GET GetProductFeatureForDrawer({productId})": (call) => {
    const values = rowsOf(call, "Product", call.keys["productId"], "ProductToFeatureValue");
    // The link holds just the value, and the feature is reached through the value's FeatureId.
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
  // The check takes the incoming changes as the record, and the stored product as the one that may
  // already hold the unit.
  check: (call, product, record) => checkOwn(call, record, product),
});

/** A product has a name, and a telematics unit that no other one has. */
function checkOwn(call: Call, record: Draft, self?: Row): void {
  // A change that does not mention Name passes, while one that sets it to null or blanks is
  // refused.
  if ("Name" in record && !String(cellOf(record, "Name") ?? "").trim()) throw new Refusal(400, "Name: none is given.");
  const device = cellOf(record, "DeviceId");
  const others = device === null ? [] : call.db.source("system", "Product").where("DeviceId", device);
  // A product with status 3 is deleted and no longer holds its unit, so another may take it.
  if (others.some((other) => other !== self && other["StatusId"] !== 3))
    throw new Refusal(409, "Another product has this telematics unit.");
}

/** A product belongs to one unit of each type, and to that under a type that it has. */
function checkUnits(call: Call, units: readonly Draft[] | null | undefined): void {
  if (!units) return;
  // Unit types 1, 1 and 2 make a set of two for three units, which is refused.
  if (new Set(units.map((unit) => unit["UnitTypeId"])).size < units.length)
    throw new Refusal(409, "A product has one unit of each type.");
  // The pair has to exist: a unit is accepted only under a type that it is linked to.
  for (const unit of units) need(call, "UnitToUnitType", [cellOf(unit, "UnitId"), cellOf(unit, "UnitTypeId")], 400);
}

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
  // A later value replaces an earlier one under the same feature. If values 4 and 5 belong to
  // feature 1 and value 6 to feature 2, then 5 and 6 remain.
  return [...new Map(values.map((value) => [featureOf(value), value])).values()];
}
