/*
 * Drives the product pages through the router and component harnesses, and checks the outcome both
 * on the screen and in the tables of a sandbox backend. A test usually prepares rows or a switch
 * in `back`, opens a page with the rights it needs, acts on it, and waits until the page or a
 * table shows the result. Harness helpers read the shared `window` when they are called, so a test
 * assigns it from `openPage` before using them; `press` and `chooseType` go straight to the
 * document instead. The last test opens no page and calls `chosen` on entries built by hand.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { Router } from "@angular/router";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepChoiceFieldHarness } from "~/components/fields/zep-choice-field/zep-choice-field.harness";
import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { Abilities } from "~/models/abilities";
import type { FeatureValue } from "~/models/system/records";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";
import { chosen, type FeatureEntry } from "./traits";
import type { Row } from "../../../../sandbox/store.ts";

const { productView, productAdd, productEdit, unitChangeAdd } = Abilities;

describe("products", () => {
  const back = new TestSandbox();
  // Assigned by the tests, not here. `find` gets it through a function, so it searches the page
  // opened last and not the undefined value from setup.
  let window: HarnessLoader;
  const find = finder(() => window);
  const pickers = (label: string) => window.getAllHarnesses(ZepAutoCompleteHarness.with({ label }));
  const fill = async (label: string, value: string) =>
    (await window.getHarness(ZepTextFieldHarness.with({ label }))).setValue(value);
  // Until the element exists, `querySelector` gives null and the click throws, which `waitFor`
  // takes as a reason to try again. It clicks the first match only, so a selector has to be narrow
  // enough.
  const press = (selector: string) => vi.waitFor(() => document.querySelector<HTMLElement>(selector)!.click());
  // Opens the type dialog and walks down the tree, one click for each step. The last step has to
  // be a type that closes the dialog, or the wait at the end fails.
  const chooseType = async (...steps: string[]) => {
    await press("product-type-field input");
    for (const step of steps)
      await vi.waitFor(() => {
        // Read again on each attempt, as the types on show change from one step to the next.
        const types = [...document.querySelectorAll<HTMLElement>("product-type-select-dialog .type")];
        types.find(({ textContent }) => textContent.includes(step))!.click();
      });
    // Without this wait a second call right afterwards could still find the types of the old
    // dialog.
    await vi.waitFor(() => expect(document.querySelector("product-type-select-dialog")).toBeNull());
  };

  // A type without a name gives the text "undefined" instead of throwing, so a search by name
  // simply passes it over.
  const nameOfType = (id: unknown) =>
    String(back.table("ProductTypeNameTranslation").where("ProductTypeId", id as number)[0]?.["Value"]);

  // Goes through the whole life of a conflict: a half-filled second row blocks adding, a complete
  // one is refused with a warning, and taking it away lets the product be stored.
  it("belong to one unit of each type from the start", async () => {
    window = await openPage("/products", [productView, productAdd]);
    await press(".add");
    const dialog = await find(ZepFormDialogHarness);
    await fill("LCOD_LBL_PRODUCT_NAME", "New");
    await fill("LCOD_LBL_SERIAL_NO", "N1");
    await chooseType("Saha Ekipmanları", "Jeneratör");
    // Both links point to unit type 1, so these two units clash as soon as both stand in the form.
    const [one, two] = back.table("UnitToUnitType").where("UnitTypeId", 1);
    const nameOf = ({ UnitId }: typeof one) => String(back.table("Unit").find(UnitId)!["ShortName"]);
    await (await pickers("LCOD_LBL_UNIT"))[0].pick(nameOf(one), nameOf(one));
    // The button is there only once the last row has a type. Nobody picks one here: `updateUnit`
    // fills it in for a unit with a single type, and `press` waits for that.
    await press("[aria-label=LCOD_LBL_UNIT_ASSIGN]");
    // The row just added is still empty, and that alone has to hold the dialog back.
    await vi.waitFor(async () => expect(await dialog.isDisabled("LCOD_LBL_ADD")).toBe(true));
    await (await pickers("LCOD_LBL_UNIT"))[1].pick(nameOf(two), nameOf(two));
    await vi.waitFor(async () => expect(await dialog.isDisabled("LCOD_LBL_ADD")).toBe(false));
    // Counted before the attempt, to show that the refused product left no row behind.
    const before = back.table("Product").all().length;
    await dialog.press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(document.body.textContent).toContain("LCOD_LBL_UNIT_TYPE_CONFLICT"));
    await press("app-warning-dialog button");
    expect(back.table("Product").all()).toHaveLength(before);
    // The name of the remove button contains the unit's short name, which tells the second row's
    // button from the first.
    await press(`unit-rows [aria-label*="${nameOf(two)}"]`);
    await dialog.press("LCOD_LBL_ADD");
    await vi.waitFor(() => expect(back.table("Product").where("Name", "New")).toHaveLength(1));
  });

  it("are taken in by those alone who may", async () => {
    // The right to edit isn't enough here: without `productAdd` the address for a new product ends
    // at the list.
    await openPage("/products/new", [productView, productEdit]);
    expect(TestBed.inject(Router).url).toBe("/products");
  });

  it("can be changed once it is known what their type asks", async () => {
    // Set before the page opens, since the request that has to fail goes out while it loads.
    back.sandbox.switches.next({ path: "GetAttributes", status: 500 });
    window = await openPage("/products/1", [productView, productEdit]);
    const page = await find(ZepDetailPageHarness);
    // Compared as a whole list: as long as the attributes are unknown, trying again is the only
    // thing offered, and editing isn't.
    await vi.waitFor(async () => expect(await page.getButtons()).toEqual(["Yeniden Dene"]));
    await page.press("Yeniden Dene");
    await vi.waitFor(async () => expect(await page.getButtons()).toContain("LCOD_LBL_EDIT"));
  });

  it("know the IMSI number of no unit that is new to them", async () => {
    window = await openPage("/products/1", [productView, productEdit]);
    const page = await find(ZepDetailPageHarness);
    const imsi = async () => (await page.getField("LCOD_LBL_IMSI")).getValue();
    // The stored device has a number made of digits. Seeing it first proves that the "-" further
    // down comes from the change of device.
    await vi.waitFor(async () => expect(await imsi()).toMatch(/^\d+$/));
    await page.press("LCOD_LBL_EDIT");
    // The devices that products have already, so that the one picked next belongs to none of them.
    const used = new Set(
      back
        .table("Product")
        .all()
        .map(({ DeviceId }) => DeviceId),
    );
    const { Id, SerialCode } = back
      .table("Device")
      .all()
      .find((device) => !used.has(device["Id"]))!;
    await (await pickers("LCOD_LBL_DEVICE_SERIAL_NO"))[0].pick(String(SerialCode), String(SerialCode));
    expect(await imsi()).toBe("-");
    await page.press("LCOD_LBL_SAVE");
    // The new device is stored although its number is still unknown, and the page goes on showing
    // "-" after saving.
    expect(back.table("Product").find(1)).toMatchObject({ DeviceId: Id });
    expect(await imsi()).toBe("-");
  });

  it("keep what is written down of them through a wrong type, and what their type asks for no more", async () => {
    const product = back.own("Product").find(({ ProductTypeId }) => nameOfType(ProductTypeId).startsWith("Jeneratör"))!;
    const rowsOf = (list: string) => back.table(list).where("ProductId", product["Id"]);
    // An empty value would show little about being kept. With "375" its entry in `stored()` ends
    // in ": 375".
    rowsOf("ProductToAttributeValue").find(({ Value }) => !Value)!["Value"] = "375";
    // Appears in `stored()` as "20: Olde", as only four characters of a value are compared.
    back.table("ProductToAttributeValue").insert({ ProductId: product["Id"], AttributeId: 20, Value: "Older" });
    const ofType = back.table("ProductTypeToFeatureValue").where("ProductTypeId", product["ProductTypeId"]);
    const isAsked = ({ Id }: Row) => ofType.some(({ FeatureValueId }) => FeatureValueId === Id);
    // A feature value that no row of this product's type mentions, so the form has no reason to
    // list it.
    const older = back.table("FeatureValue").all().find((value) => !isAsked(value))!; // prettier-ignore
    back.table("ProductToFeatureValue").insert({ ProductId: product["Id"], FeatureValueId: older["Id"] });
    // Puts attributes in as text and feature values as bare ids. As a set it ignores the order of
    // rows, which saving may change. Of a date such as "2024-05-01" only "2024" counts.
    const stored = () =>
      new Set([
        // A day may be written in another way.
        ...rowsOf("ProductToAttributeValue").map((row) => `${row["AttributeId"]}: ${String(row["Value"]).slice(0, 4)}`),
        ...rowsOf("ProductToFeatureValue").map(({ FeatureValueId }) => FeatureValueId),
      ]);
    const before = stored();
    // Guards the comparison at the end: two empty sets would be equal as well and prove nothing.
    expect(before.size).toBe(6);

    window = await openPage(`/products/${String(product["Id"])}`, [productView, productEdit]);
    const page = await find(ZepDetailPageHarness);
    await vi.waitFor(() => page.press("LCOD_LBL_EDIT"));
    await chooseType("Karayolu Araçları", "Binek Araç");
    await chooseType("Hafriyat Makineleri", "Dozer");
    // Back to the first type after two wrong ones. `TypeChoice.choose` looks through `everSaid`,
    // here Dozer, Binek Araç and then the original, and puts back what stood under the same type.
    await chooseType("Saha Ekipmanları", "Jeneratör");
    await page.press("LCOD_LBL_SAVE");
    // The edit button returns once saving is over; before that the tables might still hold the old
    // rows.
    await vi.waitFor(async () => expect(await page.getButtons()).toContain("LCOD_LBL_EDIT"));
    expect(stored()).toEqual(before);
  });

  it("keep what is being typed while they get another unit", async () => {
    window = await openPage("/products/1", [productView, productEdit, unitChangeAdd]);
    const page = await find(ZepDetailPageHarness);
    await vi.waitFor(() => page.press("LCOD_LBL_EDIT"));
    // Left unsaved on purpose: this text exists only in the form and would be lost if the product
    // read again replaced it.
    await fill("LCOD_LBL_PRODUCT_NAME", "Half a na");
    await press("[aria-label=LCOD_LBL_SEND_UNIT_CHANGE_REQUEST]");
    const dialog = await find(ZepFormDialogHarness);
    const [picker] = await pickers("LCOD_LBL_UNIT");
    const [unit] = await picker.getOptions();
    await picker.pick(unit, unit);
    await dialog.press("LCOD_LBL_SAVE");
    await vi.waitFor(() => expect(document.querySelector("zep-form-dialog")).toBeNull());
    const units = () => [...document.querySelectorAll<HTMLInputElement>("product-units input")];
    // The inputs are queried anew on each attempt, as the list of units may be drawn again after
    // the request.
    await vi.waitFor(() => expect(units().map(({ value }) => value)).toContain(unit));
    expect(await (await page.getField("LCOD_LBL_PRODUCT_NAME")).getValue()).toBe("Half a na");
    // Exactly one save button means that the page is still being edited and that the dialog's own
    // button is gone.
    expect(await window.getAllHarnesses(MatButtonHarness.with({ text: "LCOD_LBL_SAVE" }))).toHaveLength(1);
  });

  it("lose a unit also while they are read again, and are moved from where they are alone", async () => {
    window = await openPage("/products/1", [productView, productEdit, unitChangeAdd, Abilities.unitEdit]);
    const page = await find(ZepDetailPageHarness);
    await vi.waitFor(() => page.press("LCOD_LBL_EDIT"));
    const move = "[aria-label=LCOD_LBL_SEND_UNIT_CHANGE_REQUEST]";
    // Gives undefined when there is no move button, because `?.` stops before `closest`. The
    // checks below rely on this: `toBeUndefined` means that the button itself is gone, not merely
    // its form field.
    const field = () => document.querySelector(move)?.closest("mat-form-field");
    // Remembered now, as the field they are read from disappears during the test.
    const [type, unit] = [field()!.querySelector("mat-label")!.textContent, field()!.querySelector("input")!.value];
    await press(move);
    await find(ZepFormDialogHarness);
    // Holds back the next reading of the product for 300 ms, so that the removal below starts
    // while it is still under way.
    back.sandbox.switches.next({ path: "Products/1", delay: 300 });
    await press("zep-form-dialog mat-dialog-actions > button");
    await vi.waitFor(() => expect(document.querySelector("zep-form-dialog")).toBeNull());
    await press(`product-units [aria-label*="${unit}"]`);
    await vi.waitFor(() => expect(document.querySelector("app-confirmation-dialog")).not.toBeNull());
    // The confirmation is answered only after the delayed product has arrived, so the removal has
    // to survive data that came in while its dialog was open.
    await back.settled();
    await press("app-confirmation-dialog button");
    await vi.waitFor(() => expect(field()).toBeUndefined());

    await press("product-units .add button");
    const dialog = await find(ZepFormDialogHarness);
    await (await find(ZepChoiceFieldHarness)).choose(type);
    const [picker] = await pickers("LCOD_LBL_UNIT");
    const [other] = await picker.getOptions();
    await picker.pick(other, other);
    await dialog.press("LCOD_LBL_SAVE");
    await vi.waitFor(() => expect(document.querySelector("product-units")!.textContent).toContain(type));
    // The type is listed again, but this time no move is offered for it.
    expect(field()).toBeUndefined();
  });

  // Each case is wrapped once more because `it.each` spreads an array over the arguments; `way` is
  // thus the list of addresses to visit in turn.
  it.each([[["/products"]], [["/products", "/products/1"]]])(
    "show at %s what was still being stored when their page was left",
    async (way) => {
      window = await openPage("/products/1", [productView, productEdit]);
      const page = await find(ZepDetailPageHarness);
      await vi.waitFor(() => page.press("LCOD_LBL_EDIT"));
      // "Late 1" and "Late 2": with one name for both, the second case could pass on what the
      // first had stored.
      const name = `Late ${way.length}`;
      await fill("LCOD_LBL_PRODUCT_NAME", name);
      // Keeps the PATCH open for 600 ms, so the page is left before the answer is there.
      back.sandbox.switches.next({ path: "Products/1", method: "PATCH", delay: 600 });
      // Sent by hand because harness actions wait for the page to become stable, while the
      // navigation here has to overtake the request. It is cancelable so that a handler can
      // prevent the browser's own submit.
      document.querySelector("form")!.dispatchEvent(new Event("submit", { cancelable: true }));
      for (const url of way) await TestBed.inject(Router).navigateByUrl(url);
      const shown = way.length > 1 ? "product-detail h2" : "zep-list-page";
      await vi.waitFor(() => expect(document.querySelector(shown)?.textContent).toContain(name));
    },
  );

  it("have a brand together with a model, or none", async () => {
    window = await openPage("/products/1", [productView, productEdit]);
    const page = await find(ZepDetailPageHarness);
    await vi.waitFor(() => page.press("LCOD_LBL_EDIT"));
    const { ProductModelId } = back.table("Product").find(1)!;
    const { ProductBrandId } = back.table("ProductModel").find(ProductModelId)!;
    // A model of another brand, so that choosing its brand leaves the present model without a
    // match.
    const other = back.table("ProductModel").all().find((model) => model["ProductBrandId"] !== ProductBrandId)!; // prettier-ignore
    const brand = String(back.table("ProductBrand").find(other["ProductBrandId"])!["Name"]);
    await (await pickers("LCOD_LBL_BRAND"))[0].pick(brand, brand);
    await page.press("LCOD_LBL_SAVE");
    // A brand without a model isn't stored: the product keeps its former model until one of the
    // new brand is picked.
    expect(back.table("Product").find(1)).toMatchObject({ ProductModelId });
    // Some brands have no models, so the brand mustn't look as if it were needed.
    expect(document.querySelector("zep-brand-model")!.textContent).toContain("markayı boş bırakın");
    expect(document.querySelectorAll("zep-brand-model input[required]")).toHaveLength(1);
    await (await pickers("LCOD_LBL_MODEL"))[0].pick(String(other["Name"]), String(other["Name"]));
    await page.press("LCOD_LBL_SAVE");
    expect(back.table("Product").find(1)).toMatchObject({ ProductModelId: other["Id"] });
  });

  it("are asked for from where they were shown, and once", async () => {
    const canChange = ({ UnitTypeId }: Row) => back.table("UnitType").find(UnitTypeId)!["CanChange"];
    // The first place of product 1 whose unit type allows a change, as only there a request can be
    // made.
    const place = back.table("ProductToUnitToUnitType").where("ProductId", 1).find(canChange)!;
    const { UnitId, UnitTypeId } = place;
    const requests = () => back.table("UnitChangeRequests").where(["ProductId", "UnitTypeId"], [1, UnitTypeId]);
    const before = requests().length;
    window = await openPage("/products/1", [productView, unitChangeAdd]);
    await find(ZepDetailPageHarness);
    await vi.waitFor(() => press("[aria-label=LCOD_LBL_SEND_UNIT_CHANGE_REQUEST]"));
    const dialog = await find(ZepFormDialogHarness);
    const [picker] = await pickers("LCOD_LBL_UNIT");
    // Two different units are needed: one to ask for, and one to which the product is moved behind
    // the dialog's back.
    const [unit, other] = await picker.getOptions();
    await picker.pick(unit, unit);
    const moved = back.table("Unit").where("ShortName", other)[0]["Id"];
    // The dialog is already open, so it still knows the former unit when it is saved. The error
    // has to name the unit where the product stands now.
    back.table("ProductToUnitToUnitType").update(place, { UnitId: moved });
    await dialog.press("LCOD_LBL_SAVE");
    expect(back.notices.at(-1)).toEqual(["error", expect.stringContaining(other)]);
    back.table("ProductToUnitToUnitType").update(place, { UnitId });
    // The request reaches the table, as the first count below shows, but the page doesn't learn of
    // it.
    back.sandbox.switches.next({ path: "UnitChangeRequests", method: "POST", lost: true });
    // Both counts are 1: the first save adds a row, and repeating it after the lost answer must
    // not add a second.
    for (const count of [1, 1]) {
      await dialog.press("LCOD_LBL_SAVE");
      expect(requests()).toHaveLength(before + count);
    }
  });

  it.each([
    ["/products", productView],
    ["/my-devices", Abilities.menuMyDevicesView],
    ["/reports/working-reports", Abilities.reportView],
  ])("are not listed at %s once they are deleted", async (address, right) => {
    // Needs status 1 to be found, which is why the status is put back at the end: the next case
    // searches in the same way.
    const product = back.own("Product").find(({ DeviceId, StatusId }) => DeviceId && StatusId === 1)!;
    const name = String(product["Name"]);
    window = await openPage(address, [right]);
    const list = await find(ZepListPageHarness);
    const text = () => document.querySelector("zep-list-page")!.textContent;
    await list.search(name);
    await vi.waitFor(() => expect(text()).toContain(name));
    back.table("Product").update(product, { StatusId: 3 });
    // Searching again makes the list ask anew; the row itself is still in the table, only with
    // another status.
    await list.search(name);
    await vi.waitFor(() => expect(text()).not.toContain(name));
    back.table("Product").update(product, { StatusId: 1 });
  });

  it("lose what was chosen below a feature that changes", () => {
    // Fills in only three fields and casts the rest away; `chosen` compares no more than `Id` and
    // `ParentId` of a value.
    const value = (Id: number, FeatureId: number, ParentId: number | null = null) =>
      ({ Id, FeatureId, ParentId }) as FeatureValue;
    const entry = (id: number, parentId: number | null, value: FeatureValue): FeatureEntry => ({
      id,
      parentId,
      name: "",
      value,
    });
    // The lowest stands first: a type may list them in any order.
    const entries = [entry(3, 2, value(30, 3, 20)), entry(2, 1, value(20, 2, 10)), entry(1, null, value(10, 1))];
    const idsAfter = (next: FeatureValue) =>
      chosen(entries, entry(1, null, next)).map(({ value }) => (value as FeatureValue | null)?.Id);
    // Value 20 belongs to 10, not to 11, so feature 2 is emptied, and feature 3 below it follows
    // although it stands first in the list.
    expect(idsAfter(value(11, 1))).toEqual([undefined, undefined, 11]);
    // Choosing 10 again changes nothing: 20 still has it as its parent, so nothing is dropped.
    expect(idsAfter(value(10, 1))).toEqual([30, 20, 10]);
  });
});
