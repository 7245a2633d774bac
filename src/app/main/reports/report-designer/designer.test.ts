/*
 * Drives the designer page through its buttons and dialogs against a sandbox back end, and
 * compares the stored tables, the notices and the address with what the board shows. The helpers
 * lay out an area with charts, fill the report dialog, and let an answer get lost or come late.
 * They share `window`, so a test has to open a page before it uses them. Failures are arranged
 * with `switches.next` ahead of the request they are meant for.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { MatDialog } from "@angular/material/dialog";
import { Router } from "@angular/router";

import { ZepChipsAutocompleteHarness } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.harness";
import { ZepChoiceFieldHarness } from "~/components/fields/zep-choice-field/zep-choice-field.harness";
import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { QuestionHarness } from "~/components/notices/questions/question.harness";
import { Abilities } from "~/models/abilities";
import type { Report } from "~/models/system/records";
import { ReportService } from "~/providers/entities/report.service";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { isOn, press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";

describe("the report designer", () => {
  const back = new TestSandbox();
  // Hides the global of the same name within this suite. It is assigned anew by each test, which
  // is why `finder` gets a function and not the loader itself.
  let window: HarnessLoader;
  const find = finder(() => window);
  const reportNamed = (name: string) => back.table("Report").where("ReportName", name);
  // Throws while there is no such report, which makes `vi.waitFor` try again.
  const idOf = (name: string) => Number(reportNamed(name)[0]["Id"]);
  const dialog = () => find(ZepFormDialogHarness);
  // A dialog may stay in the document for a moment after its last press, and the page ignores
  // Escape as long as one is there.
  const isClosed = () => vi.waitFor(() => expect(document.querySelector("mat-dialog-container")).toBeNull());
  // Reads the headings as they are at this moment, in the order of the board, so expectations
  // about a change have to wait around it.
  const charts = () => [...document.querySelectorAll(".report-item h3")].map(({ textContent }) => textContent);
  const field = (label: string) => window.getHarness(ZepTextFieldHarness.with({ label }));
  const pick = async (label: string, option: string) =>
    (await window.getHarness(ZepChipsAutocompleteHarness.with({ label }))).pick(option);

  // Needs the palette open and an area on the board. It presses instead of dragging: the first
  // press makes the entry wait, the second gives it to area 1.
  const addChart = async (name: string) => {
    await press("Çizgi Grafik");
    await press("Çizgi Grafik: 1");
    await dialog();
    await (await field("LCOD_LBL_NAME")).setValue(name);
    // Without a way of processing there is nothing to draw.
    await (await dialog()).press("LCOD_LBL_SAVE");
    const process = await window.getHarness(ZepChoiceFieldHarness);
    // The errors prove that the dialog has refused the first attempt; only then is the missing
    // choice made.
    await vi.waitFor(async () => expect(await process.getErrors()).not.toEqual([]));
    await process.choose("MAX");
    await (await dialog()).press("LCOD_LBL_SAVE");
    await isClosed();
  };

  // Leaves a new report with a single empty area and the palette open, as `addChart` needs it. No
  // report is stored yet.
  const begin = async (rights: Abilities[]) => {
    window = await openPage("/reports/admin-report", rights);
    await press("LCOD_SINGLE_PARAMETER");
    await isClosed();
    await press("LCOD_LBL_REPORTS");
    await press("Boş alan");
    await (await dialog()).press("LCOD_LBL_ADD");
    await isClosed();
  };
  // Hides the test function of the same name from here on. It fills the report dialog but sends
  // nothing. "Weekly" becomes "Weekly en" and "Weekly tr", and as the page stores the English name
  // as `ReportName`, the tests look for "Weekly en".
  const describe = async (name: string) => {
    await press("LCOD_LBL_SAVE");
    await dialog();
    for (const code of ["en", "tr"]) {
      await (await field(`LCOD_LBL_REPORT_NAME (${code})`)).setValue(`${name} ${code}`);
      await (await field(`LCOD_LBL_REPORT_DESCRIPTION (${code})`)).setValue(code);
    }
    await pick("LCOD_LBL_UNIT", "Genel Müdürlük");
    await pick("LCOD_LBL_PRODUCT_TYPE", "HF-10 Dozer");
  };
  const storeUnanswered = async (name: string) => {
    await describe(name);
    // The report reaches the table, but the page never learns its id and has to find it by name at
    // the next save.
    back.sandbox.switches.next({ method: "POST", path: "Reports", lost: true });
    await (await dialog()).press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(back.notices.at(-1)![1]).toContain("iki kez kaydedilmez"));
    await (await dialog()).press("LCOD_LBL_CANCEL");
    await isClosed();
  };
  /** Sends what the dialog holds, and gives up waiting. The answer comes with `resolve`. */
  const giveUp = async (operation: "addReports" | "updateReports") => {
    const late = Promise.withResolvers<void>();
    const service = TestBed.inject(ReportService);
    // Taken before the spy is in place, so that the replacement reaches the real method and
    // doesn't call itself.
    const send = service[operation].bind(service) as (...sent: unknown[]) => Promise<Report>;
    const sending = vi.spyOn(service, operation).mockImplementationOnce(async (...sent: unknown[]) => {
      const stored = await send(...sent);
      // The back end has already stored the report here; only the page's knowledge of it is held
      // back.
      await late.promise;
      return stored;
    });
    void (await dialog()).press("LCOD_LBL_ADD");
    // Closing any earlier could end the dialog before anything was sent, and then there would be
    // no late answer to test.
    await vi.waitFor(() => expect(sending).toHaveBeenCalled());
    TestBed.inject(MatDialog).closeAll();
    await isClosed();
    // The whole object is returned, not its promise: awaiting `giveUp` would otherwise wait for
    // the answer that the test still has to release.
    return late;
  };

  // The second press follows without any new input, so it succeeds only if the dialog has kept the
  // entries and the page the layout.
  it("stores a new report once, after a refusal with all that was entered", async () => {
    await begin([Abilities.reportAdd, Abilities.reportEdit]);
    await addChart("Fuel <b>now</b>");

    await describe("Weekly");
    back.sandbox.switches.next({ method: "POST", path: "Reports", status: 409, body: '"Busy"' });
    await (await dialog()).press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(back.notices.at(-1)).toEqual(["error", "[Busy-409] LCOD_LBL_ERROR_ADDING_REPORT"]));
    await (await dialog()).press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(reportNamed("Weekly en")).toHaveLength(1));
    const Id = idOf("Weekly en");
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/reports/admin-report/${Id}`));

    const [area] = back.table("Area").where("ReportId", Id);
    expect(area).toMatchObject({ Type: "row", Size: 100 });
    const [chart] = back.table("Chart").where("AreaId", area["Id"]);
    // The size comes from the default, as none was entered. `ImagePath` holds the type's
    // language-free value, not the "Çizgi Grafik" that was pressed.
    expect(chart).toMatchObject({ ChartName: "Fuel <b>now</b>", Size: 100, ChartTypeId: 1, ImagePath: "Line Chart" });
    expect(back.table("ReportToUnit").where("ReportId", Id)).toHaveLength(1);
    // If the name were taken as markup, the heading's text would be "Fuel now" without the tags.
    await vi.waitFor(() => expect(charts()).toEqual(["Fuel <b>now</b>"]));
  });

  // The next save finds "Lost en" among reports newer than the newest one known before the first
  // try, and so updates that report instead of adding another.
  it("stores a new report once whose first answer was lost, with what was laid out since", async () => {
    await begin([Abilities.reportAdd, Abilities.reportEdit]);
    await addChart("First");
    await storeUnanswered("Lost");
    await addChart("Second");
    await press("LCOD_LBL_SAVE");
    await dialog();
    await (await field("LCOD_LBL_REPORT_NAME (en)")).setValue("Found");
    // Refuses the update once as well: the board is then laid over the stored report a second
    // time, which must not double "First".
    back.sandbox.switches.next({ path: "UpdateReportById", status: 409, body: '"Busy"' });
    await (await dialog()).press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(back.notices.at(-1)![1]).toContain("Busy"));
    await (await dialog()).press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(charts()).toEqual(["First", "Second"]));
    await isClosed();
    // One report under the old name and none under the new one: no second report was added, and
    // the update left `ReportName` as it was.
    expect([reportNamed("Lost en").length, reportNamed("Found").length]).toEqual([1, 0]);
  });

  // Clearing a report without an id forgets the tried name. The next save then takes the
  // unanswered report as the newest known one, so it can't be mistaken for the report that is
  // being made.
  it("brings nothing back of a report that was stored without an answer, once the board was cleared for another", async () => {
    await begin([Abilities.reportAdd, Abilities.reportEdit]);
    await addChart("Former");
    await storeUnanswered("Unanswered");
    await press("LCOD_LBL_CLEAN");
    await (await find(QuestionHarness)).answer(true);
    await press("LCOD_SINGLE_PARAMETER");
    await isClosed();
    // The page is still the same one and its palette still open; pressing the palette's button
    // first, as `begin` does, would close it.
    await press("Boş alan");
    await (await dialog()).press("LCOD_LBL_ADD");
    await isClosed();
    await addChart("Next");
    await press("LCOD_LBL_SAVE");
    await (await field("LCOD_LBL_REPORT_NAME (en)")).setValue("Another");
    await (await dialog()).press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(reportNamed("Another")).toHaveLength(1));
    await vi.waitFor(() => expect(charts()).toEqual(["Next"]));
  });

  it("changes a stored report, whose other charts keep their parameters", async () => {
    const Id = idOf("Motor Sağlığı");
    // Counts the stored parameters of each chart afresh at every call. From [3, 2] the list must
    // become [2] when the first chart goes; [0] would mean that the remaining chart had lost its
    // own.
    const parameters = () =>
      back
        .table("Area")
        .where("ReportId", Id)
        .flatMap((area) => back.table("Chart").where("AreaId", area["Id"]))
        .map((chart) => back.table("ChartToParameters").where("ChartId", chart["Id"]).length);
    window = await openPage(`/reports/admin-report/${Id}`, [Abilities.reportEdit]);
    await vi.waitFor(() => expect(charts()).toEqual(["Sıcaklıklar", "Devir ve yağ basıncı"]));
    expect(parameters()).toEqual([3, 2]);
    // Takes the chart off the board only. The table keeps both until the report is saved, as the
    // next look at `parameters` shows.
    await press("LCOD_LBL_GRAPH_DELETING: Sıcaklıklar");
    await press("LCOD_LBL_YES");
    await isClosed();

    // What is taken off in the dialog stays in the report unless that is stored.
    const removeUnit = async () =>
      (await window.getHarness(ZepChipsAutocompleteHarness.with({ label: "LCOD_LBL_UNIT" }))).removeChip(0);
    await press("LCOD_LBL_SAVE");
    await dialog();
    await removeUnit();
    // A report can't be stored without a unit, so the dialog locks its button.
    expect(await (await dialog()).isDisabled("LCOD_LBL_ADD")).toBe(true);
    await (await dialog()).press("LCOD_LBL_CANCEL");
    await isClosed();
    await press("LCOD_LBL_SAVE");
    // Nothing is sent before it is known what it changes.
    back.sandbox.switches.next({ path: "GetReportById", status: 500 });
    await (await dialog()).press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(back.notices.at(-1)).toEqual(["error", expect.stringContaining("500")]));
    expect(parameters()).toEqual([3, 2]);
    // The two switches are used up in turn: the read before the update is merely delayed, and the
    // one after it fails. So the change gets stored, but the page can't show it.
    back.sandbox.switches.next({ path: "GetReportById", delay: 1 });
    back.sandbox.switches.next({ path: "GetReportById", status: 500 });
    await (await dialog()).press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(parameters()).toEqual([2]));
    expect(back.table("ReportToUnit").where("ReportId", Id)).toHaveLength(1);
    // What is stored now has to be read before it can be changed again.
    await isClosed();
    // A failed read makes the page unready although it still holds the former report; saving from
    // that would start from outdated data.
    expect(isOn("LCOD_LBL_SAVE")).toBe(false);
    await press("Yeniden Dene");
    await vi.waitFor(() => expect(charts()).toEqual(["Devir ve yağ basıncı"]));
    expect(isOn("LCOD_LBL_SAVE")).toBe(true);
  });

  // Goes through four cases in turn: a failed read, a failed clearing, a change by somebody else,
  // and a clearing that takes its time.
  it("clears only what the back end has cleared, and changes nothing that it could not read", async () => {
    const address = `/reports/admin-report/${idOf("Yakıt Özeti")}`;
    back.sandbox.switches.next({ path: "GetReportById", status: 500 });
    window = await openPage(address, [Abilities.reportEdit]);
    await vi.waitFor(() => expect(document.querySelector("zep-failure")).not.toBeNull());
    for (const text of ["LCOD_LBL_CLEAN", "LCOD_LBL_SAVE"]) expect(isOn(text)).toBe(false);
    await press("Yeniden Dene");
    await vi.waitFor(() => expect(charts()).toHaveLength(4));

    back.sandbox.switches.next({ path: "ClearReportById", status: 500 });
    await press("LCOD_LBL_CLEAN");
    await press("LCOD_LBL_YES");
    await vi.waitFor(() => expect(back.notices.at(-1)![1]).toContain("LCOD_LBL_ERROR_CLEARING_REPORT"));
    await vi.waitFor(() => expect(charts()).toHaveLength(4));
    await isClosed();
    // What others have done since is seen first.
    const [area] = back.table("Area").where("ReportId", idOf("Yakıt Özeti"));
    // Written straight into the table, so the page still shows the former name. Before clearing it
    // reads the report again, sees that the areas differ, and loads them instead.
    back.table("Chart").update(back.table("Chart").where("AreaId", area["Id"])[0], { ChartName: "New" });
    await press("LCOD_LBL_CLEAN");
    await press("LCOD_LBL_YES");
    await vi.waitFor(() => expect(charts()).toContain("New"));
    // All four are still there: the confirmed clearing was given up, not just put off.
    expect(charts()).toHaveLength(4);
    await isClosed();
    back.sandbox.switches.next({ path: "ClearReportById", delay: 100 });
    await press("LCOD_LBL_CLEAN");
    await press("LCOD_LBL_YES");
    // Until it is done nothing can be laid out that would go, too.
    await vi.waitFor(() => expect([charts().length, isOn("LCOD_LBL_SAVE")]).toEqual([0, false]));
    // The board is empty already while the areas are still stored: it is hidden during the
    // clearing, not yet emptied.
    expect(back.table("Area").where("ReportId", idOf("Yakıt Özeti"))).not.toHaveLength(0);
    await vi.waitFor(() => expect(isOn("LCOD_LBL_SAVE")).toBe(true));
    expect(back.table("Area").where("ReportId", idOf("Yakıt Özeti"))).toHaveLength(0);
    expect([charts(), back.restarts]).toEqual([[], []]);
  });

  // The first part gives up on adding, the second on an update. Both times a chart is laid out
  // before the answer comes, and it has to outlast the loading that the answer starts.
  it("goes on with what was laid out since, when a save is answered after all", async () => {
    await begin([Abilities.reportAdd, Abilities.reportEdit]);
    await addChart("First");
    await describe("Late");
    const added = await giveUp("addReports");
    await addChart("Second");
    added.resolve();
    const Id = await vi.waitFor(() => idOf("Late en"));
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/reports/admin-report/${Id}`));
    // "Second" was never sent. It gets here because the layout travels along with the navigation
    // to the report's own address.
    await vi.waitFor(() => expect(charts()).toEqual(["First", "Second"]));

    await press("LCOD_LBL_SAVE");
    const changed = await giveUp("updateReports");
    // The report's own page starts with its palette closed, so it is opened again.
    await press("LCOD_LBL_REPORTS");
    await addChart("Third");
    changed.resolve();
    await press("LCOD_LBL_SAVE");
    await (await dialog()).press("LCOD_LBL_ADD");
    await isClosed();
    const [{ Id: AreaId }, ...others] = back.table("Area").where("ReportId", Id);
    // No other area and each chart once: neither the late answers nor the repeated saves have
    // doubled anything.
    expect([
      others,
      back
        .table("Chart")
        .where("AreaId", AreaId)
        .map(({ ChartName }) => ChartName),
    ]).toEqual([[], ["First", "Second", "Third"]]);
  });

  // Without the right to edit, the page doesn't keep the new report's id, so it goes to the list
  // instead of the report's own address. An area without charts is enough to be stored.
  it("leads who may change no report to the list", async () => {
    await begin([Abilities.reportAdd, Abilities.reportView]);
    await describe("Listed");
    await (await dialog()).press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe("/reports/report-list"));
  });

  it("leaves alone who has gone on to another page", async () => {
    await begin([Abilities.reportAdd, Abilities.reportEdit, Abilities.simcardView]);
    await describe("Left");
    const added = await giveUp("addReports");
    await TestBed.inject(Router).navigateByUrl("/simcards");
    added.resolve();
    // The address isn't expected to change, so there is nothing to poll for; the check has to come
    // after the late answer has been dealt with.
    await back.settled();
    // The report is stored all the same, but the designer is destroyed by then and no longer
    // navigates.
    expect([reportNamed("Left en").length, TestBed.inject(Router).url]).toEqual([1, "/simcards"]);
  });
});
