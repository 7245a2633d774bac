/*
 * Drives the report pages against a sandbox back end, whose tables the tests fill and read
 * directly. Small helpers take the open tab and the chart's title from the document, and a report
 * counts as drawn once both bear its name. Refusals and fixed answers ordered with switches.next
 * meet the next request that fits, so they have to be ordered right before the step that sends it.
 * Spies hold answers back where the order of events matters.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { Router } from "@angular/router";
import { addMinutes, startOfMinute } from "date-fns";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepChipsAutocompleteHarness } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.harness";
import { ZepChoiceFieldHarness } from "~/components/fields/zep-choice-field/zep-choice-field.harness";
import { ZepDateRangePickerHarness } from "~/components/fields/zep-date-range-picker/zep-date-range-picker.harness";
import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { ZepFabMenuHarness } from "~/components/list/zep-fab-menu/zep-fab-menu.harness";
import { QuestionHarness } from "~/components/notices/questions/question.harness";
import { Abilities } from "~/models/abilities";
import type { ReportSeries } from "~/models/history/records";
import { isoLocalSeconds } from "~/models/iso-local";
import { ProductGroupReportService } from "~/providers/entities/product-group-report.service";
import { OpenForms } from "~/providers/session/open-forms";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { buttons, press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";
import { savedFiles } from "~/testing/saved-files";

/**
 * The rights to add reports and to administer the company are missing on purpose: several tests
 * look at what such a user is not offered.
 */
const fleetManager = [Abilities.reportView, Abilities.reportEdit, Abilities.reportDelete];

describe("chart reports", () => {
  const back = new TestSandbox();
  const saved = savedFiles();
  // Gives a list and not a single row, so a report that was stored twice would be noticed.
  const stored = (type: string, name: string) => back.table(type).where("ReportName", name);
  let window: HarnessLoader;
  const find = finder(() => window);

  const all = (selector: string) =>
    [...document.querySelectorAll<HTMLElement>(selector)].map((element) => element.textContent.trim());
  // Undefined as long as no chart is drawn, which the tests use as the sign of an empty place.
  const title = () => all("zep-chart h3")[0];
  const tab = () => all("[role=tab][aria-selected=true] b")[0];
  // Looks at both together, because the tab changes at once and the chart only with its answer. It
  // fits reports whose chart has the same name, as add makes them.
  const drawn = (name: string) => vi.waitFor(() => expect([tab(), title()]).toEqual([name, name]));
  const open = (name: string) => press(name, "[role=tab]");
  // Puts a row into the table without the page. What is in more comes last and wins: with UserId
  // null the report belongs to the whole company instead of the administrator.
  const add = (type: string, name: string, more: object = {}) => {
    const [{ Id: UserId, CompanyId }] = back.table("User", "auth").where("UserName", "admin@example.com");
    const common = { ReportName: name, ChartName: name, ChartTypeId: 1, ReportDataProcessTypeId: 1, DatePeriodDays: 1 };
    return back.sandbox.db.create("system", type, { ...common, UserId, CompanyId, $company: CompanyId, ...more });
  };

  it("are stored once, whatever refuses them first, and keep all choices until then", async () => {
    const rights = [Abilities.reportView, Abilities.reportAdd, Abilities.companyAdmin];
    window = await openPage("/reports/unit-reports", rights);
    await (await window.getHarness(ZepFabMenuHarness)).choose("LCOD_LBL_CREATE_REPORT");
    const dialog = await find(ZepFormDialogHarness);
    // Blanks alone don't make a name, so the dialog must not let them through.
    await (await window.getHarness(ZepTextFieldHarness.with({ label: "LCOD_LBL_REPORT_NAME" }))).setValue("  ");
    expect(await dialog.isDisabled("LCOD_LBL_OK")).toBe(true);
    // Markup has to come out as plain characters. Were it taken as HTML, the text of the tab would
    // be "x", and the comparison with the whole name would fail.
    await (await window.getHarness(ZepTextFieldHarness.with({ label: "LCOD_LBL_REPORT_NAME" }))).setValue("<b>x</b>");
    await (await window.getHarness(ZepAutoCompleteHarness.with({ label: "LCOD_LBL_CHART_TYPE" }))).pick(/Çubuk|Sütun/);
    await dialog.press("LCOD_LBL_OK");

    const parameter = await find(ZepAutoCompleteHarness.with({ label: "LCOD_LBL_PARAMETER" }));
    const way = await window.getHarness(ZepChoiceFieldHarness.with({ label: "LCOD_LBL_REPORT_DATA_PROCESS_TYPE" }));
    expect([tab(), await way.getValue()]).toEqual(["<b>x</b>", "LCOD_LBL_AVG"]);
    // Pressed before a parameter is chosen, so that the error has to appear at that field.
    await press("LCOD_LBL_SAVE_AS_COMPANY");
    expect(await parameter.getErrors()).toHaveLength(1);
    await parameter.pick("Çalışma Saati");
    // One request is refused for each status. The notice must tell the answer and the status, such
    // as [Busy-400], and the parameter must still be chosen afterwards.
    for (const status of [400, 500]) {
      back.sandbox.switches.next({ method: "POST", path: "UnitReports", status, body: '"Busy"' });
      await press("LCOD_LBL_SAVE_AS_COMPANY");
      await vi.waitFor(() => expect(back.notices.at(-1)![1]).toContain(`[Busy-${status}]`));
      expect(await parameter.getValue()).toBe("Çalışma Saati");
    }
    await press("LCOD_LBL_SAVE_AS_COMPANY");
    await drawn("<b>x</b>");
    // The list has exactly one row, so the two refused attempts have left none. No user in it
    // means that it is the company's.
    expect(stored("UnitReport", "<b>x</b>")).toMatchObject([
      { UserId: null, ChartName: "<b>x</b>", ParameterId: 95, ReportDataProcessTypeId: 1, DatePeriodDays: null },
    ]);
  });

  it("show what belongs to the tab that is open, however late the others answer", async () => {
    for (const name of ["Slow", "Quick"]) add("ProductGroupReport", name, { ParameterId: 4, ProductTypeId: null });
    window = await openPage("/reports/product-group-reports", fleetManager);
    await vi.waitFor(() => expect(title()).toBeTruthy());
    // Holds back one call only, which is the one for "Slow". The call for "Quick" after it is
    // answered as usual.
    const late = Promise.withResolvers<ReportSeries[]>();
    vi.spyOn(ProductGroupReportService.prototype, "getReportResults").mockReturnValueOnce(late.promise);
    await open("Slow");
    // The former chart must be gone while the new one is awaited, or it would stand under a name
    // that isn't its own.
    await vi.waitFor(() => expect([tab(), title()]).toEqual(["Slow", undefined]));
    await open("Quick");
    await drawn("Quick");
    late.resolve([]);
    // A frame gives the late answer time to reach the screen. Without the wait the check below
    // could pass before anything had a chance to change.
    await new Promise(requestAnimationFrame);
    expect([tab(), title()]).toEqual(["Quick", "Quick"]);

    // A refusal says so in the place of the chart: with these two there is nothing to draw, others may go through later.
    for (const [status, panel] of [
      [400, "app-zep-no-data-found"],
      [503, "zep-failure"],
    ] as const) {
      back.sandbox.switches.next({ path: "GetProductGroupBasedReportResults", status });
      // "Quick" is open at first, so the tabs have to alternate: opening the other one is what
      // sends the request that is refused.
      await open(status === 400 ? "Slow" : "Quick");
      await vi.waitFor(() => expect(document.querySelector(`${panel} button`)).toBeTruthy());
      expect(title()).toBeUndefined();
    }
    // The status 503 was meant for a single request, so trying again gets a real answer.
    await press("Yeniden Dene");
    await drawn("Quick");
  });

  it.each([
    ["product-reports", /Definitions|CardData|ReportResults/, 3, 0],
    ["parameter-reports", /Definitions|CardData|ReportResults/, 4, 3],
  ])("ask at once for all that %s show, and leave room for the figures above", async (page, parts, count, above) => {
    // All requests that fit wait for this one promise. If the page asked for one thing only after
    // the answer to another, the count would never reach 3 or 4.
    const answers = Promise.withResolvers<void>();
    let requests = 0;
    const calls = vi.spyOn(back.sandbox.switches, "surprise").mockImplementation(async (_method, url) => {
      // The comma counts first and waits then, so a request that is held back is already in the
      // count.
      if (parts.test(url)) await (requests++, answers.promise);
      return false;
    });
    window = await openPage(`/reports/${page}`, fleetManager);
    await vi.waitFor(() => expect(requests).toBe(count));
    // No answer has come yet, so there is no chart. The three cards of the parameter page must be
    // there all the same, or the chart would move down when they appear.
    expect([title(), all("zep-statistic-card").length]).toEqual([undefined, above]);
    answers.resolve();
    await vi.waitFor(() => expect(title()).toBeTruthy());
    calls.mockRestore();
  });

  it("are drawn anew one after the other, not while they are being changed", async () => {
    add("FeatureReport", "Live", { ParameterId: 4, Interval: 30 });
    let [requests, underWay, most] = [0, 0, 0];
    const count = vi.spyOn(back.sandbox.switches, "surprise").mockImplementation(async (_method, url) => {
      if (!url.includes("GetFeatureBasedReportResults")) return false;
      requests++;
      // Keeps the highest number of drawings under way at one time. An answer takes 80 ms and so
      // outlasts the interval: drawings started by the clock alone would overlap and bring this to
      // 2 or more.
      most = Math.max(most, ++underWay);
      // Longer than the interval.
      await new Promise((resolve) => setTimeout(resolve, 80));
      underWay--;
      return false;
    });
    // The address names a report by its place among the tabs, counted from 0, so 2 opens the third
    // one.
    window = await openPage("/reports/feature-reports?report=2", fleetManager);
    await drawn("Live");
    const before = requests;
    // Nobody presses anything here, so three more requests can only come from the page drawing
    // anew by itself.
    await vi.waitFor(() => expect(requests).toBeGreaterThan(before + 2));
    await press("LCOD_LBL_EDIT");
    await vi.waitFor(() => expect(document.querySelector("form")).toBeTruthy());
    // The drawing that was under way ends, and what would follow it comes at once.
    vi.useFakeTimers({ toFake: ["setTimeout"] });
    await vi.waitFor(() => expect(underWay).toBe(0));
    const edited = requests;
    // Runs whatever timer was set since the faking began. If another drawing had been planned
    // despite the open form, its request would raise the count above the one noted just before.
    vi.runAllTimers();
    vi.useRealTimers();
    expect([most, requests, !!document.querySelector("form")]).toEqual([1, edited, true]);
    count.mockRestore();
  });

  it("of today reach until now in each drawing", async () => {
    // The spy lets the calls through and is there only for their arguments.
    const asked = vi.spyOn(ProductGroupReportService.prototype, "getReportResults");
    add("ProductGroupReport", "Today", { ParameterId: 4 });
    window = await openPage("/reports/product-group-reports", fleetManager);
    await open("Today");
    await drawn("Today");
    // Waiting moves the clock on, but never out of a minute that has just begun.
    const minute = startOfMinute(new Date());
    const later = addMinutes(minute, 20);
    for (const now of [minute, later]) {
      // Only the date is faked. The timers stay real, so waiting for the chart works as usual.
      vi.useFakeTimers({ toFake: ["Date"], now });
      onTestFinished(() => void vi.useRealTimers());
      await press("LCOD_LBL_EDIT");
      // The range is chosen in the first round only. In the second the clock is twenty minutes on,
      // and the page has to work out the end anew: reusing the first one would leave it twenty
      // minutes behind.
      if (now !== later) await (await find(ZepDateRangePickerHarness)).choose("LCOD_LBL_TODAY");
      await press("Kaydetmeden göster");
      await drawn("Today");
      // The first 16 characters reach to the minute, as in 2026-01-01T00:00, so seconds play no
      // part.
      expect(asked.mock.lastCall![0].MaxDate!.slice(0, 16)).toBe(isoLocalSeconds(now).slice(0, 16));
    }
  });

  it("have something to lose while the user has changed them, but not once he only wanted to see it", async () => {
    // The picker takes no more than a month of it, which is no change of the user's.
    const dates = { DatePeriodDays: null, MinDateTime: "2026-01-01T00:00:00Z", MaxDateTime: "2026-03-01T00:00:00Z" };
    const report = add("ProductGroupReport", "Long", { ParameterId: 4, ...dates });
    window = await openPage("/reports/product-group-reports", fleetManager);
    await open("Long");
    await drawn("Long");
    await press("LCOD_LBL_EDIT");
    const name = await find(ZepTextFieldHarness.with({ label: "Grafik adı" }));
    const areEdited = () => TestBed.inject(OpenForms).areEdited();
    // Opening the form has shortened the range and told the user so, yet it doesn't count as an
    // edit of his.
    expect([back.notices.at(-1), areEdited()]).toEqual([["info", "LCOD_LBL_MIN_DATE_CHANGED"], false]);
    await name.setValue("Longer");
    expect(areEdited()).toBe(true);
    await press("Kaydetmeden göster");
    // Showing without storing takes the entries over into the chart, and from then on they no
    // longer count as something to lose.
    await vi.waitFor(() => expect([title(), areEdited()]).toEqual(["Longer", false]));
    await press("LCOD_LBL_EDIT");
    await press("LCOD_LBL_SAVE");
    // The stored range still goes from January to March. The shorter one from the picker must not
    // have been written along with the new name.
    await vi.waitFor(() => expect(report).toMatchObject({ ...dates, ChartName: "Longer" }));
  });

  it("leave those of the company to its administrator", async () => {
    add("UnitReport", "Ours", { ParameterId: 4, UserId: null });
    window = await openPage("/reports/unit-reports", fleetManager);
    await open("Ours");
    await drawn("Ours");
    // This is where the delete button stands beside the open tab in other tests. Here it must be
    // missing.
    expect(document.querySelector("[aria-selected=true] ~ button")).toBeNull();
    await press("LCOD_LBL_EDIT");
    // Waits until the form is there. Before that, a missing save button would prove nothing.
    await vi.waitFor(() => expect(buttons("Kaydetmeden göster")).toHaveLength(1));
    expect(buttons("LCOD_LBL_SAVE")).toEqual([]);
    await (await find(ZepTextFieldHarness.with({ label: "Grafik adı" }))).setValue("Mine");
    // This user can't store the change, so there is nothing that he could lose by leaving.
    expect(TestBed.inject(OpenForms).areEdited()).toBe(false);
    await press("Kaydetmeden göster");
    await vi.waitFor(() => expect(title()).toBe("Mine"));
  });

  it("are taken from the company only with a yes, and not from whom they belong to by then", async () => {
    const report = add("UnitReport", "Everybody's", { ParameterId: 4, UserId: null });
    window = await openPage("/reports/unit-reports", [...fleetManager, Abilities.companyAdmin]);
    await open("Everybody's");
    await drawn("Everybody's");
    await press("LCOD_LBL_EDIT");
    // Two buttons fit this text here, as the name of the other one begins with it too. The
    // selector takes the first, which saves for the user alone.
    const saveForUser = () => press("LCOD_LBL_SAVE", "zep-submit-button:first-child button");
    // Requests of the page pass through this method, so an empty list of calls means that nothing
    // was sent.
    const requests = vi.spyOn(back.sandbox.switches, "surprise");
    onTestFinished(() => requests.mockRestore());
    await saveForUser();
    const question = await find(QuestionHarness);
    expect((await question.getTexts())[1]).toContain("“Everybody's” yalnızca sizin olacak");
    await question.answer(false);
    // After a no, nothing was sent, the report is still the company's and both buttons are back
    // for another try.
    expect([requests.mock.calls, report["UserId"], buttons("LCOD_LBL_SAVE").length]).toEqual([[], null, 2]);

    await saveForUser();
    const UserId = back.table("User", "auth").where("UserName", "operator@example.com")[0]["Id"];
    // The report passes to another user while the question is open. The yes that follows was given
    // for a report of the company, so it must not take this one from him.
    back.table("UnitReport").update(report, { UserId });
    await (await find(QuestionHarness)).answer(true);
    await drawn("Everybody's");
    expect(report["UserId"]).toBe(UserId);
  });

  it("of features begin anew with another feature, and a new one with what was seen last", async () => {
    window = await openPage("/reports/feature-reports", fleetManager);
    await vi.waitFor(() => expect(title()).toBeTruthy());
    const values = async () => (await find(ZepChipsAutocompleteHarness)).getChips();
    await (await window.getHarness(ZepFabMenuHarness)).choose("LCOD_LBL_CREATE_REPORT");
    const dialog = await find(ZepFormDialogHarness);
    await (await window.getHarness(ZepTextFieldHarness.with({ label: "LCOD_LBL_REPORT_NAME" }))).setValue("Next");
    await (await window.getHarness(ZepAutoCompleteHarness.with({ label: "LCOD_LBL_CHART_TYPE" }))).pick(/Sütun/);
    await dialog.press("LCOD_LBL_OK");
    // More than one value is there before anything was picked in the new report: it starts with
    // those of the report seen before.
    await vi.waitFor(async () => expect([tab(), (await values()).length > 1]).toEqual(["Next", true]));
    // Whoever may not add reports can look at his own, and store none.
    expect(["LCOD_LBL_SAVE", "Kaydetmeden göster"].map((text) => buttons(text).length)).toEqual([0, 1]);
    const feature = await window.getHarness(ZepAutoCompleteHarness.with({ label: "LCOD_LBL_FEATURE" }));
    const former = await feature.getValue();
    // Picking the feature that is already chosen must leave its values alone.
    await feature.pick(former, former);
    const chosen = await values();
    expect(chosen.length).toBeGreaterThan(1);
    const names = back.table("FeatureTranslation").where("LanguageCode", "tr");
    // The first Turkish name that differs from the chosen one. Which feature it is doesn't matter.
    const other = String(names.find(({ Value }) => Value !== former)!["Value"]);
    await feature.pick(other, other);
    // Values belong to one feature, so none of them may be left over with another one.
    expect(await values()).toEqual([]);
    // It may have been a mistake.
    await feature.pick(former, former);
    // Going back brings the former values again, so they must be remembered when the feature
    // changes and not just dropped.
    expect(await values()).toEqual(chosen);
  });

  it("of products store only what is compared now, and open the tab before a deleted one", async () => {
    const [product] = back.table("Product").all();
    const [unit] = back.table("Unit").all();
    // Both kinds of links are stored, though the form compares one kind at a time. It opens with
    // the products.
    const links = {
      ProductReportToProduct: [{ ProductId: product["Id"] }],
      ProductReportToUnit: [{ UnitId: unit["Id"] }],
    };
    const { Id } = add("ProductReport", "Both", { ParameterId: 4, ...links });
    window = await openPage("/reports/product-reports", fleetManager);
    await open("Both");
    await drawn("Both");
    await press("LCOD_LBL_EDIT");
    const kind = await find(ZepChoiceFieldHarness.with({ label: "Karşılaştırılanlar" }));
    expect(await kind.getValue()).toBe("LCOD_LBL_PRODUCTS");
    await kind.choose("Birimler");
    // The unit was read along with the report, so it is there as soon as the kind is changed.
    expect(await (await window.getHarness(ZepChipsAutocompleteHarness)).getChips()).toHaveLength(1);
    // Somebody else changes another part of it meanwhile, which stays.
    back.table("ProductReport").update(stored("ProductReport", "Both")[0], { ReportDataProcessTypeId: 2 });
    await press("LCOD_LBL_SAVE");
    await drawn("Both");
    expect(stored("ProductReport", "Both")).toMatchObject([{ ReportDataProcessTypeId: 2 }]);
    const linked = (type: string) => back.table(type).where("ProductReportId", Id).length;
    // Units are compared now: the link to the product is gone and the one to the unit is still
    // there, once and not twice.
    expect([linked("ProductReportToProduct"), linked("ProductReportToUnit")]).toEqual([0, 1]);

    // Read before the deletion. The report is in the last tab, so the one at -2 is its neighbour,
    // which has to be open afterwards.
    const former = all("[role=tab] b").at(-2)!;
    await press("LCOD_LBL_DELETE", "[aria-selected=true] ~ button, .tab:last-child button");
    await (await find(QuestionHarness)).answer(true);
    await drawn(former);
    expect(stored("ProductReport", "Both")).toEqual([]);
  });

  it("keep what was chosen through a refusal and another tab, and what others have stored meanwhile", async () => {
    const [machine] = back.table("ParameterReport").all();
    const parameters = (...ids: number[]) => ids.map((ParameterId) => ({ ParameterId, CompanyId: 29 }));
    const links = { ProductId: machine["ProductId"], ParameterReportToParameter: parameters(2, 3) };
    const { Id } = add("ParameterReport", "Shared", links);
    window = await openPage("/reports/parameter-reports", fleetManager);
    await open("Shared");
    await drawn("Shared");
    await press("LCOD_LBL_EDIT");
    const picker = await find(ZepChipsAutocompleteHarness);
    // The report has the parameters 2 and 3. The chip that is removed next stands for 2, and this
    // one, which has to remain, for 3.
    const [, left] = await picker.getChips();
    await picker.removeChip(0);
    back.sandbox.switches.next({ method: "PATCH", path: "ParameterReports", status: 409, body: '"Busy"' });
    await press("LCOD_LBL_SAVE");
    await vi.waitFor(() => expect(back.notices.at(-1)![1]).toContain("[Busy-409]"));
    // Somebody else adds parameter 5 after the refused save, so the user's choice was made without
    // knowing of it.
    back.sandbox.db.create("system", "ParameterReportToParameter", { ParameterReportId: Id, ...parameters(5)[0] });

    await open(String(machine["ReportName"]));
    await drawn(String(machine["ReportName"]));
    await open("Shared");
    await drawn("Shared");
    await press("LCOD_LBL_EDIT");
    // Another tab was open in between, and the choice is still the user's: neither the removed
    // parameter nor the one added by others shows up in it.
    expect(await (await find(ZepChipsAutocompleteHarness)).getChips()).toEqual([left]);
    await press("LCOD_LBL_SAVE");
    await drawn("Shared");
    const stored = back.table("ParameterReportToParameter").where("ParameterReportId", Id);
    // Stored were 2, 3 and 5. The save takes away only what the user removed, which is 2. Had it
    // written the list of the form as a whole, 5 would be lost.
    expect(stored.map(({ ParameterId }) => ParameterId)).toEqual([3, 5]);
  });

  it("are left as they are by who may not change them any more", async () => {
    const report = add("UnitReport", "Taken", { ParameterId: 4 });
    window = await openPage("/reports/unit-reports", fleetManager);
    await open("Taken");
    await drawn("Taken");
    await press("LCOD_LBL_EDIT");
    const name = await find(ZepTextFieldHarness.with({ label: "Grafik adı" }));
    await name.setValue("Mine");
    // The report becomes the company's behind the open form, so the page still offers to save it
    // and the refusal has to come at the save.
    back.table("UnitReport").update(report, { UserId: null });
    await press("LCOD_LBL_SAVE");
    await vi.waitFor(() => expect(back.notices.at(-1)![1]).toContain("Rapor artık tüm şirketin"));
    // The row keeps its name, and the field keeps what was typed, so the user can still do
    // something with it.
    expect([report["ChartName"], await name.getValue()]).toEqual(["Taken", "Mine"]);
  });

  it("leave open what the user opens while another one is being deleted", async () => {
    for (const name of ["First", "Gone", "Chosen"]) add("ProductGroupReport", name, { ParameterId: 4 });
    window = await openPage("/reports/product-group-reports", fleetManager);
    await open("Gone");
    await drawn("Gone");
    // Holds the deletion back for as long as the test needs to open another tab.
    const late = Promise.withResolvers<true>();
    const deletion = vi.spyOn(ProductGroupReportService.prototype, "deleteReport").mockReturnValueOnce(late.promise);
    await press("LCOD_LBL_DELETE", "[aria-selected=true] ~ button");
    await (await find(QuestionHarness)).answer(true);
    // Only once the deletion is under way does opening another tab meet the case in question.
    await vi.waitFor(() => expect(deletion).toHaveBeenCalled());
    await open("Chosen");
    await drawn("Chosen");
    late.resolve(true);
    await vi.waitFor(() => expect(all("[role=tab] b")).not.toContain("Gone"));
    // "Chosen" stands behind "Gone" and so moves one place forward when that tab vanishes. The
    // place is read after that, and the address has to follow it without the open tab changing.
    const place = all("[role=tab] b").indexOf("Chosen");
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toMatch(`report=${place}`));
    expect(tab()).toBe("Chosen");
  });

  it("show seconds as hours, in the chart and in the figures below it", async () => {
    const excavator = back.table("Product").where("$kind", "excavator")[0]["ProductTypeId"];
    add("ProductReport", "Idle", { ParameterId: 22, ProductTypeId: excavator });
    // Three values an hour apart, in seconds: 7200, 0 and 10800 are 2, 0 and 3 hours.
    const times = [7200, 0, 10_800].map((value, hour) => [new Date(2026, 2, 1, hour).getTime(), value]);
    const body = JSON.stringify([{ Id: 1, Name: "EX-1", Data: times }]);
    window = await openPage("/reports/product-reports", fleetManager);
    // Waits for the chart that opens first. Otherwise its request could use up the answer that is
    // prepared next.
    await vi.waitFor(() => expect(title()).toBeTruthy());
    back.sandbox.switches.next({ path: "GetProductBasedReportResults", status: 200, body });
    await open("Idle");
    await drawn("Idle");
    const cells = all("product-statistics td");
    // The first three fit the least, the mean and the greatest of 2 and 3 hours. The 0 is left
    // out: with it the least would be 0 and the mean 5 / 3, about 1.67.
    expect(cells.slice(0, 4)).toEqual(["2.00", "2.50", "3.00", "1.00"].map((value) => `${value} LCOD_LBL_HOUR`));
    await press("Değerleri indir");
    // The third value belongs to two o'clock. Its 10800 seconds stand in the file as 3, in hours
    // like the figures on the page.
    expect(await saved[0].file.text()).toContain("01.03.2026 02:00:00;3");
  });

  it.each([
    [22, 4020, "1.12 LCOD_LBL_HOUR"],
    [4, 62.5, "62.50 LCOD_LBL_UNIT_TYPE_KMH"],
  ])("tell shares in the user's words for products of any type, seconds as hours (%s)", async (id, value, figure) => {
    // With parameter 22 the value is in seconds: 4020 / 3600 is 1.1167, told as 1.12 hours. With
    // parameter 4 it is no time, so 62.5 is only given its two decimals.
    add("ProductGroupReport", "Shares", { ParameterId: id, ChartTypeId: 5 });
    window = await openPage("/reports/product-group-reports", fleetManager);
    const shares = JSON.stringify([{ Id: 1, Name: "EX-1", Data: [[value]] }]);
    await vi.waitFor(() => expect(title()).toBeTruthy());
    back.sandbox.switches.next({ path: "GetProductGroupBasedReportResults", status: 200, body: shares });
    await open("Shares");
    await drawn("Shares");
    // The label puts the drawing into words: the chart's name, then each product with its share
    // and unit.
    expect(document.querySelector("zep-chart .canvas")!.getAttribute("aria-label")).toBe(`Shares, EX-1: ${figure}`);
  });

  it("tell the fuel and hours of each product, also where two have one name", async () => {
    const machines = back.table("Product").where("$kind", "excavator").slice(0, 2);
    const ProductReportToProduct = machines.map(({ Id }) => ({ ProductId: Id }));
    add("ProductReport", "Namesakes", { ParameterId: 2, DatePeriodDays: 7, ProductReportToProduct });
    window = await openPage("/reports/product-reports", fleetManager);
    await open("Namesakes");
    await drawn("Namesakes");
    const before = all("product-statistics td");
    // The two products need different figures here. If they were equal, the last comparison
    // couldn't tell whether they had been mixed up.
    expect(before[4]).not.toBe(before[11]);
    back.table("Product").update(machines[1], { Name: machines[0]["Name"] });
    await press("LCOD_LBL_EDIT");
    await press("Kaydetmeden göster");
    // One name left in the set means that both rows bear it, so the table has been drawn with the
    // new name.
    await vi.waitFor(() => expect(new Set(all("product-statistics tbody th")).size).toBe(1));
    // Figures that were put together by name would now be the same or added up. They must be those
    // from before, cell by cell.
    expect(all("product-statistics td")).toEqual(before);
  });

  it("of parameters can be changed only once those are known, and count a product's fuel and hours for each report", async () => {
    const [machine] = back.table("ParameterReport").all();
    const ParameterReportToParameter = [2, 3].map((ParameterId) => ({ ParameterId, CompanyId: 29 }));
    const { Id } = add("ParameterReport", "Engine", { ProductId: machine["ProductId"], ParameterReportToParameter });
    const figures = () => all("zep-statistic-card b");
    window = await openPage("/reports/parameter-reports", fleetManager);
    await vi.waitFor(() => expect(figures()).toHaveLength(3));

    back.sandbox.switches.next({ path: "GetParameterDefinitions", status: 500 });
    await open("Engine");
    await vi.waitFor(() => expect(document.querySelector("app-zep-no-data-found")).toBeTruthy());
    // Without the definitions the form couldn't name its parameters, so no enabled button may
    // offer to edit the report.
    expect([figures(), all("button:enabled")].flat()).not.toContain("LCOD_LBL_EDIT");

    // Leaves the report and comes back to it, so that it is asked for again. This time the
    // definitions arrive and the figures are refused.
    await open(String(machine["ReportName"]));
    await drawn(String(machine["ReportName"]));
    back.sandbox.switches.next({ path: "GetProductCardData", status: 500 });
    await open("Engine");
    await drawn("Engine");
    // Dashes, and not the figures of the report that was open before: those belong to another
    // report. The chart is drawn all the same.
    await vi.waitFor(() => expect(figures()).toEqual(["-", "-", "-"]));

    await press("LCOD_LBL_EDIT");
    const picker = await find(ZepChipsAutocompleteHarness);
    // The refused definitions have been read by now, so both parameters are there to be changed.
    expect(await picker.getChips()).toHaveLength(2);
    await picker.removeChip(0);
    await press("LCOD_LBL_SAVE");
    await drawn("Engine");
    const links = back.table("ParameterReportToParameter").where("ParameterReportId", Id);
    expect(links).toHaveLength(1);
  });
});
