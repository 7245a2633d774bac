/*
 * Checks how columnsOf and sheetsOf turn lists of pairs into records without losing a member to an
 * equal name or changing the order.
 */
import { columnsOf, sheetsOf } from "./workbook";

describe("workbook", () => {
  it("keeps columns of the same heading apart", () => {
    expect(
      columnsOf([
        ["Id", [1]],
        ["Name", ["a"]],
        ["Id", [2]],
      ]),
    ).toEqual({ Id: [1], Name: ["a"], "Id (2)": [2] });
  });

  it("keeps columns and sheets that are named by digits alone in their places", () => {
    const columns = columnsOf([
      ["Time", ["08:00"]],
      ["EX-04", [1]],
      ["31", [2]],
      ["31", [3]],
    ]);
    // Entries are compared as a list because toEqual ignores the order of keys. The second "31"
    // becomes "31 (2)", which needs no blank.
    expect(Object.entries(columns)).toEqual([["Time", ["08:00"]], ["EX-04", [1]], ["31 ", [2]], ["31 (2)", [3]]]); // prettier-ignore
    const sheets = sheetsOf([
      ["Info", {}],
      ["7", {}],
    ]);
    // The list of sheets is put in order once more on its way.
    expect(Object.keys(sheetsOf(Object.entries(sheets)))).toEqual(["Info", "7 "]);
  });

  it("shortens long sheet names to what spreadsheet programs take, puts them last and keeps them apart", () => {
    const long = "x".repeat(31);
    const names = Object.keys(
      sheetsOf([
        [long, {}],
        ["Info", {}],
        [`${long}y`, {}],
        ["z".repeat(30), {}],
      ]),
    );
    // The number counts towards the 30 letters: 23 + 3 dots + 4 for " (2)". The first has 27 + 3.
    expect(names).toEqual(["Info", "z".repeat(30), `${"x".repeat(27)}...`, `${"x".repeat(23)}... (2)`]);
  });
});
