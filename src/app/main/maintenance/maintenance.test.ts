/*
 * Drives the maintenance screens through harnesses against a sandbox back end, and checks both
 * what the user sees and which rows the tables hold afterwards. Two tables matter most: the
 * history has a row for each time a maintenance was done, and `MaintenanceList` has the current
 * state of a kind on a product. The tests choose their data with `newestOf`, act in the dialogs
 * and then compare the two. Failing, slow or lost answers are arranged through the sandbox's
 * switches before the action that should meet them. A page has to be opened before a harness is
 * looked for, because the finder reads the shared `window`.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { addMinutes, subMinutes } from "date-fns";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { dateText } from "~/components/fields/zep-date-field/date-text";
import { ZepDateFieldHarness } from "~/components/fields/zep-date-field/zep-date-field.harness";
import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepLongTextHarness } from "~/components/fields/zep-long-text/zep-long-text.harness";
import { ZepNumberFieldHarness } from "~/components/fields/zep-number-field/zep-number-field.harness";
import { ZepProductAutoCompleteHarness } from "~/components/fields/zep-product-auto-complete/zep-product-auto-complete.harness";
import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepRecordDialogHarness } from "~/components/frames/zep-record-dialog.harness";
import { ZepSideListHarness } from "~/components/frames/zep-side-list.harness";
import { ZepSorterHarness } from "~/components/list/zep-sorter/zep-sorter.harness";
import { QuestionHarness } from "~/components/notices/questions/question.harness";
import { Abilities } from "~/models/abilities";
import type { Workbook } from "~/models/event/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { ExportService } from "~/providers/rest/export.service";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";
import type { Row } from "../../../../sandbox/store.ts";

const { maintenanceView, maintenanceListView, maintenanceListAdd, maintenanceListEdit, maintenanceListDelete } =
  Abilities;
const { maintenanceAdd, maintenanceEdit, productView, menuMaintenanceView } = Abilities;
/**
 * Enough for the list and the history. Tests that open a product or the definitions add further
 * rights to these.
 */
const all = [maintenanceView, maintenanceListView, maintenanceListAdd, maintenanceListEdit, maintenanceListDelete];

describe("maintenance", () => {
  const back = new TestSandbox({ vehicles: 40 });
  const history = () => back.table("MaintenanceHistory", "history");
  // Goes by the translated name and throws when there is none, which lets `waitFor` use it to wait
  // for a new name.
  const idOf = (name: string) =>
    back.table("MaintenanceTranslation").where("Value", name)[0]["MaintenanceId"] as number;
  /** What the company has done, the newest first. */
  const done = () =>
    back
      .own("MaintenanceList")
      .toSorted((one, other) => (one["MaintenanceDateTime"]! < other["MaintenanceDateTime"]! ? 1 : -1));
  /** The rows of a kind on the product that had it last. */
  const newestOf = (name: string) => {
    // The list is sorted newest first, so the first match is the product on which this kind was
    // done last.
    const state = done().find((row) => row["MaintenanceId"] === idOf(name))!;
    const fields = ["MaintenanceId", "ProductId"];
    // The two ids are fixed here, while `rows` and `current` read the tables at each call. They
    // can therefore be asked before and after a save, and `current` is undefined once the state is
    // gone.
    const values = fields.map((field) => state[field]);
    const rows = () => history().where(fields, values);
    const current = () => back.table("MaintenanceList").where(fields, values)[0];
    return { state, rows, current, product: back.table("Product").find(state["ProductId"])! };
  };
  // Assigned by each test when it opens its page.
  let window: HarnessLoader;

  // Gets a function and not the loader itself, because `window` is still unset at this point.
  const find = finder(() => window);
  const page = () => document.body.textContent;
  const kinds = async () => (await find(ZepSideListHarness)).getNames();
  const names = async () => (await (await find(ZepListPageHarness)).getTable()).getColumn(1);
  const dateField = () => find(ZepDateFieldHarness.with({ label: /LCOD_LBL_MAIN_DATE/ }));
  // Leaves just the date, so that a history row and a state can be compared without their other
  // fields.
  const datesOf = ({ MaintenanceDateTime }: Row) => ({ MaintenanceDateTime });
  const numberField = (label: string) => find(ZepNumberFieldHarness.with({ label }));
  /** Saves nothing while the date or the hours are wrong. */
  const isRefused = async (
    dialog: { isDisabled(button: string): Promise<boolean> },
    hours: ZepNumberFieldHarness,
  ): Promise<void> => {
    // The hours that are already in the field count as good. They go back in for the date checks,
    // so that only one value is wrong at a time.
    const [date, known] = [await dateField(), await hours.getValue()];
    const set = async (time: Date, worked: string) => {
      await date.setValue(dateText(time, true));
      await hours.setValue(worked);
      return dialog.isDisabled("LCOD_LBL_SAVE");
    };
    // A good pair comes first. Without it, a button that is disabled for some other reason would
    // pass the checks below.
    expect(await set(new Date(), known)).toBe(false);
    expect(await set(new Date(), "-1")).toBe(true);
    // Two minutes ahead and not one, since a single minute could have passed by the time the date
    // is checked.
    expect(await set(addMinutes(new Date(), 2), known)).toBe(true);
    expect(await date.getErrors()).toEqual([expect.stringContaining("En geç tarih")]);
  };

  describe("by its kinds", () => {
    it("begins with the one that was done last, and keeps its order but no search for another", async () => {
      window = await openPage("/maintenances", all);
      await vi.waitFor(async () => expect(await names()).not.toHaveLength(0));
      // Taken from the table and not written down as a name, so the test follows whatever the
      // sandbox holds as the newest.
      const [{ MaintenanceId: id }] = done();
      const [first] = back.table("MaintenanceTranslation").where(["MaintenanceId", "LanguageCode"], [id, "tr"]);
      expect((await kinds())[0]).toBe(first["Value"]);
      const list = await find(ZepListPageHarness);
      await press("LCOD_LBL_SELECT_SORT_TYPE");
      const sorter = await find(ZepSorterHarness);
      await sorter.toggle("LCOD_LBL_PRODUCT_NAME", "asc");
      await sorter.press("LCOD_LBL_OK");
      // A search that finds nothing makes the later check sharp: if it were carried over to the
      // next kind, that list would be empty too.
      await list.search("no such machine");
      await vi.waitFor(() => expect(page()).toContain("LCOD_LBL_NO_DATA_FOUND!"));
      const side = await find(ZepSideListHarness);
      await side.choose("1000 Saat Bakımı");
      const expected = done()
        .filter((row) => row["MaintenanceId"] === idOf("1000 Saat Bakımı"))
        .map(({ ProductId }) => back.table("Product").find(ProductId)!["Name"]);
      // At most 25 names are expected at once: 30 matching products would show 25, and 7 would
      // show 7.
      await vi.waitFor(async () => expect(await names()).toHaveLength(Math.min(25, expected.length)));
      // A cell can hold more text than the name, so each one is traced back to the product name it
      // starts with before the order is compared.
      const shown = (await names()).map((text) => expected.find((name) => text.startsWith(String(name))));
      // Compared with its own sorted copy under Turkish rules, which is how the test knows that
      // the chosen order outlived the change of kind.
      expect(shown).toEqual(shown.toSorted((one, two) => String(one).localeCompare(String(two), "tr")));
      expect(await side.getChosen()).toBe("1000 Saat Bakımı");
    });

    it("can be read again when that has failed", async () => {
      back.sandbox.switches.next({ path: "MaintenanceLists", status: 500 });
      window = await openPage("/maintenances", all);
      await vi.waitFor(() => expect(document.querySelector("zep-failure")).toBeTruthy());
      // After the failure there are no kinds to choose from, but the button for adding one is
      // still there; `expect.anything()` wouldn't match null.
      expect([await kinds(), document.querySelector(".add")]).toEqual([[], expect.anything()]);
      await (await find(ZepListPageHarness)).retry();
      await vi.waitFor(async () => expect(await names()).not.toHaveLength(0));
      // The retry is pressed on the list, yet it has to bring back the kinds at the side as well.
      expect(await kinds()).not.toHaveLength(0);
    });
  });

  describe("that was done", () => {
    // Opens the dialog for a new maintenance and picks the kind before the product. An empty
    // product name leaves that second choice to the test.
    const begin = async (kind: string, product: string) => {
      window = await openPage("/maintenances", all);
      await vi.waitFor(async () => expect(await kinds()).not.toHaveLength(0));
      document.querySelector<HTMLElement>(".add")!.click();
      const dialog = await find(ZepFormDialogHarness);
      await (await find(ZepAutoCompleteHarness)).pick(kind, kind);
      const picker = await find(ZepProductAutoCompleteHarness);
      if (product) await picker.pick(new RegExp(product), product);
      return { dialog, picker };
    };

    it("is stored once and whole, also when the second half of it has to be sent again", async () => {
      const { product, rows, current } = newestOf("1000 Saat Bakımı");
      const before = rows().length;
      const { dialog, picker } = await begin("1000 Saat Bakımı", "");
      const description = await find(ZepLongTextHarness);
      // Written before a product is picked. The check on the stored row at the end shows that
      // picking one doesn't wipe it.
      await description.setValue("Written first");
      await picker.pick(new RegExp(String(product["Name"])), String(product["Name"]));
      const hours = await numberField("LCOD_LBL_MAINTENANCE_WORKING_HOUR");
      // The hours are filled in some time after the product is picked, so the test waits for them
      // before it reckons with them.
      await vi.waitFor(async () => expect(Number(await hours.getValue())).toBeGreaterThan(1));
      const worked = Number(await hours.getValue());
      // More hours than the product itself has are refused. With 500 known hours, 501 is an error,
      // 499 goes into the first try and 498 into the second.
      await hours.setValue(String(worked + 1));
      expect(await hours.getErrors()).toEqual([expect.stringContaining("LCOD_LBL_WARNING_MIN_WORKING_HOUR")]);
      expect(await dialog.isDisabled("LCOD_LBL_SAVE")).toBe(true);
      await hours.setValue(String(worked - 1));
      // Saving writes the history first and the state second. Only the second request fails here,
      // which leaves the work half done.
      back.sandbox.switches.next({ path: "MaintenanceLists", method: "POST", status: 500 });
      await dialog.press("LCOD_LBL_SAVE");
      await vi.waitFor(() => expect(back.notices.at(-1)?.[1]).toContain("LCOD_LBL_ERROR_ADDING_MAINTENANCE"));
      // The history row exists already, and the dialog is still open with what was entered.
      expect([rows().length, await hours.getValue()]).toEqual([before + 1, String(worked - 1)]);
      await hours.setValue(String(worked - 2));
      await dialog.press("LCOD_LBL_SAVE");
      await vi.waitFor(() => expect(document.querySelector("zep-form-dialog")).toBeNull());
      expect(rows().at(-1)).toMatchObject({ Description: "Written first" });
      // The second save must not add another row. It has to bring the new hours into the row from
      // the first try and into the state, so all three values are checked together.
      expect([rows().length, rows().at(-1)!["MaintenanceWorkingHour"], current()["MaintenanceWorkingHour"]]).toEqual([
        before + 1,
        worked - 2,
        worked - 2,
      ]);
      // What was just done is now the newest, so its kind moves to the top.
      await vi.waitFor(async () => expect((await kinds())[0]).toBe("1000 Saat Bakımı"));
    });

    it("is stored once, also when no answer tells that it was", async () => {
      // What was done in the same minute would be taken for a former try.
      const { product, rows, current } = newestOf("500 Saat Bakımı");
      const before = rows().length;
      const { dialog } = await begin("500 Saat Bakımı", String(product["Name"]));
      const hours = await numberField("LCOD_LBL_MAINTENANCE_WORKING_HOUR");
      await vi.waitFor(async () => expect(Number(await hours.getValue())).toBeGreaterThan(1));
      // The row is stored, but the page never hears of it. This differs from a status of 500,
      // after which nothing would have been written.
      back.sandbox.switches.next({ path: "MaintenanceHistories", method: "POST", lost: true });
      await dialog.press("LCOD_LBL_SAVE");
      await vi.waitFor(() => expect(back.notices.at(-1)?.[1]).toContain("Yeniden kaydedin"));
      // One row more in the history, while the state doesn't have its date yet.
      expect([rows().length, current()]).toEqual([before + 1, expect.not.objectContaining(datesOf(rows().at(-1)!))]);
      await hours.setValue("12");
      // Hours and date are both set anew before the second try, and still the number of rows has
      // to stay at `before + 1`. The page must find its own row by something else than the entered
      // hours.
      await (await dateField()).setValue(dateText(subMinutes(new Date(), 1), true));
      await dialog.press("LCOD_LBL_SAVE");
      await vi.waitFor(() => expect(document.querySelector("zep-form-dialog")).toBeNull());
      expect([rows().length, current()]).toEqual([before + 1, expect.objectContaining(datesOf(rows().at(-1)!))]);
      expect(current()["MaintenanceWorkingHour"]).toBe(12);
    });

    it("shows without an answer, too, when it is the first of its kind", async () => {
      const { state, product } = newestOf("1000 Saat Bakımı");
      const states = back.table("MaintenanceList");
      // Copied into an array first, so that removing rows can't disturb the loop. Without any
      // state the kind is missing from the side list, which is checked once the dialog is open.
      for (const row of [...states.where("MaintenanceId", state["MaintenanceId"])]) states.remove(row);
      const { dialog } = await begin("1000 Saat Bakımı", String(product["Name"]));
      expect(await kinds()).not.toContain("1000 Saat Bakımı");
      const hours = await numberField("LCOD_LBL_MAINTENANCE_WORKING_HOUR");
      await vi.waitFor(async () => expect(Number(await hours.getValue())).toBeGreaterThan(1));
      // This time the answer for the state is the one that gets lost, so both halves are in fact
      // stored.
      back.sandbox.switches.next({ path: "MaintenanceLists", method: "POST", lost: true });
      await dialog.press("LCOD_LBL_SAVE");
      await vi.waitFor(() => expect(back.notices.at(-1)?.[1]).toContain("Yeniden kaydedin"));
      await dialog.press("LCOD_LBL_CANCEL");
      // Even after cancelling, the kind has to appear, because the list must show what is stored
      // and not what the dialog knows.
      await vi.waitFor(async () => expect(await kinds()).toContain("1000 Saat Bakımı"));
    });

    it("can't have been done later than now, nor after less than no hours", async () => {
      const { product } = newestOf("1000 Saat Bakımı");
      const { dialog } = await begin("1000 Saat Bakımı", String(product["Name"]));
      const hours = await numberField("LCOD_LBL_MAINTENANCE_WORKING_HOUR");
      // `isRefused` reads the hours as its good value, so they have to be there before it starts.
      await vi.waitFor(async () => expect(Number(await hours.getValue())).toBeGreaterThan(1));
      await isRefused(dialog, hours);
    });

    it("can't be stored before the product's hours are known", async () => {
      const { product } = newestOf("1000 Saat Bakımı");
      // Gives the test the promise of this request, so it can wait for its end without a harness.
      const links = vi.spyOn(ProductTypeService.prototype, "getProductTypesMaintenances");
      const { dialog, picker } = await begin("1000 Saat Bakımı", "");
      await picker.type(String(product["Name"]));
      const option = await vi.waitFor(() => {
        const found = document.querySelector<HTMLElement>("mat-option:not([disabled])");
        expect(found?.textContent).toContain(product["Name"]);
        return found!;
      });
      // The answer takes a second and then fails. That leaves time to look at the button while the
      // hours are still unknown, and a failure to recover from afterwards.
      back.sandbox.switches.next({ path: "PeriodicParameterValues", status: 500, delay: 1000 });
      // Harnesses would wait for the answer.
      option.click();
      await vi.waitFor(() => expect(links).toHaveBeenCalled());
      await links.mock.results[0].value;
      // One more frame lets the page draw what it learned from the links. The button must be
      // disabled even then, since the hours are still on their way.
      await new Promise(requestAnimationFrame);
      expect(document.querySelector("zep-submit-button button")!.getAttribute("aria-disabled")).toBe("true");
      const retry = () => document.querySelector<HTMLElement>("zep-form-dialog [role=alert] button");
      await vi.waitFor(() => expect(retry()).toBeTruthy());
      // The failure alone must not open the way to saving; only hours that have arrived do, as the
      // last line checks.
      expect(await dialog.isDisabled("LCOD_LBL_SAVE")).toBe(true);
      retry()!.click();
      const hours = await numberField("LCOD_LBL_MAINTENANCE_WORKING_HOUR");
      await vi.waitFor(async () => expect(Number(await hours.getValue())).toBeGreaterThan(1));
      expect(await dialog.isDisabled("LCOD_LBL_SAVE")).toBe(false);
    });

    it("is found for products of the types below, and for none where no type needs it", async () => {
      // The new type gets a parent but no link to a maintenance of its own. A product moved to it
      // can thus be found only through the type above.
      const below = back.table("ProductType").insert({ ParentId: typeOf("Paletli Ekskavatör"), StatusId: 1 });
      const product = back.own("Product").find(({ ProductTypeId }) => ProductTypeId === typeOf("Paletli Ekskavatör"))!;
      back.table("Product").update(product, { ProductTypeId: below["Id"] });
      const { picker } = await begin("1000 Saat Bakımı", "");
      await picker.type(String(product["Name"]));
      await vi.waitFor(async () => expect((await picker.getOptions()).join()).toContain(product["Name"]));
      await (await find(ZepAutoCompleteHarness)).pick("Kış Lastiği Değişimi", "Kış");
      // The list closes when the user goes on to another field, and stays closed where there is nothing to offer.
      await picker.type(String(product["Name"]));
      // Reading the options of a closed list can reject. Here that means the same as an empty
      // list, so it becomes one.
      const offered = await picker.getOptions().catch(() => []);
      expect(offered.join()).not.toContain(product["Name"]);
      expect(document.querySelector("zep-form-dialog")!.textContent).toContain(
        "Bu bakım hiçbir ürün tipine bağlı değil.",
      );
    });

    // May stand below the tests that use it, because their bodies run only after this whole block
    // has been set up.
    const typeOf = (name: string) => back.table("ProductTypeNameTranslation").where("Value", name)[0]["ProductTypeId"];
  });

  it("that a machine hasn't had yet leaves its hours in sight", async () => {
    const machine = back.own("Product").find(({ $kind }) => $kind === "excavator")!;
    const states = back.table("MaintenanceList");
    // With its states gone, the product has no maintenance to show, and the hours must be shown
    // beside the message that there is no data.
    for (const state of states.where("ProductId", machine["Id"])) states.remove(state);
    window = await openPage(`/products/${machine["Id"]}?tab=maintenances`, [...all, productView, menuMaintenanceView]);
    const hours = () => document.querySelector("app-maintenance-color-table p")?.textContent;
    await vi.waitFor(() => expect(hours()).toMatch(/^LCOD_LBL_DIFFERENT_WORKING_TIME: [\d.]+ LCOD_LBL_HOUR$/));
    expect(page()).toContain("LCOD_LBL_NO_DATA_FOUND!");
  });

  describe("in a product's history", () => {
    // Opens the history of one kind on one product and returns a function that opens a row's
    // dialog. Indexes work as in `at`: 0 is the first row and -1 the last.
    const open = async ({ state }: { state: Row }, rights = all) => {
      window = await openPage(
        `/maintenances/history?maintenanceId=${String(state["MaintenanceId"])}&productId=${String(state["ProductId"])}`,
        rights,
      );
      // Queried at each call, because the rows are drawn again after a change and old elements
      // would lead nowhere.
      const buttons = () =>
        document.querySelectorAll<HTMLElement>('tr.row [aria-label^="LCOD_LBL_MAINTENANCE_UPDATE"]');
      await vi.waitFor(() => expect(buttons()).not.toHaveLength(0));
      return async (index: number) => {
        // A row that was changed is locked until it is read again.
        await vi.waitFor(() => expect(document.querySelector('tr.row [aria-disabled="true"]')).toBeNull());
        [...buttons()].at(index)!.click();
        const dialog = await find(ZepRecordDialogHarness);
        // The dialog appears before its record has been read, so it is handed out only when
        // nothing in it is marked as unread.
        await vi.waitFor(() => expect(document.querySelector("zep-record-dialog .unread")).toBeNull());
        return dialog;
      };
    };

    it("is corrected, and the product's state with it when it is the newest", async () => {
      const kind = newestOf("250 Saat Bakımı");
      // With a single row, 0 and -1 would mean the same one and the loop below would prove
      // nothing.
      expect(kind.rows().length).toBeGreaterThan(1);
      const edit = await open(kind);
      for (const [index, hours] of [
        [0, 11],
        [-1, 12],
      ]) {
        const dialog = await edit(index);
        await dialog.edit();
        await (await numberField("LCOD_LBL_MAINTENANCE_WORKING_HOUR")).setValue(String(hours));
        await dialog.press("LCOD_LBL_SAVE");
        await vi.waitFor(() => expect(document.querySelector("zep-record-dialog")).toBeNull());
        expect(kind.rows().at(index)!["MaintenanceWorkingHour"]).toBe(hours);
        // The state follows the newest row alone: 11 hours on the first row leave it as it was, 12
        // on the last one reach it.
        expect(kind.current()["MaintenanceWorkingHour"] === hours).toBe(index === -1);
        expect(back.notices.at(-1)).toEqual(["success", "LCOD_LBL_MAINTENANCE_HISTORY_UPDATED_SUCCESS"]);
      }
    });

    it("can't be moved beyond today, nor below 0 hours", async () => {
      const edit = await open(newestOf("250 Saat Bakımı"));
      const dialog = await edit(-1);
      await dialog.edit();
      await isRefused(dialog, await numberField("LCOD_LBL_MAINTENANCE_WORKING_HOUR"));
    });

    it("changes the product's state only while it is the newest, or was", async () => {
      const kind = newestOf("250 Saat Bakımı");
      // Id and company are left out, so the copy doesn't take over the identity of the row it
      // comes from.
      const { Id, CompanyId, ...late } = kind.rows()[0];
      // Stored last although its date is the oldest, which is why -1 opens this row in each round
      // below.
      const row = history().insert({ ...late, MaintenanceDateTime: "2020-01-01T06:00:00Z" });
      // The last row but one is the newest by date until the inserted row is moved.
      const newest = kind.rows().at(-2)!;
      const edit = await open(kind);
      let state = kind.current();
      // Three moves of the same row: from one old day to another, which leaves the state alone; to
      // now, which makes it the newest; and back to 2020, after which the former newest has to
      // take over.
      for (const [day, told] of [
        ["02.01.2020 09:00", undefined],
        [dateText(new Date(), true), row],
        ["03.01.2020 09:00", newest],
      ] as const) {
        const dialog = await edit(-1);
        await dialog.edit();
        await (await dateField()).setValue(day);
        await dialog.press("LCOD_LBL_SAVE");
        await vi.waitFor(() => expect(document.querySelector("zep-record-dialog")).toBeNull());
        // One that is written anew has another id.
        expect(kind.current()["Id"] === state["Id"]).toBe(!told);
        // Where nothing should change, the date is compared with the state from the round before.
        expect(kind.current()).toMatchObject(datesOf(told ?? state));
        state = kind.current();
      }
    });

    it("goes only when it is alone, and by those who may", async () => {
      const kind = newestOf("500 Saat Bakımı");
      const remove = () => document.querySelector<HTMLElement>('zep-record-dialog [aria-label="LCOD_LBL_DELETE"]');
      // The right to delete is given but not the one to edit, so the missing delete button can
      // only come from there being several rows.
      const several = await open(kind, [maintenanceListView, maintenanceListDelete]);
      const dialog = await several(0);
      expect([remove(), await dialog.canEdit()]).toEqual([null, false]);
      // Keeps the first row and removes the others behind the page's back.
      for (const row of kind.rows().slice(1)) history().remove(row);
      await dialog.press("LCOD_LBL_CANCEL");
      await vi.waitFor(() => expect(document.querySelectorAll("tr.row")).toHaveLength(1));
      await several(0);
      remove()!.click();
      await (await find(QuestionHarness)).answer(true);
      await vi.waitFor(() => expect(kind.rows()).toHaveLength(0));
      await vi.waitFor(() => expect(page()).toContain("LCOD_LBL_NO_DATA_FOUND!"));
    });
  });

  describe("has kinds", () => {
    const open = async (address: string) => {
      window = await openPage(address, [...all, maintenanceAdd, maintenanceEdit]);
    };

    it("whose workbook has a sheet for each, whatever they are called", async () => {
      const workbooks: Workbook[] = [];
      // Without a name no translation is stored, which makes a kind that has nothing to be called
      // by.
      const add = (Value?: string) => {
        const { Id } = back.table("Maintenance").insert({ Number: 90 });
        if (Value) back.table("MaintenanceTranslation").insert({ MaintenanceId: Id, LanguageCode: "tr", Value });
        return Id;
      };
      // Just the id of the third is needed. The first repeats a name that exists already, and the
      // second is a name made of digits.
      const [, , nameless] = [add("Fren Bakımı"), add("2000"), add()];
      await open("/maintenances/definitions");
      await vi.waitFor(() => expect(document.querySelectorAll("tr.row")).not.toHaveLength(0));
      // Catches the workbook instead of exporting it, so its sheets can be looked at directly.
      vi.spyOn(TestBed.inject(ExportService), "exportAsExcel").mockImplementation(
        async (workbook) => void workbooks.push(workbook),
      );
      await (await (await find(ZepListPageHarness)).getActions()).choose("LCOD_LBL_EXPORT_AS_EXCEL");
      await vi.waitFor(() => expect(workbooks).toHaveLength(1));
      const names = Object.keys(workbooks[0].Sheets);
      expect(names[0]).toBe("LCOD_LBL_INFO");
      // A repeated name gets a number, and a missing one is replaced by the id. Names of digits
      // end in a space, because JavaScript lists keys like "2000" before all others, which would
      // push the information sheet from its first place.
      expect(names).toEqual(
        expect.arrayContaining(["Fren Bakımı", "Fren Bakımı (2)", "2000 ", `${String(nameless)} `]),
      );
      const brakes = workbooks[0].Sheets["Fren Bakımı"];
      // The 80,000 km belong to the kind that was there before, so its sheet has kept the plain
      // name and wasn't overwritten by the new one.
      expect([Object.keys(brakes).length, brakes["LCOD_LBL_KM_PERIOD"][0]]).toEqual([14, 80_000]);
    });

    it("that keep their periods when they are renamed, and all of them when one changes", async () => {
      const id = idOf("Periyodik Bakım");
      const links = () => back.table("MaintenanceToProductType").where("MaintenanceId", id);
      // Copies of the rows, so that a change made to them in the table can't change the expected
      // values too.
      const before = links().map((link) => ({ ...link }));
      await open(`/maintenances/definitions/${id}`);
      const detail = await find(ZepDetailPageHarness);
      await vi.waitFor(async () => expect(await detail.getButtons()).toContain("LCOD_LBL_EDIT"));
      await detail.press("LCOD_LBL_EDIT");
      await (await detail.getField("LCOD_LBL_NAME (tr)")).setValue("Yağ Bakımı");
      await detail.press("LCOD_LBL_SAVE");
      await vi.waitFor(() => expect(idOf("Yağ Bakımı")).toBe(id));
      // Compared whole and in order: renaming must neither drop a link nor touch its periods.
      expect([links(), await detail.getButtons()]).toEqual([before, expect.arrayContaining(["LCOD_LBL_SAVE"])]);
    });

    it("with kilometres that are set for all types at once", async () => {
      const id = idOf("Fren Bakımı");
      const links = () => back.table("MaintenanceToProductType").where("MaintenanceId", id);
      const before = links().map((link) => ({ ...link }));
      await open(`/maintenances/periods/${id}`);
      const detail = await find(ZepDetailPageHarness);
      await vi.waitFor(async () => expect(await detail.getButtons()).toContain("LCOD_LBL_EDIT"));
      await detail.press("LCOD_LBL_EDIT");
      // The fields come in the order of the links, so these two belong to the first two types.
      const [first, second] = await window.getAllHarnesses(ZepNumberFieldHarness);
      await first.setValue("60000");
      await second.setValue("-1");
      await detail.press("LCOD_LBL_SAVE");
      await vi.waitFor(() => expect(links()[0]["KmPeriod"]).toBe(60_000));
      // The first link gets 60,000 and the second null, as -1 isn't a period. From index 2 on, the
      // links have to be the same as before.
      expect(links()).toEqual(
        before.map((link, index) => (index > 1 ? link : { ...link, KmPeriod: [60_000, null][index] })),
      );
    });
  });
});
