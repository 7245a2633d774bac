/*
 * Drives the checkbox from a host page in two ways: one box is bound to a signal form, the other
 * to a plain value with a sequence that can be swapped. The form box covers stepping, touching and
 * locking. The lone box covers how a missing or foreign value looks and what a click makes of it.
 * Tests change the page's signals directly and then read the result through the harness and the
 * model.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { disabled, form, FormField } from "@angular/forms/signals";

import { TriStateCheckboxComponent } from "./tri-state-checkbox.component";
import { TriStateCheckboxHarness } from "./tri-state-checkbox.harness";

@Component({
  imports: [FormField, TriStateCheckboxComponent],
  template: `
    <app-tri-state-checkbox [formField]="form.sms">SMS</app-tri-state-checkbox>
    <app-tri-state-checkbox label="Alone" [tape]="tape()" [(value)]="value" />
  `,
})
class Page {
  readonly isLocked = signal(false);
  readonly model = signal({ sms: 0 });
  /**
   * The rule reads the signal, so setting it later locks the field in the same form.
   */
  readonly form = form(this.model, (path) => disabled(path, () => this.isLocked()));
  readonly tape = signal([0, 1, 2]);
  readonly value = signal<number | null | undefined>(undefined);
}

describe("the checkbox with three values", () => {
  async function open() {
    const fixture = TestBed.createComponent(Page);
    const loader = TestbedHarnessEnvironment.loader(fixture);
    const sms = await loader.getHarness(TriStateCheckboxHarness.with({ label: "SMS" }));
    const alone = await loader.getHarness(TriStateCheckboxHarness.with({ label: "Alone" }));
    return { page: fixture.componentInstance, sms, alone };
  }

  it("steps through its values in a form, until that locks it", async () => {
    const { page, sms } = await open();
    expect([await sms.getMark(), page.form.sms().touched()]).toEqual(["none", false]);
    const seen: unknown[] = [];
    for (let click = 0; click < 4; click++) {
      await sms.click();
      seen.push(page.model().sms, await sms.getMark());
    }
    // Value and mark after each click. The third click wraps, as (2 + 1) % 3 is 0, and the fourth
    // starts over at 1.
    expect(seen).toEqual([1, "tick", 2, "dash", 0, "none", 1, "tick"]);
    expect(page.form.sms().touched()).toBe(true);
    page.isLocked.set(true);
    await sms.click();
    expect([page.model().sms, await sms.getMark(), await sms.isDisabled()]).toEqual([1, "tick", true]);
  });

  // A value that isn't in the sequence has place -1, so a click gives the first entry: 7 with [1,
  // 0] leads to 1. The text "1" is truthy and shows a tick, but isn't strictly equal to 1, so 0
  // follows.
  it.each([
    // Sequence, value → mark, value after a click
    [[0, 1, 2], undefined, "none", 1],
    [[1, 0], undefined, "tick", 0],
    [[0, 1, 2], null, "none", 0],
    [[1, 0], 7, "tick", 1],
    [[0, 1, 2], "1" as unknown as number, "tick", 0],
  ] as const)("with the values %j shows %j as it should, and goes on from there", async (tape, value, mark, next) => {
    const { page, alone } = await open();
    page.tape.set([...tape]);
    page.value.set(value);
    expect([await alone.getMark(), page.value()]).toEqual([mark, value]);
    await alone.click();
    expect(page.value()).toBe(next);
  });
});
