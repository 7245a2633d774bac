/*
 * Drives the translation pages through component harnesses against a sandboxed back end. Each test
 * opens a page, and the helpers then look up its list, dialog and fields in the window that was
 * opened. Saves are made to fail once on purpose, to see that typed texts survive and that a
 * second try goes through.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { MatTabGroupHarness } from "@angular/material/tabs/testing";

import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepLongTextHarness } from "~/components/fields/zep-long-text/zep-long-text.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { Abilities } from "~/models/abilities";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

describe("translations", () => {
  const back = new TestSandbox({ vehicles: 2 });
  let window: HarnessLoader;

  // Has to come first in each test: the helpers below read the window that is set here. The list
  // page may appear later than the address is opened, hence the waiting.
  async function open(address: string, right: Abilities) {
    window = await openPage(address, [right]);
    await vi.waitFor(() => window.getHarness(ZepListPageHarness));
  }
  const getTable = async () => (await window.getHarness(ZepListPageHarness)).getTable();
  const getDialog = () => vi.waitFor(() => window.getHarness(ZepFormDialogHarness));
  // Unlike getDialog this doesn't wait, so the dialog must be there before a field is asked for.
  const getField = (label: string | RegExp) => window.getHarness(ZepTextFieldHarness.with({ label }));

  it.each([
    ["ROLE", "RoleTranslation"],
    ["ATTRIBUTE", "AttributeTranslation"],
    ["FEATURE", "FeatureTranslation"],
    ["FEATURE_VALUE", "FeatureValueTranslation"],
    ["PARAMETER", "ParameterTranslation"],
    ["PRODUCT_TYPE", "ProductTypeTranslation"],
    ["UNIT_TYPE", "UnitTypeTranslation"],
    ["FAULT", "FaultTranslation"],
  ])("of the kind %s are corrected where they were read", async (kind, list) => {
    await open("/translations", Abilities.translationView);
    await (await window.getHarness(MatTabGroupHarness)).selectTab({ label: `LCOD_LBL_${kind}_TRANSLATION` });
    const [edit] = await (await getTable()).getActions("LCOD_LBL_EDIT");
    await edit.click();
    const dialog = await getDialog();
    const [text, other] = [`Nuevo ${kind}`, `New ${kind}`];
    // Read before the row is changed below, as this text is what finds the row in the table.
    const english = await (await getField("English")).getValue();
    // The texts of roles are kept in the tables of "auth", those of the other kinds in "system".
    const names = back.table(list, kind === "ROLE" ? "auth" : "system");
    // Somebody else writes in another language meanwhile.
    names.update(names.where("Value", english)[0], { Value: other });
    await (await getField("Español")).setValue(text);
    // Only the next PATCH fails: the first press of OK meets the error, the second one is let
    // through.
    back.sandbox.switches.next({ method: "PATCH", status: 500, times: 1 });
    await dialog.press("LCOD_LBL_OK");
    expect(await (await getField("Español")).getValue()).toBe(text);
    await dialog.press("LCOD_LBL_OK");
    // Both texts must be in the row. The English one was changed after the dialog had read the
    // record, so a save that sent back the old English text would lose "New FAULT" and fail here.
    await vi.waitFor(async () =>
      expect((await (await getTable()).getRows())[0]).toEqual(expect.arrayContaining([text, other])),
    );
  });

  it("are read once, whenever the languages come", async () => {
    const reads = vi.spyOn(back.sandbox.switches, "surprise");
    const read = (path: RegExp) => reads.mock.calls.filter(([, url]) => path.test(url)).length;
    await open("/translations", Abilities.translationView);
    await vi.waitFor(async () => expect(await (await getTable()).getRows()).not.toHaveLength(0));
    // Counting waits until the back end has settled, so that a late second request would be
    // counted as well.
    await back.settled();
    expect([read(/api\/Roles/), read(/api\/Languages/)]).toEqual([1, 1]);
  });

  it("of the interface are corrected one by one, and added in all languages at once", async () => {
    await open("/translations/system", Abilities.dorvinAdmin);
    const list = await window.getHarness(ZepListPageHarness);
    await list.search("LCOD_LBL_ABOUT");
    const [edit] = await (await getTable()).getActions("LCOD_LBL_EDIT");
    await edit.click();
    const first = await getDialog();
    await (await window.getHarness(ZepLongTextHarness)).setValue("Ben");
    await first.press("LCOD_LBL_OK");
    await vi.waitFor(async () => expect(await (await getTable()).getColumn(2)).toContain("Ben"));

    await (await list.getAdd())!.click();
    await vi.waitFor(() => getField("LCOD_LBL_NAME"));
    const dialog = await getDialog();
    await (await getField("LCOD_LBL_NAME")).setValue("LCOD_LBL_NOT_YET_THERE");
    // Neither an empty text nor a blank one counts as a text in some language, so adding stays
    // disabled.
    for (const none of ["", " "]) {
      await (await getField("English")).setValue(none);
      expect(await dialog.isDisabled("LCOD_LBL_ADD")).toBe(true);
    }
    await (await getField("English")).setValue("New");
    // A blank text beside a real one doesn't hinder adding, but no Spanish row may come of it: the
    // expected list at the end has the English row alone, and its length counts.
    await (await getField("Español")).setValue(" ");
    back.sandbox.switches.next({ path: "add-translations", status: 500, times: 1 });
    await dialog.press("LCOD_LBL_ADD");
    // After the failed try nothing was restarted and the typed text is still in its field.
    expect([back.restarts, await (await getField("English")).getValue()]).toEqual([[], "New"]);
    await dialog.press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(back.restarts).toEqual(["here"]));
    expect(back.table("Translation").where("Code", "LCOD_LBL_NOT_YET_THERE")).toMatchObject([
      { LanguageCode: "en", Value: "New" },
    ]);
  });
});
