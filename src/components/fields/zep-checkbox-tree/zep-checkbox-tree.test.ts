/*
 * Tests the tree as a whole, with its data bound both ways to a page and the question answered by
 * the test. Ticks go in through the harness; what comes out is checked as drawn lines, as selected
 * values and as the list of toggled labels. The answer is read when a question is asked, so a test
 * must set it before the click that leads to one.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal, viewChild } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { Questions } from "~/components/notices/questions/questions";
import type { CheckboxNode } from "./checkbox-node";
import { ZepCheckboxTreeComponent } from "./zep-checkbox-tree.component";
import { ZepCheckboxTreeHarness } from "./zep-checkbox-tree.harness";

/**
 * The label is the value too, and the tree tracks nodes by value, so labels must differ.
 */
const node = (label: string, ...children: CheckboxNode<string>[]): CheckboxNode<string> => ({
  label,
  value: label,
  selected: false,
  indeterminate: false,
  children,
});

@Component({
  imports: [ZepCheckboxTreeComponent],
  template: `
    <zep-checkbox-tree [(data)]="types" [disabled]="isDisabled()" (nodeSelectionChange)="toggled.push($event.label)" />
  `,
})
class Page {
  readonly types = signal<readonly CheckboxNode<string>[]>([
    node("Machines", node("Loader"), node("Digger", node("Small"), node("Large"))),
    node("Trucks", node("Tipper")),
  ]);
  readonly isDisabled = signal(false);
  readonly toggled: string[] = [];
  readonly tree = viewChild.required<ZepCheckboxTreeComponent<string>>(ZepCheckboxTreeComponent);
}

describe("A checkbox tree", () => {
  const asked: string[] = [];
  let answer: boolean;

  async function open() {
    // The list is shared by the tests, so questions of an earlier one must go.
    asked.length = 0;
    const confirm = async ({ message }: { message: string }) => {
      asked.push(message);
      return answer;
    };
    TestBed.configureTestingModule({
      imports: [MatIconTestingModule],
      providers: [{ provide: Questions, useValue: { confirm } }],
    });
    const fixture = TestBed.createComponent(Page);
    const tree = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepCheckboxTreeHarness);
    return { page: fixture.componentInstance, tree };
  }

  it("counts and marks what is selected below a node, and opens by its buttons", async () => {
    const { page, tree } = await open();
    const before = page.types();
    // Only the first root starts open. Digger is closed, so its two children are counted but have
    // no lines, and neither has Tipper.
    expect(await tree.getLines()).toEqual([
      "[ ] Machines (0 / 4)",
      "[ ] Loader",
      "[ ] Digger (0 / 2)",
      "[ ] Trucks (0 / 1)",
    ]);
    await tree.toggleBranch("Digger");
    await tree.tick("Small");
    await tree.tick("Large");
    await tree.toggleBranch("Trucks");
    // Ticking every child doesn't select the parent: Digger has 2 of 2 and still shows a dash.
    expect(await tree.getLines()).toEqual([
      "[-] Machines (2 / 4)",
      "[ ] Loader",
      "[-] Digger (2 / 2)",
      "[x] Small",
      "[x] Large",
      "[ ] Trucks (0 / 1)",
      "[ ] Tipper",
    ]);
    expect(page.types()[0].indeterminate).toBe(true);
    // The records from before the ticks are untouched, as each tick gives new ones.
    expect(before[0].children[1].children[0].selected).toBe(false);

    // A partial node isn't selected, so a click selects it with all below it and asks nothing.
    await tree.tick("Machines");
    expect(page.tree().getSelectedNodesValues()).toEqual(["Machines", "Loader", "Digger", "Small", "Large"]);
    await tree.tick("Large");
    // Clearing a leaf leaves its ancestors selected, so Machines keeps its tick while the count
    // falls from 4 to 3.
    expect((await tree.getLines())[0]).toBe("[x] Machines (3 / 4)");
    expect(page.toggled).toEqual(["Small", "Large", "Machines", "Large"]);

    page.isDisabled.set(true);
    await tree.tick("Machines");
    expect((await tree.getLines())[0]).toBe("[x] Machines (3 / 4)");
  });

  it("asks before it clears a branch, and keeps what is below after a no", async () => {
    const { page, tree } = await open();
    await tree.tick("Machines");

    answer = false;
    await tree.tick("Machines");
    // After a no, only Machines itself is cleared: all four below stay, which turns its tick into
    // a dash.
    expect((await tree.getLines())[0]).toBe("[-] Machines (4 / 4)");

    // Selects Machines again, so that the next click is a clearing one and asks a second time.
    await tree.tick("Machines");
    answer = true;
    await tree.tick("Machines");
    expect(page.tree().getSelectedNodesValues()).toEqual([]);
    // Four clicks, but only the two that cleared Machines asked; each of the four was reported,
    // also the one answered with no.
    expect(asked).toEqual(["LCOD_LBL_CONFIRM_SELECTION", "LCOD_LBL_CONFIRM_SELECTION"]);
    expect(page.toggled).toEqual(["Machines", "Machines", "Machines", "Machines"]);
  });
});
