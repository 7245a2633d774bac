/*
 * Drives the status field through a real signal form, in one run whose steps build on each other.
 * It starts from a state that is neither active nor passive, switches to and fro, then locks the
 * field and at last makes it read-only.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { disabled, form, FormField, readonly } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepStatusFieldComponent } from "./zep-status-field.component";
import { ZepStatusFieldHarness } from "./zep-status-field.harness";

@Component({
  imports: [FormField, ZepStatusFieldComponent],
  template: `<zep-status-field [formField]="form.StatusId" />`,
})
class Page {
  readonly isReading = signal(false);
  readonly isUsed = signal(false);
  /**
   * With 3 the switch is off and has no text, as only 1 counts as on.
   */
  readonly model = signal({ StatusId: 3 });
  readonly form = form(this.model, (path) => {
    // While it isn't in use this gives false; otherwise the text both locks the field and is its
    // reason.
    disabled(path.StatusId, () => this.isUsed() && "It is in use.");
    readonly(path, () => this.isReading());
  });
}

it("The status is switched between active and passive, and says why it can't be", async () => {
  TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
  const fixture = TestBed.createComponent(Page);
  const page = fixture.componentInstance;
  const loader = TestbedHarnessEnvironment.loader(fixture);
  const status = await loader.getHarness(ZepStatusFieldHarness.with({ label: "LCOD_LBL_STATUS" }));

  expect([await status.isOn(), await status.getValue()]).toEqual([false, ""]);
  // From 3 the first switch leads to 1, since whatever isn't 1 becomes 1; then 2, then 1 again.
  for (const [id, text] of [
    [1, "LCOD_LBL_ACTIVE"],
    [2, "LCOD_LBL_PASSIVE"],
    [1, "LCOD_LBL_ACTIVE"],
  ]) {
    await status.toggle();
    expect([page.model().StatusId, await status.isOn(), await status.getValue()]).toEqual([id, id === 1, text]);
  }
  expect(await status.getReason()).toBeUndefined();

  page.isUsed.set(true);
  // The switch is locked now, so this must leave the 1 as it is.
  await status.toggle();
  expect([page.model().StatusId, await status.getReason()]).toEqual([1, "It is in use."]);
  page.isReading.set(true);
  expect([await status.getLabel(), await status.getValue()]).toEqual(["LCOD_LBL_STATUS", "LCOD_LBL_ACTIVE"]);
});
