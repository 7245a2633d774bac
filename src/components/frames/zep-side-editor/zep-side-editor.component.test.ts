/*
 * Tests the side editor together with the list it stands beside, through harnesses and against the
 * tables of a sandbox. `CardsPage` lists SIM cards and opens `CardEditor` for a row or for a new
 * card. Each test begins with `open`, which sets the abilities, creates the page and returns the
 * ways to its rows and its editor. What the page shows is then compared with the former value or
 * with what is stored.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, inject } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { FormField, required } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter } from "@angular/router";

import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import type { Simcard } from "~/models/system/records";
import { SimcardService } from "~/providers/entities/simcard.service";
import { TestSandbox } from "~/testing/sandbox";
import { ZepSideEditorComponent } from "./zep-side-editor.component";
import { ZepSideEditorHarness } from "./zep-side-editor.harness";

@Component({
  imports: [FormField, ZepSideEditorComponent, ZepTextFieldComponent],
  template: `
    <zep-side-editor [page]="this"><zep-text-field label="Phone" [formField]="form.TelNo" /></zep-side-editor>
  `,
})
class CardEditor extends BaseDetailPageComponent<Simcard> {
  readonly service = inject(SimcardService).withRelated();
  readonly detail = { title: "Card", edit: Abilities.simcardEdit, add: Abilities.simcardAdd };
  readonly form = this.createForm({
    // A new record has no card yet, so its field starts as empty text, which the rule below then
    // refuses until something is typed.
    draft: (card) => ({ TelNo: card?.TelNo ?? "" }),
    rules: (path) => required(path.TelNo),
    body: (fields) => fields,
    add: (card) => this.service.addSimcard(card),
    update: (card, id) => this.service.updateSimcard(card, id),
  });
}

@Component({ imports: [ZepListPageComponent], template: `<zep-list-page [page]="this" />` })
class CardsPage extends BaseListPageComponent<Simcard> {
  readonly service = inject(SimcardService);
  /**
   * `at` is the component that a row or the add button opens, and `name` is what `openRow` looks
   * for in the table's actions.
   */
  readonly list: ListDefinition<Simcard> = {
    order: "Id",
    dataColumns: [{ name: "TelNo", label: "Phone", fxShow: "xs" }],
    record: { at: CardEditor, name: "Open" },
    add: { ability: Abilities.simcardAdd },
  };
}

describe("an editor beside a list", () => {
  const back = new TestSandbox();
  // Reads the table at the moment of the call, so it tells what is stored only if it is called
  // after the save has ended.
  const stored = (id: number) => back.table("Simcard").find(id)!["TelNo"];
  let loader: HarnessLoader;

  // Sets the abilities before the page is created, so that whatever is asked while it is built
  // already finds them. It also fills `loader`, which `getEditor` needs.
  async function open(abilities = [Abilities.simcardEdit, Abilities.simcardAdd]) {
    Configure.setAbilities(abilities.map(String));
    TestBed.configureTestingModule({ imports: [MatIconTestingModule], providers: [provideRouter([])] });
    const fixture = TestBed.createComponent(CardsPage);
    loader = TestbedHarnessEnvironment.loader(fixture);
    const list = await loader.getHarness(ZepListPageHarness);
    const table = await list.getTable();
    return {
      list,
      getPhones: () => table.getColumn(),
      // Rows count from 0. The list is ordered by `Id`, so with the ids of these tests row 2 is
      // record 3 and row 3 is record 4.
      openRow: async (row: number) => (await table.getActions("Open"))[row].click(),
      // Looks anew at each call, because an editor may have been closed or replaced since, and
      // gives null when none is open.
      getEditor: () => loader.getHarnessOrNull(ZepSideEditorHarness),
      opened: fixture.componentInstance.opened,
    };
  }

  it("changes a copy of the row, which follows once the record is stored", async () => {
    const { getPhones, openRow, getEditor } = await open();
    await openRow(1);
    const editor = (await getEditor())!;
    const field = await editor.getField("Phone");
    const former = await field.getValue();
    expect([await field.isReadonly(), (await getPhones())[1]]).toEqual([true, former]);
    await editor.press("LCOD_LBL_EDIT");
    await field.setValue("+905550001");
    expect((await getPhones())[1]).toBe(former);
    // Just the next PATCH fails. The first save therefore leaves the typed number in the field and
    // the former one in the row; the second press sends it again and succeeds, and only then does
    // the row change.
    back.sandbox.switches.next({ path: "Simcards", method: "PATCH", status: 500, times: 1 });
    await editor.press("LCOD_LBL_SAVE");
    expect([await field.getValue(), (await getPhones())[1]]).toEqual(["+905550001", former]);
    await editor.press("LCOD_LBL_SAVE");
    expect([await field.isReadonly(), (await getPhones())[1]]).toEqual([true, "+905550001"]);
  });

  it("closes once a new record is stored; the list has it, and the focus", async () => {
    const { list, getEditor } = await open();
    const add = (await list.getAdd())!;
    // The button has the focus before the editor opens, so that the last check can tell whether
    // the focus came back to it.
    await add.focus();
    await add.click();
    await (await (await getEditor())!.getField("Phone")).setValue("+905550002");
    await (await getEditor())!.press("LCOD_LBL_ADD");
    expect([
      await getEditor(),
      back.table("Simcard").where("TelNo", "+905550002").length,
      await add.isFocused(),
    ]).toEqual([null, 1, true]);
  });

  it("leaves the next record alone when the save of the former one ends late", async () => {
    const { getPhones, openRow, getEditor } = await open();
    await openRow(2);
    await (await getEditor())!.press("LCOD_LBL_EDIT");
    await (await (await getEditor())!.getField("Phone")).setValue("+905550003");
    const service = TestBed.inject(SimcardService);
    // Bound to the same kind of object that the editor calls it on, since a method taken off its
    // service would lose `this`. The mock calls it once the test lets the save go on.
    const update = service.updateSimcard.bind(service.withRelated());
    const late = Promise.withResolvers<void>();
    const save = vi.spyOn(service, "updateSimcard").mockImplementationOnce(async (card, id) => {
      await late.promise;
      return update(card, id);
    });
    // The event is sent directly because a harness would first wait for the page to settle after
    // the click, while here the save has to be still under way when the next row is opened.
    document.querySelector("zep-side-editor form")!.dispatchEvent(new Event("submit", { cancelable: true }));
    await openRow(3);
    late.resolve();
    // Waits for the delayed save itself, so that the checks below see the page after the former
    // record was stored and not before.
    await save.mock.results[0].value;
    const field = await (await getEditor())!.getField("Phone");
    // Whoever was editing goes on editing.
    expect([await field.getValue(), await field.isReadonly()]).toEqual([stored(4), false]);
    // The late save still counts for its own record: row 2 and record 3 have the new number,
    // though the editor shows record 4 by then.
    expect([(await getPhones())[2], stored(3)]).toEqual(["+905550003", "+905550003"]);
  });

  it("closes when something is taken out of the list, but not what was opened meanwhile or holds something typed", async () => {
    const { openRow, getEditor, opened } = await open();
    await openRow(1);
    await opened.closeAfter(Promise.resolve());
    expect(await getEditor()).toBeNull();
    const late = Promise.withResolvers<void>();
    // Begins while no editor is open. Row 2 is opened before the promise resolves, so what is open
    // at the end isn't what was open at the start, and it has to stay.
    const removal = opened.closeAfter(late.promise);
    await openRow(2);
    late.resolve();
    await removal;
    const editor = (await getEditor())!;
    await editor.press("LCOD_LBL_EDIT");
    await (await editor.getField("Phone")).setValue("+905550004");
    // This time the editor was open from the start, and only the number typed into it keeps it
    // from being closed.
    await opened.closeAfter(Promise.resolve());
    expect(await (await (await getEditor())!.getField("Phone")).getValue()).toBe("+905550004");
  });

  it("only shows records to those who may not change them", async () => {
    const { list, openRow, getEditor } = await open([Abilities.simcardAdd]);
    // An editor for a new card comes first, and a stored row then takes its place: the ability to
    // add must not make that row's fields editable.
    await (await list.getAdd())!.click();
    await openRow(0);
    expect([
      await (await getEditor())!.getButtons(),
      await (await (await getEditor())!.getField("Phone")).isReadonly(),
    ]).toEqual([[""], true]);
  });
});
