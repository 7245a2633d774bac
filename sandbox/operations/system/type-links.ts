/*
 * Handles what is linked to a product type, reading and changing link rows rather than the linked
 * records themselves. Most reads climb the tree of types through inherited and then, where the
 * client wants the records, follow the links with linked. Changes go to the type in the address
 * alone: add and take first make sure that it exists and then hand over to the shared link
 * functions. Parameter definitions take a longer path, because their link carries settings and a
 * list of triggers of its own; all of these are looked up before anything is stored.
 */
import type { Call, Handlers } from "../../call.ts";
import { type Cell, type Draft, Refusal, type Row } from "../../store.ts";
import { addLinks, removeLink } from "./links.ts";
import { cellOf, create, find, linked, merge, need, remove, rowsOf, storeLists } from "./records.ts";
import { lineage } from "./tree.ts";

/**
 * What a product type holds: attributes, feature values, parameter definitions, maintenance and faults. All but feature
 * values hold for the types below it too, and only the type that has a link of its own can change or remove it.
 */
export const typeLinks: Handlers = {
  "GET ProductTypes/GetAttributes(key={typeId})": (call) =>
    linked(call, "Attribute", inherited(call, "ProductTypeToAttribute", "AttributeId")),
  "PATCH ProductTypes({typeId})/AddAttributes": (call) =>
    add(call, "ProductTypeToAttribute", (call.body as { attributes: Draft[] }).attributes),
  "PATCH ProductTypes({typeId})/RemoveAttributes": (call) =>
    take(call, "ProductTypeToAttribute", { AttributeId: (call.body as { attributeId: number }).attributeId }),

  "GET ProductTypes/GetFeatures(key={typeId})": (call) => {
    // A type has no links to features, so they are reached through its values. Several values of
    // one feature yield that feature several times, and the Set keeps one of them.
    const values = linked(call, "FeatureValue", ownLinks(call, "ProductTypeToFeatureValue"));
    return [...new Set(linked(call, "Feature", values))];
  },
  "GET ProductTypes/GetFeatureValues(key={typeId},key2={featureId})": (call) =>
    allowedValues(call, call.keys["typeId"], call.keys["featureId"]),
  "GET Products/GetFeatureValues(key={featureId},key2={parentProductTypeId})": (call) =>
    allowedValues(call, call.keys["parentProductTypeId"], call.keys["featureId"]),
  "POST ProductTypes({parentTypeId},{typeId})/AddFeatureValues": (call) => {
    // Only the Id of each value is used; whatever else the client sends about it is ignored.
    const links = (call.body as Draft[]).map((value) => ({ FeatureValueId: value["Id"] }));
    return linked(call, "FeatureValue", add(call, "ProductTypeToFeatureValue", links));
  },
  "PATCH ProductTypes({typeId})/RemoveFeatureValues": (call) => {
    const type = need(call, "ProductType", call.keys["typeId"]);
    // The body lists the values that stay, not those that go. Each must exist, and a missing one
    // gives a 404 before any link is removed.
    const staying = (call.body as { featureValues: Draft[] }).featureValues.map((value) =>
      need(call, "FeatureValue", cellOf(value, "Id")),
    );
    // Only features with at least one staying value are touched. With values 1 and 2 of feature 5
    // and value 3 of feature 6, a body of value 1 removes the link to 2 and leaves 3 alone. An
    // empty list therefore removes nothing.
    const features = new Set(staying.map((value) => value["FeatureId"]));
    for (const link of ownLinks(call, "ProductTypeToFeatureValue")) {
      const value = find(call, "FeatureValue", link["FeatureValueId"]);
      if (value && features.has(value["FeatureId"]) && !staying.includes(value))
        remove(call, "ProductTypeToFeatureValue", link);
    }
    // The links are read again so that the answer holds what is left after the removals.
    return linked(call, "FeatureValue", rowsOf(call, "ProductType", type["Id"], "ProductTypeToFeatureValue"));
  },

  "GET ProductTypes/GetParameterDefinitions(key={typeId})": (call) =>
    inherited(call, "ProductTypeToParameterDefinition", "ParameterDefinitionId"),
  "GET ProductTypes/GetAllParameterDefinitions()": ({ db }) => db.source("system", "ProductTypeToParameterDefinition"),
  "PATCH ProductTypes({typeId})/AddParameterDefinition": (call) => {
    const { parameterDefReturnModel: model } = call.body as { parameterDefReturnModel: ParameterLink };
    const type = need(call, "ProductType", call.keys["typeId"]);
    const definition = need(call, "ParameterDefinition", cellOf(model.parameterDefinition, "Id"));
    // Only the type's own links count as duplicates. A definition that comes from a type above can
    // be added here, and its nearer link then takes the place of the inherited one.
    if (ownDefinition(call, definition["Id"])) throw new Refusal(409, "The type has this definition already.");
    // Looked up before create, so that an unknown trigger is refused while no link has been stored
    // yet.
    const triggers = triggerLinks(call, model);
    const link = { ProductTypeId: type["Id"], ParameterDefinitionId: definition["Id"], ...settingsOf(model) };
    // ParameterId is copied from the stored definition, not from what the client sent.
    const row = create(call, "ProductTypeToParameterDefinition", { ...link, ParameterId: definition["ParameterId"] });
    storeLists(call, "ProductTypeToParameterDefinition", row, triggers);
    return [row];
  },
  "PATCH ProductTypes({typeId})/UpdateParameterDefinition": (call) => {
    const { parameterDefReturnModel: model } = call.body as { parameterDefReturnModel: ParameterLink };
    // A definition that is merely inherited isn't found here and gives a 404, so a change can't
    // reach the link of a type above and with it that type's other descendants.
    const row = ownDefinition(call, cellOf(model.parameterDefinition, "Id"));
    if (!row) throw new Refusal(404, "The type has no such definition of its own.");
    const triggers = triggerLinks(call, model);
    merge(call, "ProductTypeToParameterDefinition", row, settingsOf(model));
    storeLists(call, "ProductTypeToParameterDefinition", row, triggers);
    return [row];
  },
  "PATCH ProductTypes({typeId})/RemoveParameterDefinition({definitionId})": (call) =>
    take(call, "ProductTypeToParameterDefinition", { ParameterDefinitionId: call.keys["definitionId"] }),

  "GET ProductTypes/GetMaintenanceDefinitions(key={typeId})": (call) =>
    inherited(call, "MaintenanceToProductType", "MaintenanceId"),
  "PATCH ProductTypes({typeId})/AddMaintenanceDefinition": (call) =>
    add(call, "MaintenanceToProductType", [maintenanceOf(call)]),
  "PATCH ProductTypes({typeId})/UpdateMaintenance": (call) => {
    const periods = maintenanceOf(call);
    // The key is the pair of maintenance and type. Without this test the add below would also
    // accept a maintenance that the type doesn't have itself.
    need(call, "MaintenanceToProductType", [cellOf(periods, "MaintenanceId"), call.keys["typeId"]]);
    return add(call, "MaintenanceToProductType", [periods]);
  },
  "PATCH ProductTypes({typeId})/RemoveMaintenanceDefinition({maintenanceId})": (call) =>
    take(call, "MaintenanceToProductType", { MaintenanceId: call.keys["maintenanceId"] }),

  "GET ProductTypes/GetFaultDefinitions(key={typeId})": (call) =>
    linked(call, "FaultDefinition", inherited(call, "ProductTypeToFaultDefinition", "FaultDefinitionId")),
  "PATCH ProductTypes({typeId})/AddFaultDefinition": (call) => {
    const { faultDefinition } = call.body as { faultDefinition: Draft };
    const links = add(call, "ProductTypeToFaultDefinition", [{ FaultDefinitionId: faultDefinition["Id"] }]);
    return linked(call, "FaultDefinition", links);
  },
  "PATCH ProductTypes({typeId})/RemoveFaultDefinition({faultDefinitionId})": (call) => {
    const fault = { FaultDefinitionId: call.keys["faultDefinitionId"] };
    return linked(call, "FaultDefinition", take(call, "ProductTypeToFaultDefinition", fault));
  },
};

/** The links of the type in the address and of those above it. Of two links to one record the nearer one counts. */
export function inherited(call: Call, type: string, field: string, typeId: Cell = call.keys["typeId"]): Row[] {
  // The lineage runs from the type upwards, so the first row met for a record is the nearest and
  // later ones are passed over. If type 3 stands below type 1 and both link attribute 7, the row
  // of type 3 is kept. A type that can't be found has no lineage and gives an empty list.
  const nearest = new Map<Cell, Row>();
  for (const { Id } of lineage(call, "ProductType", typeId))
    for (const row of rowsOf(call, "ProductType", Id, type)) if (!nearest.has(row[field])) nearest.set(row[field], row);
  return [...nearest.values()];
}

/** The links that the type in the address has itself. */
function ownLinks(call: Call, list: string): readonly Row[] {
  // A type that the company can't see gives no rows rather than an error; callers that must refuse
  // it call need themselves.
  return rowsOf(call, "ProductType", call.keys["typeId"], list);
}

function add(call: Call, list: string, links: readonly Draft[]): Row[] {
  return addLinks(call, "ProductType", need(call, "ProductType", call.keys["typeId"]), list, links);
}

/**
 * The end names only the other side of the link; the type's side comes from the address.
 */
function take(call: Call, list: string, end: Row): readonly Row[] {
  return removeLink(call, "ProductType", need(call, "ProductType", call.keys["typeId"]), list, end);
}

/** The values of a feature that a type allows; type 0 allows all. */
function allowedValues(call: Call, typeId: Cell, featureId: Cell): readonly Row[] {
  // Without this case type 0 would be looked up as a record instead of standing for no
  // restriction.
  if (!typeId) return rowsOf(call, "Feature", featureId, "FeatureValue");
  const values = linked(call, "FeatureValue", rowsOf(call, "ProductType", typeId, "ProductTypeToFeatureValue"));
  // The comparison is strict, so the key from the address must have the same type as the stored
  // FeatureId: "5" wouldn't match 5.
  return values.filter((value) => value["FeatureId"] === featureId);
}

function maintenanceOf(call: Call): Draft {
  return (call.body as { maintenanceToProductType: Draft }).maintenanceToProductType;
}

/** A parameter definition with the settings that a type gives it, as the client writes it. */
interface ParameterLink {
  minValue?: number | null;
  maxValue?: number | null;
  colorJson?: string | null;
  localParameterNumber?: number | null;
  /**
   * Only its Id is read; the rest comes from the stored definition.
   */
  parameterDefinition: Draft;
  isVisibleDashboard: boolean;
  isVisibleReport: boolean;
  isActiveParse: boolean;
  triggerDefinitions: Draft[];
}

/**
 * Translates the client's member names into those of the stored link. As the members are listed
 * one by one, nothing else in the model can reach the record.
 */
function settingsOf(model: ParameterLink): Draft {
  return {
    MinValue: model.minValue,
    MaxValue: model.maxValue,
    ColorJSON: model.colorJson,
    LocalParameterNumber: model.localParameterNumber,
    IsVisibleInDashboard: model.isVisibleDashboard,
    IsVisibleInReports: model.isVisibleReport,
    IsParserActive: model.isActiveParse,
  };
}

function ownDefinition(call: Call, definitionId: Cell): Row | undefined {
  const links = ownLinks(call, "ProductTypeToParameterDefinition");
  return links.find((link) => link["ParameterDefinitionId"] === definitionId);
}

/**
 * Gives the rows in the form that storeLists takes, keyed by navigation. An empty list is still a
 * list, so it replaces the stored triggers with none, whereas null would have left them.
 */
function triggerLinks(call: Call, { triggerDefinitions }: ParameterLink): Record<string, Draft[]> {
  const triggers = triggerDefinitions.map((trigger) => need(call, "TriggerDefinition", cellOf(trigger, "Id")));
  const links = triggers.map((trigger) => ({ TriggerDefinitionId: trigger["Id"] }));
  return { ProductTypeToParameterDefinitionToTriggerDefinition: links };
}
