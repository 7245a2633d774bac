/*
 * Checks in which order a text is chosen, with Turkish as the user's language and English as the
 * company's.
 */
import { nameOf } from "./languages";

describe("nameOf", () => {
  const row = (LanguageCode: string, Value: string) => ({ LanguageCode, Value });

  // Blank rows drop out before a language is looked for: "  " trims to nothing, so only the
  // Spanish row is left and is taken as the first filled one.
  it.each([
    ["the user's language", [row("en", "Truck"), row("tr", "Kamyon")], "Kamyon"],
    ["the company's where the user's is blank", [row("tr", ""), row("es", "Camión"), row("en", "Truck")], "Truck"],
    ["any that has a text", [row("en", ""), row("es", "Camión")], "Camión"],
    ["another where there are only spaces", [row("tr", "  "), row("es", "Camión")], "Camión"],
    ["nothing where there is none", [], ""],
    ["nothing where the names were not read", undefined, ""],
  ])("takes %s", (_name, rows, name) => {
    expect(nameOf(rows, { currentLanguage: "tr", defaultLanguage: "en" })).toBe(name);
  });
});
