/*
 * Drives whole report pages, and one card on its own, against a simulated back end, and checks
 * three things together: the requests that leave, the rows that are stored and what the page
 * shows. A test usually opens a report by its name, waits until the document shows the expected
 * state and then reads the tables of the same sandbox. Failures and delays are queued in the
 * sandbox before the step that is to meet them. Spies on service prototypes let calls through
 * unless they are given a return value.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";

import { ZepChoiceFieldHarness } from "~/components/fields/zep-choice-field/zep-choice-field.harness";
import { ZepDateRangePickerHarness } from "~/components/fields/zep-date-range-picker/zep-date-range-picker.harness";
import { ZepProductChipsAutocompleteHarness } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.harness";
import { Abilities } from "~/models/abilities";
import type { ReportSeries } from "~/models/history/records";
import { isoLocalSeconds } from "~/models/iso-local";
import { periodOf } from "~/models/report-period";
import type { ReportRequestViewModel } from "~/models/report-request";
import { ParameterReportService } from "~/providers/entities/parameter-report.service";
import { ProductReportService } from "~/providers/entities/product-report.service";
import { ExportService } from "~/providers/rest/export.service";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { buttons, isOn, press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";
import { ZepProductDetailListCardComponent } from "./product-detail-list-card.component";

describe("designed reports", () => {
  const back = new TestSandbox({ vehicles: 120 });
  let window: HarnessLoader;
  // Takes a function, not the loader itself, because `window` is empty until a test has opened a
  // page.
  const find = finder(() => window);
  // Throws on a name that no report has, so a misspelt name fails at once instead of opening some
  // other page.
  const idOf = (name: string) => Number(back.table("Report").where("ReportName", name)[0]["Id"]);
  const settingsOf = (name: string) => back.table("ReportFeatures").where("ReportId", idOf(name));
  // The loader is stored as well as returned: `find` and later lines of a test read it from
  // `window`.
  const open = async (name: string, rights = [Abilities.reportView]) =>
    (window = await openPage(`/reports/client-report/${idOf(name)}`, rights));
  // Options are sought in the whole document, as Material puts an open list into an overlay
  // outside the page's element. While too few options have the text, `[place]` gives undefined and
  // the click throws, which makes `waitFor` try again. `place` counts from 0 among options of
  // equal text.
  const choose = (text: string, place = 0) =>
    vi.waitFor(() => {
      const options = [...document.querySelectorAll<HTMLElement>("mat-option")];
      options.filter(({ textContent }) => textContent.trim() === text)[place].click();
    });
  const shown = () => [...document.querySelectorAll("zep-designed-chart")];
  const titles = () => shown().map((chart) => chart.querySelector("h3")?.textContent);

  it("come up as their user has run them last, with the days of today", async () => {
    // Set before the page opens, because the report runs by itself on opening and its calls would
    // be missed otherwise.
    const asked = vi.spyOn(ProductReportService.prototype, "getReportResults");
    const [before] = settingsOf("Yakıt Özeti");
    await open("Yakıt Özeti");
    await vi.waitFor(() => expect(titles()).toHaveLength(4));
    const { start, end } = periodOf(7)!;
    const requests = asked.mock.calls.map(([request]) => request);
    const ids = back.table("ReportFeaturesToProduct").where("ReportFeaturesId", before["Id"]).map(({ ProductId }) => ProductId); // prettier-ignore
    expect(ids.length).toBeGreaterThan(1);
    const period = { MinDate: isoLocalSeconds(start), MaxDate: isoLocalSeconds(end), Ids: ids };
    // One matcher is made for each request, so all must carry the period and the products. An
    // empty list would pass here too; the four calls expected next rule that out.
    expect(requests).toEqual(requests.map(() => expect.objectContaining(period) as ReportRequestViewModel));
    expect(asked.mock.calls.map(([, selection, isOverTime]) => [selection, isOverTime])).toEqual([
      ["product", true],
      ["product", false],
      ["product", true],
      ["product", false],
    ]);
    // The export comes on only after the run is stored. Waiting for it first gives a second row
    // the time to arrive, so the count of one below means something.
    await vi.waitFor(() => expect(isOn("LCOD_LBL_MULTIPLE_EXCEL_EXPORT")).toBe(true));
    expect([settingsOf("Yakıt Özeti").length, back.notices]).toEqual([1, []]);
  });

  it("keep dates of their own where they are, whatever the time zone", async () => {
    // Both ends are compared as they are stored, so a shift by the offset of a time zone would
    // show as a changed value.
    const times = () => settingsOf("Makine Çalışma Raporu").map(({ MinDateTime, MaxDateTime }) => [MinDateTime, MaxDateTime]); // prettier-ignore
    const before = times();
    await open("Makine Çalışma Raporu");
    await vi.waitFor(() => expect(isOn("LCOD_LBL_MULTIPLE_EXCEL_EXPORT")).toBe(true));
    expect(times()).toEqual(before);
    const dates = await window.getHarness(ZepDateRangePickerHarness);
    // The hour is read in the zone of the machine that runs the test and padded as the field shows
    // it: 8 is sought as "08".
    const start = new Date(String(before[0][0]));
    expect(await (await dates.getStart()).getValue()).toContain(String(start.getHours()).padStart(2, "0"));
  });

  it("store how they are run once, however fast one run follows the other", async () => {
    const name = "Hız Karşılaştırması";
    // Has to be queued before the page opens, since the settings are read on opening. It meets one
    // request, so the retry further down succeeds.
    back.sandbox.switches.next({ path: "GetReportFeaturesByReportId", status: 500 });
    await open(name);
    await vi.waitFor(() => expect(document.querySelector("zep-failure")).not.toBeNull());
    expect(buttons("LCOD_LBL_GENERATE")).toEqual([]);
    await press("Yeniden Dene");
    // The button is back after the retry but stays off, because neither dates nor a product have
    // been chosen yet.
    await vi.waitFor(() => expect(isOn("LCOD_LBL_GENERATE")).toBe(false));
    await (await window.getHarness(ZepDateRangePickerHarness)).choose("LCOD_LBL_ONE_DAY");
    await (await window.getHarness(ZepProductChipsAutocompleteHarness)).pick(/./);
    // Holds the storing of the first run open for 400 ms, so that the second run begins while the
    // first has no row yet. Without the delay the two might never overlap.
    back.sandbox.switches.next({ path: "AddReportFeature", delay: 400 });
    for (const run of [1, 2]) {
      await press("LCOD_LBL_GENERATE");
      // The number of the run stands in the compared value only to show in the message which of
      // the two failed.
      await vi.waitFor(() => expect([run, titles()]).toEqual([run, ["Hız"]]));
      // The chart is there before its run is stored, and until then there are no settings for an
      // export to refer to.
      expect(isOn("LCOD_LBL_MULTIPLE_EXCEL_EXPORT")).toBe(false);
    }
    await vi.waitFor(() => expect(isOn("LCOD_LBL_MULTIPLE_EXCEL_EXPORT")).toBe(true));
    // Two runs that each added a row would leave two here.
    expect(settingsOf(name)).toHaveLength(1);
  });

  it("go on after a chart that failed, and show nothing of the former run", async () => {
    await open("Yakıt Özeti");
    await vi.waitFor(() => expect(titles()).toHaveLength(4));
    const failed = () => shown().map((chart) => chart.querySelector("zep-failure") !== null);
    expect(failed()).toEqual([false, false, false, false]);
    // Set after the first run, so the count at the end begins with the press below.
    const asked = vi.spyOn(ProductReportService.prototype, "getReportResults");
    // The entries for one path are used up in order: the first two requests pass after a short
    // delay and the third fails.
    back.sandbox.switches.next({ path: "GetProductBasedReportResults", delay: 1 });
    back.sandbox.switches.next({ path: "GetProductBasedReportResults", delay: 1 });
    back.sandbox.switches.next({ path: "GetProductBasedReportResults", status: 500 });
    await press("LCOD_LBL_GENERATE");
    // The fourth chart must count as failed too, although no failure was queued for it. Otherwise
    // its picture from the former run would still stand there.
    await vi.waitFor(() => expect(failed()).toEqual([false, false, true, true]));
    expect(back.notices.at(-1)![1]).toContain("LCOD_LBL_ERROR_GETTING_REPORT_RESULTS");
    await press("Yeniden Dene");
    await vi.waitFor(() => expect(failed()).toEqual([false, false, false, false]));
    // At least three calls lead up to the failure, so a retry that drew all four charts again
    // would make seven or more. Five shows that the charts already drawn are kept.
    expect(asked).toHaveBeenCalledTimes(5);
  });

  it("go into workbooks as they show, each chart with values made in its own way", async () => {
    const asked = vi.spyOn(ProductReportService.prototype, "getReportResults");
    // Replaced by an empty return, so no workbook is asked for and only the arguments count.
    const one = vi.spyOn(ProductReportService.prototype, "exportReport").mockReturnValue();
    await open("Yakıt Özeti");
    await vi.waitFor(() => expect(isOn("LCOD_LBL_MULTIPLE_EXCEL_EXPORT")).toBe(true));
    // The fourth argument is the way in which values are made. Unless the charts differ in it, the
    // comparison below would also pass if one way served for all.
    const ways = asked.mock.calls.map(([, , , way]) => way);
    expect(new Set(ways).size).toBeGreaterThan(1);
    await press("LCOD_LBL_EXPORT_AS_EXCEL: Toplam tüketim");
    await press("LCOD_LBL_EXPORT_AS_EXCEL: Yakıt seviyesi");
    // The buttons are pressed against the order of the charts: the second chart first, then the
    // first. The ways must follow the chart, not the order of the presses.
    await vi.waitFor(() => expect(one.mock.calls.map(([, , way]) => way)).toEqual([ways[1], ways[0]]));

    const all = vi.spyOn(TestBed.inject(ExportService), "exportAsExcel").mockResolvedValue();
    await press("LCOD_LBL_MULTIPLE_EXCEL_EXPORT");
    await vi.waitFor(() => expect(all).toHaveBeenCalled());
    const { Title, Sheets } = all.mock.calls[0][0];
    // A spy keeps what each call returned, here promises. The first two belong to the first two
    // charts, one over time and one with a single value for each series.
    const [over, shares] = await Promise.all(asked.mock.results.map(({ value }) => value as Promise<ReportSeries[]>));
    expect([Title, Object.keys(Sheets).length]).toEqual(["Yakıt Özeti", 1 + titles().length]);
    expect(Sheets["Toplam tüketim"]).toEqual({
      LCOD_LBL_NAME: shares.map(({ Name }) => Name),
      LCOD_LBL_VALUE: shares.map(({ Data }) => Data[0][0]),
    });
    const [{ Name, Data }] = over;
    // In a chart over time an entry of `Data` is a pair whose second part is the value. The column
    // may have gaps, which are left out before comparing.
    expect(Sheets["Yakıt seviyesi"][Name].filter((value) => value !== null)).toEqual(Data.map(([, value]) => value));
  });

  it("run over the fleet that was chosen, also where two have one name", async () => {
    const fleets = back.own("ProductGroup").filter(({ Name }) => String(Name).includes("Forklift"));
    expect(fleets).toHaveLength(2);
    // Done before the page opens, so that it reads two fleets of the same name, which only their
    // place in the list tells apart.
    back.table("ProductGroup").update(fleets[1], { Name: fleets[0]["Name"] });
    await open("Yakıt Özeti");
    await vi.waitFor(() => expect(titles()).toHaveLength(4));
    const members = fleets.map(({ Id }) => back.table("ProductGroupToProduct").where("GroupId", Id).length);
    // The number of stored products is the sole sign of which fleet has run, so the two must
    // differ in size.
    expect(members[0]).not.toBe(members[1]);
    document.querySelector<HTMLElement>("[choice] mat-select")!.click();
    await choose("LCOD_LBL_FLEETS");
    const fleet = await find(ZepChoiceFieldHarness);
    for (const [place, count] of members.entries()) {
      // The fleets are read only after the choice has changed, so the list is not opened before
      // they are there.
      await vi.waitFor(async () => expect(await fleet.getOptions()).toContain("Forklift Filosu"));
      document.querySelector<HTMLElement>("zep-choice-field mat-select")!.click();
      await choose("Forklift Filosu", place);
      await press("LCOD_LBL_GENERATE");
      const [{ Id }] = settingsOf("Yakıt Özeti");
      const stored = () => back.table("ReportFeaturesToProduct").where("ReportFeaturesId", Id).length;
      await vi.waitFor(() => expect(stored()).toBe(count));
      // Lets the charts come back before the next round chooses another fleet.
      await vi.waitFor(() => expect(titles()).toHaveLength(4));
    }
  });

  it("become workbooks of the run that shows, whatever another tab has run since", async () => {
    await open("Yakıt Özeti");
    await vi.waitFor(() => expect(isOn("LCOD_LBL_MULTIPLE_EXCEL_EXPORT")).toBe(true));
    const [{ Id, UserId, ReportId, DatePeriodDays }] = settingsOf("Yakıt Özeti");
    const asked = vi.spyOn(ProductReportService.prototype, "exportReport").mockReturnValue();
    // The other one has stored its run as the first, too.
    back.table("ReportFeatures").remove(settingsOf("Yakıt Özeti")[0]);
    // Same user and same report but another Id and one day as its period, so the row tells whose
    // run it holds.
    back.sandbox.db.create("system", "ReportFeatures", { UserId, ReportId, DatePeriodDays: 1 });
    await press("LCOD_LBL_EXPORT_AS_EXCEL: Toplam tüketim");
    await vi.waitFor(() => expect(asked).toHaveBeenCalledOnce());
    const [stored, ...others] = settingsOf("Yakıt Özeti");
    // One row is left: it has the period of the run on this page, yet not the Id that was removed.
    expect([stored["DatePeriodDays"], stored["Id"] === Id, others]).toEqual([DatePeriodDays, false, []]);
    expect(asked.mock.calls[0][1]).toMatchObject({ Id: stored["Id"] });
  });

  it("name nine of many products and count the others, without asking for all or naming those that are gone", async () => {
    const asked = vi.spyOn(back.sandbox.switches, "surprise");
    const machines = back.own("Product").map(({ Id, Name }) => ({ Id, Name }));
    const card = TestBed.createComponent(ZepProductDetailListCardComponent);
    // The first two ids belong to no product, so the first nine asked for bring only seven.
    card.componentRef.setInput("products", [{ Id: 999_998 }, { Id: 999_999 }, ...machines]);
    await card.whenStable();
    const host = card.nativeElement as HTMLElement;
    const names = () => [...host.querySelectorAll("h3")].map(({ textContent }) => textContent);
    await vi.waitFor(() => expect(names()).toEqual(machines.slice(0, 9).map(({ Name }) => Name)));
    // Nine ids in the first request and two in the second fill the list; one request for each
    // product or for the whole fleet would give another count.
    expect(asked).toHaveBeenCalledTimes(2);
    // With 20 machines there are 22 ids: 11 are asked for and 11 remain, which is 20 - 9.
    expect(host.textContent).toContain(`Diğer makineler: ${machines.length - 9}`);
  });

  it("show several parameters of one product, each gauge one of its own", async () => {
    const asked = vi.spyOn(ParameterReportService.prototype, "getReportResults");
    const [{ Id, Name }] = back.table("Product").where("StatusId", 1);
    const address = `/reports/parameters-report/${idOf("Günlük Makine Kontrolü")};productId=${Id}`;
    window = await openPage(address, [Abilities.productView]);
    const dates = await find(ZepDateRangePickerHarness);
    await vi.waitFor(() => expect(document.title).toContain(`Günlük Makine Kontrolü · ${Name}`));
    expect(document.querySelector("zep-message")!.textContent).toContain("Rapor için tarihleri seçin");
    // The product is known from the address, but both buttons also need a period.
    expect([isOn("LCOD_LBL_GENERATE"), isOn("LCOD_LBL_MULTIPLE_EXCEL_EXPORT")]).toEqual([false, false]);
    await dates.choose("LCOD_LBL_ONE_DAY");
    await press("LCOD_LBL_GENERATE");
    await vi.waitFor(() => expect(titles()).toHaveLength(5));
    // In this kind of report `Ids` holds the parameters and `ParameterId` the product.
    expect(asked.mock.calls[0][0]).toMatchObject({ Ids: [1, 2, 3, 5], ParameterId: Id });
    const dial = () => document.querySelector("app-gauge-chart svg")!;
    expect(dial().getAttribute("aria-valuemax")).toBe("100");
    document.querySelector<HTMLElement>("zep-designed-chart mat-select")!.click();
    await choose("Motor Devri");
    // The upper limit belongs to the parameter that the gauge shows, so it changes with the
    // choice.
    await vi.waitFor(() => expect(dial().getAttribute("aria-valuemax")).toBe("3000"));
    expect(dial().textContent).toContain(" LCOD_LBL_UNIT_TYPE_RPM");
  });
});
