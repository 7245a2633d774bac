/*
 * Opens the sorter in a Material dialog, ticks its boxes through the harness and compares both
 * outcomes: what the dialog closes with and which order the query then has. The table of cases
 * leaves the dialog by one of its buttons, the last test closes it from outside. Each case calls
 * open() for its own query and dialog, so no choice carries over.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatDialog } from "@angular/material/dialog";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { firstValueFrom } from "rxjs";

import { QueryBuilder } from "~/models/query/query-builder";
import type { SortDirection } from "./sort-lines";
import { type SorterData, ZepSorterComponent } from "./zep-sorter.component";
import { ZepSorterHarness } from "./zep-sorter.harness";

@Component({ template: "" })
class Page {}

describe("the sorter", () => {
  async function open() {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    // The query starts with "Id" while the default is "State desc", so a query that was never
    // written can be told from one that got the default.
    const data: SorterData = {
      queryBuilder: new QueryBuilder().setOrder("Id"),
      properties: [
        { label: "Name", prop: "Product/Name", type: "string" },
        { label: "Serial", prop: "SerialNo", type: "string" },
        { label: "State", prop: "State", type: "status" },
      ],
      default: { prop: "State", type: "desc" },
    };
    // The dialog is drawn in an overlay outside the page's element, so the search has to begin at
    // the root of the document.
    const root = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Page));
    const dialog = TestBed.inject(MatDialog).open(ZepSorterComponent, { data, delayFocusTrap: false });
    // Subscribed before anything is pressed, as the result comes only once. It is returned inside
    // an object: returned alone, open() would wait for the dialog to close.
    const closed = firstValueFrom(dialog.afterClosed());
    return { dialog, closed, sorter: await root.getHarness(ZepSorterHarness), query: data.queryBuilder };
  }

  it.each<[string, string, [string, SortDirection][], string]>([
    ["nothing chosen", "LCOD_LBL_OK", [], "State desc"],
    [
      "a choice taken back",
      "LCOD_LBL_OK",
      [
        ["Name", "asc"],
        ["Name", "asc"],
      ],
      "State desc",
    ],
    [
      "a changed direction",
      "LCOD_LBL_OK",
      [
        ["Name", "asc"],
        ["Serial", "desc"],
        ["Name", "desc"],
      ],
      "Product/Name desc, SerialNo desc",
    ],
    [
      "a column chosen anew",
      "LCOD_LBL_OK",
      [
        ["Name", "asc"],
        ["Serial", "asc"],
        ["Name", "asc"],
        ["Name", "asc"],
      ],
      "SerialNo asc, Product/Name asc",
    ],
    ["a cancelled choice", "LCOD_LBL_CANCEL", [["Name", "asc"]], "State desc"],
  ])("writes the order for %s into the list's query", async (_name, button, boxes, order) => {
    const { closed, sorter, query } = await open();
    // One after the other, because the order of the ticks is what is tested.
    for (const box of boxes) await sorter.toggle(...box);
    await sorter.press(button);
    expect(await closed).toBe(query);
    expect(query.getOrder()).toBe(order);
  });

  it("allows one direction for a column, and changes nothing when it is left in another way", async () => {
    const { dialog, closed, sorter, query } = await open();
    await sorter.toggle("Name", "asc");
    await sorter.toggle("Name", "desc");
    expect([await sorter.isChosen("Name", "asc"), await sorter.isChosen("Name", "desc")]).toEqual([false, true]);
    dialog.close();
    expect([await closed, query.getOrder()]).toEqual([undefined, "Id"]);
  });
});
