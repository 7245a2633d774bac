import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatDialog } from "@angular/material/dialog";

import { InformationService } from "./information.service";
import { LazyDialogs } from "./lazy-dialogs";
import { Restart } from "./restart";

@Component({ template: "" })
class Dialog {}

describe("dialogs that are loaded when they are needed", () => {
  it("say so when they can't be loaded, and offer to load the page anew", async () => {
    const showSnackBar = vi.fn<InformationService["showSnackBar"]>();
    const here = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: InformationService, useValue: { showSnackBar } },
        { provide: Restart, useValue: { here } },
      ],
    });
    const dialogs = TestBed.inject(LazyDialogs);
    // The failed load is caught and turned into a notice, so the caller gets undefined and no
    // rejection.
    expect(await dialogs.open(() => Promise.reject(new TypeError("Failed to fetch")))).toBeUndefined();
    const [kind, text, , press] = showSnackBar.mock.lastCall!;
    expect([kind, text, here.mock.calls.length]).toEqual(["error", "Pencere açılamadı", 0]);
    // Up to here nothing has restarted; only the callback behind the notice's button does that.
    press!();
    expect(here).toHaveBeenCalledOnce();
  });

  it("open once, however often the button is pressed", async () => {
    const dialogs = TestBed.inject(LazyDialogs);
    // The first call marks itself as coming before it waits for anything, so the second finds the
    // mark and returns undefined at once.
    const presses = [dialogs.open(async () => Dialog), dialogs.open(async () => Dialog)];
    await vi.waitFor(() => expect(TestBed.inject(MatDialog).openDialogs).toHaveLength(1));
    TestBed.inject(MatDialog).closeAll();
    await Promise.all(presses);
    // A third opening shows that the mark is gone once the code has come.
    const next = dialogs.open(async () => Dialog);
    await vi.waitFor(() => expect(TestBed.inject(MatDialog).openDialogs).toHaveLength(1));
    TestBed.inject(MatDialog).closeAll();
    await next;
  });

  it("hear one press of a quick pair that closes them", async () => {
    const dialogs = TestBed.inject(LazyDialogs);
    const isClosed = dialogs.open(async () => Dialog);
    const [dialog] = await vi.waitFor(() => {
      const { openDialogs } = TestBed.inject(MatDialog);
      expect(openDialogs).toHaveLength(1);
      return openDialogs;
    });
    const press = vi.fn(() => dialog.close());
    // The dialog's id is also that of its container element, inside which clicks are halted as
    // soon as closing begins. The button has to sit there for its second click to be swallowed.
    const button = document.getElementById(dialog.id)!.appendChild(document.createElement("button"));
    button.onclick = press;
    for (let time = 0; time < 2; time++) button.click();
    await isClosed;
    expect(press).toHaveBeenCalledOnce();
  });

  it("don't open any more for who has gone on to something else", async () => {
    // Must come before the clicks, as the constructor adds the window listeners that note what was
    // pressed.
    const dialogs = TestBed.inject(LazyDialogs);
    const code = Promise.withResolvers<typeof Dialog>();
    const [opener, other] = [0, 1].map(() => document.body.appendChild(document.createElement("button")));
    let opened: Promise<unknown> | undefined;
    // The second press opens nothing new; it only shows that pressing the same opener again
    // doesn't give up the dialog.
    opener.onclick = () => void (opened ??= dialogs.open(() => code.promise));
    for (let press = 0; press < 2; press++) {
      opener.click();
      // Lets the timer run that forgets the last press. While a press is remembered, a click
      // elsewhere counts as part of it and would not drop the dialog.
      await new Promise((resolve) => setTimeout(resolve));
    }
    expect(dialogs.isLoading()).toBe(true);
    other.click();
    expect(dialogs.isLoading()).toBe(false);
    // The code arrives after all, but the opening finds that it is no longer the one awaited.
    code.resolve(Dialog);
    expect(await opened).toBeUndefined();
    expect(TestBed.inject(MatDialog).openDialogs).toHaveLength(0);
  });
});
