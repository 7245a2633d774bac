/*
 * Serves parameters, their definitions and permissions, and the triggers with their operations.
 * Plain reads and changes come from the shared handlers of records.ts. A few requests do more:
 * reading a parameter adds its permissions, and changing a definition also updates the rows that
 * link it to product types.
 */
import type { Handlers } from "../../call.ts";
import type { Draft, Row } from "../../store.ts";
import { change, create, createOnce, find, need, related, rowsOf, single, storeLists } from "./records.ts";

/** Parameters, how their values are found, and the triggers that watch them. */
export const parameters: Handlers = {
  "GET Parameters/{id}": (call) => {
    const row = find(call, "Parameter", call.keys["id"]);
    // An unknown parameter gives an empty list here, not a refusal.
    return row ? [{ ...row, ParameterPermission: rowsOf(call, "Parameter", row["Id"], "ParameterPermission") }] : [];
  },
  "PATCH Parameters/{id}": change("Parameter", {
    record: "parameter",
    lists: { ParameterTranslation: "parameterTranslation" },
  }),
  "POST Parameters/AddParameterPermission": (call) => {
    const parameter = need(call, "Parameter", call.params["parameterId"]);
    // A role that is named twice gets one permission. The fields of a permission other than RoleId
    // are dropped.
    const roles = new Set((call.body as Draft[]).map((permission) => permission["RoleId"]));
    const permissions = [...roles].map((role) => ({ RoleId: role }));
    storeLists(call, "Parameter", parameter, { ParameterPermission: permissions });
    return rowsOf(call, "Parameter", parameter["Id"], "ParameterPermission");
  },
  "GET Parameters/GetParameterUnitType(key={id})": single("ParameterUnitType"),
  "GET Parameters/GetParameterUnitTypes": ({ db }) => db.source("system", "ParameterUnitType"),

  "GET Parameters/ParameterDefinitions()": ({ db }) => db.source("system", "ParameterDefinition"),
  "GET Parameters/ParameterDefinition(key={id})": single("ParameterDefinition"),
  "POST Parameters/PostParameterDefinitions": (call) => [create(call, "ParameterDefinition", call.body as Draft)],
  "PATCH Parameters/PatchParameterDefinitions({id})": (call) => {
    // The definition is changed first, so that its new ParameterId can be read from the reply.
    const [definition] = changeDefinition(call) as Row[];
    const links = call.db.table("system", "ProductTypeToParameterDefinition");
    // Each link to a product type holds a ParameterId of its own. Without this loop it would still
    // name the old parameter after a definition has moved to another one.
    for (const link of links.where("ParameterDefinitionId", definition["Id"]))
      links.update(link, { ParameterId: definition["ParameterId"] });
    return [definition];
  },
  "GET Parameters/GetParameterProductType(parameterId={parameterId})": related(
    "Parameter",
    "parameterId",
    "ProductTypeToParameterDefinition",
  ),

  "POST TriggerDefinitions": createOnce("TriggerDefinition", ["ParameterId", "Description"], { StatusId: 1 }),
  "POST TriggerDefinitionOperations": createOnce("TriggerDefinitionOperation", [
    "TriggerDefinitionId",
    "TriggerDefinitionSupportId",
    "TriggerDefinitonSupportValue",
    "ConditionParameterId",
  ]),
  "PATCH TriggerDefinitionOperations/{id}": change("TriggerDefinitionOperation"),
};

/**
 * The handler above reads this constant when a request comes in, by which time the module has
 * loaded. Used directly in the table, it would not be set yet.
 */
const changeDefinition = change("ParameterDefinition");
