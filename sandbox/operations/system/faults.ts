import type { Handlers } from "../../call.ts";
import type { Draft } from "../../store.ts";
import { change, create, single } from "./records.ts";

/** Catalogue of faults. What products report is in telemetry.ts. */
export const faults: Handlers = {
  "PATCH FaultDefinitions/{id}": change("FaultDefinition", {
    record: "fault",
    lists: { FaultTranslation: "FaultTranslation" },
  }),
  "GET Faults/FaultDefinitions": ({ db }) => db.source("system", "FaultDefinition"),
  "GET Faults/FaultDefinitionByFaultId(key={faultId})": single("FaultDefinition", "faultId"),
  "GET Faults/FaultDefinition(key={id})": single("FaultDefinition"),
  "POST Faults/PostFaultDefinitions": (call) => [
    create(call, "FaultDefinition", { ...(call.body as Draft), FaultTranslation: undefined }),
  ],
  "PATCH Faults/PatchFaultDefinitions({id})": change("FaultDefinition"),
};
