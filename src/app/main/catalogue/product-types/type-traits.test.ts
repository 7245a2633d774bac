/*
 * Tests the attribute and feature tabs of a product type through their harnesses, against a
 * sandbox back end with tables that can be read directly. Each test finds its type by name, opens
 * a tab with open and works on it as a user would. The results are checked in the shown list, in
 * the tables or in both, since a list alone wouldn't reveal a duplicate or a lost record.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import type { Type } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter } from "@angular/router";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepChipsAutocompleteHarness } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.harness";
import { ZepMultiLangTextHarness } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepSideEditorHarness } from "~/components/frames/zep-side-editor/zep-side-editor.harness";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { TestSandbox } from "~/testing/sandbox";
import { AttributeComponent } from "./attribute.component";
import { FeatureComponent } from "./feature.component";

describe("a product type", () => {
  const back = new TestSandbox({ vehicles: 2 });
  // The name must exist in the sandbox: without a match, reading from the first row throws.
  const typeNamed = (name: string) =>
    back.table("ProductTypeNameTranslation").where("Value", name)[0]["ProductTypeId"] as number;
  let window: HarnessLoader;

  // Abilities and providers are set before the component is created, as it may read them while it
  // is built. Sets window as well, so a test can use that only after this call.
  async function open(tab: Type<unknown>, productTypeId: number, ParentId: number | null = null) {
    Configure.setAbilities([String(Abilities.productTypeEdit)]);
    TestBed.configureTestingModule({ imports: [MatIconTestingModule], providers: [provideRouter([])] });
    const fixture = TestBed.createComponent(tab);
    fixture.componentRef.setInput("productTypeId", productTypeId);
    // Given to the feature tab alone; ParentId is null unless a test passes one, which makes the
    // type a topmost one.
    if (tab === FeatureComponent) fixture.componentRef.setInput("productType", { ParentId });
    // Searches the whole document, so that overlays outside the fixture's element, such as the
    // options of an autocomplete, are found too.
    window = TestbedHarnessEnvironment.documentRootLoader(fixture);
    return window.getHarness(ZepListPageHarness);
  }

  it("gets attributes that there are, or one new one, however often the link is refused", async () => {
    const id = typeNamed("Paletli Ekskavatör");
    const list = await open(AttributeComponent, id);
    const names = async () => (await list.getTable()).getColumn();
    await (await list.getAdd())!.click();
    // No button for the way is pressed before this, so the test also shows that the editor starts
    // with picking.
    await (await window.getHarness(ZepChipsAutocompleteHarness)).pick("Klima Var");
    await (await window.getHarness(ZepSideEditorHarness)).press("LCOD_LBL_ADD");
    expect(await names()).toContain("Klima Var");

    // The next one is written down at once.
    await (await list.getAdd())!.click();
    const editor = await window.getHarness(ZepSideEditorHarness);
    await (await window.getHarness(ZepMultiLangTextHarness)).setValue("tr", "Kule Boyu");
    await (await window.getHarness(ZepAutoCompleteHarness)).pick("LCOD_LBL_FORMAT_NUMBER", "");
    // Refuses the link once, after the attribute itself has been stored. The first press therefore
    // ends halfway, and the second has to finish with the link alone.
    back.sandbox.switches.next({ path: "AddAttributes", status: 500, times: 1 });
    await editor.press("LCOD_LBL_ADD");
    await editor.press("LCOD_LBL_ADD");
    // The name in the list proves the link; the single translation row proves that the second
    // press stored no second attribute, which would make it 2.
    expect([await names(), back.table("AttributeTranslation").where("Value", "Kule Boyu").length]).toEqual([
      expect.arrayContaining(["Kule Boyu"]),
      1,
    ]);
    // Only its own can be taken away here.
    const [own, inherited] = [await (await list.getTable()).getActions("LCOD_LBL_DELETE"), await names()];
    // Fewer delete buttons than names means that some of the rows are inherited and offer none.
    expect(own.length).toBeLessThan(inherited.length);
    await own[0].click();
    expect(await names()).toHaveLength(inherited.length - 1);
  });

  it("keeps all other values of a feature when one is taken away, whatever part of them shows", async () => {
    const id = typeNamed("Paletli Ekskavatör");
    const list = await open(FeatureComponent, id);
    await (await (await list.getTable()).getActions("LCOD_LBL_FEATURE_VALUE_LIST"))[2].click();
    // Two list pages are open now: index 0 is the list of features, index 1 the values of the one
    // that was clicked.
    const values = (await window.getAllHarnesses(ZepListPageHarness))[1];
    const colors = await (await values.getTable()).getColumn();
    // Narrows the list to one value before deleting, so a removal that went by the visible rows
    // would lose the others.
    await values.search(colors[1]);
    expect(await (await values.getTable()).getColumn()).toEqual([colors[1]]);
    await (await (await values.getTable()).getActions("LCOD_LBL_DELETE"))[0].click();
    // Holds the allowed values of all the type's features, which does no harm, as only the names
    // noted in colors are looked up in it.
    const allowed = back.table("ProductTypeToFeatureValue").where("ProductTypeId", id);
    const left = allowed.map(
      ({ FeatureValueId }) => back.table("FeatureValueTranslation").where("FeatureValueId", FeatureValueId)[0]["Value"],
    );
    // Lists the colours that are gone. With A, B and C at first and B deleted, it must be exactly
    // B; any other lost value would make the array longer.
    expect(colors.filter((name) => !left.includes(name))).toEqual([colors[1]]);
  });
});
