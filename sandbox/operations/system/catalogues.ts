import type { Handlers } from "../../call.ts";
import { type Draft, Refusal } from "../../store.ts";
import { change, checkUnique, createOnce } from "./records.ts";

/** The small lists from which parameter definitions, triggers and configurations are put together. */
export const catalogues: Handlers = {
  // Sources that come with the platform are locked; one that a user adds must stay open to correction.
  ...catalogue("ParameterSource", "Name", { isEditable: true }),
  ...catalogue("VariableType", "Name"),
  ...catalogue("GeneratedOperation", "Name"),
  ...catalogue("PadasSource", "Name"),
  ...catalogue("TriggerDefinitionSupport", "Name"),
  ...catalogue("ConfigData", "Explanation"),
};

/** Two entries of one name could not be told apart where they are chosen. */
function catalogue(type: string, name: string, fixed?: Draft): Handlers {
  return {
    [`POST ${type}s`]: createOnce(type, [name], fixed),
    [`PATCH ${type}s/{id}`]: change(type, {
      check: (call, row, changes) => {
        if (row["isEditable"] === false) throw new Refusal(403, `${row[name]} is locked.`);
        const changed = { ...row, ...changes };
        if (changed["StatusId"] !== 3) checkUnique(call, type, [name], changed, row);
      },
    }),
  };
}
