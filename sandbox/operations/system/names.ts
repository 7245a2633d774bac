import type { Call } from "../../call.ts";
import type { Cell } from "../../store.ts";
import { find } from "./records.ts";

/** The name of a record in the language of the signed-in user, or in any other that it has. */
export function nameOf(call: Call, type: string, key: Cell): string {
  const language = find(call, "User", call.session.userId)?.["LanguageCode"];
  const names = call.db.source("system", `${type}Translation`).where(`${type}Id`, key);
  const filled = names.filter((name) => name["Value"]);
  return String((filled.find((name) => name["LanguageCode"] === language) ?? filled[0])?.["Value"] ?? "");
}
