/*
 * Opens the page with tokens signed by the sandbox's own code and checks three things: which
 * passwords the form accepts, what is stored, and what happens to links that are of no use. Stored
 * passwords are read from the sandbox's user table, not from the page. Answers that should differ
 * from the sandbox's own are queued before the request they are meant for.
 */
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatDialogHarness } from "@angular/material/dialog/testing";
import { MatFormFieldHarness } from "@angular/material/form-field/testing";
import { MatInputHarness } from "@angular/material/input/testing";
import { Router } from "@angular/router";

import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";
import { checkPassword } from "../../../../../../sandbox/data/passwords.ts";
import { emailClaim } from "../../../../../../sandbox/operations/auth/mail.ts";
import { sign } from "../../../../../../sandbox/token.ts";

describe("the page for a new password", () => {
  const back = new TestSandbox();
  // A negative lifetime makes a token that has expired already.
  const link = (lifetime = 60) => sign({ [emailClaim]: "operator@example.com" }, lifetime);
  // Reads the table at each call, so it shows the account as it is after an update.
  const account = () => back.table("User", "auth").where("UserName", "operator@example.com")[0];

  async function open(token: string) {
    const page = await openPage(`/reset-password?token=${token}`);
    const fields = await page.getAllHarnesses(MatInputHarness);
    const button = await page.getHarness(MatButtonHarness.with({ text: "LCOD_LBL_RESET_MY_PASSWORD" }));
    // Entries go to the fields by position: the password first, then its confirmation. The hidden
    // user name field isn't a Material input and doesn't shift the count.
    const type = async (...entries: string[]) => {
      for (const [index, entry] of entries.entries()) await fields[index].setValue(entry);
    };
    return { page, button, type };
  }

  // Eight characters pass, a blank among them too, and seven don't. The next two have Ç as their
  // one capital and ı as their one small letter, and neither counts. The last pair would do but
  // for its differing ends.
  it.each([
    ["Abcdefgh", "Abcdefgh", true],
    ["Abc efgh", "Abc efgh", true],
    ["Abcdefg", "Abcdefg", false],
    ["abcdefgh1Ç", "abcdefgh1Ç", false],
    ["ABCDEFGHı", "ABCDEFGHı", false],
    ["Abcdefgh", "Abcdefgi", false],
  ])("judges %s and %s", async (password, confirm, isRight) => {
    const { page, button, type } = await open(link());
    await type(password, confirm);
    const [, second] = await page.getAllHarnesses(MatFormFieldHarness);
    expect(await button.isDisabled()).toBe(!isRight);
    // The second field complains about a mismatch alone: "Abcdefg" typed twice disables the button
    // without a text there.
    expect(await second.getTextErrors()).toEqual(password === confirm ? [] : ["LCOD_LBL_NOT_MATCH"]);
  });

  it("stores the password as typed, and says so until the next try", async () => {
    const { button, type } = await open(link());
    const changed = () => document.querySelector("[role=status]");
    // The blanks at both ends must survive, so nothing on the way may trim the password.
    await type(" Abc efgh ", " Abc efgh ");
    await button.click();
    await vi.waitFor(() => expect(changed()).not.toBeNull());
    expect(checkPassword(" Abc efgh ", String(account()["$password"]))).toBe(true);
    // The entries stay in the form after a success, so a second press sends them again, this time
    // to a refusal.
    back.sandbox.switches.next({ path: "/UpdatePassword", status: 400 });
    await button.click();
    await vi.waitFor(() => expect(back.notices).toEqual([["error", "LCOD_LBL_ERROR_UPDATING_PASSWORD"]]));
    // The message of the first success must be gone although the second try failed.
    expect(changed()).toBeNull();
  });

  it("leaves people alone who have left before the link is checked", async () => {
    // The inner quotes make the body a JSON string. The delay lets the user leave before it
    // arrives.
    back.sandbox.switches.next({ path: "/CheckToken", delay: 300, status: 200, body: '"Token has expired"' });
    const page = await openPage("/reset-password?token=abc");
    await TestBed.inject(Router).navigateByUrl("/login");
    await back.settled();
    expect(await page.getAllHarnesses(MatDialogHarness)).toHaveLength(0);
  });

  // The two links fail at different points. An expired token still yields its address, so the
  // dialog comes from the check made on opening; "abc" yields none, so at the latest the press of
  // the button opens it.
  it.each([
    ["has expired", () => link(-1)],
    ["can't be read", () => "abc"],
  ])("leads to the sign-in page when the link %s", async (_what, token) => {
    const { page, button, type } = await open(token());
    await type("Abcdefgh", "Abcdefgh");
    await button.click();
    const dialog = await vi.waitFor(() => page.getHarness(MatDialogHarness));
    await dialog.close();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe("/login"));
  });
});
