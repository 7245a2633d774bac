/*
 * Drives the menu through its harness inside a small host page. The page holds the menu's inputs
 * as signals, so a test can change them midway, and logs in two arrays which actions ran and which
 * numbers were reported. Every test starts from a fresh page with three actions and a closed menu.
 * Where the question for a number comes up, the tests poll for it, since its code is imported on
 * demand.
 */
import { TestKey } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatDialog } from "@angular/material/dialog";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepExcelCounterHarness } from "~/components/list/zep-excel-counter/zep-excel-counter.harness";
import { type FabButton, ZepFabMenuComponent } from "./zep-fab-menu.component";
import { ZepFabMenuHarness } from "./zep-fab-menu.harness";

@Component({
  imports: [ZepFabMenuComponent],
  template: `
    <zep-fab-menu [buttons]="buttons()" [openCounter]="openCounter()" (changedNumber)="numbers.push($event)" />
  `,
})
class Page {
  readonly chosen: string[] = [];
  readonly numbers: (number | null | undefined)[] = [];
  readonly buttons = signal(["Excel", "Report", "Periodic report"].map((name) => this.button(name)));
  readonly openCounter = signal(false);

  button(tooltip: string): FabButton {
    // The event's type goes into the log, so an entry such as "click Report" also proves that the
    // event was handed on.
    return { icon: "update", tooltip, onClick: ({ type }) => this.chosen.push(`${type} ${tooltip}`) };
  }
}

describe("the menu of a page's actions", () => {
  async function open() {
    // Replaces the icon registry, so that named SVG icons need no registration or request. It has
    // to come before the component is created.
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const fixture = TestBed.createComponent(Page);
    const menu = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepFabMenuHarness);
    const root = TestbedHarnessEnvironment.documentRootLoader(fixture);
    return { page: fixture.componentInstance, menu, root };
  }

  it("closes before the chosen action begins, and shows what the page adds", async () => {
    const { page, menu } = await open();
    expect(await menu.getActions()).toEqual([]);
    await menu.choose("Report");
    expect([page.chosen, await menu.isOpen()]).toEqual([["click Report"], false]);
    await menu.toggle();
    // Added while the menu is open, to show that the list follows the input. Without a tooltip the
    // action goes by its symbol's name.
    page.buttons.update((buttons) => [...buttons, { svgIcon: "excel", onClick: () => undefined }]);
    expect(await menu.getActions()).toEqual(["Excel", "Report", "Periodic report", "excel"]);
    await menu.toggle();
    expect(await menu.getActions()).toEqual([]);
  });

  it("does a single action at once, with its symbol, once the number of rows is entered where one is asked for", async () => {
    const { page, menu, root } = await open();
    page.buttons.set([page.button("Excel")]);
    await menu.choose("Excel");
    expect([page.chosen, await menu.getActions()]).toEqual([["click Excel"], []]);
    page.openCounter.set(true);
    await menu.choose("Excel");
    const dialog = await vi.waitFor(() => root.getHarness(ZepExcelCounterHarness));
    // Still the one entry from before: the action waits until the dialog is answered.
    expect(page.chosen).toHaveLength(1);
    await dialog.enter("300");
    await dialog.select();
    await vi.waitFor(() => expect([page.numbers, page.chosen.length]).toEqual([[300], 2]));
  });

  it("shows six actions at most, the last one among them, and leaves the page's list alone", async () => {
    const { page, menu } = await open();
    const buttons = [..."1234567"].map((name) => page.button(name));
    page.buttons.set(buttons);
    await menu.toggle();
    // With seven actions the surplus is 1, so one is cut out at index 5: "6" goes and "7" moves up
    // to sixth place.
    expect(await menu.getActions()).toEqual([..."123457"]);
    expect(buttons).toHaveLength(7);
  });

  it("is worked with the keyboard", async () => {
    const { menu } = await open();
    await menu.toggle();
    const visited = [await menu.getFocused()];
    // Up adds 1 to the index and Down takes 1 away, round the ends: 0, 1, 2, then 3 % 3 = 0, and
    // from there -1, which at() reads as the last item.
    for (const key of [TestKey.UP_ARROW, TestKey.UP_ARROW, TestKey.UP_ARROW, TestKey.DOWN_ARROW]) {
      await menu.press(key);
      visited.push(await menu.getFocused());
    }
    expect(visited).toEqual(["Excel", "Report", "Periodic report", "Excel", "Periodic report"]);
    // Closing hands the focus to the round button. The harness throws when neither that button nor
    // an item has it, so the last key press below is a check in itself.
    await menu.press(TestKey.ESCAPE);
    expect(await menu.isOpen()).toBe(false);
    // The focus is back on the round button.
    await menu.press(TestKey.ENTER);
  });

  it("asks for a number of rows each time it opens where the page wants one, and stays open", async () => {
    const { page, menu, root } = await open();
    page.openCounter.set(true);
    await menu.toggle();
    const dialog = await vi.waitFor(() => root.getHarness(ZepExcelCounterHarness));
    await dialog.enter("300");
    await dialog.select();
    await vi.waitFor(() => expect(page.numbers).toEqual([300]));
    // The first action gets the focus only after the question is answered, not when the menu
    // opens.
    expect([await menu.isOpen(), await menu.getFocused()]).toEqual([true, "Excel"]);

    // The first press closes the menu, the second opens it and so asks again.
    await menu.toggle();
    await menu.toggle();
    await vi.waitFor(() => root.getHarness(ZepExcelCounterHarness));
    // Closes the dialog without a result, which is reported as undefined rather than left out.
    TestBed.inject(MatDialog).closeAll();
    await vi.waitFor(() => expect(page.numbers).toEqual([300, undefined]));
  });
});
