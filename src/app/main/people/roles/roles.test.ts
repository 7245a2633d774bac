/*
 * Drives the role pages through their harnesses against a sandbox, and compares what is on the
 * screen with what the sandbox has stored. The first tests edit the rights and name of a role,
 * with failures thrown in between; a later one exports a role and makes another from its file.
 * Failures are ordered beforehand through the sandbox's switches, so the order of switch and click
 * matters. The last cases check the file reader alone.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { Router } from "@angular/router";

import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepMultiLangTextHarness } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { Abilities } from "~/models/abilities";
import { chooseFile } from "~/testing/choose-file";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";
import { savedFiles } from "~/testing/saved-files";
import { rightsIn } from "./permission-file";

const { roleView, roleAdd, roleEdit } = Abilities;

describe("roles", () => {
  const back = new TestSandbox({ vehicles: 2 });
  const saved = savedFiles();
  // Reads the store at the time of the call, so a result kept before a save can serve as the
  // former state.
  const rightsOf = (RoleId: unknown) =>
    back
      .table("RoleToAbility", "auth")
      .where("RoleId", RoleId as number)
      .map(({ AbilityId }) => AbilityId);
  let window: HarnessLoader;
  // The finder gets a function, as window is set anew within the tests.
  const find = finder(() => window);

  // Both lists are sections of the same component, and the class "other" is what tells them apart.
  const side = (name: "granted" | "other") =>
    document.querySelector<HTMLElement>(`role-abilities section${name === "other" ? ".other" : ":not(.other)"}`)!;
  const names = (name: "granted" | "other") =>
    [...side(name).querySelectorAll("li b")].map((row) => row.textContent.trim());
  // Setting the value alone tells Angular nothing, hence the event. Asking for harnesses
  // afterwards waits until the page has settled; callers need the waiting, not the buttons.
  const type = (name: "granted" | "other", text: string) => {
    const box = side(name).querySelector("input")!;
    box.value = text;
    box.dispatchEvent(new Event("input"));
    return window.getAllHarnesses(MatButtonHarness);
  };
  // Takes the first row that contains the text, and fails loudly if there is none in sight.
  const mark = (name: "granted" | "other", right: string) =>
    [...side(name).querySelectorAll("li")].find((row) => row.textContent.includes(right))!.click();
  // The text is a pattern, so a part of the button's label is enough.
  const press = async (text: string) =>
    (await window.getHarness(MatButtonHarness.with({ text: new RegExp(text) }))).click();

  it("get exactly the marked rights that are in sight, and store all they have", async () => {
    window = await openPage("/roles/4", [roleView, roleEdit]);
    const page = await find(ZepDetailPageHarness);
    const former = rightsOf(4);
    // Turkish lower case turns "KULLANICI" into "kullanıcı", which the row contains. Plain lower
    // case would give "kullanici" and find nothing.
    await type("other", "KULLANICI");
    expect(names("other")).toContain("Kullanıcılar – ekleme");
    // This click comes before editing has begun and must have no effect.
    mark("other", "Kullanıcılar – ekleme");
    await page.press("LCOD_LBL_EDIT");
    // Nothing can be marked while the role is only read.
    expect(side("other").querySelectorAll("[aria-selected=true]")).toHaveLength(0);
    mark("other", "Kullanıcılar – ekleme");
    // Two rows are marked, but the next filter hides this one, so it must stay where it is when
    // the other moves.
    mark("other", "Kullanıcılar – silme");
    await type("other", "ekleme");
    await type("granted", "görüntüleme");
    await press("Ver");
    // The new row doesn't match "görüntüleme", the filter on this side, and must still be seen at
    // the end.
    expect(names("granted").at(-1)).toBe("Kullanıcılar – ekleme");
    await type("granted", "giriş");
    mark("granted", "Giriş");
    await press("Kaldır");
    // The first save is refused, to show that the store stays untouched while the moved rows
    // remain on the screen.
    back.sandbox.switches.next({ path: "Roles", method: "PATCH", status: 409 });
    await page.press("LCOD_LBL_SAVE");
    expect([rightsOf(4), names("other").at(-1)]).toEqual([former, "Giriş ve profil"]);
    await page.press("LCOD_LBL_SAVE");
    // Right 3 went and 79 came. Both sides are sorted the same way, so the default order by text
    // does no harm here.
    expect(rightsOf(4).toSorted()).toEqual([...former.filter((right) => right !== 3), 79].toSorted());
    const all = back.table("Ability", "auth").all().length;
    // One right less and one more leaves the number as it was. The full lengths also prove that
    // the filters were emptied after the save, since a filter left over would shorten a list.
    expect([names("granted").length, names("other").length]).toEqual([former.length, all - former.length]);
  });

  it("don't get back what somebody else took away meanwhile, and keep their new name", async () => {
    window = await openPage("/roles/5", [roleView, roleEdit]);
    const page = await find(ZepDetailPageHarness);
    await page.press("LCOD_LBL_EDIT");
    await (await window.getHarness(ZepMultiLangTextHarness)).setValue("tr", "Gece Vardiyası");
    // This is kept before the removal below, so its first entry is the grant that somebody else
    // takes away.
    const former = rightsOf(5);
    const grants = back.table("RoleToAbility", "auth");
    grants.remove(grants.where("RoleId", 5)[0]);
    // What can't be compared isn't sent.
    back.sandbox.switches.next({ path: "Roles/5", method: "GET", status: 500 });
    // The page reads the role again before it sends its changes. That read fails here, so the save
    // ends with a notice.
    await page.press("LCOD_LBL_SAVE");
    expect(back.notices).toEqual([["error", expect.stringContaining("Kayıt okunamadı") as string]]);
    await page.press("LCOD_LBL_SAVE");
    // The draft still holds the removed right, but the user didn't add it, so the save must not
    // bring it back.
    expect(rightsOf(5).toSorted()).toEqual(former.slice(1).toSorted());
    expect(back.table("RoleTranslation", "auth").where("Value", "Gece Vardiyası")).toHaveLength(1);
  });

  it("can't be changed before all rights are known, and need one name alone", async () => {
    // The role itself can be read; it is the list of rights that fails, and with it the whole
    // page.
    back.sandbox.switches.next({ path: "Abilities", status: 500 });
    window = await openPage("/roles/6", [roleView, roleEdit]);
    const page = await find(ZepDetailPageHarness);
    // Retry is the one button left, so editing can't begin without the rights.
    expect(await page.getButtons()).toEqual(["Yeniden Dene"]);
    await page.press("Yeniden Dene");
    await page.press("LCOD_LBL_EDIT");
    expect(await page.isDisabled("LCOD_LBL_SAVE")).toBe(false);
    // Two blanks count as no name.
    await (await window.getHarness(ZepMultiLangTextHarness)).setValue("tr", "  ");
    expect(await page.isDisabled("LCOD_LBL_SAVE")).toBe(true);
  });

  it("leave as a file, from which others are made", async () => {
    window = await openPage("/roles", [roleView, roleAdd]);
    const list = await find(ZepListPageHarness);
    // Index 2 is the third row, which is role 3, as the list is ordered by Id.
    const exports = () => vi.waitFor(async () => (await (await list.getTable()).getActions("LCOD_LBL_EXPORT_JSON"))[2]);
    await (await exports()).click();
    await vi.waitFor(() => expect(saved).toHaveLength(1));
    const text = await saved[0].file.text();
    // Sorted as numbers, because the default would put 10 before 9.
    const inOrder = rightsOf(3).toSorted((one, other) => Number(one) - Number(other));
    expect([saved[0].name, text]).toEqual(["Bakım Sorumlusu.json", `[[${inOrder.join(",")}]]`]);

    document.querySelector<HTMLElement>("zep-list-page [aria-label=LCOD_LBL_IMPORT_JSON]")!.click();
    const dialog = await find(ZepFormDialogHarness);
    const name = await window.getHarness(ZepTextFieldHarness.with({ label: "LCOD_LBL_ROLE_NAME" }));
    // The name of the file is proposed as that of the role, even though {} offers no list of
    // rights and can't be saved.
    await chooseFile(new File(["{}"], "Vardiya.json"));
    await vi.waitFor(async () => expect(await name.getValue()).toBe("Vardiya"));
    expect(await dialog.isDisabled("LCOD_LBL_SAVE")).toBe(true);
    await chooseFile(new File([saved[0].file], saved[0].name));
    await vi.waitFor(async () => expect(await name.getValue()).toBe("Bakım Sorumlusu"));
    await name.setValue("Kopya");
    // The first attempt fails, and the dialog must stay open with the typed name.
    back.sandbox.switches.next({ path: "Roles", method: "POST", status: 500 });
    await dialog.press("LCOD_LBL_SAVE");
    expect(await name.getValue()).toBe("Kopya");
    await dialog.press("LCOD_LBL_SAVE");
    // The id is given by the store, so the new role is looked up by its name.
    const [{ RoleId }] = back.table("RoleTranslation", "auth").where("Value", "Kopya");
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/roles/${String(RoleId)}`));
    expect(rightsOf(RoleId)).toEqual(inOrder);
  });

  // The first inner list counts: [[5,7],[9]] gives 5 and 7, and the 9 is ignored. Other arrays and
  // objects give no rights, while null and broken JSON give undefined.
  it.each([
    ["[[5,7],[9]]", [5, 7]],
    ["[[]]", []],
    ["[5,7]", []],
    ['{"a":[1]}', []],
    ["null", undefined],
    ["[[5", undefined],
  ])("take %s as %j", (text, rights) => expect(rightsIn(text)).toEqual(rights));
});
