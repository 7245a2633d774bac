/*
 * Creates, changes and deletes geofences together with their corners and their links to products.
 * Names and outlines are checked before anything is written. The requests for products and corners
 * look up the geofence first, then alter one of its lists and answer with the rows that list has
 * afterwards.
 */
import type { Handlers } from "../../call.ts";
import { type Draft, Refusal } from "../../store.ts";
import { addLinks, removeLink } from "./links.ts";
import { change, create, linked, need, removal, rowsOf, storeLists } from "./records.ts";

/** Areas that products should stay in or out of. */
export const geofences: Handlers = {
  "POST GeofenceDefinitions": (call) => {
    // UserId comes last, so the signed-in user replaces whatever owner the body names.
    const draft: Draft = { ...(call.body as Draft), UserId: call.session.userId };
    checkName(draft);
    checkOutline(draft["GeofenceCoordinate"] as readonly Draft[] | undefined);
    return [create(call, "GeofenceDefinition", draft)];
  },
  "PATCH GeofenceDefinitions/{id}": change("GeofenceDefinition", {
    record: "geofence",
    lists: { GeofenceDefinitionToProduct: "geofenceToProduct" },
    // The changes are laid over the stored row, so a request that leaves out Name is checked with
    // the name that is stored.
    check: (_call, row, geofence) => checkName({ ...row, ...geofence }),
  }),
  "DELETE GeofenceDefinitions/{id}": removal("GeofenceDefinition"),

  "GET GeofenceDefinitions/GetProducts(key={id})": (call) =>
    linked(call, "Product", rowsOf(call, "GeofenceDefinition", call.keys["id"], "GeofenceDefinitionToProduct")),
  "PATCH GeofenceDefinitions({id})/AddProducts": (call) => {
    const geofence = need(call, "GeofenceDefinition", call.keys["id"]);
    const { productList } = call.body as { productList: Draft[] };
    // Just the Id of each product is used; its other fields do not reach the link.
    const links = productList.map((product) => ({ ProductId: product["Id"] }));
    addLinks(call, "GeofenceDefinition", geofence, "GeofenceDefinitionToProduct", links);
    return rowsOf(call, "GeofenceDefinition", geofence["Id"], "GeofenceDefinitionToProduct");
  },
  "PATCH GeofenceDefinitions({id})/RemoveProduct({productId})": (call) => {
    const geofence = need(call, "GeofenceDefinition", call.keys["id"]);
    const product = { ProductId: call.keys["productId"] };
    return removeLink(call, "GeofenceDefinition", geofence, "GeofenceDefinitionToProduct", product);
  },
  "PATCH GeofenceDefinitions({id})/EditCoordinates": (call) => {
    const geofence = need(call, "GeofenceDefinition", call.keys["id"]);
    const { coordinates } = call.body as { coordinates: Draft[] };
    // This has to come before storeLists, or a refused outline would already have replaced the old
    // corners.
    checkOutline(coordinates);
    // Corners are read in the order of their numbers, so all get new ones.
    const corners = coordinates.map((corner) => ({ ...corner, Id: 0 }));
    storeLists(call, "GeofenceDefinition", geofence, { GeofenceCoordinate: corners });
    return rowsOf(call, "GeofenceDefinition", geofence["Id"], "GeofenceCoordinate", "GeofenceDefinationId");
  },
};

/**
 * The default makes a missing outline count as one without corners, which is refused.
 */
function checkOutline(corners: readonly Draft[] = []): void {
  if (corners.length < 3) throw new Refusal(400, "An area has at least three corners.");
}

/**
 * Blanks alone are no name, but blanks around a name count towards the 50 characters.
 */
function checkName({ Name: name }: Draft): void {
  if (typeof name !== "string" || !name.trim() || name.length > 50)
    throw new Refusal(400, "A geofence has a name of 1 to 50 characters.");
}
