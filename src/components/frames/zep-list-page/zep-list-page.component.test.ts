/*
 * Drives a small list page of SIM cards through its harness, against a sandbox in the place of the
 * server. Every test calls open() first, which takes all phone numbers straight from the service,
 * so that expectations follow from the sandbox's records and not from fixed numbers. The tests
 * then act as a user would, or set the page's condition and query directly, and compare the rows,
 * the range in the page bar, the requests or the workbook. Pages hold 25 rows, which the slices
 * rely on.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, inject, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter } from "@angular/router";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import type { Workbook } from "~/models/event/records";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Simcard } from "~/models/system/records";
import { SimcardService } from "~/providers/entities/simcard.service";
import { Api, REPORT_TIMEOUT } from "~/providers/rest/api";
import { ExportService } from "~/providers/rest/export.service";
import { TestSandbox } from "~/testing/sandbox";
import { ZepListPageComponent } from "./zep-list-page.component";
import { ZepListPageHarness } from "./zep-list-page.harness";

@Component({ imports: [ZepListPageComponent], template: `<zep-list-page [page]="this" />` })
class CardsPage extends BaseListPageComponent<Simcard> {
  readonly service = inject(SimcardService);
  /** The page's own condition. */
  readonly own = signal<string | undefined>(undefined);
  readonly list: ListDefinition<Simcard> = {
    order: "Id",
    // A function, so that the signal is read anew whenever a query is built and a later change
    // counts.
    fixed: () => this.own(),
    dataColumns: [
      { name: "TelNo", label: "Phone", fxShow: "xs" },
      { name: "UpdatedTime", label: "Changed", fxShow: "md", pipe: "date" },
    ],
    filterString: ["TelNo"],
    detailedFilters: [{ type: "text", prop: "Imsi", label: "Imsi" }],
    record: { at: "/cards", name: "Open" },
    add: { ability: Abilities.simcardAdd },
    excel: { title: "Cards" },
  };
}

describe("a list page", () => {
  const back = new TestSandbox();

  async function open() {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule], providers: [provideRouter([])] });
    const service = TestBed.inject(SimcardService);
    const { dataList } = await service.setQueryBuilder(new QueryBuilder()).fetch();
    // Watched only after the fetch above, so that this one isn't counted among the page's reads.
    const reads = vi.spyOn(service, "fetch");
    const fixture = TestBed.createComponent(CardsPage);
    const list = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepListPageHarness);
    return {
      page: fixture.componentInstance,
      list,
      getPhones: async () => (await list.getTable()).getColumn(),
      getRange: async () => (await list.getPaginator()).getRange(),
      reads,
      /** The numbers of all cards that the company has. */
      phones: dataList.map(({ TelNo }) => TelNo).sort(),
    };
  }

  it("sends one read for each step of its user", async () => {
    const { list, getPhones, getRange, reads, phones } = await open();
    const total = phones.length;
    expect([(await getPhones()).length, await getRange()]).toEqual([25, `1 – 25 / ${total}`]);
    // There is no page before the first.
    await (await list.getPaginator()).goBack();
    await (await list.getPaginator()).goOn();
    // The second page may be a short one: 40 cards would give "26 – 40 / 40".
    expect(await getRange()).toBe(`26 – ${Math.min(50, total)} / ${total}`);
    await (await list.getTable()).sort("Phone");
    // Sorting stays on the second page, hence the second 25 of the sorted numbers. Searching and
    // clearing, below, return to the first page but keep the order.
    expect(await getPhones()).toEqual(phones.slice(25, 50));
    await list.search("7");
    expect(await getPhones()).toEqual(phones.filter((phone) => phone.includes("7")).slice(0, 25));
    await list.clearFilter();
    expect(await getPhones()).toEqual(phones.slice(0, 25));
    // The first rows, the next page, the order, the search and its end make five. Going back from
    // the first page adds none.
    expect(reads).toHaveBeenCalledTimes(5);
  });

  it("keeps its own condition whatever the user looks for, in the workbook, too", async () => {
    const { page, list, getPhones, phones } = await open();
    const workbooks: Workbook[] = [];
    vi.spyOn(TestBed.inject(ExportService), "exportAsExcel").mockImplementation(
      async (book) => void workbooks.push(book),
    );
    const [wanted, other] = phones;
    page.own.set(`TelNo eq '${wanted}'`);
    const shown = [await getPhones()];
    await list.search(wanted.slice(0, 4));
    shown.push(await getPhones());
    await list.clearFilter();
    shown.push(await getPhones());
    expect(shown).toEqual([[wanted], [wanted], [wanted]]);
    // Asks for another card than the page's condition allows. The workbook must hold the wanted
    // one all the same, as the export leaves out the search but not the condition.
    await list.search(other);
    // Watched from here on, so that the last call is the export's and not that of a search.
    const requests = vi.spyOn(TestBed.inject(Api), "get");
    await (await list.getActions()).choose("LCOD_LBL_EXPORT_AS_EXCEL");
    // The export goes on after the click has returned, so its workbook has to be waited for.
    await vi.waitFor(() => expect(workbooks).toHaveLength(1));
    // A whole list takes longer than a page of it.
    expect(requests.mock.lastCall![1]).toMatchObject({ timeout: REPORT_TIMEOUT });
    expect(workbooks[0].Sheets["Cards"]["Phone"]).toEqual([wanted]);
  });

  it("finds exactly what was typed", async () => {
    const { list, getPhones } = await open();
    // Characters that mean something in a filter or an address (quote, ampersand, hash, percent,
    // plus), letters beyond ASCII, and a text that reads like an operator. Each must come through
    // as plain text.
    const texts = ["O'Brien & Co #1 100%+", "Işık", "a or b"];
    for (const [index, Imsi] of texts.entries()) {
      // The position makes the number, so the text at index 1 belongs to "+10001" and a wrong
      // match shows at once.
      back.sandbox.db.create("system", "Simcard", { TelNo: `+1000${index}`, Imsi });
    }
    for (const [index, text] of texts.entries()) {
      await list.fill("Imsi", text);
      await list.applyFilter();
      expect(await getPhones()).toEqual([`+1000${index}`]);
    }
  });

  it("says when its rows can't be read, and reads them again", async () => {
    const { page, list, getPhones } = await open();
    // Only the next read fails, so that the retry below can succeed.
    back.sandbox.switches.next({ path: "Simcards", status: 500, times: 1 });
    page.getEntities();
    const failure = await list.getFailure();
    expect(await failure!.text()).toContain("Liste okunamadı");
    await list.retry();
    expect(await list.getFailure()).toBeNull();
    expect(await getPhones()).toHaveLength(25);
  });

  it("never shows an earlier answer in the place of a newer one", async () => {
    const { page, getPhones, phones } = await open();
    back.sandbox.switches.next({ path: "Simcards", delay: 300, times: 1 });
    page.getEntities();
    // Lets the first, slow request leave with the old filter before the next lines change it.
    // Without this there might be no earlier answer to arrive late.
    TestBed.tick();
    page.queryBuilder.setFilter(`TelNo eq '${phones[0]}'`);
    page.getEntities();
    expect(await getPhones()).toEqual([phones[0]]);
    // The delayed answer has come by now, so this second look shows whether it has replaced the
    // newer rows.
    await back.settled();
    expect(await getPhones()).toEqual([phones[0]]);
  });

  it("goes back to the last rows when those of its page are gone, each time", async () => {
    const { page, list, getPhones, getRange, phones } = await open();
    const last = phones.length;
    // Index of the first row on the last page. With 60 cards it is 50, leaving rows 51 to 60.
    // Subtracting 1 matters for full pages: 50 cards give 25, where 50 would point to an empty
    // page.
    const first = Math.floor((last - 1) / 25) * 25;
    // Twice, since a correction that works only once would pass a single round. Going back at the
    // end of a round leaves the last page, so the next has to find it again.
    for (let times = 0; times < 2; times++) {
      // Skips 225 rows, which has to be beyond the last card for this test to mean anything.
      page.queryBuilder.change2({ pageIndex: 9, pageSize: 25 });
      page.getEntities();
      expect(await getPhones()).toHaveLength(last - first);
      expect(await getRange()).toBe(`${first + 1} – ${last} / ${last}`);
      await (await list.getPaginator()).goBack();
    }
  });

  it("begins with the first page when its own condition changes", async () => {
    const { page, list, getPhones, getRange, phones } = await open();
    await (await list.getPaginator()).goOn();
    // True for every card, so the total stays the same and only the return to the first page can
    // show. No read is asked for here: the change of the signal alone must cause it.
    page.own.set("Id ne 0");
    expect([(await getPhones()).length, await getRange()]).toEqual([25, `1 – 25 / ${phones.length}`]);
  });

  it("offers a new record to those who may add one", async () => {
    Configure.setAbilities([]);
    const { list } = await open();
    expect(await list.getAdd()).toBeNull();
    // The list stays open while the abilities change, so the button has to appear without the page
    // being made again.
    Configure.setAbilities([String(Abilities.simcardAdd)]);
    expect(await (await list.getAdd())!.getAttribute("href")).toBe("/cards/new");
  });
});
