/*
 * Tests the position history of a product through what a user sees and presses, with arranged
 * replies in place of a server. The helper answer sets up the next reply, open builds the
 * component for product 7 and returns ways to reach its controls, and the tests then look at the
 * page or at the filter of the last query. An answer has to be arranged before the step that reads
 * it. The cases cover the period asked for, sorting and paging, empty and failed reads, and
 * replies that overtake each other.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { DeferBlockBehavior, TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { ActivatedRoute, convertToParamMap } from "@angular/router";
import { addDays, startOfYesterday } from "date-fns";

import { dateText } from "~/components/fields/zep-date-field/date-text";
import { ZepDateRangePickerHarness } from "~/components/fields/zep-date-range-picker/zep-date-range-picker.harness";
import { ZepDataTableHarness } from "~/components/list/zep-data-table/zep-data-table.harness";
import { ZepPaginatorHarness } from "~/components/list/zep-paginator.harness";
import { GpsHistoryService } from "~/providers/entities/gps-history.service";
import { TestSandbox } from "~/testing/sandbox";
import { ProductMapComponent } from "./product-map.component";

describe("the position history of a product", () => {
  const back = new TestSandbox();
  const path = "GetGpsHistoryForView";

  /** Arranges an answer of so many positions. */
  function answer(count: number, more: { delay?: number } = {}) {
    // Each position differs by its index. For the 60 of the paging test the altitudes are 0 to 59,
    // each once but out of order (0, 7, 14 and so on), so a sort has something to do.
    const value = Array.from({ length: count }, (_, index) => ({
      Id: index,
      DeviceDateTime: new Date(Date.UTC(2027, 0, 1, 8, index)).toISOString(),
      Latitude: 39 + index,
      Longitude: 32,
      Altitude: (index * 7) % count,
    }));
    back.sandbox.switches.next({ path, status: 200, body: JSON.stringify({ "@odata.count": count, value }), ...more });
  }

  async function open(inputs: Record<string, unknown> = {}) {
    const route = { snapshot: { paramMap: convertToParamMap({ id: "7" }) } };
    TestBed.configureTestingModule({
      // There is nothing to draw on in a test window.
      deferBlockBehavior: DeferBlockBehavior.Manual,
      imports: [MatIconTestingModule],
      providers: [{ provide: ActivatedRoute, useValue: route }],
    });
    const fixture = TestBed.createComponent(ProductMapComponent);
    // Inputs that aren't given are not set at all, which leaves the component's own defaults in
    // force.
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    const loader = TestbedHarnessEnvironment.loader(fixture);
    const host = fixture.nativeElement as HTMLElement;
    const press = async (text: string) => (await loader.getHarness(MatButtonHarness.with({ text }))).click();
    return {
      press,
      // Waits until the component is stable before it takes the text, so an answer still on its
      // way isn't missed.
      getText: async () => (await fixture.whenStable(), host.textContent),
      showList: () => press("LCOD_LBL_SHOW_LIST"),
      dates: () => loader.getHarness(ZepDateRangePickerHarness),
      table: () => loader.getHarness(ZepDataTableHarness),
      paginator: () => loader.getHarness(ZepPaginatorHarness),
    };
  }

  it("is asked for by product and period", async () => {
    const asked = vi.spyOn(GpsHistoryService.prototype, "setQueryBuilder");
    const view = await open({
      startDate: "2026-12-30T10:00:00+03:00",
      endDate: new Date(Date.UTC(2026, 11, 31, 7, 30, 15, 999)),
    });
    await view.getText();
    // Both ends are asked for in UTC and in whole seconds: 10:00 at +03:00 becomes 07:00, and the
    // 999 milliseconds of the end are cut off.
    expect(asked.mock.lastCall?.[0].getFilter()).toBe(
      "(ProductId eq 7) and (Latitude ne 0) and (Longitude ne 0) and " +
        "(DeviceDateTime ge 2026-12-30T07:00:00Z) and (DeviceDateTime le 2026-12-31T07:30:15Z)",
    );
  });

  it("goes on until now whenever it is read", async () => {
    const asked = vi.spyOn(GpsHistoryService.prototype, "setQueryBuilder");
    const end = () => /le ([^)]+)/.exec(asked.mock.lastCall?.[0].getFilter() ?? "")?.[1];
    const view = await open();
    await view.getText();
    const later = new Date(Date.now() + 3 * 3600_000);
    // Only the date is faked, so that real timers still carry the requests. It moves three hours
    // on after the first read, which shows whether the end is taken anew.
    vi.useFakeTimers({ toFake: ["Date"], now: later });
    onTestFinished(() => void vi.useRealTimers());
    await view.press("LCOD_LBL_REFRESH");
    // Compared to the minute, as the filter carries no milliseconds.
    expect(end()?.slice(0, 16)).toBe(later.toISOString().slice(0, 16));
  });

  it("is read at once for a quick period, and for typed dates when the user is done with them", async () => {
    const asked = vi.spyOn(GpsHistoryService.prototype, "setQueryBuilder");
    const start = () => new Date(/ge ([^)]+)/.exec(asked.mock.lastCall![0].getFilter())![1]);
    const view = await open();
    const dates = await view.dates();
    await dates.choose("LCOD_LBL_ONE_DAY");
    // The first query comes from opening, the second from the quick period.
    expect([asked.mock.calls.length, start()]).toEqual([2, startOfYesterday()]);
    await dates.choose("LCOD_LBL_CUSTOM_DATE");
    await (await dates.getStart()).setValue(dateText(addDays(startOfYesterday(), -2), true));
    // Still two: a typed date alone reads nothing until the refresh below.
    expect(asked).toHaveBeenCalledTimes(2);
    await view.press("LCOD_LBL_REFRESH");
    expect(start()).toEqual(addDays(startOfYesterday(), -2));
  });

  it("is sorted and turned over without another read", async () => {
    answer(60);
    const view = await open();
    await view.showList();
    const [table, paginator] = [await view.table(), await view.paginator()];
    await paginator.goOn();
    await paginator.goOn();
    // Latitudes start at 39, so 59 is the position with index 20, the first on the third page of
    // ten.
    expect((await table.getColumn(1))[0]).toBe("59");
    await paginator.setPageSize(25);
    expect(await table.getColumn(1)).toHaveLength(25);
    // Another page size leads back to the first page, though the third was open.
    expect(await paginator.getRange()).toBe("1 – 25 / 60");
    await paginator.goOn();
    await table.sort("LCOD_LBL_ALTITUDE (ft)");
    // The lowest altitudes of all 60 positions come first, although the second page was open: the
    // sort covers the whole list, not just a page.
    expect((await table.getColumn(3)).slice(0, 3)).toEqual(["0", "1", "2"]);
  });

  it("says when there is none and when it can't be read", async () => {
    answer(0);
    const view = await open();
    expect(await view.getText()).toContain("LCOD_LBL_NO_DATA_FOUND_CONTENT");
    back.sandbox.switches.next({ path, status: 500 });
    await view.press("LCOD_LBL_REFRESH");
    expect(await view.getText()).toContain("Konumlar okunamadı");
    // A failed read must not pass for an empty history, so the earlier notice has to go.
    expect(await view.getText()).not.toContain("LCOD_LBL_NO_DATA_FOUND_CONTENT");
    answer(3);
    await view.press("Yeniden Dene");
    await view.showList();
    expect(await (await view.table()).getRows()).toHaveLength(3);
  });

  it("is that of the newest read, whichever reply comes last", async () => {
    // The first reply is held back, so that the second read, with 4 positions, is answered before
    // it.
    answer(9, { delay: 300 });
    const view = await open();
    answer(4);
    await view.press("LCOD_LBL_REFRESH");
    await view.showList();
    // Without this wait the check could pass before the late reply with 9 positions had a chance
    // to replace the newer one.
    await back.settled();
    expect(await (await view.table()).getRows()).toHaveLength(4);
  });
});
