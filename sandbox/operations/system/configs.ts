/*
 * Links config values to product types, and generates, lists, switches and removes configuration
 * files. A new file passes through generate, which takes the text from writeConfig, refuses it on
 * errors or when an active file has the same content, and only then stores a row. Files that are
 * switched off take no part in that comparison.
 */
import type { Call, Handlers } from "../../call.ts";
import { type Draft, Refusal, type Row } from "../../store.ts";
import { writeConfig } from "./config-file.ts";
import { addLinks, removeLink } from "./links.ts";
import { create, linked, merge, need, related, remove, rowsOf } from "./records.ts";
import { inherited } from "./type-links.ts";

/** Values that units are sent, and the configuration files generated for a product type. */
export const configs: Handlers = {
  "POST ConfigDatas/PostProductTypeToConfigData": (call) => {
    const { ProductTypeId, ConfigDataId } = call.body as Row;
    const value = need(call, "ConfigData", ConfigDataId, 400);
    addLinks(call, "ConfigData", value, "ProductTypeToConfigData", [{ ProductTypeId }]);
    return [value];
  },
  "PATCH ConfigDatas/DeleteProductTypeToConfigData": (call) => {
    const { ProductTypeId, ConfigDataId } = call.body as Row;
    const value = need(call, "ConfigData", ConfigDataId, 400);
    removeLink(call, "ConfigData", value, "ProductTypeToConfigData", { ProductTypeId });
    return [value];
  },
  "GET ConfigDatas/GetConfigDataByProductTypeId(key={typeId})": valuesOf,
  "GET ConfigDatas/GetConfigDataForAddByProductTypeId(key={typeId})": (call) => {
    // The set compares row objects and not ids, so both reads have to hand out the same objects.
    const taken = new Set(valuesOf(call));
    return call.db
      .source("system", "ConfigData")
      .all()
      .filter((value) => !taken.has(value));
  },

  "GET GeneratedConfigs/GetGeneratedConfigToProductType(key={typeId})": related(
    "ProductType",
    "typeId",
    "GeneratedConfig",
  ),
  "GET GeneratedConfigs/{id}": (call) => need(call, "GeneratedConfig", call.keys["id"]),
  "POST GeneratedConfigs": generate,
  "PATCH GeneratedConfigs/DeleteGeneratedConfig": (call) => {
    // The body is the bare id, not an object.
    const file = need(call, "GeneratedConfig", call.body as number);
    remove(call, "GeneratedConfig", file);
    return [file];
  },
  "PATCH GeneratedConfigs/ChangeStatusToGeneratedConfig": (call) => {
    const file = need(call, "GeneratedConfig", call.body as number);
    // Status 1 turns into 2, and whatever else is stored turns into 1.
    return [merge(call, "GeneratedConfig", file, { StatusId: file["StatusId"] === 1 ? 2 : 1 })];
  },
};

function valuesOf(call: Call): Row[] {
  return linked(call, "ConfigData", inherited(call, "ProductTypeToConfigData", "ConfigDataId"));
}

function generate(call: Call): unknown {
  const draft = call.body as Draft;
  const type = need(call, "ProductType", Number(draft["ProductTypeId"]));
  const { content, errors, mismatches } = writeConfig(call, type["Id"]);
  // Nothing has been stored up to here, so a refusal leaves no half-made file behind.
  if (errors.length) throw new Refusal(400, { generationErrors: errors });
  const files = rowsOf(call, "ProductType", type["Id"], "GeneratedConfig").filter((file) => file["StatusId"] === 1);
  // The head line holds the version, which differs from file to file, so the comparison is with
  // the text after it.
  const same = files.find((file) => String(file["FileContext"]).endsWith("\n" + content));
  if (same) throw new Refusal(409, { fileName: `${same["PcfgVersion"]}.pcfg` });

  // The row has to exist before its text, because the version contains its Id: type 7 and file 12
  // give version 7.12 and the head line "PCFG 1;7.12".
  const file = create(call, "GeneratedConfig", { ...draft, StatusId: 1 });
  const PcfgVersion = `${type["Id"]}.${file["Id"]}`;
  const PfileFormat = "PCFG 1";
  const FileContext = `${PfileFormat};${PcfgVersion}\n${content}`;
  call.db.table("system", "GeneratedConfig").update(file, { PcfgVersion, PfileFormat, FileContext });
  return { generatedConfig: file, mismatch: mismatches.length > 0, mismatchDetails: mismatches };
}
