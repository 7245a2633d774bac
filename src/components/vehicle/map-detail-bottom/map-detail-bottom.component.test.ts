/*
 * Runs the sheet with a vehicle's cards against a sandbox back end and compares two things after
 * each step: the names on the cards and the parameter ids in the table. The first test is one long
 * story in which each step builds on the rows that the last one left, so its order matters. The
 * second covers a failed first read and its retry.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatBottomSheet } from "@angular/material/bottom-sheet";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { TestSandbox } from "~/testing/sandbox";
import { MapDetailBottom } from "./map-detail-bottom.component";

@Component({ template: "" })
class Page {}

describe("MapDetailBottom", () => {
  const back = new TestSandbox();
  const PRODUCT = 2;
  // Reads the table itself, so a row that was merely marked as deleted still counts here.
  const stored = () => {
    const rows = back.table("ProductChart").where("ProductId", PRODUCT);
    return rows.map((row) => row["ParameterId"]);
  };
  const cards = () => [...document.querySelectorAll("zep-map-card")];
  const names = () => cards().map((card) => card.querySelector("b")?.textContent);

  function open() {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    // The sheet is drawn outside the fixture's element, so the harnesses have to search the whole
    // document.
    const root = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Page));
    TestBed.inject(MatBottomSheet).open(MapDetailBottom, { data: PRODUCT });
    return root;
  }
  // A sheet left open would put its cards into the next test, as cards() looks through the
  // document.
  afterEach(() => TestBed.inject(MatBottomSheet).dismiss());

  it("shows a vehicle's cards, adds one and changes one; a failed save changes nothing", async () => {
    const root = open();
    await vi.waitFor(() => expect(names()).toEqual(["Çalışma Saati", "Motor Devri", undefined, undefined]));

    const pick = async (name: string) => {
      // Takes the first search in the document. That is the first empty place, unless a card
      // before it has been flipped to its own search.
      await (await root.getHarness(ZepAutoCompleteHarness)).pick(name);
      const save = await root.getHarness(MatButtonHarness.with({ text: "LCOD_LBL_SAVE", disabled: false }));
      await save.click();
    };
    // The answer to the first try gets lost, and there is one card all the same.
    back.sandbox.switches.next({ path: "ProductCharts", method: "POST", lost: true });
    await pick("Yakıt Seviyesi");
    await vi.waitFor(() => expect(back.notices).toHaveLength(1));
    // The row was stored by the first try, so this one has to change it. A second POST would show
    // the name twice.
    await pick("Yakıt Seviyesi");
    await vi.waitFor(() => expect(names()).toEqual(["Çalışma Saati", "Motor Devri", "Yakıt Seviyesi", undefined]));

    cards()[0].querySelector<HTMLElement>(".flip")!.click();
    back.sandbox.switches.next({ path: "ProductCharts", method: "PATCH", status: 500 });
    await pick("Hız");
    await vi.waitFor(() => expect(back.notices.at(-1)![0]).toBe("error"));
    // 95, 2 and 1 are the three cards from left to right; Hız, which is 4, must not have got in.
    expect(stored()).toEqual([95, 2, 1]);

    await pick("Hız");
    await vi.waitFor(() => expect(names()).toEqual(["Hız", "Motor Devri", "Yakıt Seviyesi", undefined]));
    expect(stored()).toEqual([4, 2, 1]);

    // One that others have deleted meanwhile doesn't come back.
    back.table("ProductChart").update(back.table("ProductChart").where("ProductId", PRODUCT)[0], { StatusId: 3 });
    cards()[0].querySelector<HTMLElement>(".flip")!.click();
    await pick("Motor Devri");
    await vi.waitFor(() => expect(back.notices.at(-1)).toEqual(["error", "Bu kayıt bu arada silinmiş."]));
    // The marked row keeps parameter 4, which shows that Motor Devri was not written to it.
    expect(stored()).toEqual([4, 2, 1]);
  });

  it("offers no empty places to fill as long as the stored ones can't be read", async () => {
    back.sandbox.switches.next({ path: "ProductCharts", status: 500 });
    open();
    await vi.waitFor(() => expect(document.querySelector("zep-failure")).not.toBeNull());
    expect(cards()).toEqual([]);
    document.querySelector<HTMLElement>("zep-failure button")!.click();
    await vi.waitFor(() => expect(cards()).toHaveLength(4));
  });
});
