/*
 * Presses the edit button through the harness and counts what the component emits, then takes the
 * button away by its input.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { TestBed } from "@angular/core/testing";

import { ZepNoDataFoundComponent } from "./zep-no-data-found.component";
import { ZepNoDataFoundHarness } from "./zep-no-data-found.harness";

it("A page without data leads to its settings, unless it has none", async () => {
  const fixture = TestBed.createComponent(ZepNoDataFoundComponent);
  const panel = await TestbedHarnessEnvironment.harnessForFixture(fixture, ZepNoDataFoundHarness);
  let edits = 0;
  // Subscribed before the press, since an output keeps nothing for those who listen later.
  fixture.componentInstance.listenParentHandler.subscribe(() => edits++);
  await panel.edit();
  expect(edits).toBe(1);

  fixture.componentRef.setInput("showEditButton", false);
  expect(await panel.canEdit()).toBe(false);
});
