import type { Database } from "../store.ts";
import texts from "../texts.json" with { type: "json" };

/** The interface texts, one row a text and language. */
export function addTexts(db: Database): void {
  const table = db.table("system", "Translation");
  for (const [code, names] of Object.entries(texts))
    for (const [language, text] of Object.entries(names))
      table.insert({ Code: code, LanguageCode: language, Value: text });
}
