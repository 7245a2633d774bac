import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepMultiLangTextHarness } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepSideEditorHarness } from "~/components/frames/zep-side-editor/zep-side-editor.harness";
import { Abilities } from "~/models/abilities";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

describe("the attributes", () => {
  new TestSandbox({ vehicles: 2 });
  it("get a new one with its name and its format, which is found in whatever letters", async () => {
    const window = await openPage("/attributes", [Abilities.attributeView, Abilities.attributeAdd]);
    const list = await vi.waitFor(() => window.getHarness(ZepListPageHarness));
    await (await list.getAdd())!.click();
    const editor = await window.getHarness(ZepSideEditorHarness);
    await (await window.getHarness(ZepMultiLangTextHarness)).setValue("tr", "Isıtıcı");
    const format = await window.getHarness(ZepAutoCompleteHarness);
    await format.type("Sayı");
    expect(await editor.isDisabled("LCOD_LBL_ADD")).toBe(true);
    await format.pick("LCOD_LBL_FORMAT_NUMBER");
    await editor.press("LCOD_LBL_ADD");
    await list.search("ISITICI");
    expect(await (await list.getTable()).getRows()).toEqual([["Isıtıcı", "LCOD_LBL_FORMAT_NUMBER"]]);
  });
});
