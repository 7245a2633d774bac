/*
 * Tests the features page against a sandbox in the place of the back end. The tests work the list
 * and the editor through harnesses, as a user would, and compare what shows with what the tables
 * hold. Switches make single requests fail or lose their answers, and rows written straight into
 * the tables stand for the work of other users. The main concern is that values are neither lost
 * nor stored twice when saving is tried again.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepChipsAutocompleteHarness } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.harness";
import { ZepMultiLangTextHarness } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepSideEditorHarness } from "~/components/frames/zep-side-editor/zep-side-editor.harness";
import { QuestionHarness } from "~/components/notices/questions/question.harness";
import { Abilities } from "~/models/abilities";
import { FeatureValueService } from "~/providers/entities/feature-value.service";
import { openPage } from "~/testing/open-page";
import { press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";

const parent = ZepAutoCompleteHarness.with({ label: "LCOD_LBL_PARENT_FEATURE" });
const parentValue = ZepAutoCompleteHarness.with({ label: "LCOD_LBL_PARENT_FEATURE_VALUE" });

describe("the features", () => {
  const back = new TestSandbox({ vehicles: 2 });
  let window: HarnessLoader;
  // Looked up anew for each use, as the editor takes the field away while values load and a
  // harness kept from before would point to the old one.
  const chips = () => window.getHarness(ZepChipsAutocompleteHarness);

  // With a name it opens that feature and starts editing; without one it begins a new feature.
  async function open(name?: string) {
    window = await openPage("/features", [Abilities.featureView, Abilities.featureAdd, Abilities.featureEdit]);
    const list = await vi.waitFor(() => window.getHarness(ZepListPageHarness));
    if (name) {
      await list.search(name);
      // Takes the first row found, so the name has to bring the wanted feature to the top.
      await (await (await list.getTable()).getActions("LCOD_LBL_DETAIL"))[0].click();
    } else await (await list.getAdd())!.click();
    const editor = await window.getHarness(ZepSideEditorHarness);
    if (name) await editor.press("LCOD_LBL_EDIT");
    return editor;
  }
  /** The names of a feature's values with their ids and the value that they stand under. */
  const valuesOf = (name: string) => {
    // An unknown name leaves `feature` undefined and the next line throws. After a feature is
    // renamed, its values must be asked for by the new name.
    const [feature] = back.table("FeatureTranslation").where("Value", name);
    const values = back.table("FeatureValue").where("FeatureId", feature["FeatureId"]);
    return values.map(({ Id, ParentId }) => {
      const [first] = back.table("FeatureValueTranslation").where("FeatureValueId", Id);
      return [first["Value"], Id, ParentId] as const;
    });
  };

  it("keep all values when one is added under a value of another feature, also when the first try fails", async () => {
    const before = valuesOf("Ataşman Modeli");
    const editor = await open("Ataşman Modeli");
    await (await window.getHarness(parentValue)).pick("Ormaks");
    expect(await (await chips()).getChips()).toHaveLength(14);
    await (await chips()).type("OX 520");
    await (await chips()).leave();
    await (await window.getHarness(ZepMultiLangTextHarness)).setValue("tr", "Model");
    // The editor stores the values before the feature itself. So this failure comes when the new
    // value is already there, but the feature still has its old name.
    back.sandbox.switches.next({ path: "Features", method: "PATCH", status: 500, times: 1 });
    await editor.press("LCOD_LBL_SAVE");
    // Cuts off as many rows as there were before. What is left has to be one value, under the same
    // parent value as the first of the old ones, and `more` has to be empty.
    const [added, ...more] = valuesOf("Ataşman Modeli").slice(before.length);
    expect([added[0], added[2], more]).toEqual(["OX 520", before[0][2], []]);
    await editor.press("LCOD_LBL_SAVE");
    // The feature now answers to its new name. As `added` holds the id, a value stored a second
    // time would show.
    expect(valuesOf("Model")).toEqual([...before, added]);
  });

  it("are stored once, though their values are refused at first", async () => {
    const editor = await open();
    await (await window.getHarness(ZepMultiLangTextHarness)).setValue("tr", "Kova Tipi");
    await (await chips()).type("Kaya");
    await (await chips()).leave();
    // It stands elsewhere and joins as a value of this feature.
    await (await chips()).pick("Beyaz");
    // Adding takes two requests, first the feature and then its values. Only the second is
    // refused, so the feature exists after the first press.
    back.sandbox.switches.next({ path: "UpdateFeatureValueByFeature", status: 409, times: 1 });
    await editor.press("LCOD_LBL_ADD");
    // Both chips outlast the failure, so the user needn't enter them again.
    expect(await (await chips()).getChips()).toHaveLength(2);
    await editor.press("LCOD_LBL_ADD");
    // The second press has to change the feature that the first one made; adding again would give
    // two of this name.
    expect(back.table("FeatureTranslation").where("Value", "Kova Tipi")).toHaveLength(1);
    expect(valuesOf("Kova Tipi").map(([name]) => name)).toEqual(["Kaya", "Beyaz"]);
  });

  it("keep what others have added, and get new values once, also from elsewhere, though the answer was lost", async () => {
    const [first, ...before] = valuesOf("Renk");
    const editor = await open("Renk");
    await (await chips()).removeChip(0);
    await (await chips()).type("Mavi");
    await (await chips()).leave();
    await (await chips()).pick("Ormaks");
    // From here to the insert of the name, another user adds "Yeşil" while the editor is open and
    // knows nothing of it.
    const { FeatureId } = back.table("FeatureValue").find(first[1])!;
    const { Id } = back.table("FeatureValue").insert({ FeatureId, ParentId: null });
    back.table("FeatureValueTranslation").insert({ FeatureValueId: Id, LanguageCode: "tr", Value: "Yeşil" });
    // The back end stores the values but the editor never hears of it, so it can't know the new
    // ids when the user saves again.
    back.sandbox.switches.next({ path: "UpdateFeatureValueByFeature", lost: true });
    await editor.press("LCOD_LBL_SAVE");
    const sent = valuesOf("Renk");
    // The removed first value is gone. "Yeşil" comes before "Mavi" and "Ormaks" because it was in
    // the table before the save.
    expect(sent.map(([name]) => name)).toEqual([...before.map(([name]) => name), "Yeşil", "Mavi", "Ormaks"]);
    await editor.press("LCOD_LBL_SAVE");
    // The rows are compared with their ids, so values made anew under the same names would fail
    // here.
    expect([valuesOf("Renk"), back.notices.at(-1)]).toEqual([sent, ["success", "LCOD_LBL_FEATURE_UPDATED_SUCCESS"]]);
  });

  it("keep their values when they get a parent, until one of its values is chosen", async () => {
    const before = valuesOf("Kabin");
    const editor = await open("Kabin");
    await (await window.getHarness(parent)).pick("Mülkiyet");
    // A parent alone changes nothing in the list: the values under none show until one of the
    // parent's values is picked.
    expect(await (await chips()).getChips()).toEqual(["Kapalı", "Açık"]);
    await (await window.getHarness(parentValue)).pick("Kiralık");
    await (await chips()).type("Yarım");
    await (await chips()).leave();
    back.sandbox.switches.next({ path: "UpdateFeatureValueByFeature", lost: true });
    await editor.press("LCOD_LBL_SAVE");
    const sent = valuesOf("Kabin");
    await editor.press("LCOD_LBL_SAVE");
    // Of the three rows the first two are the old ones, unchanged, and the third is "Yarım". The
    // second save leaves all three as they are.
    expect([valuesOf("Kabin"), sent.slice(0, 2), sent.length]).toEqual([sent, before, 3]);
  });

  it("lose what was added under one value, or none, by the choice of another only with a yes", async () => {
    await open("Sözleşme");
    const under = await window.getHarness(parentValue);
    // Expects a question each time, so there must be an unsaved chip before it is called.
    const choose = async (name: string, answer: boolean) => {
      await under.getOptions();
      await press(name, "mat-option");
      await (await vi.waitFor(() => window.getHarness(QuestionHarness))).answer(answer);
    };
    // Each row has the value chosen so far, the next one and the chips expected under it. The
    // second row starts where the first ends, at "Kiralık", so their order matters.
    for (const [former, chosen, values] of [
      ["", "Kiralık", ["Aylık", "Yıllık"]],
      ["Kiralık", "Taşeron", ["Sefer Başına", "Saatlik"]],
    ] as const) {
      const before = await (await chips()).getChips();
      await (await chips()).type("Günlük");
      await (await chips()).leave();
      await choose(chosen, false);
      // After a no the editor puts the former value back, and the unsaved chip stays.
      await vi.waitFor(async () => expect(await under.getValue()).toBe(former));
      expect(await (await chips()).getChips()).toEqual([...before, "Günlük"]);
      await choose(chosen, true);
      // The editor doesn't wait for the values it reads after a yes, so the test has to.
      await vi.waitFor(async () => expect(await (await chips()).getChips()).toEqual(values));
    }
  });

  it("can't be saved before the values under another value are known", async () => {
    const editor = await open("Sözleşme");
    await (await window.getHarness(parentValue)).pick("Kiralık");
    expect(await (await chips()).getChips()).toHaveLength(2);
    // Set only after the first choice, so that the read for "Kiralık" goes through.
    const read = vi.spyOn(TestBed.inject(FeatureValueService), "getByParentAndFeature");
    const late = Promise.withResolvers<never>();
    // Holds up one call alone. The retry below reaches the real method and gets the values.
    read.mockReturnValueOnce(late.promise);
    await (await window.getHarness(parentValue)).pick("Taşeron");
    expect(await editor.isDisabled("LCOD_LBL_SAVE")).toBe(true);
    late.reject(new Error("The line was cut."));
    await vi.waitFor(() => expect(document.querySelector("zep-failure")).not.toBeNull());
    // A failed read blocks saving just as a running one does, since the values there are still
    // unknown.
    expect(await editor.isDisabled("LCOD_LBL_SAVE")).toBe(true);
    document.querySelector<HTMLElement>("zep-failure button")!.click();
    await vi.waitFor(async () => expect(await (await chips()).getChips()).toEqual(["Sefer Başına", "Saatlik"]));
    expect(await editor.isDisabled("LCOD_LBL_SAVE")).toBe(false);
  });

  it("say what is lost when others have chosen another parent", async () => {
    const editor = await open("Sözleşme");
    await (await window.getHarness(parentValue)).pick("Kiralık");
    await (await chips()).type("Günlük");
    await (await chips()).leave();
    const before = valuesOf("Sözleşme");
    const [{ FeatureId }] = back.table("FeatureTranslation").where("Value", "Sözleşme");
    const features = back.table("Feature");
    // Takes the parent away behind the editor's back, so "Kiralık" no longer belongs to the parent
    // of this feature.
    features.update(features.find(FeatureId)!, { ParentId: null });
    await editor.press("LCOD_LBL_SAVE");
    // The notice has to end with the label that the editor gives to the values under a parent's
    // value, and nothing may have been stored.
    expect([back.notices.at(-1), valuesOf("Sözleşme")]).toEqual([
      ["error", expect.stringMatching(/: LCOD_LBL_FEATURE_VALUE$/)],
      before,
    ]);
  });
});
