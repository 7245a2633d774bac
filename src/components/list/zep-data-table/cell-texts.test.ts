/*
 * Sends one row through displayData with various paths and pipes, so that lookup, formatting and
 * the "-" for missing values are checked together.
 */
import { TestBed } from "@angular/core/testing";

import { Texts } from "~/providers/texts/texts";
import { type CellPipe, CellTexts } from "./cell-texts";

/**
 * Long has 51 characters, one more than a cell shows in full. The English name comes first on
 * purpose: the Turkish one must be found although the path says [0].
 */
const row = {
  Name: "Işık",
  Empty: "",
  Zero: 0,
  Flag: false,
  Status: null,
  Time: "2026-02-22T11:36:00",
  Late: "soon",
  Long: "x".repeat(51),
  Debt: [{ UserOperator: { Name: "Ali" } }],
  ProductTypeNameTranslation: [
    { LanguageCode: "en", Value: "Excavator" },
    { LanguageCode: "tr", Value: "Ekskavatör" },
  ],
};

// A list such as Debt gives "", not "-": it isn't missing, but has no text of its own.
it.each<[string, CellPipe | undefined, string]>([
  ["Name", undefined, "Işık"],
  ["Empty", undefined, "-"],
  ["Zero", undefined, "0"],
  ["Missing.Name", undefined, "-"],
  ["Status.Name", undefined, "-"],
  ["Debt[0].UserOperator.Name", undefined, "Ali"],
  ["Debt[1].UserOperator.Name", undefined, "-"],
  ["Debt", undefined, ""],
  ["ProductTypeNameTranslation[0].Value", undefined, "Ekskavatör"],
  ["Flag", undefined, "Hayır"],
  ["Flag", "faultStatus", "LCOD_LBL_PASSIVE"],
  ["Time", "date", "22 Feb 2026 11:36"],
  ["Time", "dateTime", "22 Feb 2026"],
  ["Late", "date", "-"],
  ["Long", "longString", `${"x".repeat(50)}...`],
])("the value at %s with the pipe %s shows as %s", (path, pipe, text) => {
  TestBed.inject(Texts).setTable("tr", { LCOD_LBL_FALSE: "Hayır" });
  expect(TestBed.inject(CellTexts).displayData(row, path, pipe)).toBe(text);
});
