import type { Call, Handlers } from "../../call.ts";
import { type Cell, type Draft, Refusal } from "../../store.ts";
import { need } from "../access.ts";
import { checkLinks, create, merge } from "./records.ts";

/** The place of units in the tree and the roles that they may grant. Names and addresses are the system service's. */

export const units: Handlers = {
  "POST Units": (call) => {
    const unit = call.body as Draft;
    if (unit["ParentId"]) need(call, "auth", "Unit", unit["ParentId"] as Cell, 400);
    checkLinks(call, unit["UnitToRole"], "RoleId", "Role");
    return [create(call, "Unit", unit)];
  },

  "PATCH Units/{id}": (call) => {
    const { unit, unitToRole } = call.body as { unit: Draft; unitToRole: Draft[] };
    const row = need(call, "auth", "Unit", call.keys["id"]);
    if (isBelow(call, unit["ParentId"] as Cell | undefined, row["Id"]))
      throw new Refusal(409, "A unit cannot stand below itself.");
    checkLinks(call, unitToRole, "RoleId", "Role");
    merge(call, "Unit", row, unit);
    call.db.replaceList("auth", "Unit", row, "UnitToRole", unitToRole);
    return [row];
  },
};

/** Whether a unit is the upper one or stands somewhere below it. */
function isBelow(call: Call, unit: Cell | undefined, upper: Cell): boolean {
  if (!unit) return false;
  return unit === upper || isBelow(call, need(call, "auth", "Unit", unit, 400)["ParentId"], upper);
}
