/*
 * Creates and changes roles, and lists those that a unit may grant. Both writing handlers check
 * the linked rights before they store anything, then leave the role's own fields to create or
 * merge.
 */
import type { Handlers } from "../../call.ts";
import type { Draft } from "../../store.ts";
import { isVisible, need } from "../access.ts";
import { checkLinks, create, merge } from "./records.ts";

/** Roles: named lists of rights. */

export const roles: Handlers = {
  "POST Roles": (call) => {
    const role = call.body as Draft;
    checkLinks(call, role["RoleToAbility"], "AbilityId", "Ability");
    return [create(call, "Role", role)];
  },

  "PATCH Roles/{id}": (call) => {
    const { role, roleToAbility, roleTranslation } = call.body as {
      role: Draft;
      roleToAbility?: Draft[] | null;
      roleTranslation?: Draft[];
    };
    const row = need(call, "auth", "Role", call.keys["id"]);
    checkLinks(call, roleToAbility, "AbilityId", "Ability");
    merge(call, "Role", row, role);
    // A missing or null list keeps the rights as they are, while an empty one still counts as
    // given and replaces them with none.
    if (roleToAbility) call.db.replaceList("auth", "Role", row, "RoleToAbility", roleToAbility);
    call.db.mergeNames("auth", "Role", row, "RoleTranslation", roleTranslation);
    return [row];
  },

  "GET Roles/GetRolesOfParent(key={parentUnitId})": (call) => {
    const roles = call.db.source("auth", "Role");
    const { parentUnitId } = call.keys;
    if (parentUnitId === null) return roles;
    const parent = need(call, "auth", "Unit", parentUnitId);
    const granted = call.db.source("auth", "UnitToRole").where("UnitId", parent["Id"]);
    // Links whose role is not found or not visible to the caller are dropped, so the answer can be
    // shorter than the unit's list.
    return granted.map(({ RoleId }) => roles.find(RoleId)).filter((role) => role && isVisible(call, role));
  },
};
