/*
 * Drives the notices through the real snack bar: one test reads the settings handed to each
 * opening, the other follows the callbacks of two notices where the second pushes out the first.
 */
import { TestBed } from "@angular/core/testing";
import { MatSnackBar } from "@angular/material/snack-bar";

import { InformationService } from "./information.service";

describe("InformationService", () => {
  const shown = () => document.querySelector("mat-snack-bar-container");

  it("shows one notice at a time, for as long as was said last", () => {
    const open = vi.spyOn(TestBed.inject(MatSnackBar), "open");
    const notices = TestBed.inject(InformationService);
    notices.showSnackBar("error", "a");
    notices.showSnackBarWithDuration("warning", "b", 3000);
    // A duration of 0 is filtered out before the settings are merged, so the 3000 of the notice
    // before stays, and also holds for the next one, which names none.
    notices.showSnackBarWithDuration("warning", "c", 0);
    notices.showSnackBar("success", "d", "OK");
    expect(
      open.mock.calls.map(([text, action, config]) => [text, action, config?.panelClass, config?.duration]),
    ).toEqual([
      ["a", undefined, ["information-snackbar", "error"], 5000],
      ["b", undefined, ["information-snackbar", "warning"], 3000],
      ["c", undefined, ["information-snackbar", "warning"], 3000],
      ["d", "OK", ["information-snackbar", "success"], 3000],
    ]);
  });

  it("calls back once, and not for a notice that a newer one with a callback has replaced", async () => {
    const notices = TestBed.inject(InformationService);
    const calls: string[] = [];
    // Opening "b" with a dismiss callback ends the subscription of "a" first, so "a closed" must
    // not turn up.
    notices.showSnackBar("info", "a", "Undo", undefined, () => calls.push("a closed"));
    notices.showSnackBar(
      "info",
      "b",
      "Undo",
      () => calls.push("pressed"),
      () => calls.push("b closed"),
    );
    // The second notice shows only after the first has left, hence the wait before its button is
    // pressed.
    await vi.waitFor(() => expect(shown()?.textContent).toContain("b"));
    shown()!.querySelector("button")!.click();
    // The action reports before the dismissal that it causes, so the order counts too.
    await vi.waitFor(() => expect(calls).toEqual(["pressed", "b closed"]));
  });
});
