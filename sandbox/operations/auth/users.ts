/*
 * Creates and changes accounts, and grants or withdraws the roles that they hold in single units.
 * The UserToUnitToRole rows say which role is held where, and UserToRole is derived from them, so
 * the handlers that add or remove such rows end with gatherRoles. Names pass checkName before an
 * account is stored, because sign-in finds accounts by name.
 */
import type { Call, Handlers } from "../../call.ts";
import { type Cell, type Database, type Draft, Refusal, type Row } from "../../store.ts";
import { need } from "../access.ts";
import { checkLinks, create, merge } from "./records.ts";
import { accountOf } from "./session.ts";

/** Accounts, and the roles that they hold in their units. */

export const users: Handlers = {
  "POST Users": (call) => {
    const user = call.body as Draft;
    checkName(call.db, user["UserName"]);
    checkLinks(call, user["UserToUnit"], "UnitId", "Unit");
    return [create(call, "User", user)];
  },

  "PATCH Users/{id}": (call) => {
    const { user, userToUnit } = call.body as { user: Draft; userToUnit?: Draft[] | null };
    const row = need(call, "auth", "User", call.keys["id"]);
    // The row goes along as the owner of the name, so sending the same name again or changing only
    // its capitals is not refused as a duplicate.
    if (user["UserName"] !== undefined) checkName(call.db, user["UserName"], row);
    checkLinks(call, userToUnit, "UnitId", "Unit");
    merge(call, "User", row, user);
    if (userToUnit) call.db.replaceList("auth", "User", row, "UserToUnit", userToUnit);
  },

  "GET Users/GetUnitToRoles(key={userId})": (call) => {
    const user = need(call, "auth", "User", call.keys["userId"]);
    return call.db.source("auth", "UserToUnitToRole").where("UserId", user["Id"]);
  },

  "POST Users({userId},{unitId})/AddRolesByUnit": (call) => {
    const [user, unit] = userAndUnit(call);
    const grantable = call.db.source("auth", "UnitToRole").where("UnitId", unit["Id"]);
    const wanted = call.body as number[];
    // The whole wish is checked before any row is stored. If the unit grants 3 and 4, a wish for
    // [3, 9] is refused naming 9, and 3 is not stored either.
    const refused = wanted.filter((role) => !grantable.some(({ RoleId }) => RoleId === role));
    if (refused.length) throw new Refusal(400, `Unit ${unit["Id"]} can't grant the roles ${refused.join(", ")}.`);
    const held = call.db.table("auth", "UserToUnitToRole");
    for (const role of wanted) held.insert({ UserId: user["Id"], UnitId: unit["Id"], RoleId: role });
    gatherRoles(call.db, user);
  },

  "GET Users({userId},{unitId})/RemoveRole({roleId})": (call) => {
    const [user, unit] = userAndUnit(call);
    const held = call.db.table("auth", "UserToUnitToRole");
    // User, unit and role together, in this order, identify the row, so the same role held in
    // another unit stays.
    const row = held.find([user["Id"], unit["Id"], call.keys["roleId"]]);
    if (!row) throw new Refusal(404, "The user does not hold this role.");
    held.remove(row);
    gatherRoles(call.db, user);
  },
};

function userAndUnit(call: Call): [user: Row, unit: Row] {
  return [need(call, "auth", "User", call.keys["userId"]), need(call, "auth", "Unit", call.keys["unitId"])];
}

/** Two accounts can't sign in under one name. */
export function checkName(db: Database, name: unknown, owner?: Row): asserts name is string {
  if (typeof name !== "string" || !name.trim()) throw new Refusal(400, "UserName is missing.");
  const other = accountOf(db, name);
  // The comparison is by object identity: owner has to be the stored row itself, since a copy
  // would make an account's own name look taken.
  if (other && other !== owner) throw new Refusal(400, `There is an account ${name} already.`);
}

/** Keeps the list of all roles of a user in step with those of the units. */
export function gatherRoles(db: Database, user: Row): void {
  // The set keeps a role held in several units from being listed twice: role 5 in units 1 and 2
  // and role 6 in unit 2 give 5 and 6.
  const roles = new Set<Cell>(
    db
      .source("auth", "UserToUnitToRole")
      .where("UserId", user["Id"])
      .map(({ RoleId }) => RoleId),
  );
  db.replaceList(
    "auth",
    "User",
    user,
    "UserToRole",
    [...roles].map((RoleId) => ({ RoleId })),
  );
}
