import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { MatSlideToggleHarness } from "@angular/material/slide-toggle/testing";

import { ZepChipsAutocompleteHarness } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.harness";
import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepNumberFieldHarness } from "~/components/fields/zep-number-field/zep-number-field.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { QuestionHarness } from "~/components/notices/questions/question.harness";
import { Abilities } from "~/models/abilities";
import { ExportService } from "~/providers/rest/export.service";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";

const { productTypeView, productTypeEdit, deviceView, mapView } = Abilities;

describe("the parameters of a product type", () => {
  const back = new TestSandbox({ vehicles: 2 });
  const idOf = (name: string) =>
    back.table("ProductTypeNameTranslation").where("Value", name)[0]["ProductTypeId"] as number;
  const assignments = (typeId: number) => back.table("ProductTypeToParameterDefinition").where("ProductTypeId", typeId);
  let window: HarnessLoader;

  async function open(address: string, rights = [productTypeView, productTypeEdit, deviceView, mapView]) {
    window = await openPage(address, rights);
    return find(ZepListPageHarness);
  }
  const find = finder(() => window);
  const field = (label: RegExp) => window.getHarness(ZepNumberFieldHarness.with({ label }));
  const closed = () => vi.waitFor(async () => expect(await window.getHarnessOrNull(ZepFormDialogHarness)).toBeNull());

  it("can be added, again if need be, and then show in the list that the user has left", async () => {
    const id = idOf("Kiralık, Her Marka");
    const list = await open(`/product-types/${id}?tab=parameters`);
    await list.search("ENGINE");
    const rows = await list.getTable();
    const count = (await (await list.getPaginator()).getRange()).split("/")[1];
    await (await list.getAdd())!.click();
    const picker = (await window.getAllHarnesses(ZepListPageHarness))[1];
    await picker.search("FUEL_LEVEL (PADAS)");
    await (await (await picker.getTable()).getActions("LCOD_LBL_ADD"))[0].click();
    const dialog = await find(ZepFormDialogHarness);
    expect(await dialog.isDisabled("LCOD_LBL_OK")).toBe(true);
    await (await field(/LOCAL_PARAMETER_NO/)).setValue("77");
    await (await field(/MAX_VALUE/)).setValue("");
    await (await window.getHarness(ZepChipsAutocompleteHarness)).pick("Yakıt %10 altında", "");
    back.sandbox.switches.next({ path: "AddParameterDefinition", status: 500, times: 1 });
    await dialog.press("LCOD_LBL_OK");
    expect(await (await field(/LOCAL_PARAMETER_NO/)).getValue()).toBe("77");
    await dialog.press("LCOD_LBL_OK");
    await closed();
    const [added] = assignments(id).filter(({ LocalParameterNumber }) => LocalParameterNumber === 77);
    expect(added).toMatchObject({ MinValue: 0, MaxValue: 0, IsParserActive: false });
    const triggers = back.table("ProductTypeToParameterDefinitionToTriggerDefinition");
    expect(triggers.where("ProductTypeToParameterDefinitionId", added["Id"])).toHaveLength(1);
    await vi.waitFor(async () => expect(await window.getAllHarnesses(ZepListPageHarness)).toHaveLength(1));
    expect([(await rows.getRows()).length, (await (await list.getPaginator()).getRange()).split("/")[1]]).toEqual([
      25,
      count,
    ]);
  });

  it("are offered no more once the type may have got them without an answer", async () => {
    const list = await open(`/product-types/${idOf("Paletli Ekskavatör")}?tab=parameters`);
    await (await list.getAdd())!.click();
    const picker = (await window.getAllHarnesses(ZepListPageHarness))[1];
    await picker.search("FUEL_LEVEL (PADAS)");
    await (await (await picker.getTable()).getActions("LCOD_LBL_ADD"))[0].click();
    const dialog = await find(ZepFormDialogHarness);
    await (await field(/LOCAL_PARAMETER_NO/)).setValue("78");
    back.sandbox.switches.next({ path: "AddParameterDefinition", lost: true });
    await dialog.press("LCOD_LBL_OK");
    await dialog.press("LCOD_LBL_CANCEL");
    await closed();
    await vi.waitFor(async () => expect(await (await picker.getTable()).getRows()).toEqual([]));
  });

  it("are written down with all that their definitions say, whatever the list shows", async () => {
    const id = idOf("Kiralık, Her Marka");
    const list = await open(`/product-types/${id}?tab=parameters`);
    await list.search("yok böyle bir şey");
    const save = vi.spyOn(TestBed.inject(ExportService), "exportAsExcel").mockResolvedValue();
    await (await list.getActions()).choose("LCOD_LBL_EXPORT_AS_EXCEL");
    const sheet = await vi.waitFor(() => save.mock.lastCall![0].Sheets["LCOD_LBL_PARAMETER_LIST"]);
    const [first, last] = [sheet["LCOD_LBL_NAME"].at(0), sheet["LCOD_LBL_CAN_RX_CAN_ID"].at(-1)];
    expect([Object.keys(sheet).length, first, last]).toEqual([26, "IGNITION", "18FFCB00"]);
    expect(sheet["LCOD_LBL_ID"].length).toBeGreaterThan(25);
    expect(sheet["LCOD_LBL_PARAMETER_UNIT_TYPE"]).toContain("hour");
  });

  it("are changed and taken away where they are set", async () => {
    const id = idOf("Hafriyat Makineleri");
    const list = await open(`/product-types/${id}?tab=parameters`);
    const rows = await list.getTable();
    await (await rows.getActions("LCOD_LBL_UPDATE"))[0].click();
    const dialog = await find(ZepFormDialogHarness);
    const [parse, dashboard, report] = await window.getAllHarnesses(MatSlideToggleHarness);
    await parse.uncheck();
    expect([await dashboard.isChecked(), await dashboard.isDisabled()]).toEqual([false, true]);
    await parse.check();
    await report.check();
    // Somebody else changes another part of it meanwhile.
    back.table("ProductTypeToParameterDefinition").update(assignments(id)[0], { MaxValue: 77 });
    await dialog.press("LCOD_LBL_OK");
    await closed();
    expect(assignments(id)[0]).toMatchObject({
      MaxValue: 77,
      IsParserActive: true,
      IsVisibleInDashboard: false,
      IsVisibleInReports: true,
    });

    // The others go with the first one.
    await (await rows.getActions("LCOD_LBL_UPDATE"))[0].click();
    await (await window.getAllHarnesses(MatSlideToggleHarness))[0].uncheck();
    await (await find(ZepFormDialogHarness)).press("LCOD_LBL_OK");
    await closed();
    expect(assignments(id)[0]).toMatchObject({ IsParserActive: false, IsVisibleInReports: false });
    await (await rows.getActions("LCOD_LBL_DELETE"))[0].click();
    const question = await find(QuestionHarness);
    expect((await question.getTexts())[0]).toMatch(/^HF Hafriyat Makineleri, .*Sinyal Seviyesi, /);
    const count = assignments(id).length;
    await question.answer(true);
    await vi.waitFor(() => expect(assignments(id)).toHaveLength(count - 1));
  });

  it("stay away once others have taken them away, though a type above has them, too", async () => {
    const id = idOf("Hafriyat Makineleri");
    const own = assignments(id).at(-1)!;
    const above = back.table("ProductType").find(id)!["ParentId"] as number;
    await open(`/product-types/${id}?tab=parameters`);
    await press("LCOD_LBL_UPDATE", "td.action button");
    await find(ZepFormDialogHarness);
    await (await field(/MAX_VALUE/)).setValue("5");
    const links = back.table("ProductTypeToParameterDefinition");
    links.insert({ ...own, Id: undefined, ProductTypeId: above });
    links.remove(own);
    await (await find(ZepFormDialogHarness)).press("LCOD_LBL_OK");
    expect(back.notices).toEqual([["error", expect.stringContaining("silinmiş")]]);
    expect(await (await field(/MAX_VALUE/)).getValue()).toBe("5");
  });

  it("show at a device, too, and change only with the right to change product types", async () => {
    const { DeviceId, ProductTypeId } = back.own("Product").find((product) => product["DeviceId"])!;
    const rights = [productTypeView, deviceView, mapView];
    window = await openPage(`/devices/${String(DeviceId)}`, rights);
    await vi.waitFor(() => {
      const tab = document.querySelectorAll<HTMLElement>("[role=tab]")[1];
      tab.click();
    });
    const list = await find(ZepListPageHarness);
    const rows = await list.getTable();
    await vi.waitFor(async () => expect(await rows.getRows()).not.toHaveLength(0));
    expect(assignments(ProductTypeId as number)).not.toHaveLength(0);
    expect([await list.getAdd(), await rows.getActions("LCOD_LBL_UPDATE")]).toEqual([null, []]);
  });
});
