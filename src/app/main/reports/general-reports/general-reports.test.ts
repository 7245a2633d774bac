/*
 * Drives the pages for general reports and their schedules against a test sandbox that stands in
 * for the back end. Each test opens a page by its address with a set of abilities, works it
 * through component harnesses or plain DOM events, and then compares the sandbox's tables and
 * notices with what should have come of it. The shared helpers read the variable window when they
 * are called, so a test has to assign it from openPage before it uses them. Replies come late, so
 * outcomes are mostly awaited with vi.waitFor.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { addDays, subHours } from "date-fns";

import { dateText } from "~/components/fields/zep-date-field/date-text";
import { ZepDateFieldHarness } from "~/components/fields/zep-date-field/zep-date-field.harness";
import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { ZepDataTableHarness } from "~/components/list/zep-data-table/zep-data-table.harness";
import { ZepFabMenuHarness } from "~/components/list/zep-fab-menu/zep-fab-menu.harness";
import { QuestionHarness } from "~/components/notices/questions/question.harness";
import { Abilities } from "~/models/abilities";
import type { GeneralReport } from "~/models/system/records";
import { GeneralReportService } from "~/providers/entities/general-report.service";
import { OpenForms } from "~/providers/session/open-forms";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { buttons, press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";

describe("general reports", () => {
  const back = new TestSandbox();
  let window: HarnessLoader;
  // Gets a function, not the loader itself, because window has no value yet while this block is
  // being set up.
  const find = finder(() => window);
  const rows = async () => (await find(ZepDataTableHarness)).getColumn();
  const name = () => find(ZepTextFieldHarness.with({ label: "LCOD_LBL_NAME" }));
  /** The workbook would have all that shows. */
  const isExportedWhole = async () => {
    const menu = await find(ZepFabMenuHarness);
    // Opened here and closed again below, so that a call repeated by vi.waitFor finds the menu as
    // the one before did.
    await menu.toggle();
    const names = await menu.getActions();
    await menu.toggle();
    return names.includes("LCOD_LBL_EXPORT_AS_EXCEL");
  };
  // Also passes when no bar has appeared yet, so callers still have to wait for the rows that they
  // expect.
  const isRead = () => vi.waitFor(() => expect(document.querySelector("zep-busy-bar")).toBeNull());

  it("keep what was typed and ticked until it is stored, and list the values of just that", async () => {
    window = await openPage("/reports/general-reports", [Abilities.reportView]);
    await (await name()).setValue("Ham <b>veri</b>");
    // Meant for one request only: the second press of the same button has to go through and store
    // the report.
    back.sandbox.switches.next({ method: "POST", path: "GeneralReports", status: 409, body: '"Busy"' });
    await press("LCOD_LBL_ADD");
    await vi.waitFor(async () => expect(await (await name()).getValue()).toBe("Ham <b>veri</b>"));
    await press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(back.table("GeneralReport").where("Name", "Ham <b>veri</b>")).toHaveLength(1));
    const [{ Id }] = back.table("GeneralReport").where("Name", "Ham <b>veri</b>");

    // Until the list has a checkbox, querySelector gives null and the click throws, which
    // vi.waitFor takes as a reason to try again.
    const tick = (list: number) =>
      vi.waitFor(() =>
        document.querySelector<HTMLElement>(`tick-list:nth-of-type(${list}) mat-checkbox input`)!.click(),
      );
    // The text content has a literal tag only if the name is rendered as text. Read as HTML, the
    // tag would be missing from it.
    await vi.waitFor(() => expect(document.querySelector("[aria-selected=true]")?.textContent).toContain("Ham <b>"));
    for (const list of [1, 2]) await tick(list);
    await vi.waitFor(async () => expect((await rows()).length).toBeGreaterThan(1));
    // One product is ticked, so all the rows, of which there are several, have to share one
    // product name.
    expect(new Set(await rows()).size).toBe(1);

    back.sandbox.switches.next({ method: "PATCH", path: "GeneralReports", status: 409, body: '"Busy"' });
    await press("LCOD_LBL_SAVE");
    await vi.waitFor(() => expect(back.notices.at(-1)![1]).toContain("[Busy-409]"));
    // What was ticked, one record in each of the two lists, has to outlast the refused save.
    expect(document.querySelectorAll("tick-list li")).toHaveLength(2);
    // What shows isn't stored yet, so a workbook made from the stored report would lack it.
    expect(await isExportedWhole()).toBe(false);
    // Somebody else adds a product meanwhile, which stays.
    const other = back.own("Product").at(-1)!["Id"];
    // Goes straight into the table and not through the page, so the save that follows meets a link
    // that the user never chose.
    back.sandbox.db.create("system", "GeneralReportToProduct", { GeneralReportId: Id, ProductId: other });
    await press("LCOD_LBL_SAVE");
    const products = () => back.table("GeneralReportToProduct").where("GeneralReportId", Id);
    // One link from the tick and one from the other user: saving has to add to the stored list,
    // not replace it.
    await vi.waitFor(() => expect(products()).toHaveLength(2));
    expect(products()).toContainEqual(expect.objectContaining({ ProductId: other }));
    expect(back.table("GeneralReportToParameter").where("GeneralReportId", Id)).toHaveLength(1);
    await vi.waitFor(async () => expect(await isExportedWhole()).toBe(true));
  });

  it("that are added late leave open what the user has opened meanwhile", async () => {
    window = await openPage("/reports/general-reports", [Abilities.reportView]);
    const tabs = () => [...document.querySelectorAll<HTMLElement>("[role=tab]")];
    await vi.waitFor(() => expect(tabs().length).toBeGreaterThan(1));
    const count = tabs().length;
    await (await name()).setValue("Late");
    const late = Promise.withResolvers<void>();
    // The reply is held back until the test resolves the promise, which leaves time to open
    // another tab while the report is being added.
    const add = vi.spyOn(GeneralReportService.prototype, "addReport").mockImplementationOnce(async (draft) => {
      await late.promise;
      return { ...draft, Id: 9999 } as GeneralReport;
    });
    document.querySelector("form")!.dispatchEvent(new Event("submit", { cancelable: true }));
    await vi.waitFor(() => expect(add).toHaveBeenCalledOnce());
    tabs()[1].click();
    await vi.waitFor(() => expect(tabs()[1].ariaSelected).toBe("true"));
    // Released only after the second tab is selected. Any earlier, the reply wouldn't be late and
    // the last check would prove nothing.
    late.resolve();
    await vi.waitFor(() => expect(tabs()).toHaveLength(count + 1));
    expect(tabs()[1].ariaSelected).toBe("true");
  });

  it("become the user's own only with a yes when others have them by then", async () => {
    const [report] = back.table("GeneralReport").where("Name", "Haftalık Hız Dökümü");
    // Looks the user up by name and gives just the change of owner, which serves both to update
    // the row and to compare it.
    const own = (name: string) => ({ UserId: back.table("User", "auth").where("UserName", name)[0]["Id"] });
    back.table("GeneralReport").update(report, own("admin@example.com"));
    window = await openPage("/reports/general-reports?report=1", [Abilities.reportView, Abilities.companyAdmin]);
    await vi.waitFor(() => expect(buttons("LCOD_LBL_SAVE")).toHaveLength(2));
    // The page has been opened while the report was the user's own. Changing the owner only now
    // makes the save meet a record that differs from the one on screen.
    back.table("GeneralReport").update(report, own("operator@example.com"));
    await press("LCOD_LBL_SAVE", "zep-submit-button:first-child button");
    const question = await find(QuestionHarness);
    expect((await question.getTexts())[1]).toContain("“Haftalık Hız Dökümü” yalnızca sizin olacak");
    // The same row object is compared before and after the answer: asking alone must not have
    // changed the owner.
    expect(report).toMatchObject(own("operator@example.com"));
    await question.answer(true);
    await vi.waitFor(() => expect(report).toMatchObject(own("admin@example.com")));
  });

  it.each([
    ["nothing to lose for who can't store those of the company", [], false],
    ["something for its administrator", [Abilities.companyAdmin], true],
  ])("that are changed have %s", async (_name, abilities, isEdited) => {
    // Both runs make the same change. Only the ability differs, and with it whether the change
    // counts as one that could be lost.
    window = await openPage("/reports/general-reports", [Abilities.reportView, ...abilities]);
    await vi.waitFor(() => document.querySelector<HTMLElement>("tick-list li button")!.click());
    expect(TestBed.inject(OpenForms).areEdited()).toBe(isEdited);
  });

  it("keep their days in Spain, and aren't stored while one of them is none", async () => {
    // A zone with an offset from UTC sets local days apart from stored instants: in winter, the
    // end of a day in Madrid is stored as 22:59:59Z.
    vi.stubEnv("TZ", "Europe/Madrid");
    onTestFinished(() => void vi.unstubAllEnvs());
    // Reads the row anew at each call, so it can be asked before and after saving.
    const days = () => {
      const { MinDate, MaxDate } = back.table("GeneralReport").where("Name", "Denetim İçin Ham Veri")[0];
      return [MinDate, MaxDate];
    };
    const [firstDay, lastDay] = days();
    window = await openPage("/reports/general-reports?report=3", [Abilities.reportView, Abilities.companyAdmin]);
    await find(ZepDateFieldHarness);
    const [start, end] = await window.getAllHarnesses(ZepDateFieldHarness);
    const first = await start.getValue();
    // February has no 31st, so the press that follows must not store anything. The former day is
    // put back before the second press.
    await start.setValue("31.02.2026");
    await press("LCOD_LBL_SAVE");
    await start.setValue(first);
    const dayBefore = subHours(String(lastDay), 24);
    await end.setValue(dateText(dayBefore));
    await press("LCOD_LBL_SAVE");
    // toISOString writes milliseconds, which the stored text lacks: 2026-01-30T22:59:59.000Z has
    // to become 2026-01-30T22:59:59Z before the two can be equal.
    await vi.waitFor(() => expect(days()).toEqual([firstDay, dayBefore.toISOString().replace(".000", "")]));
    // Two presses but one notice, as only the second press had two real days to store.
    await vi.waitFor(() => expect(back.notices).toHaveLength(1));
  });

  it("are sent by a schedule that can work, from the user's own day on", async () => {
    window = await openPage("/reports/general-reports", [Abilities.reportView]);
    await (await find(ZepFabMenuHarness)).choose("LCOD_LBL_CREATE_PERIODIC_REPORT");
    const dialog = await find(ZepFormDialogHarness);
    const field = (label: string) => window.getHarness(ZepTextFieldHarness.with({ label }));
    const date = await window.getHarness(ZepDateFieldHarness.with({ label: "LCOD_LBL_SEND_DATE" }));
    const day = (offset: number) => dateText(addDays(new Date(), offset));
    await (await field("LCOD_LBL_REPORT_RANGE_DAYS")).setValue("7");
    // A period of 0 days is refused even from today on, and 7 days are refused from yesterday on.
    // Only 7 days from today on enable the button, so that case comes last and its entries are the
    // ones sent.
    for (const [period, offset, isOff] of [
      ["0", 0, true],
      ["7", -1, true],
      ["7", 0, false],
    ] as const) {
      await (await field("LCOD_LBL_SEND_PERIOD_DAYS")).setValue(period);
      await date.setValue(day(offset));
      // Period and offset stand on both sides so that a failure tells which case it was.
      expect([period, offset, await dialog.isDisabled("LCOD_LBL_OK")]).toEqual([period, offset, isOff]);
    }
    await dialog.press("LCOD_LBL_OK");
    // The chosen day is stored as its last second in local time, written in UTC. Three hours ahead
    // of UTC, that is 20:59:59Z of the same day.
    const end = new Date(new Date().setHours(23, 59, 59, 0)).toISOString().replace(".000", "");
    const schedules = () => back.table("PeriodicReport", "event").where("SendDate", end);
    await vi.waitFor(() => expect(schedules()).toMatchObject([{ ReportRange: 7, SendPeriod: 7 }]));
  });

  it("are found by name among the schedules, which ask nothing for a name without hits", async () => {
    window = await openPage("/reports/periodic-reports", [Abilities.reportView]);
    await vi.waitFor(async () => expect(await rows()).toContain("Haftalık Hız Dökümü"));
    const search = document.querySelector<HTMLInputElement>("zep-day-filter input")!;
    const type = async (text: string) => {
      search.value = text;
      // Setting the value from code fires no event, so the page would not notice the text without
      // this one.
      search.dispatchEvent(new Event("input"));
      await isRead();
    };
    await type("hız");
    await vi.waitFor(async () => expect(new Set(await rows())).toEqual(new Set(["Haftalık Hız Dökümü"])));
    // Lies in wait for a request that should not come: if the schedules were asked in spite of no
    // hits, this error would show as a failure below.
    back.sandbox.switches.next({ path: "PeriodicReports", status: 500 });
    await type("Nobody's");
    await vi.waitFor(async () => expect(await rows()).toEqual([]));
    expect(document.querySelector("zep-failure")).toBeNull();
  });
});
