/*
 * Keeps the order of parameters for each product type, and for each user the parameter shown in
 * each numbered slot. An order is found by its type alone and must be created by POST before PATCH
 * can change it. Slots belong to the signed-in user, and one request both creates and updates
 * them.
 */
import type { Handlers } from "../../call.ts";
import { COMPANY, type Draft, Refusal, type Row } from "../../store.ts";
import { createOnce, merge, need, related, rowsOf } from "./records.ts";

/** How the newest values of a product are laid out: order of the tiles, gauges, cards on the map. */
export const dashboards: Handlers = {
  "GET ParameterOrders/GetByProductType(key={typeId})": related("ProductType", "typeId", "ParameterOrder"),
  "POST ParameterOrders": createOnce("ParameterOrder", ["ProductTypeId"]),
  "PATCH ParameterOrders/{productTypeId}": (call) => {
    const type = need(call, "ProductType", call.keys["productTypeId"]);
    const [order] = rowsOf(call, "ProductType", type["Id"], "ParameterOrder") as (Row | undefined)[];
    if (!order) throw new Refusal(404, `Product type ${type["Id"]} has no order yet.`);
    const { parameterOrder } = call.body as { parameterOrder: Draft };
    // Only OrderJSON is taken from the body, so the order can't be moved to another type.
    return [merge(call, "ParameterOrder", order, { OrderJSON: parameterOrder["OrderJSON"] })];
  },

  "GET ParameterCustomMaps/GetByProductType(key={typeId})": ({ db, keys, session }) =>
    db.source("system", "ParameterCustomMap").where(["ProductTypeId", "UserId"], [keys["typeId"], session.userId]),
  "POST ParameterCustomMaps(1)/AddOrUpdateParameterCustomMap": (call) => {
    const slots = call.db.table("system", "ParameterCustomMap");
    return (call.body as { parameterCustomMaps: Row[] }).parameterCustomMaps.map((draft) => {
      // These three fields identify a slot: they serve as the search below and as the start of a
      // new row. The user comes from the session, so a UserId in the body has no effect.
      const place = {
        ProductTypeId: need(call, "ProductType", draft["ProductTypeId"], 400)["Id"],
        GraphicNo: draft["GraphicNo"],
        UserId: call.session.userId,
      };
      const ParameterId = need(call, "Parameter", draft["ParameterId"], 400)["Id"];
      const [stored] = slots.where(Object.keys(place), Object.values(place)) as (Row | undefined)[];
      return stored
        ? slots.update(stored, { ParameterId })
        : slots.insert({ ...place, ParameterId, [COMPANY]: call.session.companyId });
    });
  },

  "GET ProductCharts/{productId}": related("Product", "productId", "ProductChart"),
};
