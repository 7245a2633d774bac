/*
 * Opens the address dialog against a sandbox back end and works it by selectors and clicks, as a
 * user would. Each test queues a prepared answer for a request path before it opens the dialog,
 * because the address is asked for as soon as the component exists.
 */
import { TestBed } from "@angular/core/testing";
import { MAT_DIALOG_DATA, MatDialogRef } from "@angular/material/dialog";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { TestSandbox } from "~/testing/sandbox";
import { ZepAddressDialogComponent } from "./zep-address-dialog.component";

describe("the dialog with an address", () => {
  const back = new TestSandbox({ vehicles: 1 });
  const close = vi.fn();

  async function open() {
    TestBed.configureTestingModule({
      imports: [MatIconTestingModule],
      providers: [
        { provide: MAT_DIALOG_DATA, useValue: { lat: 39.57, lng: 29.87 } },
        { provide: MatDialogRef, useValue: { close } },
      ],
    });
    const fixture = TestBed.createComponent(ZepAddressDialogComponent);
    await fixture.whenStable();
    return fixture;
  }
  const press = (selector: string) => document.querySelector<HTMLElement>(selector)!.click();

  it("tells it, after a failure on another try, and closes", async () => {
    // The position given as `lng` goes out as `lon`, so both figures must match the dialog data
    // above. The test counts on the second request no longer meeting this failure.
    back.sandbox.switches.next({ path: "lat=39.57&lon=29.87", status: 500 });
    const fixture = await open();
    expect(document.querySelector("zep-failure")!.textContent).toContain("Adres okunamadı");
    press("zep-failure button");
    await fixture.whenStable();
    expect(document.querySelector("p")!.textContent).toContain("Türkiye");
    // Texts stand here as their bare keys, so the key itself is the button's label.
    press("[aria-label=LCOD_LBL_CLOSE]");
    expect(close).toHaveBeenCalledWith(null);
  });

  it("says so where there is none", async () => {
    // The request succeeds with 200 although its body tells of an error. That has to end as a
    // missing address, not as a failure: the paragraph exists only where no failure is shown.
    back.sandbox.switches.next({ path: "reverse", status: 200, body: '{"error":"Unable to geocode"}' });
    await open();
    expect(document.querySelector("p")!.textContent).toBe("LCOD_LBL_NO_DATA_FOUND!");
  });
});
