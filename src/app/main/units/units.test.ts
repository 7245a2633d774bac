/*
 * Drives the unit pages through the whole application against a sandbox that plays the server.
 * Each test opens an address with a set of abilities, works the page through harnesses or plain
 * clicks, and then compares what is on the screen with what stands in the sandbox's tables and
 * notices. The tests share a `window` variable, which has to be set by openPage before anything is
 * looked up. Failures and delays are ordered from the sandbox just before the request that they
 * are meant for.
 */
import type { HarnessLoader } from "@angular/cdk/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepChipsAutocompleteHarness } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.harness";
import { ZepChoiceFieldHarness } from "~/components/fields/zep-choice-field/zep-choice-field.harness";
import { ZepIconSelectDialogHarness } from "~/components/fields/zep-icon-select-dialog/zep-icon-select-dialog.harness";
import { ZepLongTextHarness } from "~/components/fields/zep-long-text/zep-long-text.harness";
import { ZepMultiLangTextHarness } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.harness";
import { ZepPhonePickerHarness } from "~/components/fields/zep-phone-picker/zep-phone-picker.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepRecordPageHarness } from "~/components/frames/zep-record-page.harness";
import { ZepRecordDialogHarness } from "~/components/frames/zep-record-dialog.harness";
import { ZepSideEditorHarness } from "~/components/frames/zep-side-editor/zep-side-editor.harness";
import { QuestionHarness } from "~/components/notices/questions/question.harness";
import { Abilities } from "~/models/abilities";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

const { unitView, unitAdd, unitEdit, dorvinAdmin, unitTypeView, unitTypeAdd, unitTypeEdit } = Abilities;
const { unitChangeAdminView, unitChangeAdminEdit } = Abilities;

describe("units", () => {
  const back = new TestSandbox();
  // Hides the browser's global of the same name throughout these tests. Each test assigns it anew.
  let window: HarnessLoader;
  // Takes a function rather than the loader itself, since `window` is still empty at this point
  // and changes with each test.
  const find = finder(() => window);
  const text = () => document.body.textContent;

  it("open in the tree branch by branch, also after a failure", async () => {
    window = await openPage("/units?tab=tree", [unitView]);
    const rows = () => [...document.querySelectorAll("zep-tree li")].map((row) => row.textContent.trim());
    // Until the button is there, the `!` lets the click throw and waitFor tries again. The first
    // click that succeeds ends the waiting, so a call toggles once.
    const toggle = (name: string) =>
      vi.waitFor(() => document.querySelector<HTMLElement>(`[aria-label="Toggle ${name}"]`)!.click());
    await vi.waitFor(() => expect(rows()).toHaveLength(1));
    const root = "İstanbul Genel Müdürlüğü";
    // The root is already on show, so this failure hits the reading of its children. The message
    // then takes a row of its own below the root.
    back.sandbox.switches.next({ path: "Units", status: 500 });
    await toggle(root);
    await vi.waitFor(() => expect(rows()[1]).toContain("Liste okunamadı"));
    document.querySelector<HTMLElement>(".failure button")!.click();
    // The root and the eight units right below it.
    await vi.waitFor(() => expect(rows()).toHaveLength(9));
    // Closed before its reply is there, opened again and closed once more, a branch leaves nothing behind.
    const branch = "Adana Akdeniz Bölge Müdürlüğü";
    back.sandbox.switches.next({ path: "Units", delay: 300 });
    // Starting from closed, three toggles open, close and open the branch, all while the first
    // reply is held back for 300 ms.
    for (let time = 0; time < 3; time++) await toggle(branch);
    // Seven units join the nine rows. Were both replies counted, there would be 23.
    await vi.waitFor(() => expect(rows()).toHaveLength(16));
    // Waits until the sandbox has nothing left to answer, then counts again, so that a late reply
    // can't slip in after the check.
    await back.settled();
    expect(rows()).toHaveLength(16);
    await toggle(root);
    await vi.waitFor(() => expect(rows()).toHaveLength(1));
    await toggle(root);
    // Nine and not sixteen: reopening the root reads new branches, and the one that was open below
    // it starts closed.
    await vi.waitFor(() => expect(rows()).toHaveLength(9));
  });

  describe("one by one", () => {
    // An existing unit opens for reading, so Edit has to be pressed before its fields can be
    // changed; a new one has no such step. The rights include those of a platform administrator
    // unless a test passes others.
    async function open(id: number | "new", rights = [unitView, unitAdd, unitEdit, dorvinAdmin]) {
      window = await openPage(`/units/${id}`, rights);
      const page = await find(ZepRecordPageHarness);
      if (id !== "new") await page.press("LCOD_LBL_EDIT");
      return page;
    }
    // Looked up again at each call, so the harness belongs to the page that is open now.
    const parent = () => window.getHarness(ZepAutoCompleteHarness.with({ label: "LCOD_LBL_PARENT" }));
    const roles = () => window.getHarness(ZepChipsAutocompleteHarness.with({ label: "LCOD_LBL_ROLES" }));

    it("get the roles of the region that they move to", async () => {
      const page = await open(41);
      // Remembered so that the unit can be moved away and back. Its five roles must survive that
      // round trip, as nothing has changed in the end.
      const former = await (await parent()).getValue();
      expect(await (await roles()).getChips()).toHaveLength(5);
      await (await parent()).pick("Gebze Şubesi");
      await (await parent()).pick(former);
      expect(await (await roles()).getChips()).toHaveLength(5);
      // This parent offers other roles, so the chosen ones are dropped, the page says why, and
      // just two can be picked.
      await (await parent()).pick("Güneydoğu İrtibat Bürosu", "irtibat");
      expect(await (await roles()).getChips()).toEqual([]);
      expect(text()).toContain("Üst birim değişti");
      expect(await (await roles()).getOptions()).toEqual(["Bakım Sorumlusu", "Saha Operatörü"]);
      await (await roles()).pick("Saha Operatörü");
      await page.press("LCOD_LBL_SAVE");
      // A unit is kept in two places, in its own table and in that of the "auth" side, and a move
      // has to reach both.
      expect(back.table("Unit").find(41)).toMatchObject({ ParentId: 9 });
      expect(back.table("Unit", "auth").find(41)).toMatchObject({ ParentId: 9 });
      // One row means that the five former roles are gone and the new one has been stored.
      expect(back.table("UnitToRole", "auth").where("UnitId", 41)).toHaveLength(1);
      expect(await (await roles()).getChips()).toEqual(["Saha Operatörü"]);
    });

    it("can't stand below themselves, and lose nothing when that is tried", async () => {
      const page = await open(3);
      // A second change beside the forbidden one, to show that a refused save leaves everything
      // typed in the form.
      await (await page.getField("LCOD_LBL_SHORT_NAME")).setValue("Marmara");
      await (await parent()).pick("Gebze Şubesi", "gebze");
      await page.press("LCOD_LBL_SAVE");
      await vi.waitFor(() =>
        expect(document.querySelector("app-warning-dialog")?.textContent).toContain("LCOD_LBL_UNIT_CONFLICT"),
      );
      expect(await (await page.getField("LCOD_LBL_SHORT_NAME")).getValue()).toBe("Marmara");
      expect(await (await parent()).getValue()).toBe("Gebze Şubesi");
      // The stored parent is still the former one, so the refusal came before anything was
      // written.
      expect(back.table("Unit").find(3)).toMatchObject({ ParentId: 1 });
    });

    it("become roots without a parent, and keep no number that is none", async () => {
      const page = await open(42);
      // Emptying the text takes the parent away, which ends up as null in both tables below.
      await (await parent()).type("");
      const phone = await window.getHarness(ZepPhonePickerHarness);
      await phone.setValue("");
      expect([await phone.getErrors(), await page.isDisabled("LCOD_LBL_SAVE")]).toEqual([
        ["Bu alan zorunludur."],
        true,
      ]);
      // Too short a number still lets Save be pressed and is turned down with a notice, whereas an
      // empty one disables the button.
      await phone.setValue("2365");
      await page.press("LCOD_LBL_SAVE");
      expect(back.notices).toEqual([["error", "LCOD_INVALID_PHONE_MESSAGE"]]);
      await phone.setValue("2365552020");
      const latitude = await page.getField("LCOD_LBL_LATITUDE");
      // The first is just below the lowest latitude of -90, the second far above 90, and the third
      // is no number.
      for (const wrong of ["-90.5", "39125", "north"]) {
        await latitude.setValue(wrong);
        expect(await page.isDisabled("LCOD_LBL_SAVE")).toBe(true);
      }
      await latitude.setValue("40.4168");
      // A decimal comma is taken as well as a point: this is stored as -3.7038.
      await (await page.getField("LCOD_LBL_LONGITUDE")).setValue("-3,7038");
      const code = await page.getField("LCOD_LBL_POSTAL_CODE");
      // Eight characters, where the field allows five.
      await code.setValue("SW1A 1AA");
      expect([await code.getErrors(), await page.isDisabled("LCOD_LBL_SAVE")]).toEqual([
        ["En fazla 5 karakter yazın."],
        true,
      ]);
      await code.setValue("35000");
      await page.press("LCOD_LBL_SAVE");
      const place = { Latitude: 40.4168, Longitude: -3.7038 };
      // The country code is put before the typed digits, so 2365552020 becomes +902365552020.
      expect(back.table("Unit").find(42)).toMatchObject({ ParentId: null, Phone: "+902365552020", ...place });
      expect(back.table("Unit", "auth").find(42)).toMatchObject({ ParentId: null });
    });

    it("are placed by administrators of the platform alone", async () => {
      // The same rights as the default but without `dorvinAdmin`, which is what locks the parent
      // and the roles.
      const page = await open(1, [unitView, unitAdd, unitEdit]);
      expect([await (await parent()).isDisabled(), await (await roles()).isDisabled()]).toEqual([true, true]);
      expect(await page.isDisabled("LCOD_LBL_SAVE")).toBe(true);
      expect(text()).toContain("Önce üst birim gerekli.");
    });

    it("can't be changed before their roles are known", async () => {
      // Fails the request to the "auth" side, while the unit's own data can still be read.
      back.sandbox.switches.next({ path: "auth-api/api/Units", status: 500 });
      window = await openPage("/units/43", [unitView, unitEdit]);
      const page = await find(ZepRecordPageHarness);
      // Trying again is the sole button. With Edit beside it, a unit could be saved without its
      // roles having been read.
      expect(await page.getButtons()).toEqual(["Yeniden Dene"]);
      await page.press("Yeniden Dene");
      expect(await page.getButtons()).toEqual(["LCOD_LBL_EDIT"]);
    });
  });

  it("have types, which show in the list as they are typed, until that is given up", async () => {
    window = await openPage("/units/types", [unitTypeView, unitTypeAdd, unitTypeEdit]);
    const list = await find(ZepListPageHarness);
    const names = async () => (await list.getTable()).getColumn();
    await vi.waitFor(async () => expect(await names()).toContain("Şantiye"));
    // The list is ordered by id, so the row keeps its place when its name changes, and the index
    // serves for the whole test.
    const place = (await names()).indexOf("Şantiye");
    await (await (await list.getTable()).getActions("LCOD_LBL_UNIT_TYPE"))[place].click();
    const editor = await find(ZepSideEditorHarness);
    const flag = () => document.querySelector<HTMLButtonElement>("unit-type-editor [role=switch]")!;
    // The type is open for reading, so its switches are locked until Edit is pressed.
    expect(flag().disabled).toBe(true);
    await editor.press("LCOD_LBL_EDIT");
    const name = await window.getHarness(ZepMultiLangTextHarness);
    await name.setValue("tr", "Saha");
    flag().click();
    document.querySelector<HTMLElement>("zep-icon-field button")!.click();
    const icons = await find(ZepIconSelectDialogHarness);
    await icons.choose("Diğer");
    await icons.press("LCOD_LBL_SAVE");
    // The icon dialog closes after a moment; the test goes on once its container has left the
    // page.
    await vi.waitFor(() => expect(document.querySelector("mat-dialog-container")).toBeNull());
    // Nothing has been saved yet: this name comes from the draft. Cancel empties the draft, and
    // the stored name is back.
    expect((await names())[place]).toBe("Saha");
    await editor.press("LCOD_LBL_CANCEL");
    expect((await names())[place]).toBe("Şantiye");

    await editor.press("LCOD_LBL_EDIT");
    // A blank counts as no name, so Save is locked.
    await name.setValue("tr", " ");
    expect(await editor.isDisabled("LCOD_LBL_SAVE")).toBe(true);
    await name.setValue("tr", "Saha");
    await editor.press("LCOD_LBL_SAVE");
    // The name is stored in a table of its own, and its row leads to the type that was saved.
    const [{ UnitTypeId }] = back.table("UnitTypeTranslation").where("Value", "Saha");
    expect(back.table("UnitType").find(UnitTypeId)).toMatchObject({ MapView: true, IconColorCode: "#8a5a00" });

    // The next one is read first, whatever became of this one.
    await editor.press("LCOD_LBL_EDIT");
    // Opens the next row while the former type is still being edited. The locked switch shows that
    // editing did not carry over.
    await (await (await list.getTable()).getActions("LCOD_LBL_UNIT_TYPE"))[place + 1].click();
    expect(flag().disabled).toBe(true);
  });

  it("take in machines once an administrator agrees", async () => {
    // Picked out before anything is answered. Its records are searched again at the end, when they
    // no longer have this status.
    const pending = back.table("UnitChangeRequests").where("ChangeStatus", "Create");
    const answers = async () => {
      const list = await find(ZepListPageHarness);
      // The list fills after the page has opened, and an empty table would offer no action to
      // click.
      await vi.waitFor(async () => expect(await (await list.getTable()).getColumn()).not.toHaveLength(0));
      return (await list.getTable()).getActions("LCOD_LBL_ANSWER_CHANGE_REQUEST");
    };
    window = await openPage("/units/unit-change-requests-admin", [unitChangeAdminView, unitChangeAdminEdit]);
    const count = (await answers()).length;
    expect(count).toBeGreaterThan(0);
    await (await answers())[0].click();
    const dialog = await find(ZepRecordDialogHarness);
    expect(await dialog.isDisabled("LCOD_LBL_SAVE")).toBe(true);
    await (await window.getHarness(ZepChoiceFieldHarness)).choose("LCOD_LBL_UNIT_CHANGE_APPROVED");
    await (await window.getHarness(ZepLongTextHarness)).setValue("Friday");
    // One round of saving: press, answer the question, and wait until it has gone, so that the
    // next round can't find the old one.
    const answer = async (isYes: boolean) => {
      await dialog.press("LCOD_LBL_SAVE");
      await (await find(QuestionHarness)).answer(isYes);
      await vi.waitFor(async () => expect(await window.getAllHarnesses(QuestionHarness)).toEqual([]));
    };
    // Saying no must leave the dialog open with its answer, since the next rounds press Save in
    // that same dialog.
    await answer(false);
    // Set after the refusal, so the failure meets the first round that really sends something. The
    // round after it repeats the save without typing anything again.
    back.sandbox.switches.next({ method: "PATCH", path: "UnitChangeRequests", status: 500 });
    await answer(true);
    await vi.waitFor(() => expect(back.notices).toEqual([["error", "LCOD_LBL_UNIT_CHANGE_REQUEST_UPDATE_FAILED"]]));
    await answer(true);
    // The text typed above tells this request from the others.
    const answered = pending.find(({ AdminChangeResult }) => AdminChangeResult === "Friday")!;
    expect(answered["ChangeStatus"]).toBe("Approved");
    const { ProductId, UnitTypeId: type, NewUnitId: UnitId } = answered;
    const places = back.table("ProductToUnitToUnitType").where(["ProductId", "UnitTypeId"], [ProductId, type]);
    // Exactly one place for this product and type, and it is the unit that was asked for. A second
    // row would mean that the machine stands in two units.
    expect(places).toMatchObject([{ UnitId }]);
    await vi.waitFor(async () => expect(await answers()).toHaveLength(count - 1));
  });

  it("keep what somebody else has answered while an administrator was about to", async () => {
    const [request] = back.own("UnitChangeRequests");
    // Puts the request back to unanswered, which makes it the one entry of the list.
    back.table("UnitChangeRequests").update(request, { ChangeStatus: "Create", AdminChangeResult: null });
    window = await openPage("/units/unit-change-requests-admin", [unitChangeAdminView, unitChangeAdminEdit]);
    const answers = async () => (await (await find(ZepListPageHarness)).getTable()).getActions("LCOD_LBL_ANSWER_CHANGE_REQUEST"); // prettier-ignore
    await vi.waitFor(async () => expect(await answers()).toHaveLength(1));
    await (await answers())[0].click();
    await (await find(ZepChoiceFieldHarness)).choose("LCOD_LBL_UNIT_CHANGE_DENIED");
    await (await window.getHarness(ZepLongTextHarness)).setValue("Full");
    const answer = { ChangeStatus: "Approved", AdminChangeResult: "Fine" };
    // Written while the dialog is open, as if another administrator had been quicker. The dialog
    // still holds the denial.
    back.table("UnitChangeRequests").update(request, answer);
    await (await find(ZepRecordDialogHarness)).press("LCOD_LBL_SAVE");
    await (await find(QuestionHarness)).answer(true);
    await vi.waitFor(async () => expect(await answers()).toHaveLength(0));
    // The other answer stands: neither the denial nor "Full" has replaced it. The notice names the
    // status that won, and the request leaves the list.
    expect(request).toMatchObject(answer);
    expect(back.notices).toEqual([["error", expect.stringContaining("LCOD_LBL_UNIT_CHANGE_APPROVED")]]);
  });
});
