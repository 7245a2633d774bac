/*
 * Changes and deletes fleets and finds their products. Both product requests share one handler,
 * which goes from the link rows of the group in the path to the products they lead to.
 */
import type { Handler, Handlers } from "../../call.ts";
import { change, linked, removal, rowsOf } from "./records.ts";

const productsOfFleet: Handler = (call) =>
  linked(call, "Product", rowsOf(call, "ProductGroup", call.keys["groupId"], "ProductGroupToProduct", "GroupId"));

/** Fleets: products that a user puts together. */
export const fleets: Handlers = {
  "PATCH ProductGroups/{id}": change("ProductGroup", {
    record: "group",
    lists: { ProductGroupToProduct: "groupToProduct" },
  }),
  "DELETE ProductGroups/{id}": removal("ProductGroup"),
  "GET ProductGroups/GetProductsByGroup(groupId={groupId})": productsOfFleet,
  "GET ProductGroups/GetProductsByGroupForReport(groupId={groupId})": productsOfFleet,
};
