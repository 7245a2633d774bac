/*
 * Creates and changes organisational units and reads the ones below a unit. Changes run through
 * the shared change handler, with checks on the tree and on the unit's products before anything is
 * merged. Creation is shared with users and depends on order: the account must be in the auth
 * service before its record can be stored here.
 */
import type { Call, Handlers } from "../../call.ts";
import { type Draft, Refusal, type Row } from "../../store.ts";
import { cellOf, change, create } from "./records.ts";
import { branch, checkParent } from "./tree.ts";

/** Organisational units and their types. */
export const units: Handlers = {
  "POST Units": (call) => [createUnder(call, "Unit")],
  "PATCH Units/{id}": change("Unit", {
    record: "unit",
    lists: { UnitToUnitType: "unitToUnitType" },
    check: (call, unit, record) => {
      // Moving unit 2 below unit 5 gives a 409 if 5 already stands somewhere below 2.
      checkParent(call, "Unit", unit, record);
      checkUnitTypes(call, unit);
    },
  }),
  "GET Units/GetAllSubUnits(unitId={id})": (call) => branch(call, "Unit", call.keys["id"]).slice(1),

  "PATCH UnitTypes/{id}": change("UnitType", {
    record: "unitType",
    lists: { UnitTypeTranslation: "unitTypeTranslation" },
  }),
};

/** A unit keeps each type under which it holds products. */
function checkUnitTypes(call: Call, unit: Row): void {
  const { unitToUnitType: types } = call.body as { unitToUnitType: Draft[] };
  // Each product's type must be in the new list: with products under types 1 and 2, a list of type
  // 1 alone is refused.
  const products = call.db.source("system", "ProductToUnitToUnitType").where("UnitId", unit["Id"]);
  if (products.some((product) => !types.some((type) => type["UnitTypeId"] === product["UnitTypeId"])))
    throw new Refusal(409, "Products belong to the unit under a type that it would lose.");
}

/** Creates a record under the number that the authorisation service has just given to its own half. */
export function createUnder(call: Call, type: "Unit" | "User"): Row {
  const draft = call.body as Draft;
  const id = cellOf(draft, "Id");
  // An Id that is absent or 0 is refused without a lookup, so create never gets its default of 0
  // from here.
  if (!id || !call.db.source("auth", type).find(id))
    throw new Refusal(400, `Id: there is no account for this ${type}.`);
  if (call.db.source("system", type).find(id)) throw new Refusal(409, `${type} ${id} exists already.`);
  return create(call, type, draft, id);
}
