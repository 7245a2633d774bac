/*
 * Pins down how edited texts are merged into a record's translation rows: which languages keep or
 * gain a row, which text becomes the plain name, and that the rows carry the record's Code.
 */
import { type Translated, withTexts } from "./translated";

const rows = [
  { LanguageCode: "en", Value: "Oil" },
  { LanguageCode: "tr", Value: "Yağ" },
];
const record = (more: Partial<Translated> = {}) =>
  ({ Id: 1, Name: "Oil", FaultTranslation: rows, ...more }) as Translated;

describe("a record with other texts", () => {
  // Spanish has no row at first, so its empty text adds none, while the emptied Turkish row stays
  // as "tr ". A text of blanks is kept in its row too, but is passed over when the name is chosen.
  it.each([
    ["keeps an emptied language", { en: "Oil", es: "", tr: "" }, ["en Oil", "tr "], "Oil"],
    [
      "gets a language with its first text",
      { en: "Oil", es: "Aceite", tr: "Yağ" },
      ["en Oil", "tr Yağ", "es Aceite"],
      "Oil",
    ],
    ["is named by its first text", { en: " ", tr: "Yağlama" }, ["en  ", "tr Yağlama"], "Yağlama"],
    ["keeps its name without any text", { en: "", tr: "" }, ["en ", "tr "], "Oil"],
  ])("%s", (_, texts, list, name) => {
    const changed = withTexts(record(), "FaultTranslation", texts);
    expect(changed.FaultTranslation!.map(({ LanguageCode, Value }) => `${LanguageCode} ${Value}`)).toEqual(list);
    expect(changed.Name).toBe(name);
  });

  it("gives each text its own code, and leaves the record as it was read", () => {
    const read = record({ Code: "F1" });
    const changed = withTexts(read, "FaultTranslation", { en: "Fuel" });
    expect(changed.FaultTranslation).toEqual([
      { LanguageCode: "en", Value: "Fuel", Code: "F1" },
      { LanguageCode: "tr", Value: "Yağ", Code: "F1" },
    ]);
    expect(read.FaultTranslation).toEqual(rows);
  });
});
