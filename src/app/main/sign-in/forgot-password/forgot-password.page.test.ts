/*
 * Opens the recovery page, sends an address and looks at what follows: the notices, the dialog,
 * the button and the address in the browser. The sandbox answers by itself unless a test first
 * queues another answer for the request, so that has to happen before the button is pressed. The
 * cases cover a sent mail, refusals, a user who has left meanwhile and an entry that is no
 * address.
 */
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatDialogHarness } from "@angular/material/dialog/testing";
import { MatInputHarness } from "@angular/material/input/testing";
import { Router } from "@angular/router";

import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

describe("the password recovery page", () => {
  const back = new TestSandbox();

  // Fills in the form and presses the button without waiting for an outcome; the tests wait for
  // what they expect.
  async function ask(email: string) {
    const page = await openPage("/forgot-password");
    const field = await page.getHarness(MatInputHarness);
    const button = await page.getHarness(MatButtonHarness.with({ text: "LCOD_LBL_SEND" }));
    await field.setValue(email);
    await button.click();
    return { page, field, button };
  }

  it("tells where the mail is, then leads to the sign-in page", async () => {
    // The sandbox prints each mail to the console, so one call of the spy stands for one mail. The
    // spy also keeps the text out of the test's output.
    const mails = vi.spyOn(console, "log").mockImplementation(() => undefined);
    // Phones put a blank behind what they complete.
    const { page } = await ask("operator@example.com ");
    const dialog = await vi.waitFor(() => page.getHarness(MatDialogHarness));
    expect(mails).toHaveBeenCalledOnce();
    expect(back.notices).toEqual([["success", "LCOD_LBL_MAIL_SENT"]]);
    // The page moves on when the dialog closes, not when the mail is sent.
    await dialog.close();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe("/login"));
  });

  // The first case is an answer that succeeds but doesn't report a sent mail: it brings no notice
  // from the page, and no dialog either.
  it.each([
    [{ status: 200, body: "0" }, []],
    [{ status: 401 }, [["warning", "LCOD_LBL_CHECK_CREDENTIALS"]]],
    [{ status: 500 }, [["error", "LCOD_LBL_MAIL_SENT_ERROR"]]],
  ])("can be used again after the answer %j", async (answer, notices) => {
    back.sandbox.switches.next({ path: "/ForgotPassword", ...answer });
    const { page, field, button } = await ask("operator@example.com");
    // The button is free again once the submission has ended, so notices and fields are compared
    // after that.
    await vi.waitFor(async () => expect(await button.isDisabled()).toBe(false));
    expect([await field.getValue(), back.notices]).toEqual(["operator@example.com", notices]);
    expect(await page.getAllHarnesses(MatDialogHarness)).toEqual([]);
  });

  it("says no more than that to whoever has signed in meanwhile", async () => {
    vi.spyOn(console, "log").mockReturnValue(); // The sandbox prints the mail.
    // The delay leaves time to get to another page before the answer arrives.
    back.sandbox.switches.next({ path: "/ForgotPassword", delay: 300 });
    const page = await openPage("/forgot-password");
    await (await page.getHarness(MatInputHarness)).setValue("operator@example.com");
    document.querySelector<HTMLElement>("zep-submit-button button")!.click();
    await TestBed.inject(Router).navigateByUrl("/sign-in");
    // Without waiting for the answer, the missing dialog below would prove nothing.
    await back.settled();
    await vi.waitFor(() => expect(back.notices).toEqual([["success", "LCOD_LBL_MAIL_SENT"]]));
    expect(await page.getAllHarnesses(MatDialogHarness)).toHaveLength(0);
    expect(TestBed.inject(Router).url).toBe("/sign-in");
  });

  // Nothing follows the at sign, so the pattern fails and the button stays disabled; the press has
  // no effect.
  it("sends nothing that is no address", async () => {
    const { button } = await ask("operator@");
    expect([await button.isDisabled(), back.notices]).toEqual([true, []]);
  });
});
