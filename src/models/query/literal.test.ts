/*
 * Checks both folded forms letter by letter, and that a typed quote is doubled in each half of the
 * finished condition.
 */
import { foldedForms, twoCaseTest } from "./literal";

describe("typed text in queries", () => {
  // Lengths may change: İ becomes i and a combining dot in small letters, ß becomes SS in
  // capitals.
  it.each([
    ["abc", "abc", "ABC"],
    ["I", "ı", "I"],
    ["i", "i", "I"],
    ["ı", "ı", "I"],
    ["İ", "i\u0307", "i"],
    ["straße", "straße", "STRASSE"],
    [undefined, "", ""],
  ])("folds %s for fields in Turkish capitals", (typed, lower, upper) => {
    expect(foldedForms(typed)).toEqual({ lower, upper });
  });

  it("can't leave its quotes", () => {
    expect(twoCaseTest("Name", "O'Neil")).toBe(
      "(contains(tolower(Name), tolower('o''neil')) or contains(Name, 'O''NEIL'))",
    );
  });
});
