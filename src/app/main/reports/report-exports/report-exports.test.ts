/*
 * Walks through the export history page as its user would: flips the toggle, changes tab, searches
 * and presses a row's button, with the sandbox as back end. It is one long test, and each step
 * starts from what the step before left on the page. Since the page answers later, the
 * expectations are polled until they hold.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { MatTabGroupHarness } from "@angular/material/tabs/testing";

import { ZepDataTableHarness } from "~/components/list/zep-data-table/zep-data-table.harness";
import { Abilities } from "~/models/abilities";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";
import { savedFiles } from "~/testing/saved-files";

describe("the history of exports", () => {
  const back = new TestSandbox();
  const saved = savedFiles();
  let window: HarnessLoader;
  // Looks the table up anew at each call, so that polling sees the present rows.
  const names = async () => (await window.getHarness(ZepDataTableHarness)).getColumn();

  it("has the workbooks of each kind, those of general reports by how they were made", async () => {
    window = await openPage("/reports/export-history", [Abilities.reportView]);
    await vi.waitFor(async () => expect(await names()).toContain("Denetim İçin Ham Veri"));
    document.querySelector<HTMLElement>("mat-slide-toggle button")!.click();
    await vi.waitFor(async () => expect(await names()).not.toContain("Denetim İçin Ham Veri"));
    // Keeps an empty table from passing the expectation above.
    expect((await names()).length).toBeGreaterThan(2);

    // A failed read ends the waiting, and the next search goes through.
    back.sandbox.switches.next({ path: "GetExportHistory", status: 500 });
    await (await window.getHarness(MatTabGroupHarness)).selectTab({ label: "LCOD_LBL_UNIT_REPORTS" });
    await vi.waitFor(() => expect(document.querySelector("zep-failure")).toBeTruthy());
    const search = document.querySelector<HTMLInputElement>("zep-day-filter input[type=search]")!;
    search.value = "yakıt";
    search.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter" }));
    // Sets leave order and repetition out: several exports may share the one name.
    await vi.waitFor(async () => expect(new Set(await names())).toEqual(new Set(["Bölge Yakıt Tüketimi"])));
    document.querySelector<HTMLElement>("tr.row button")!.click();
    // While nothing is saved the name is undefined, the match fails and the polling goes on.
    await vi.waitFor(() => expect(saved[0]?.name).toMatch(/^Bölge Yakıt Tüketimi - \d\d-\d\d-\d{4} \d\d-\d\d/));
  });
});
