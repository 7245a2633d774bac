/*
 * Drives the pages for product types through component harnesses against a sandbox that plays the
 * server. A test usually opens an address with certain rights, acts as a user would, and then
 * compares the screen with the tables of the sandbox, the notices and the saved files. Some make a
 * request fail, come late or lose its answer, or change a table while a dialog is open, to see
 * what happens to work that isn't stored yet. The last test stands apart and checks how the text
 * of a configuration file is split into columns.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { MatTabGroupHarness } from "@angular/material/tabs/testing";
import { Router } from "@angular/router";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepIconSelectDialogHarness } from "~/components/fields/zep-icon-select-dialog/zep-icon-select-dialog.harness";
import { ZepMultiLangTextHarness } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.harness";
import { ZepNumberFieldHarness } from "~/components/fields/zep-number-field/zep-number-field.harness";
import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { QuestionHarness } from "~/components/notices/questions/question.harness";
import { Abilities } from "~/models/abilities";
import type { Icon } from "~/models/system/records";
import { IconService } from "~/providers/entities/icon.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";
import { savedFiles } from "~/testing/saved-files";
import type { Cell } from "../../../../../sandbox/store.ts";
import { processFileContextData } from "./config-files";

const { productTypeView, productTypeAdd, productTypeEdit, configAdmin, parameterView, mapView } = Abilities;
/**
 * The rights that a test gets unless it names its own.
 */
const all = [productTypeView, productTypeAdd, productTypeEdit, configAdmin, parameterView, mapView];

describe("product types", () => {
  const back = new TestSandbox({ vehicles: 2 });
  const files = savedFiles();
  // Searches the table of display names, not that of the names with codes, and takes the first
  // match. Without a match it throws, which lets waitFor use it to wait for a new type.
  const idOf = (name: string) =>
    back.table("ProductTypeNameTranslation").where("Value", name)[0]["ProductTypeId"] as number;
  const typeNamed = (name: string) => back.table("ProductType").find(idOf(name))!;
  // Set by open, so a test has to call that before it uses find, names or the pickers.
  let window: HarnessLoader;

  async function open(address: string, rights = all) {
    window = await openPage(`/product-types${address}`, rights);
  }
  // Gets a function instead of the loader, because there is no window yet when this line runs.
  const find = finder(() => window);
  // The first field holds the name, the second the display name; with one argument both get the
  // same text.
  const names = async (name: string, displayName = name) => {
    const [first, second] = await window.getAllHarnesses(ZepMultiLangTextHarness);
    await first.setValue("tr", name);
    await second.setValue("tr", displayName);
  };
  // Only the file name at the end of the address, or undefined as long as no picture is shown.
  const picture = () => document.querySelector("zep-icon-field img")?.getAttribute("src")?.split("/").at(-1);
  // Saves the choice in the icon dialog only; the type itself still has to be stored by its page.
  const pickIcon = async (name: string) => {
    document.querySelector<HTMLElement>("zep-icon-field button")!.click();
    const dialog = await find(ZepIconSelectDialogHarness);
    await dialog.choose(name);
    await dialog.press("LCOD_LBL_SAVE");
  };

  it("stand below each other in the tree, which keeps what is open below a closed one", async () => {
    const types = back.table("ProductType");
    // Two types that can't be reached from the top: one names a parent that doesn't exist, the
    // other becomes its own parent. The second needs an update, as its Id is known only after the
    // insert.
    const lost = [types.insert({ ParentId: 99_999, StatusId: 1 }), types.insert({ StatusId: 1 })];
    types.update(lost[1], { ParentId: lost[1]["Id"] });
    await open("?tab=tree");
    const rows = () => [...document.querySelectorAll("zep-tree .name")].map(({ textContent }) => textContent);
    // Everything is closed at first, and the two odd types don't keep the tree from being drawn.
    await vi.waitFor(() => expect(rows()).toHaveLength(4));
    // The harnesses aren't used. Asking for them makes the CDK wait until Angular is stable, so
    // the rows are up to date afterwards.
    const toggle = async (name: string) => {
      document.querySelector<HTMLElement>(`[aria-label="Toggle ${name}"]`)!.click();
      await window.getAllHarnesses(ZepListPageHarness);
    };
    await toggle("HF Hafriyat Makineleri");
    await toggle("HF-08 Paletli Ekskavatör");
    // Remembered with two levels open, to be compared after closing and opening the upper one.
    const opened = rows();
    expect(opened.slice(1, 4)).toEqual([
      "HF Hafriyat Makineleri",
      "HF-08 Paletli Ekskavatör",
      "HF-08-20 Orta Sınıf (20–30 t)",
    ]);
    await toggle("HF Hafriyat Makineleri");
    expect(rows()).toHaveLength(4);
    await toggle("HF Hafriyat Makineleri");
    // Opening the upper type alone brings back the rows below HF-08 as well, so its state outlived
    // the time when it was hidden.
    expect(rows()).toEqual(opened);
    // Takes the odd types out of the table again.
    for (const type of lost) types.remove(type);
  });

  it("look like the type that they belong to, and lose nothing when their name is taken", async () => {
    await open("/new");
    const page = await find(ZepDetailPageHarness);
    expect(picture()).toBe("arge.png");
    // Blanks alone don't count as a name.
    await names("  ");
    expect(await page.isDisabled("LCOD_LBL_ADD")).toBe(true);
    await names("HF-08 Paletli Ekskavatör", "Mini Ekskavatör");
    const parent = await window.getHarness(ZepAutoCompleteHarness);
    // The text fits a record, but none was picked. Leaving the field then is an error rather than
    // a silent choice.
    await parent.type("hafriyat");
    await parent.leave();
    expect([await page.isDisabled("LCOD_LBL_ADD"), await parent.getErrors()]).toEqual([
      true,
      [expect.stringContaining("Listeden bir kayıt seçin.")],
    ]);
    // With the parent the form takes over its picture, in place of the default checked above.
    await parent.pick("HF Hafriyat Makineleri", "hafriyat");
    await vi.waitFor(() => expect(picture()).toBe("excavator.png"));
    // The code and name belong to a stored type already, so the server refuses and a warning
    // explains it.
    await page.press("LCOD_LBL_ADD");
    await vi.waitFor(() =>
      expect(document.querySelector("app-warning-dialog")?.textContent).toContain("LCOD_LBL_PRODUCT_TYPE_CONFLICT"),
    );
    document.querySelector<HTMLElement>("app-warning-dialog button")!.click();
    // Only the first field is corrected. The display name and the parent must still be there from
    // before, as the stored record shows.
    await (await window.getAllHarnesses(ZepMultiLangTextHarness))[0].setValue("tr", "HF-12 Mini Ekskavatör");
    await page.press("LCOD_LBL_ADD");
    // Looks the type up by its display name, and fails and is tried again until the record has
    // arrived.
    const stored = await vi.waitFor(() => typeNamed("Mini Ekskavatör"));
    const { Id, IconId, IconColorCode } = typeNamed("Hafriyat Makineleri");
    expect(stored).toMatchObject({ ParentId: Id, IconId, IconColorCode });
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/product-types/${String(stored["Id"])}`));
  });

  it("aren't stored before it is known how they look", async () => {
    // Typed as never because it is only going to be rejected.
    const late = Promise.withResolvers<never>();
    // Placed on the prototype, as the page and its services don't exist before open. Only the
    // first call gets the late promise.
    vi.spyOn(IconService.prototype, "getIcons").mockReturnValueOnce(late.promise);
    await open("/new");
    const page = await find(ZepDetailPageHarness);
    await names("Mobil Vinç");
    // The name is filled in, so what holds the button back is the icon that isn't known yet.
    expect([picture(), await page.isDisabled("LCOD_LBL_ADD")]).toEqual([undefined, true]);
    late.reject(new Error("No line"));
    await vi.waitFor(() => expect(document.querySelector("zep-icon-field")?.textContent).toContain("Simge okunamadı."));
    // A failed read isn't taken for an answer: the type still can't be added.
    expect([picture(), await page.isDisabled("LCOD_LBL_ADD")]).toEqual([undefined, true]);
    // Choosing an icon by hand is the way out, without reading the default again.
    await pickIcon("gantry-crane");
    await vi.waitFor(async () => expect(await page.isDisabled("LCOD_LBL_ADD")).toBe(false));
  });

  it("take from the one above only what they lack themselves", async () => {
    const type = typeNamed("Dozer");
    const { IconId } = type;
    // The type keeps its own icon but loses its colour, so just one of the two is left to inherit.
    back.table("ProductType").update(type, { IconColorCode: null });
    await open(`/${String(type["Id"])}`);
    const page = await find(ZepDetailPageHarness);
    await page.press("LCOD_LBL_EDIT");
    // Nobody could tell it from others without a picture.
    await pickIcon("Diğer");
    // An icon without an image blocks saving, and the field says why.
    await vi.waitFor(async () => expect(await page.isDisabled("LCOD_LBL_SAVE")).toBe(true));
    expect(document.querySelector("zep-icon-field [role=alert]")!.textContent).toContain("Bu simgenin görseli yok.");
    await page.press("LCOD_LBL_CANCEL");
    await page.press("LCOD_LBL_EDIT");
    // Giving up the edit drops the icon chosen in it, and the own one is back.
    expect(picture()).toBe("bulldozer.png");
    await page.press("LCOD_LBL_SAVE");
    // The own icon stays, while the colour that was null is now that of the type above.
    expect(typeNamed("Dozer")).toMatchObject({
      IconId,
      IconColorCode: typeNamed("Hafriyat Makineleri")["IconColorCode"],
    });
  });

  it("show what they have from the type above them as soon as that is another one", async () => {
    await open(`/${idOf("Çekici")}?tab=configDatas`);
    const count = async () => (await (await (await find(ZepListPageHarness)).getTable()).getRows()).length;
    // Counted under the old parent, before the type is moved.
    const before = await count();
    const tabs = await window.getHarness(MatTabGroupHarness);
    await tabs.selectTab({ label: "LCOD_LBL_PRODUCT_TYPE_DETAIL" });
    const page = await find(ZepDetailPageHarness);
    await page.press("LCOD_LBL_EDIT");
    await (await window.getHarness(ZepAutoCompleteHarness)).pick(/KL Kaldırma/, "kaldırma");
    await page.press("LCOD_LBL_SAVE");
    await tabs.selectTab({ label: "LCOD_LBL_CONFIG_DATAS" });
    // Under the new parent there is one value less. The tab was open before, so it has to read
    // again instead of showing its old rows.
    await vi.waitFor(async () => expect(await count()).toBe(before - 1));
  });

  it("can be saved though their picture can't be read", async () => {
    // Lets the read of the pictures fail once; the type itself can still be opened.
    vi.spyOn(ProductTypeService.prototype, "getProductTypesWithIcons").mockRejectedValueOnce(new Error("No line"));
    const { Id, IconId } = typeNamed("Forklift");
    await open(`/${String(Id)}`);
    const page = await find(ZepDetailPageHarness);
    await page.press("LCOD_LBL_EDIT");
    await names("Forklift 2");
    await page.press("LCOD_LBL_SAVE");
    // The icon isn't shown, yet saving must not clear it in the record.
    expect(typeNamed("Forklift 2")).toMatchObject({ Id, IconId });
    await page.press("LCOD_LBL_EDIT");
    // Gives the type its former name back, by which the tests below look it up.
    await names("Forklift");
    await page.press("LCOD_LBL_SAVE");
  });

  // Each row has the end of the title, what happens while the icon of the parent is on its way,
  // and the picture that must remain.
  it.each<[string, (page: ZepDetailPageHarness) => Promise<void>, string]>([
    ["another one was chosen", () => pickIcon("depot"), "depot.png"],
    ["the edit was given up", (page) => page.press("LCOD_LBL_CANCEL"), "forklift.png"],
    ["the type was stored", (page) => page.press("LCOD_LBL_SAVE"), "forklift.png"],
  ])("keep their icon when that of a parent comes after %s", async (_, act, own) => {
    await open(`/${idOf("Forklift")}`);
    const page = await find(ZepDetailPageHarness);
    await page.press("LCOD_LBL_EDIT");
    const late = Promise.withResolvers<Icon>();
    // The page is open by now, so the spy can sit on the very service that it uses. It has to be
    // in place before the parent is picked, which starts the read.
    const read = vi.spyOn(TestBed.inject(IconService), "getIcon").mockReturnValueOnce(late.promise);
    await (await window.getHarness(ZepAutoCompleteHarness)).pick("HF Hafriyat Makineleri", "hafriyat");
    expect(read).toHaveBeenCalledTimes(1);
    await act(page);
    await vi.waitFor(() => expect(picture()).toBe(own));
    // Arrives after the user has moved on. Were it still applied, the picture would become
    // excavator.png.
    late.resolve({ ImagePath: "excavator" } as Icon);
    await late.promise;
    // Waits for Angular once more, so that a late change would have reached the screen before the
    // last check.
    await page.getButtons();
    expect(picture()).toBe(own);
  });

  it("get maintenance with just what was filled in, and change a copy of it", async () => {
    const id = idOf("Hafriyat Makineleri");
    await open(`/${id}?tab=maintenances`);
    const list = await find(ZepListPageHarness);
    // A search without hits stays in place on purpose: the new row can show up later only if the
    // list drops it.
    await list.search("yok böyle bir şey");
    await (await list.getAdd())!.click();
    // The list of the tab is still in the page, so the picker is the second one.
    const picker = (await window.getAllHarnesses(ZepListPageHarness))[1];
    await (await (await picker.getTable()).getActions("LCOD_LBL_ADD"))[1].click();
    const dialog = await find(ZepFormDialogHarness);
    expect(await dialog.isDisabled("LCOD_LBL_OK")).toBe(true);
    const fill = async (label: RegExp, value: string) =>
      (await window.getHarness(ZepNumberFieldHarness.with({ label }))).setValue(value);
    await fill(/LOCAL_MAINTENANCE_NO/, "12");
    await fill(/LBL_WORKING_HOUR_PERIOD/, "500");
    await fill(/LBL_KM_PERIOD/, "7");
    // Typed and cleared, which differs from never touched: KmPeriod is expected as null below,
    // while DayPeriod doesn't appear at all.
    await fill(/LBL_KM_PERIOD/, "");
    // The spy still calls the real method, so the link is stored as well as recorded.
    const add = vi.spyOn(TestBed.inject(ProductTypeService), "addProductTypeMaintenance");
    // Only the first attempt fails. The dialog has to stay open with its values for the second
    // press to work.
    back.sandbox.switches.next({ path: "AddMaintenanceDefinition", status: 500, times: 1 });
    await dialog.press("LCOD_LBL_OK");
    await dialog.press("LCOD_LBL_OK");
    const link = {
      LocalMaintenanceNo: 12,
      WorkingHourPeriod: 500,
      KmPeriod: null,
      MaintenanceId: 2,
      ProductTypeId: id,
    };
    // Looks at the last call, which is the one that succeeded after the failure.
    expect(add.mock.lastCall).toEqual([link, id]);
    const closed = () => vi.waitFor(() => expect(document.querySelector("zep-form-dialog")).toBeNull());
    await closed();

    // The list begins anew, with what is new in it.
    const rows = await list.getTable();
    await vi.waitFor(async () =>
      expect(await rows.getColumn(1)).toEqual(["500 Saat Bakımı", "Yıllık Periyodik Kontrol"]),
    );
    await (await rows.getActions("LCOD_LBL_UPDATE"))[0].click();
    await find(ZepFormDialogHarness);
    await fill(/LBL_WORKING_HOUR_PERIOD/, "900");
    await (await find(ZepFormDialogHarness)).press("LCOD_LBL_CANCEL");
    // Cell 3 holds the working hours, after the id, the name and the local number in 0 to 2. It
    // still shows 500, so the form had worked on a copy.
    expect((await rows.getRows())[0][3]).toBe("500");
    await closed();
    await (await rows.getActions("LCOD_LBL_UPDATE"))[0].click();
    // A function, so that each use reads the table as it is at that moment.
    const links = () => back.table("MaintenanceToProductType").where("ProductTypeId", id);
    // Somebody else changes another period meanwhile.
    back.table("MaintenanceToProductType").update(links().find(({ MaintenanceId }) => MaintenanceId === 2)!, { DayPeriod: 30 }); // prettier-ignore
    await fill(/LBL_WORKING_HOUR_PERIOD/, "900");
    await (await find(ZepFormDialogHarness)).press("LCOD_LBL_OK");
    await vi.waitFor(async () => expect((await rows.getRows())[0][3]).toBe("900"));
    // Both changes are kept: 900 from the dialog and 30 from the other user.
    expect(links()).toContainEqual(expect.objectContaining({ WorkingHourPeriod: 900, DayPeriod: 30 }));
    await press("LCOD_LBL_DELETE", "td.action button");
    await vi.waitFor(async () => expect(await rows.getColumn(1)).toHaveLength(1));
  });

  it("don't get maintenance back that others have taken away, though the one above has it, too", async () => {
    const id = idOf("Paletli Ekskavatör");
    const links = back.table("MaintenanceToProductType");
    // Both the type and its parent get maintenance 15, but only the link of the type is kept in a
    // variable.
    const [own] = [id, typeNamed("Paletli Ekskavatör")["ParentId"]].map((ProductTypeId) =>
      links.insert({ MaintenanceId: 15, ProductTypeId, LocalMaintenanceNo: 9 }),
    );
    await open(`/${id}?tab=maintenances`);
    const list = await find(ZepListPageHarness);
    await list.search("Yük Testi");
    await press("LCOD_LBL_UPDATE", "td.action button");
    const dialog = await find(ZepFormDialogHarness);
    // Somebody else removes the link while the dialog is open; that of the parent stays and must
    // not be mistaken for it.
    links.remove(own);
    await dialog.press("LCOD_LBL_OK");
    // Exactly one notice is expected, which says that the record was deleted.
    await vi.waitFor(() => expect(back.notices).toEqual([["error", expect.stringContaining("silinmiş")]]));
    // The list behind the dialog no longer offers to change it.
    await vi.waitFor(async () => expect(await (await list.getTable()).getActions("LCOD_LBL_UPDATE")).toEqual([]));
  });

  it("are told values, of which only their own can be taken away", async () => {
    const id = idOf("Paletli Ekskavatör");
    await open(`/${id}?tab=configDatas`);
    const list = await find(ZepListPageHarness);
    const rows = await list.getTable();
    const count = (await rows.getRows()).length;
    // The other rows are inherited, and have no button to delete them.
    expect(await rows.getActions("LCOD_LBL_DELETE")).toHaveLength(1);
    await (await list.getAdd())!.click();
    const picker = (await window.getAllHarnesses(ZepListPageHarness))[1];
    // Passive ones aren't offered, whatever is looked for.
    await picker.search("GNSS");
    expect(await (await picker.getTable()).getRows()).toEqual([]);
    const add = async (name: string) => {
      await picker.search(name);
      await (await (await picker.getTable()).getActions("LCOD_LBL_ADD_CONFIGDATA"))[0].click();
      await (await find(QuestionHarness)).answer(true);
    };
    // What the type has got without an answer can't be added once more.
    back.sandbox.switches.next({ path: "PostProductTypeToConfigData", lost: true });
    await add("CAN");
    // The answer was lost though the value was stored, so the picker has to look again and stop
    // offering it.
    await vi.waitFor(async () => expect(await (await picker.getTable()).getRows()).toEqual([]));
    await add("SLEEP");
    // One for CAN, whose answer was lost, and one for SLEEP.
    await vi.waitFor(async () => expect(await rows.getRows()).toHaveLength(count + 2));
    await (await rows.getActions("LCOD_LBL_DELETE"))[1].click();
    await (await find(QuestionHarness)).answer(true);
    // From count + 2 down to count + 1: just the one row has gone.
    await vi.waitFor(async () => expect(await rows.getRows()).toHaveLength(count + 1));
  });

  it("get a configuration, whose refusal names the parameters and keeps the description", async () => {
    const parameters = back.table("ProductTypeToParameterDefinition");
    const [one, other] = parameters.where("ProductTypeId", idOf("Saha Ekipmanları"));
    // Kept so that the clash made below can be undone later.
    const number = other["LocalParameterNumber"];
    const change = (changes: Record<string, Cell>) => parameters.update(other, changes);
    // Two parameters of the type now share a local number, which the server refuses.
    change({ LocalParameterNumber: one["LocalParameterNumber"] });
    await open("");
    const list = await find(ZepListPageHarness);
    const openDialog = async () => {
      await (await (await list.getTable()).getActions("LCOD_LBL_ADD_GENERATED_CONFIG"))[3].click();
      const dialog = await find(ZepFormDialogHarness);
      const text = document.querySelector<HTMLTextAreaElement>("zep-long-text textarea")!;
      // Setting the value by code fires no event, so the input event is sent by hand for the form
      // to notice the text.
      text.value = "Autumn";
      text.dispatchEvent(new Event("input"));
      return dialog;
    };
    const warns = (text: string) =>
      vi.waitFor(() => expect(document.querySelector("app-warning-dialog")?.textContent).toContain(text));
    const closeWarning = async () => {
      document.querySelector<HTMLElement>("app-warning-dialog mat-dialog-actions button")!.click();
      await vi.waitFor(() => expect(document.querySelector("app-warning-dialog")).toBeNull());
    };
    const dialog = await openDialog();
    await dialog.press("LCOD_LBL_SAVE");
    await warns("Another parameter has the same local number.");
    // After the refusal there is an error, and no file was saved.
    expect([back.notices, files]).toEqual([[["error", "LCOD_LBL_ERROR_ADDING_GENERATED_CONFIG"]], []]);
    await closeWarning();

    // The clash is gone, but the maximum is now out of line. That leads to a warning only: the
    // configuration is stored and both files are saved.
    change({ LocalParameterNumber: number, MaxValue: 9999 });
    // The same dialog is used again, without typing the description anew.
    await dialog.press("LCOD_LBL_SAVE");
    await warns("LCOD_LBL_MIN_MAX_VALUE");
    await vi.waitFor(() => expect(files).toHaveLength(2));
    // The newest configuration is the last in the table, and its version names both files.
    const { PcfgVersion, FileContext } = back.table("GeneratedConfig").all().at(-1)!;
    expect(files.map(({ name }) => name)).toEqual([`${String(PcfgVersion)}.pcfg`, `${String(PcfgVersion)}.xlsx`]);
    expect(await files[0].file.text()).toBe(FileContext);
    await closeWarning();

    // Nothing has changed since, so a second configuration is refused with the name of the file
    // that exists already.
    await (await openDialog()).press("LCOD_LBL_SAVE");
    const conflict = `LCOD_LBL_GENERATED_CONFIG_CONFLICT_WARNING ${String(PcfgVersion)}.pcfg`;
    expect(back.notices.at(-1)).toEqual(["error", conflict]);
  });

  it("keep the files of former configurations, of which passive ones say why they can't be had", async () => {
    const id = idOf("Çekici");
    await open(`/${id}?tab=configHistory`);
    const rows = await (await find(ZepListPageHarness)).getTable();
    // Hides the imported helper of the same name inside this test, and picks a button by its row.
    const press = async (name: string, row: number) => (await rows.getActions(name))[row].click();
    expect((await rows.getColumn(6)).join()).toBe("LCOD_LBL_ACTIVE,LCOD_LBL_PASSIVE");
    await press("LCOD_LBL_EXPORT_PCFG", 1);
    await press("LCOD_LBL_DELETE", 1);
    // Each attempt on the passive row gives its own reason, and no file is saved.
    expect([back.notices.map(([, text]) => text), files]).toEqual([
      ["LCOD_LBL_TURN_ACTIVE_TO_DOWNLOAD", "LCOD_LBL_TURN_ACTIVE_TO_DELETE"],
      [],
    ]);
    // Once the passive configuration is active, the export that was refused before goes through.
    await press("LCOD_LBL_CHANGE_THE_STATUS", 1);
    await (await find(QuestionHarness)).answer(true);
    await vi.waitFor(async () => expect((await rows.getColumn(6))[1]).toBe("LCOD_LBL_ACTIVE"));
    await press("LCOD_LBL_EXPORT_PCFG", 1);
    await press("LCOD_LBL_MULTIPLE_EXCEL_EXPORT", 1);
    // One file for each of the two exports.
    await vi.waitFor(() => expect(files).toHaveLength(2));
    await press("LCOD_LBL_DELETE", 0);
    await (await find(QuestionHarness)).answer(true);
    await vi.waitFor(async () => expect(await rows.getRows()).toHaveLength(1));
  });

  it("let nobody change or delete those files who may only look at them", async () => {
    // Only the right to view is given, in place of the full set.
    await open(`/${idOf("Çekici")}?tab=configHistory`, [productTypeView]);
    const rows = await (await find(ZepListPageHarness)).getTable();
    // Checked first, so that the missing buttons below can't be put down to an empty list.
    expect(await rows.getActions("LCOD_LBL_EXPORT_PCFG")).not.toHaveLength(0);
    for (const name of ["LCOD_LBL_CHANGE_THE_STATUS", "LCOD_LBL_DELETE"])
      expect(await rows.getActions(name)).toHaveLength(0);
  });
});

// Semicolons part the cells and \n the lines. In the first text the second line has only D, so
// columns 1 and 2 are filled up with empty text. In the second, \r stays in its cell, and the end
// of the line opens another, empty one. Even an empty text has one column with one cell.
it.each([
  ["A;B;C\nD", { 0: ["A", "D"], 1: ["B", ""], 2: ["C", ""] }],
  ["a\r\n", { 0: ["a\r", ""] }],
  ["", { 0: [""] }],
])("the file %j is laid out in columns", (text, columns) => {
  expect(processFileContextData([text])).toEqual(columns);
});
