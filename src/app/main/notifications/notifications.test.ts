/*
 * Opens the notification page on a sandbox back end and reads its table. Three events are added
 * once before all tests, and the page is opened anew before each. As the list is ordered by
 * descending Id, the added events come first, the last one at the top.
 */
import type { HarnessLoader } from "@angular/cdk/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { Abilities } from "~/models/abilities";
import { Texts } from "~/providers/texts/texts";
import { TestBed } from "@angular/core/testing";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

describe("the notifications", () => {
  const back = new TestSandbox();
  let window: HarnessLoader;
  let list: ZepListPageHarness;
  // Column 2 holds the messages and column 1 the types, counted from 0.
  const messages = async () => (await list.getTable()).getColumn(2);

  beforeAll(() => {
    const { db } = back.sandbox;
    const wordless = db.create("event", "EventType", { Name: "New" });
    // The first has a type made only for this test, the second a DataObject that breaks off inside
    // a string, and the third is whole.
    for (const event of [
      { EventTypeId: wordless["Id"], DataObject: "{Speed: 90}" },
      { EventTypeId: 3, DataObject: "{Plate: '34 MGZ 536" },
      { EventTypeId: 3, DataObject: "{Plate: '34 MGZ 536', Area: '<b>x</b> Deposu', Time: '05:16'}" },
    ])
      db.create("event", "EventList", { ...event, $company: 29 });
  });

  beforeEach(async () => {
    window = await openPage("/notification", [Abilities.login]);
    list = await vi.waitFor(() => window.getHarness(ZepListPageHarness));
    await vi.waitFor(async () => expect(await messages()).toHaveLength(25));
  });

  it("say what has happened as text, and those that can't be read leave the others whole", async () => {
    const all = await messages();
    expect(all[0]).toContain("34 MGZ 536, <b>x</b> Deposu");
    // The broken event and the one with the new type, in that order, each end in a dash.
    expect([1, 2].map((place) => all[place].at(-1))).toEqual(["-", "-"]);
    expect(all.filter((message) => message.endsWith("-"))).toHaveLength(2);
    expect(document.querySelectorAll("notification-time .dot").length).toBeGreaterThan(4);
  });

  it("are found by what their type is called, not by its key", async () => {
    TestBed.inject(Texts).setTable("tr", { LCOD_LBL_EVENT_SPEEDING: "Hız ihlali" });
    document.querySelector<HTMLElement>('[aria-label="LCOD_LBL_DETAIL_FILTER"]')!.click();
    const type = await vi.waitFor(() => window.getHarness(ZepAutoCompleteHarness));
    await type.pick("Hız ihlali", "HIZ İH");
    // Until the button exists the click throws, and waitFor tries again.
    await vi.waitFor(() => document.querySelector<HTMLElement>("mat-dialog-container button:not([type])")!.click());
    await vi.waitFor(async () =>
      expect(new Set(await (await list.getTable()).getColumn(1))).toEqual(new Set(["Hız ihlali"])),
    );
  });
});
