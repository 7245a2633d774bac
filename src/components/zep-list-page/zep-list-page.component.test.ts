/*
 * Drives a small list page through its harness and compares what it shows with rows worked out
 * from the sandbox's own data. One test walks through paging, sorting, searching and clearing;
 * each step starts from the state that the last one left, so their order matters. A spy on the
 * service counts the reads along the way.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, inject, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter } from "@angular/router";

import { BaseListPageComponent } from "~/components/base/base-list-page.component";
import type { ListDefinition } from "~/components/base/list-definition";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import type { Workbook } from "~/models/event/records";
import type { Simcard } from "~/models/system/records";
import { ExportService } from "~/providers/export-service/export.service";
import { SimcardService } from "~/providers/simcard-service/simcard.service";
import { TestSandbox } from "~/testing/sandbox";
import { ZepListPageComponent } from "./zep-list-page.component";
import { ZepListPageHarness } from "./zep-list-page.harness";

/**
 * The page hands itself to the frame, which takes its list and state from there.
 */
@Component({ imports: [ZepListPageComponent], template: `<zep-list-page [page]="this" />` })
class CardsPage extends BaseListPageComponent<Simcard> {
  readonly service = inject(SimcardService);
  /** The page's own condition. */
  readonly own = signal<string | undefined>(undefined);
  readonly list: ListDefinition<Simcard> = {
    order: "Id",
    // A function, so the signal's value is taken when the condition is asked for. Here it is
    // undefined, and the totals count all cards.
    fixed: () => this.own(),
    dataColumns: [
      { name: "TelNo", label: "Phone", fxShow: "xs" },
      { name: "UpdatedTime", label: "Changed", fxShow: "md", pipe: "date" },
    ],
    filterString: ["TelNo"],
    detailedFilters: [{ type: "text", prop: "Imsi", label: "Imsi" }],
    add: { link: "/new", ability: Abilities.simcardAdd },
    excel: { title: "Cards" },
  };
}

describe("a list page", () => {
  const back = new TestSandbox();

  async function open() {
    // The frame uses router links, which need a router even though no route is visited.
    TestBed.configureTestingModule({ imports: [MatIconTestingModule], providers: [provideRouter([])] });
    // Set before the page is created, or the first read would escape the count. The spy still
    // calls the real method.
    const reads = vi.spyOn(TestBed.inject(SimcardService), "fetch");
    const fixture = TestBed.createComponent(CardsPage);
    const list = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepListPageHarness);
    const [table, paginator] = [await list.getTable(), await list.getPaginator()];
    return { page: fixture.componentInstance, list, table, paginator, reads };
  }

  const cards = () => back.sandbox.db.source("system", "Simcard").rows;

  it("sends one read for each step of its user", async () => {
    const { list, table, paginator, reads } = await open();
    const total = cards().length;
    expect([await table.getRows().then((rows) => rows.length), await paginator.getRange()]).toEqual([
      25,
      `1 – 25 / ${total}`,
    ]);
    await paginator.goOn();
    // The last page may be shorter: 40 cards would give "26 – 40 / 40".
    expect(await paginator.getRange()).toBe(`26 – ${Math.min(50, total)} / ${total}`);
    await table.sort("Phone");
    const phones = cards()
      .map(({ TelNo }) => TelNo as string)
      .sort();
    // Sorting stays on the second page, so rows 26 to 50 of the new order are expected.
    expect(await table.getColumn()).toEqual(phones.slice(25, 50));
    await list.search("7");
    const found = phones.filter((phone) => phone.includes("7"));
    // A search goes back to the first page but keeps the order by phone, as does clearing it
    // below.
    expect(await table.getColumn()).toEqual(found.slice(0, 25));
    await list.clearFilter();
    expect(await table.getColumn()).toEqual(phones.slice(0, 25));
    // Opening, next page, sorting, searching and clearing: one read each.
    expect(reads).toHaveBeenCalledTimes(5);
  });
});
