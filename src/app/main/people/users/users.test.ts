/*
 * Drives the user pages through component harnesses against a sandbox that stands in for the
 * server, and compares what the pages show with what its tables hold. Tests that need a page open
 * it with a set of abilities and keep its loader in the shared window, which the helpers read when
 * they are called, so a page has to be opened before they are used. Failures are arranged just
 * before the step that should meet them, by path and status. The last test needs no page and looks
 * at generated passwords alone.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatInputHarness } from "@angular/material/input/testing";
import { Router } from "@angular/router";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepChipsAutocompleteHarness } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.harness";
import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepPhonePickerHarness } from "~/components/fields/zep-phone-picker/zep-phone-picker.harness";
import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepSideEditorHarness } from "~/components/frames/zep-side-editor/zep-side-editor.harness";
import { Abilities } from "~/models/abilities";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";
import { checkPassword } from "../../../../../sandbox/data/passwords.ts";
import { generatedPassword } from "./generated-password";

const { userView, userAdd, userEdit, adminUserEdit, changePasswordEdit } = Abilities;

describe("users", () => {
  const back = new TestSandbox({ vehicles: 2 });
  // The account lies in the auth table, under the e-mail address as UserName, while the table read
  // without a second argument holds the person. Looking at both shows when one was stored without
  // the other.
  const accounts = (name: string) => back.table("User", "auth").where("UserName", name);
  let window: HarnessLoader;
  // Takes a function instead of the loader, because window has no value until a test has opened a
  // page.
  const find = finder(() => window);
  const picker = (label: string) => window.getHarness(ZepAutoCompleteHarness.with({ label }));
  const chips = (label: string) => window.getHarness(ZepChipsAutocompleteHarness.with({ label }));

  it("have one account each, whatever fails on the way to it", async () => {
    window = await openPage("/users/new", [userView, userAdd]);
    const page = await find(ZepDetailPageHarness);
    const entries = { LCOD_LBL_NAME: "Nur", LCOD_LBL_SURNAME: "<b>x</b>", LCOD_LBL_EMAIL: "nur@example.com" };
    for (const [label, text] of Object.entries(entries)) await (await page.getField(label)).setValue(text);
    await (await chips("LCOD_LBL_UNIT")).pick("Gebze Şubesi");
    // Makes the next POST for the person fail, after the account has already been stored.
    back.sandbox.switches.next({ path: "system-api/api/Users", method: "POST", status: 500 });
    await page.press("LCOD_LBL_ADD");
    // This is the half-finished state that matters: one account, no person. The page must keep the
    // entries so that they can be sent again.
    expect([accounts("nur@example.com").length, back.table("User").where("Name", "Nur").length]).toEqual([1, 0]);
    expect(await (await page.getField("LCOD_LBL_SURNAME")).getValue()).toBe("<b>x</b>");
    // The second attempt has to carry on with the account that exists. Making another would leave
    // two rows under the same address, and others would not be empty.
    await page.press("LCOD_LBL_ADD");
    const [{ Id }, ...others] = accounts("nur@example.com");
    expect(others).toEqual([]);
    // The person is found under the Id of the account, so both share it. The form sends no status
    // for a new user, yet 1 is stored. The surname that looks like markup must arrive letter for
    // letter.
    expect(back.table("User").find(Id)).toMatchObject({ SurName: "<b>x</b>", Phone: "", StatusId: 1 });
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/users/${Id}`));
  });

  it("are added by whoever may, all others see the list", async () => {
    // Without userAdd the address for a new user leads back to the list.
    await openPage("/users/new", [userView]);
    expect(TestBed.inject(Router).url).toBe("/users");
  });

  it("are found by the whole name that the list shows", async () => {
    const { Name, SurName } = back.table("User").find(3)!;
    window = await openPage("/users", [userView]);
    const list = await find(ZepListPageHarness);
    // Waits for a full page of 25 first, so that the single row further down is the work of the
    // search.
    await vi.waitFor(async () => expect(await (await list.getTable()).getColumn()).toHaveLength(25));
    // Name and SurName are separate fields to the search, yet the two joined by a space must find
    // this user.
    await list.search(`${String(Name)} ${String(SurName)}`);
    await vi.waitFor(async () => expect(await (await list.getTable()).getColumn()).toEqual([Name]));
  });

  it("keep their number and language until others are complete", async () => {
    window = await openPage("/users/3", [userView, adminUserEdit]);
    // A copy, because the row itself could change along with the table, and comparing it with
    // itself would prove nothing.
    const stored = { ...back.table("User").find(3) };
    const page = await find(ZepDetailPageHarness);
    await page.press("LCOD_LBL_EDIT");
    // Typed but never picked, so it must not count as a choice: the language is still tr after the
    // save that succeeds.
    await (await picker("LCOD_LBL_LANGUAGE")).type("Engl");
    const phone = await window.getHarness(ZepPhonePickerHarness);
    // Four digits are an unfinished number. Saving must give one notice and leave the whole stored
    // row untouched.
    await phone.setValue("5321");
    await page.press("LCOD_LBL_SAVE");
    expect([back.notices, back.table("User").find(3)]).toEqual([[["error", "LCOD_INVALID_PHONE_MESSAGE"]], stored]);
    await phone.setValue("5321184420");
    await page.press("LCOD_LBL_SAVE");
    // The ten digits are stored with the country code in front: 5321184420 becomes +905321184420.
    expect(back.table("User").find(3)).toMatchObject({ Phone: "+905321184420", LanguageCode: "tr" });
  });

  describe("with roles in their units", () => {
    // Reads the table anew at each call, so the same helper serves before and after a change.
    const grants = () => back.table("UserToUnitToRole", "auth").where("UserId", 1);

    // Opens user 1 with the right to view plus those given, and returns the list inside the roles
    // tab, which has to be selected first.
    async function open(rights: Abilities[]) {
      window = await openPage("/users/1", [userView, ...rights]);
      const page = await find(ZepDetailPageHarness);
      await (await page.getTabs()).selectTab({ label: "LCOD_LBL_ROLES" });
      return find(ZepListPageHarness);
    }

    it("get and lose them", async () => {
      const list = await open([userEdit]);
      await (await list.getAdd())!.click();
      const editor = await find(ZepSideEditorHarness);
      // Roles depend on the unit: until one is chosen, neither can roles be picked nor anything be
      // added.
      expect([await (await chips("LCOD_LBL_ROLES")).isDisabled(), await editor.isDisabled("LCOD_LBL_ADD")]).toEqual([
        true,
        true,
      ]);
      await (await picker("LCOD_LBL_UNIT")).pick("Ankara Şubesi");
      // A unit without a role is not enough to add.
      expect(await editor.isDisabled("LCOD_LBL_ADD")).toBe(true);
      await (await chips("LCOD_LBL_ROLES")).pick("Filo Yöneticisi");
      // Another unit may not be allowed to grant that.
      await (await picker("LCOD_LBL_UNIT")).pick("Seyitömer Ocağı");
      expect(await (await chips("LCOD_LBL_ROLES")).getChips()).toEqual([]);
      await (await chips("LCOD_LBL_ROLES")).pick("Gece Bekçisi");
      // The first attempt is refused with a conflict. The picked role must survive it, or the
      // second press would have nothing to send.
      back.sandbox.switches.next({ path: "AddRolesByUnit", status: 409 });
      await editor.press("LCOD_LBL_ADD");
      expect(await (await chips("LCOD_LBL_ROLES")).getChips()).toEqual(["Gece Bekçisi"]);
      await editor.press("LCOD_LBL_ADD");
      const names = async () => (await list.getTable()).getColumn(1);
      // The table is filled again some time after the press, hence the waiting. Five rows, two of
      // them in unit 40, also show that the refused attempt left nothing behind.
      await vi.waitFor(async () => expect(await names()).toHaveLength(5));
      expect(grants().filter(({ UnitId }) => UnitId === 40)).toHaveLength(2);

      // The order of the list decides where the new role stands, so its place is looked up by
      // name. The delete buttons come in the order of the rows, which lets the same index pick the
      // right one.
      const place = (await names()).indexOf("Gece Bekçisi");
      await (await (await list.getTable()).getActions("LCOD_LBL_DELETE"))[place].click();
      await vi.waitFor(async () => expect(await names()).toHaveLength(4));
      expect(grants()).toHaveLength(4);
    });

    it("show them to those who may not change them, in the usual order after any other", async () => {
      const list = await open([]);
      const rows = await list.getTable();
      // Without userEdit there is no button to add, and no row offers to delete.
      expect([await list.getAdd(), await rows.getActions("LCOD_LBL_DELETE")]).toEqual([null, []]);
      const usual = await rows.getRows();
      // Three presses lead through the sorted orders and back to none. The rows must then equal
      // those read before the first press, and no request may have failed on the way.
      for (let press = 0; press < 3; press++) await rows.sort("LCOD_LBL_STATUS");
      expect([await list.getFailure(), await rows.getRows()]).toEqual([null, usual]);
    });
  });

  describe("who need a new password", () => {
    async function open() {
      window = await openPage("/users", [userView, changePasswordEdit]);
      const list = await find(ZepListPageHarness);
      const emails = await vi.waitFor(async () => {
        // Columns count from 0, so 5 is Email. The expectation inside makes waitFor try again
        // until the rows have arrived.
        const found = await (await list.getTable()).getColumn(5);
        expect(found).toContain("workshop@example.com");
        return found;
      });
      const keys = await (await list.getTable()).getActions("LCOD_LBL_PASSWORD");
      // Addresses and buttons are both in the order of the rows, so the index of the address finds
      // the button of that user.
      await keys[emails.indexOf("workshop@example.com")].click();
      return find(ZepFormDialogHarness);
    }
    const button = (text: string) => window.getHarness(MatButtonHarness.with({ text: new RegExp(text) }));

    it("get one that is made for them, and seen", async () => {
      const dialog = await open();
      await (await button("Şifre üret")).click();
      // The last two inputs of the dialog are the password and its repetition; generating must
      // fill both with the same text.
      const [password, confirm] = await Promise.all(
        (await window.getAllHarnesses(MatInputHarness.with({ ancestor: "zep-form-dialog" })))
          .slice(-2)
          .map((field) => field.getValue()),
      );
      expect(confirm).toBe(password);
      // No input of the type password may be left, since a generated password has to be readable
      // to be passed on.
      expect(document.querySelectorAll("zep-new-password input[type=password]")).toHaveLength(0);
      // The first save fails and the second goes through. The dialog must stay open in between
      // with the generated password still in it.
      back.sandbox.switches.next({ path: "UpdatePasswordAsAdmin", status: 500 });
      await dialog.press("LCOD_LBL_SAVE");
      await dialog.press("LCOD_LBL_SAVE");
      await vi.waitFor(async () => expect(await window.getAllHarnesses(ZepFormDialogHarness)).toEqual([]));
      // The table does not hold the password as plain text to compare with, so checkPassword
      // decides whether the stored value fits it.
      expect(checkPassword(password, String(accounts("workshop@example.com")[0]["$password"]))).toBe(true);
    });

    // Each row gives the body of the reply, the notice expected and the number of dialogs left
    // open. The status is 200 in all three, so the body alone decides: 1 means sent and closes the
    // dialog, while 0 and 4 report an error and keep it open for another try.
    it.each([
      ["0", "LCOD_LBL_MAIL_SENT_ERROR", 1],
      ["4", "LCOD_LBL_MAIL_SENT_ERROR", 1],
      ["1", "LCOD_LBL_MAIL_SENT", 0],
    ])("hear whether the mail goes out: %s", async (body, notice, open_) => {
      await open();
      back.sandbox.switches.next({ path: "ForgotPassword", status: 200, body });
      await (await button("bağlantısı gönder")).click();
      await vi.waitFor(() => expect(back.notices.map(([, text]) => text)).toEqual([notice]));
      await vi.waitFor(async () => expect(await window.getAllHarnesses(ZepFormDialogHarness)).toHaveLength(open_));
    });
  });

  it("never get a password that the rules refuse", () => {
    // The passwords are random, so a single one would prove little; 500 make a rare breach likely
    // to show.
    const all = Array.from({ length: 500 }, generatedPassword);
    // Accepts exactly eight characters without a space, at least one of them a capital and one a
    // small letter. Something like abcdefgh would be listed here for want of a capital.
    expect(all.filter((one) => !/^(?=.*[A-Z])(?=.*[a-z])\S{8}$/.test(one))).toEqual([]);
    expect(new Set(all).size).toBe(500);
  });
});
