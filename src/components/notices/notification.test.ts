/*
 * Opens the two-line notice in a real notice bar of Angular Material, reads both lines from the
 * document and presses its button, which has to call the `preClose` from the data exactly once.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatSnackBar } from "@angular/material/snack-bar";

import { NotificationComponent } from "./notification.component";

@Component({ template: "" })
class Page {}

it("A notice of two lines closes by its button", async () => {
  // The bar is drawn in an overlay outside the page's element, so the loader has to start at the
  // root of the document.
  const loader = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Page));
  const preClose = vi.fn();
  const data = { fi: "34 TR 118", se: "Bakım gecikti", preClose };
  TestBed.inject(MatSnackBar).openFromComponent(NotificationComponent, { data });

  // Asking for the harness also lets rendering settle, so that the plain query below finds both
  // lines.
  const button = await loader.getHarness(MatButtonHarness.with({ ancestor: "two-line-snackbar", text: "Kapat" }));
  const text = document.querySelector("two-line-snackbar")?.textContent;
  expect(text).toContain("34 TR 118");
  expect(text).toContain("Bakım gecikti");
  await button.click();
  expect(preClose).toHaveBeenCalledTimes(1);
});
