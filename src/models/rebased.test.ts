/*
 * Lays typed edits over a record that has changed meanwhile and compares the result with what
 * should be stored. The table covers plain fields, picked records and lists, each as a difference
 * from one common record. Files have a test of their own, as they count by identity and not by
 * content.
 */
import { rebased } from "./rebased";

describe("what is typed over a record that others have changed", () => {
  const before = { Name: "Saha", Phone: "1", City: { Id: 1, Name: "İzmir" }, rows: [{ Id: 1 }, { Id: 2 }, { Id: 3 }] };

  // Each case gives its name, what was typed, what is stored today and the outcome. In the list
  // case row 2 was taken out, row 5 is new today and row 4 was typed: 3, 5, 4, with typed rows
  // last.
  it.each([
    ["keeps what only they changed", { Phone: "2" }, { Name: "Depo" }, { Phone: "2", Name: "Depo" }],
    ["wins where both changed the same", { Name: "Ofis" }, { Name: "Depo" }, { Name: "Ofis" }],
    [
      "takes a picked record as one value",
      { City: { Id: 2 } },
      { City: { Id: 1, Name: "Izmir" } },
      { City: { Id: 2 } },
    ],
    [
      "adds to today's list and takes from it",
      { rows: [{ Id: 1 }, { Id: 3 }, { Id: 4 }] },
      { rows: [{ Id: 2 }, { Id: 3 }, { Id: 5 }] },
      { rows: [{ Id: 3 }, { Id: 5 }, { Id: 4 }] },
    ],
    [
      "changes the names of a single language",
      {
        rows: [
          { LanguageCode: "tr", Value: "Kepçe" },
          { LanguageCode: "en", Value: "Loader" },
        ],
      },
      {
        rows: [
          { LanguageCode: "tr", Value: "Yükleyici" },
          { LanguageCode: "es", Value: "Cargadora" },
        ],
      },
      {
        rows: [
          { LanguageCode: "tr", Value: "Kepçe" },
          { LanguageCode: "es", Value: "Cargadora" },
          { LanguageCode: "en", Value: "Loader" },
        ],
      },
    ],
  ])("%s", (_, typed, today, stored) => {
    // Fields that a case leaves out come from the common record, so they count as unchanged on
    // both sides.
    expect(rebased<object>(before, { ...before, ...typed }, { ...before, ...today })).toEqual({ ...before, ...stored });
  });

  it("keeps a file that was chosen", () => {
    const [file, other] = [new File(["a"], "a.png"), new File(["b"], "b.png")];
    expect(rebased({ file: other }, { file }, { file: other })).toEqual({ file });
    // The very same object has to come back, not one that merely looks equal.
    expect(rebased({ file: other }, { file }, { file: other }).file).toBe(file);
  });
});
