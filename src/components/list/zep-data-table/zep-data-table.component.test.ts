/*
 * Drives the data table through a small host page and a harness, so that what is checked is what a
 * user sees and presses. The page records what comes back: orders in sorts, and the ids of rows in
 * pressed, negative ones for Edit. The tests change its signals to play new or outdated rows, and
 * its work to keep a press under way. No table of texts is set here, so keys are expected where
 * words would stand.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter } from "@angular/router";

import type { SortChange } from "~/components/list/zep-paginator.component";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import type { ZEPDataTableActionColumnData, ZEPDataTableColumnData } from "./columns";
import { ZepDataTableComponent } from "./zep-data-table.component";
import { ZepDataTableHarness } from "./zep-data-table.harness";

interface Machine {
  Id: number;
  Name: string;
  Note: string | null;
  Debt: { Name: string }[];
}

const machines: Machine[] = [
  { Id: 1, Name: "Loader", Note: "new", Debt: [] },
  { Id: 2, Name: "Truck", Note: null, Debt: [{ Name: "Ali" }] },
];

@Component({
  imports: [ZepDataTableComponent],
  template: `
    <zep-data-table
      [paginator]="paginator"
      [dataSource]="machines()"
      [dataColumns]="dataColumns"
      [actionColumns]="actionColumns"
      [isOutdated]="isOutdated"
    />
  `,
})
class Page {
  readonly machines = signal<Machine[] | undefined>(machines);
  readonly sorts: SortChange[] = [];
  readonly pressed: number[] = [];
  /** What the next press begins. */
  work?: Promise<void>;
  readonly isOutdated = signal(false);
  readonly paginator = { sort: (change: SortChange) => void this.sorts.push(change) };
  /**
   * Note has no fxShow and so appears in the details alone. Taken is named after Id but gets its
   * value from Debt, which the pipe turns into a key.
   */
  readonly dataColumns: ZEPDataTableColumnData<Machine>[] = [
    { name: "Name", label: "Name", fxShow: "xs" },
    { name: "Debt[0].Name", label: "Operator", fxShow: "md" },
    { name: "Note", label: "Note" },
    { name: "Id", label: "Taken", fxShow: "sm", value: ({ Debt }) => Debt.length > 0, pipe: "faultStatus" },
  ];
  /**
   * The two named "History" share one column, while Edit, which has no name, gets another.
   */
  readonly actionColumns: ZEPDataTableActionColumnData<Machine>[] = [
    {
      name: "History",
      label: "",
      fxShow: "xs",
      icon: "notes",
      tooltip: "History",
      routerLink: "/history/",
      hasRouteParam: true,
      queryParams: { machine: "Name" },
    },
    {
      name: "History",
      label: "",
      fxShow: "xs",
      icon: "delete",
      tooltip: "Delete",
      onClick: ({ Id }) => {
        this.pressed.push(Id);
        return this.work;
      },
      // The button shows where this is true: for the Loader, whose Debt is empty, and not for the
      // Truck.
      isDisabled: ({ Debt }) => !Debt.length,
      authorizeAbility: Abilities.productDelete,
    },
    { icon: "edit", tooltip: "Edit", onClick: ({ Id }) => void this.pressed.push(-Id) },
  ];
}

describe("the data table", () => {
  async function open() {
    // Without this ability the Delete button would be left out of the rows.
    Configure.setAbilities([String(Abilities.productDelete)]);
    // The testing module answers for icons that nobody has registered, and the links need a router
    // to build their addresses.
    TestBed.configureTestingModule({ imports: [MatIconTestingModule], providers: [provideRouter([])] });
    const fixture = TestBed.createComponent(Page);
    const table = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepDataTableHarness);
    return { page: fixture.componentInstance, table };
  }

  it("shows its rows, and all values of the one that is clicked", async () => {
    const { table } = await open();
    expect(await table.getRows()).toEqual([
      ["Loader", "-", "LCOD_LBL_PASSIVE"],
      ["Truck", "Ali", "LCOD_LBL_ACTIVE"],
    ]);
    await table.clickRow(0);
    expect(await table.getDetails()).toEqual(["NameLoader", "Operator-", "Notenew", "TakenLCOD_LBL_PASSIVE"]);
    // One row is open at a time: this closes the Loader's details, and a second click on the Truck
    // closes its own.
    await table.clickRow(1);
    expect(await table.getDetails()).toEqual(["NameTruck", "OperatorAli", "Note-", "TakenLCOD_LBL_ACTIVE"]);
    await table.clickRow(1);
    expect(await table.getDetails()).toEqual([]);
  });

  it("asks for an order and its reverse, then for the usual one; never by a row of a list", async () => {
    const { page, table } = await open();
    // The direction goes from "" to "asc", "desc" and back to "", hence the blank at the end of
    // the third order.
    for (let click = 0; click < 3; click++) await table.sort("Name");
    expect(page.sorts.map(({ active, direction }) => `${active} ${direction}`)).toEqual([
      "Name asc",
      "Name desc",
      "Name ",
    ]);
    // The path Debt[0].Name has a bracket, so its heading offers no sorting.
    await expect(table.sort("Operator")).rejects.toThrow();
  });

  it("offers the actions that fit the row and the user", async () => {
    const { page, table } = await open();
    const links = await table.getActions("History");
    expect(await Promise.all(links.map((link) => link.getAttribute("href")))).toEqual([
      "/history/1?machine=Loader",
      "/history/2?machine=Truck",
    ]);
    expect(await links[1].getAttribute("aria-label")).toBe("History: Truck");
    const [only, ...others] = await table.getActions("Delete");
    await only.click();
    expect([page.pressed, others]).toEqual([[1], []]);
    // A double click ends on whatever row stands there by then.
    const second = new MouseEvent("click", { bubbles: true, detail: 2 });
    for (const button of document.querySelectorAll("td.action button")) button.dispatchEvent(second);
    expect(page.pressed).toEqual([1]);
    // Three columns of values, without Note, and two of buttons.
    expect(await table.getHeaders()).toHaveLength(5);
    Configure.setAbilities([]);
    expect(await table.getActions("Delete")).toEqual([]);
  });

  it("begins nothing more in a row while something is under way there, nor before it shows", async () => {
    const { page, table } = await open();
    // Tries both buttons of the first row. While Delete is under way there, Edit must add no -1.
    const press = async () => {
      for (const name of ["Delete", "Edit"]) await (await table.getActions(name))[0].click();
    };
    // In the first round the row is free again once the work is done. In the second the rows are
    // outdated by then, so it stays locked.
    for (const isReadAnew of [false, true]) {
      const { promise, resolve } = Promise.withResolvers<void>();
      page.work = promise;
      await press();
      page.isOutdated.set(isReadAnew);
      resolve();
      await promise;
    }
    // Adds nothing to the two presses of the loop, although the work is done: the rows haven't
    // been replaced yet.
    await press();
    expect(page.pressed).toEqual([1, 1]);
    // The copies are new objects with the same ids. New rows drop what is done, so Delete works
    // again and locks the row once more.
    page.machines.set(machines.map((machine) => ({ ...machine })));
    await press();
    expect(page.pressed).toEqual([1, 1, 1]);
    // The lock holds for one row: the Truck can be edited while the Loader waits.
    await (await table.getActions("Edit"))[1].click();
    expect(page.pressed.at(-1)).toBe(-2);
  });

  it("says when there is nothing", async () => {
    const { page, table } = await open();
    // An empty list has been read; undefined would mean that no rows have come yet.
    page.machines.set([]);
    expect(await (await table.host()).text()).toContain("LCOD_LBL_NO_DATA_FOUND");
  });
});
