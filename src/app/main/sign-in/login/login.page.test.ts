/*
 * Drives the page at /sign-in/filo through Material harnesses and reads the notices of a
 * TestSandbox. The helper open() sets a demo account, opens the page and hands back its controls,
 * with shown() giving e-mail, password and checkbox together. One test looks at what a sign-in
 * leaves in localStorage, the other fills localStorage before the page opens.
 */
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatCheckboxHarness } from "@angular/material/checkbox/testing";
import { MatInputHarness } from "@angular/material/input/testing";

import { environment } from "~/environments/environment";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

describe("the sign-in page that remembers", () => {
  const back = new TestSandbox();
  async function open() {
    // This has to be set before the page opens, because LoginPage takes its first account while it
    // is constructed.
    environment.demoAccounts = { filo: { email: "admin@example.com", password: "wrong" } };
    const page = await openPage("/sign-in/filo");
    const [email, password] = await page.getAllHarnesses(MatInputHarness);
    const remembers = await page.getHarness(MatCheckboxHarness);
    const button = await page.getHarness(MatButtonHarness.with({ text: "LCOD_LBL_LOGIN" }));
    const shown = async () => [await email.getValue(), await password.getValue(), await remembers.isChecked()];
    return { password, remembers, button, shown };
  }

  it("remembers the address of whoever wants it, once signed in", async () => {
    const { password, remembers, button, shown } = await open();
    expect(await shown()).toEqual(["admin@example.com", "wrong", false]);
    await remembers.check();
    await button.click();
    // LoginPage sets an empty gap, so the text follows "[400]" directly; the frame's default gap
    // would put a space between them.
    await vi.waitFor(() => expect(back.notices).toEqual([["error", "[400]LCOD_LBL_CHECK_STATUS_INFO"]]));
    expect(localStorage.getItem("session.remindMe")).toBeNull();
    await password.setValue("sandbox");
    await button.click();
    await vi.waitFor(() => expect(localStorage.getItem("session.remindMe")).toBe("true"));
    expect(localStorage.getItem("session.userEmail")).toBe('"admin@example.com"');
  });

  it("puts the remembered address in the place of any other, and waits for the password", async () => {
    localStorage.setItem("session.remindMe", "true");
    localStorage.setItem("session.userEmail", '"elif@example.com"');
    const { shown, button } = await open();
    // The stored address displaces the demo account along with its password, and the frame
    // requires a password, so the button is disabled.
    expect([await shown(), await button.isDisabled()]).toEqual([["elif@example.com", "", true], true]);
  });
});
