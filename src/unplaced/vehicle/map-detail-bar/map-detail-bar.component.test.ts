/*
 * Checks the detail bar of a map through its tabs, its search and its outputs. The helper open
 * creates the bar with up to five rows from the sandbox and gathers whatever the outputs emit in
 * one list. The tests then select tabs, search, change inputs or call the bar directly, and
 * compare the visible rows or that list with what they expect.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { MatSnackBarHarness } from "@angular/material/snack-bar/testing";
import { MatTabGroupHarness } from "@angular/material/tabs/testing";

import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { QueryBuilder } from "~/models/query/query-builder";
import { GpsListService } from "~/providers/entities/gps-list.service";
import { TestSandbox } from "~/testing/sandbox";
import { MapDetailBarComponent } from "./map-detail-bar.component";

describe("the detail bar of a map", () => {
  const back = new TestSandbox();
  beforeEach(() => Configure.setAbilities([String(Abilities.faultListView)]));

  async function open(inputs: Record<string, unknown> = {}) {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const query = new QueryBuilder().setExpand("Product").setTop(5).setSkip(0);
    const { dataList: rows } = await TestBed.inject(GpsListService).setQueryBuilder(query).fetch();
    const fixture = TestBed.createComponent(MapDetailBarComponent);
    // Handed to the tests as well, so they can change inputs later as a parent component would.
    const set = (values: Record<string, unknown>) => {
      for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    };
    // The inputs of the test come last and win, which lets one of them replace the rows by an
    // empty list.
    set({ productGpsList: rows, ...inputs });
    const { componentInstance: bar, nativeElement: host } = fixture as {
      componentInstance: typeof fixture.componentInstance;
      nativeElement: HTMLElement;
    };
    // One list for four outputs keeps the order in which they emit, but doesn't tell which of them
    // spoke. A query is noted as its filter text at that moment, so later changes to the builder
    // don't alter the entry.
    const sent: unknown[] = [];
    const outputs = [bar.selectedTabIndexChange, bar.productTrackChange, bar.goToProductChange];
    for (const output of outputs) output.subscribe((value) => sent.push(value));
    bar.productQueryBuilderChange.subscribe((asked) => sent.push(asked.getFilter()));
    const loader = TestbedHarnessEnvironment.documentRootLoader(fixture);
    return {
      bar,
      ids: rows.map(({ ProductId }) => ProductId),
      sent,
      set,
      loader,
      tabs: await loader.getHarness(MatTabGroupHarness),
      search: async (text: string) => {
        await (await loader.getHarness(ZepTextFieldHarness)).setValue(text);
        // Filling in the text is not the whole search: Enter follows, sent to the element of the
        // field and not to the input inside it.
        host.querySelector("zep-text-field")!.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter" }));
      },
      getRows: async () => {
        // Waits for pending work first, since the rows arrive after a request. Just the bold part
        // of a row is returned.
        await fixture.whenStable();
        return [...host.querySelectorAll(".row .text, .row.text")].map((row) => row.querySelector("b")!.textContent);
      },
      getFailure: () => loader.getHarnessOrNull(MatButtonHarness.with({ text: "Yeniden Dene" })),
    };
  }

  it("shows values and faults of the selected product, and finds some of them", async () => {
    const faults = back.sandbox.db.source("system", "FaultList");
    const ofProducts = Object.values(Object.groupBy(faults.all(), ({ ProductId }) => String(ProductId)));
    // A product with several faults is needed, so that a search can leave some of them out.
    const [{ ProductId: selectedProductId, Spn }] = ofProducts.find((rows) => rows!.length > 1)!;
    const { tabs, search, getRows } = await open({ selectedProductId });
    await tabs.selectTab({ label: "LCOD_LBL_FAULT" });
    const all = await getRows();
    expect(all).toHaveLength(faults.where("ProductId", selectedProductId).length);
    await search(String(Spn));
    const found = await getRows();
    // The number has to match a whole part between hyphens: 12 finds "12-3" but not "112-3".
    expect(found).toEqual(all.filter((codes) => codes.split("-").includes(String(Spn))));
    expect(found.length).toBeLessThan(all.length);
    // With a letter behind it the text is no longer a number, and the full list is expected back.
    await search(`${String(Spn)}a`);
    expect(await getRows()).toEqual(all);

    await tabs.selectTab({ label: "LCOD_LBL_PARAMETER_DETAIL" });
    expect(await getRows()).toContainEqual(expect.stringMatching(/^Yakıt Seviyesi: [\d.]+ \S+$/));
    // An apostrophe ends a string in an OData filter unless it is doubled, so this text has to
    // find nothing without breaking the query.
    await search("O'Neil");
    expect(await getRows()).toEqual([]);
  });

  it("never shows what belongs to another product", async () => {
    const { ids, set, getRows, getFailure } = await open({ selectedTabIndex: 1 });
    expect(await getRows()).not.toEqual([]);
    // Has to be set before the product changes, as that starts the request. It fails a single
    // time, so the rows must be gone at first, and the retry button can then bring those of the
    // new product.
    back.sandbox.switches.next({ path: "PeriodicParameterValues", status: 500, times: 1 });
    set({ selectedProductId: ids[1] });
    expect(await getRows()).toEqual([]);
    await (await getFailure())!.click();
    expect(await getRows()).not.toEqual([]);
  });

  it("hands out the query for the products", async () => {
    const { sent, search, tabs } = await open();
    await search("O'N");
    // One condition for each of three fields, joined by "or", in lower case on both sides and with
    // the apostrophe doubled.
    expect(sent.at(-1)).toBe(
      ["Name", "SerialNo", "Device/SerialCode"]
        .map((field) => `(contains(tolower(Product/${field}), tolower('O''N')))`)
        .join(" or "),
    );
    await tabs.selectTab({ label: "LCOD_LBL_FAULT" });
    await tabs.selectTab({ label: "LCOD_LBL_PRODUCT" });
    // The index of the fault tab, the index of the product tab, and then a filter that is true for
    // every row: going back to the products drops the search.
    expect(sent.slice(-3)).toEqual([2, 0, " 1 eq 1 "]);
  });

  it("opens nothing but the products as long as there are none", async () => {
    const { sent, tabs } = await open({ productGpsList: [] });
    await tabs.selectTab({ label: "LCOD_LBL_FAULT" });
    // The fault tab doesn't stay open. The product tab is selected again, and its index 0 is all
    // that was sent.
    expect([await (await tabs.getSelectedTab()).getLabel(), sent]).toEqual(["LCOD_LBL_PRODUCT", [0]]);
  });

  it("has each map follow one product at most, and forgets those of a map that is gone", async () => {
    const { bar, sent, set } = await open({ mapCount: 2 });
    bar.trackProduct(1);
    set({ activeMapIndex: 1 });
    bar.trackProduct(2);
    bar.trackProduct(3);
    bar.trackProduct(1);
    // Four calls give three values: 1 on the first map, 2 on the second, and a single -1 out of
    // the last two calls.
    expect(sent).toEqual([1, 2, -1]);
    // Both inputs change together, so the active index doesn't point at the map that was removed.
    set({ mapCount: 1, activeMapIndex: 0 });
    bar.trackProduct(3);
    expect(sent).toEqual([1, 2, -1, 3]);
  });

  it("offers another map for the way to a product as long as the way shows", async () => {
    const { bar, sent, loader } = await open();
    bar.routeProduct(1);
    const notice = await loader.getHarness(MatSnackBarHarness);
    expect(await notice.getMessage()).toBe("LCOD_LBL_OPEN_NAVIGATION!");
    // The same product again switches its way off: -1 is sent and the notice goes away with it.
    bar.routeProduct(1);
    expect([await loader.getHarnessOrNull(MatSnackBarHarness), sent]).toEqual([null, [1, -1]]);
  });
});
