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
    expect(names).toEqual(["Info", "z".repeat(30), `${"x".repeat(27)}...`, `${"x".repeat(23)}... (2)`]);
  });
});
