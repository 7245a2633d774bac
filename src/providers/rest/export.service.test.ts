/*
 * Runs the export service against a sandboxed back end and looks at its two visible results: the
 * notices shown and the files saved. The calls aren't awaited but started, and `waitFor` polls
 * until the file or the error notice is there.
 */
import { TestBed } from "@angular/core/testing";

import { TestSandbox } from "~/testing/sandbox";
import { savedFiles } from "~/testing/saved-files";
import { ExportService } from "./export.service";

describe("ExportService", () => {
  const back = new TestSandbox({ vehicles: 1 });
  const saved = savedFiles();

  it("saves a list as a workbook that spreadsheet programs know by its name and type", async () => {
    const service = TestBed.inject(ExportService);
    void service.exportAsExcel(service.describeList("Cihazlar", [["Seri No", ["1", null]]]));
    // No wait is needed: the notice is shown before the first `await` of the save.
    expect(back.notices).toEqual([["info", "LCOD_LBL_EXPORT_MESSAGE"]]);
    await vi.waitFor(() => expect(saved).toHaveLength(1));
    expect(saved[0].name).toMatch(/^Cihazlar - \d\d-\d\d-\d{4} \d\d-\d\d\.xlsx$/);
    expect(saved[0].file.type).toContain("spreadsheetml");
    // A workbook is a ZIP archive, and those begin with "PK".
    expect((await saved[0].file.text()).startsWith("PK")).toBe(true);
  });

  it("names a generated configuration by its version alone", async () => {
    void TestBed.inject(ExportService).exportAsExcelForGeneratedConfig({ Title: "1.4.2", Sheets: { a: { 0: ["x"] } } });
    await vi.waitFor(() => expect(saved.map(({ name }) => name)).toEqual(["1.4.2.xlsx"]));
  });

  // An empty file counts as a failure even with status 200. The last body begins with "<", so the
  // status is explained in its place.
  it.each([
    [200, "", "[-200] "],
    [500, "No room", "[No room-500] "],
    [413, "<html><head><title>413 Request Entity Too Large", "Sunucu isteği reddetti (413). "],
  ])("says when no file comes but %s with %s", async (status, body, said) => {
    back.sandbox.switches.next({ path: "Exports", status, body });
    void TestBed.inject(ExportService).exportAsExcel({ Title: "a", Sheets: {} });
    await vi.waitFor(() => expect(back.notices[1]).toEqual(["error", `${said}LCOD_LBL_ERROR_GETTING_REPORT_RESULTS`]));
    expect(saved).toEqual([]);
  });
});
