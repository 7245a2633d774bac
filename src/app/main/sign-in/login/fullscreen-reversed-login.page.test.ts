/*
 * Signs in through the real form against the sandbox and watches where that leads: to a page, a
 * restart, a notice or the consent dialog. Further tests come to the sign-in page with a session
 * already kept, or with a demo account named in the address. Restarts are recorded by the sandbox
 * as words, so a test can tell a fresh start at a page from plain navigation.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatCheckboxHarness } from "@angular/material/checkbox/testing";
import { MatDialogHarness } from "@angular/material/dialog/testing";
import { MatInputHarness } from "@angular/material/input/testing";
import { Router } from "@angular/router";

import { environment } from "~/environments/environment";
import { Configure } from "~/models/configure";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { TokenService } from "~/providers/session/token.service";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

describe("the sign-in page", () => {
  const back = new TestSandbox();
  // Asks the injector at each call instead of keeping an instance, since the tests don't share
  // one.
  const session = () => TestBed.inject(TokenStorage);
  const landing = (address: string) => vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(address));
  // Gives an empty list where the page has no fields, which differs from fields that are blank.
  const entries = async (page: HarnessLoader) =>
    Promise.all((await page.getAllHarnesses(MatInputHarness)).map((field) => field.getValue()));

  // Relies on the order of the fields, name before password. It returns after the press without
  // judging the outcome, so the tests wait for theirs.
  async function signIn(email: string, password = "sandbox"): Promise<HarnessLoader> {
    const page = await openPage("/login");
    const [name, secret] = await page.getAllHarnesses(MatInputHarness);
    await name.setValue(email);
    await secret.setValue(password);
    await (await page.getHarness(MatButtonHarness.with({ text: "LCOD_LBL_LOGIN" }))).click();
    return page;
  }

  it("leads to the page that was asked for, once", async () => {
    Configure.beforeLoginUrl = "/products";
    await signIn("admin@example.com");
    await landing("/products");
    // The address is used up by the first sign-in; a later one must not lead there again.
    expect(Configure.beforeLoginUrl).toBe("");
  });

  it("leaves the fields as they are when the sign-in is refused", async () => {
    const page = await signIn("admin@example.com", "wrong");
    await vi.waitFor(() => expect(back.notices).toEqual([["error", "[400] LCOD_LBL_CHECK_STATUS_INFO"]]));
    // A user who mistyped one character can correct it without entering all again.
    expect(await entries(page)).toEqual(["admin@example.com", "wrong"]);
  });

  it("doesn't blame the password for a server that fails", async () => {
    back.sandbox.switches.next({ path: "token", status: 500 });
    await signIn("admin@example.com");
    await vi.waitFor(() => expect(back.notices).toEqual([["error", "Sunucu isteği reddetti (500)."]]));
  });

  it("doesn't blame it for a wrong setting either", async () => {
    const { clientId } = environment;
    // The environment is one object shared by the tests of this module, so the right value must
    // come back even when an expectation fails.
    onTestFinished(() => void (environment.clientId = clientId));
    environment.clientId = "wrong";
    await signIn("admin@example.com");
    await vi.waitFor(() => expect(back.notices[0]?.[1]).toContain("invalid_client"));
  });

  it("starts anew in the user's language, at the page to land on", async () => {
    await signIn("james.oneil@dvn.example.com");
    // Another language takes a restart rather than navigation, so the recorded restart is what
    // counts here.
    await vi.waitFor(() => expect(back.restarts).toEqual(["/"]));
  });

  it("gives no session before the consent is recorded", async () => {
    const page = await signIn("new@example.com");
    const ok = await vi.waitFor(() => page.getHarness(MatButtonHarness.with({ text: "LCOD_LBL_OK" })));
    // The password was accepted, yet no valid session exists, and the button waits for the
    // checkbox.
    expect([await session().hasExpired(), await ok.isDisabled()]).toEqual([true, true]);
    await (await page.getHarness(MatCheckboxHarness)).check();
    // Fails the first attempt to record the consent. The session must still be missing then, and
    // the second press, which meets no such answer, completes the sign-in.
    back.sandbox.switches.next({ path: "/SystemLoginPermissions", status: 500 });
    await ok.click();
    expect([await session().hasExpired(), back.notices.length]).toEqual([true, 1]);
    await ok.click();
    await landing("/maps");
    expect([await session().hasExpired(), await session().hasConsent()]).toEqual([false, true]);
  });

  it("signs out whoever leaves the page instead of consenting", async () => {
    const consents = back.table("SystemLoginPermission", "auth");
    // Finding no consent makes this account one that has yet to give it.
    vi.spyOn(consents, "where").mockReturnValue([]);
    const page = await signIn("admin@example.com");
    await vi.waitFor(() => page.getHarness(MatDialogHarness));
    // Leaves by the browser's own way back, with the dialog still open.
    history.back();
    await vi.waitFor(() => expect(back.restarts).toEqual(["here"]));
    // The token was stored before the consent was asked for, so leaving has to remove it.
    expect(localStorage.getItem("session.token")).toBeNull();
  });

  // Each case begins with a complete session, and `end` then spoils one part of it: nothing, the
  // expiry time or the consent. An intact session goes on to the maps; the other two restart the
  // page in place.
  it.each([
    { kept: "a session", end: () => undefined, lands: "/maps", restarts: [] },
    { kept: "an outdated session", end: () => session().removeExpiredTime(), lands: "/login", restarts: ["here"] },
    { kept: "no consent", end: () => session().storekvkkPermissionId(0), lands: "/login", restarts: ["here"] },
  ])("asks for nothing where $kept is kept", async ({ end, lands, restarts }) => {
    // Starts on another page, so that the sign-in page is approached with the session already
    // there.
    const page = await openPage("/forgot-password");
    await TestBed.inject(TokenService).getToken({ email: "admin@example.com", password: "sandbox" });
    await end();
    await TestBed.inject(Router).navigateByUrl("/login");
    await landing(lands);
    // No fields at all may be shown, in the cases that end at /login too, because the restart
    // comes first.
    expect([await entries(page), back.restarts]).toEqual([[], restarts]);
  });

  // The second account has no password and the third name has no account here; what is missing
  // begins as an empty text.
  it.each([
    ["/login/filo", ["demo@example.com", "demo"]],
    ["/login/ciftci", ["farm@example.com", ""]],
    ["/login/bayi", ["", ""]],
  ])("begins at %s with %j", async (address, account) => {
    environment.demoAccounts = {
      filo: { email: "demo@example.com", password: "demo" },
      ciftci: { email: "farm@example.com" },
    };
    expect(await entries(await openPage(address))).toEqual(account);
  });
});
