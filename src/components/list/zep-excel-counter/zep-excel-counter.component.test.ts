/*
 * Opens the real dialog for a number of rows, types into it through its harness and checks the
 * value it closes with, one case per row of the table.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatDialog } from "@angular/material/dialog";
import { firstValueFrom } from "rxjs";

import { ZepExcelCounterComponent } from "./zep-excel-counter.component";
import { ZepExcelCounterHarness } from "./zep-excel-counter.harness";

@Component({ template: "" })
class Page {}

// 800 passes although the field has a maximum of 500, and 2.5 although it counts in whole steps,
// because the form is marked novalidate. Null needs an input event that leaves the field empty,
// hence the 7 first; without any event the result stays undefined.
it.each([
  ["a number beyond the steps", ["800"], 800],
  ["a fraction", ["2.5"], 2.5],
  ["an emptied field", ["7", ""], null],
  ["nothing entered", [], undefined],
])("The question for a number of rows hands on what was entered: %s", async (_name, entries, expected) => {
  // The dialog is rendered in an overlay outside the fixture's element, so the search has to start
  // at the document's root.
  const root = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Page));
  const closed = firstValueFrom(
    TestBed.inject(MatDialog).open(ZepExcelCounterComponent, { delayFocusTrap: false }).afterClosed(),
  );
  const dialog = await root.getHarness(ZepExcelCounterHarness);
  for (const text of entries) await dialog.enter(text);
  await dialog.select();
  // toBe tells null from undefined, which the last two cases depend on.
  expect(await closed).toBe(expected);
});
