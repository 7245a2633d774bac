/*
 * Drives the parameter pages through component harnesses and checks both what they show and which
 * rows end up in the sandbox's tables. A test opens an address with a set of rights, which assigns
 * the shared harness loader, and afterwards looks for harnesses in it, so open has to come before
 * any lookup. Failures, lost answers and changes by other users are staged through the sandbox
 * while a page is open. What arrives later is awaited with vi.waitFor, whose callback throws until
 * the expected state is there.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { MatCheckboxHarness } from "@angular/material/checkbox/testing";
import { MatInputHarness } from "@angular/material/input/testing";
import { MatSlideToggleHarness } from "@angular/material/slide-toggle/testing";
import { Router } from "@angular/router";

import { ZepChoiceFieldHarness } from "~/components/fields/zep-choice-field/zep-choice-field.harness";
import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepMultiLangTextHarness } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepSideEditorHarness } from "~/components/frames/zep-side-editor/zep-side-editor.harness";
import { ZepDataTableHarness } from "~/components/list/zep-data-table/zep-data-table.harness";
import { Abilities } from "~/models/abilities";
import { ParameterDefinitionService } from "~/providers/entities/parameter-definition.service";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

const { parameterView, parameterAdd, parameterEdit, configAdmin, mapView } = Abilities;
const all = [parameterView, parameterAdd, parameterEdit, configAdmin, mapView];
const FUEL_LEVEL = 1;
/**
 * The id is negative on purpose: it serves to show that addresses and lists cope with ids below 0.
 */
const DISTANCE = -1;

describe("the parameters", () => {
  // Created once for the whole block, so the helpers and tests below all talk to this one
  // instance.
  const back = new TestSandbox({ vehicles: 2 });
  // Reads the stored rows directly and not through the page. It gives all matches, so a test can
  // also notice a record that was stored twice.
  const rows = (type: string, field: string, value: string | number) => back.table(type).where(field, value);
  const url = () => TestBed.inject(Router).url;
  // Hides the browser's global of the same name within this block, which is why the tests reach
  // the DOM through document.
  let window: HarnessLoader;

  // Grants all five rights unless a test passes fewer.
  async function open(address: string, rights = all) {
    window = await openPage(`/parameters${address}`, rights);
  }
  // Gets a function instead of the loader itself, because window has no value yet at this point
  // and is replaced with each call of open.
  const find = finder(() => window);

  it("are read together with their definitions, the distance driven first", async () => {
    // Set on the prototype before the page opens, since the instance that the page will use
    // doesn't exist yet. The spy still calls the real method.
    const definitions = vi.spyOn(ParameterDefinitionService.prototype, "getParameterDefinitions");
    await open("");
    const table = await find(ZepDataTableHarness);
    expect((await table.getRows())[0].slice(0, 2)).toEqual(["-1", "Toplam Mesafe"]);
    // One call for the whole table: a request per row would push the count up with the number of
    // parameters.
    expect(definitions).toHaveBeenCalledTimes(1);
  });

  it("get a new one once, with all that was typed before the back end took it", async () => {
    await open("");
    await (await (await find(ZepListPageHarness)).getAdd())!.click();
    const dialog = await find(ZepFormDialogHarness);
    await (await window.getHarness(ZepMultiLangTextHarness)).setValue("tr", "Isıtıcı Gücü");
    // The name alone doesn't enable the button; the order number is still to be filled in.
    expect(await dialog.isDisabled("LCOD_LBL_ADD")).toBe(true);
    await (
      await window.getHarness(ZepTextFieldHarness.with({ ancestor: "zep-form-dialog", label: /CUSTOM_ORDER/ }))
    ).setValue("7");
    // Refuses the first POST alone. The second press below can succeed only if the dialog has
    // stayed open with its input.
    back.sandbox.switches.next({ path: "Parameters", method: "POST", status: 409, times: 1 });
    await dialog.press("LCOD_LBL_ADD");
    await dialog.press("LCOD_LBL_ADD");
    // The name was sent twice but may be stored once. The first match gives the new id, and
    // anything left in others would be a duplicate from the refused attempt.
    const [{ ParameterId }, ...others] = rows("ParameterTranslation", "Value", "Isıtıcı Gücü");
    await vi.waitFor(() => expect(url()).toBe(`/parameters/${String(ParameterId)}`));
    expect(others).toEqual([]);
    // The 7 was typed before the refusal, so finding it here shows that the input outlived the
    // failed attempt. The status was never entered; a new parameter starts with 1.
    expect(rows("Parameter", "Id", ParameterId as number)).toMatchObject([{ CustomOrder: 7, StatusId: 1 }]);
  });

  it("open by ids below 0, too", async () => {
    // Gives the address /parameters/-1, whose minus sign has to be read as part of the id.
    await open(`/${DISTANCE}`);
    const page = await find(ZepDetailPageHarness);
    expect(await (await page.getField("LCOD_LBL_CONFIG_NAME")).getValue()).toBe("TOTAL_DISTANCE");
  });

  it("keep their restrictions unless somebody lifts them", async () => {
    await open(`/${DISTANCE}?tab=roles`);
    // The boxes come after the page itself, so an empty result counts as a failure and is tried
    // again. The first two are enough for this test.
    const [first, second] = await vi.waitFor(async () => {
      const boxes = await window.getAllHarnesses(MatCheckboxHarness);
      expect(boxes).not.toHaveLength(0);
      return boxes;
    });
    const page = await find(ZepDetailPageHarness);
    // Sets the two boxes to the given marks, saves, and tells how many restrictions are stored for
    // the parameter afterwards. A box that already has the wanted state is left alone by check and
    // uncheck.
    const save = async (...marked: boolean[]) => {
      for (const [index, box] of [first, second].entries()) await (marked[index] ? box.check() : box.uncheck());
      await page.press("LCOD_LBL_SAVE");
      return rows("ParameterPermission", "ParameterId", DISTANCE).length;
    };
    // The elements are evaluated in order, so the second save starts from what the first one
    // stored: two marks give 2 rows, and taking one away leaves 1.
    expect([await save(true, true), await save(true, false)]).toEqual([2, 1]);
    // What others restrict meanwhile stays restricted.
    back.table("ParameterPermission").insert({ ParameterId: DISTANCE, RoleId: 4 });
    // Two rows from the boxes and the one for role 4, which was inserted behind the open page. A
    // save that replaced the whole set with the page's own marks would give 2.
    expect(await save(true, true)).toBe(3);

    // Drops the services of the first page together with what they hold, so that the next open has
    // to read from the back end again.
    TestBed.resetTestingModule();
    // Two answers fail for this path, so the page opens without knowing which roles are marked.
    back.sandbox.switches.next({ path: `Parameters/${DISTANCE}`, status: 500, times: 2 });
    await open(`/${DISTANCE}?tab=roles`);
    // Without the marks there is nothing to save.
    expect(await (await find(ZepDetailPageHarness)).getButtons()).not.toContain("LCOD_LBL_SAVE");
  });

  it("show their definitions by source, of which a passive one keeps a source that is passive, too", async () => {
    await open(`/${FUEL_LEVEL}?tab=definition`);
    // Goes on once all three tables are there; the indexes used below would be wrong with fewer.
    const tables = await vi.waitFor(async () => {
      const found = await window.getAllHarnesses(ZepDataTableHarness);
      expect(found).toHaveLength(3);
      return found;
    });
    // Read from the DOM in document order, which is the order of the tables too, so tables[2]
    // below belongs to the third heading.
    const headings = [...document.querySelectorAll("definition-section h3")].map(({ textContent }) => textContent);
    expect(headings).toEqual(["CAN Çerçevesi", "Padas", "Seri Port (eski)"]);
    await (await tables[2].getActions("LCOD_LBL_PARAMETER_DEFINITION_DETAIL"))[0].click();
    const editor = await find(ZepSideEditorHarness);
    await editor.press("LCOD_LBL_EDIT");
    const source = await window.getHarness(ZepChoiceFieldHarness.with({ label: /PARAMETER_SOURCE/ }));
    // The source of this definition is passive, yet the field still has to show it; otherwise
    // saving could lose it.
    expect(await source.getValue()).toBe("Seri Port (eski)");
    // Turns the passive definition active, which the StatusId of 1 at the end confirms.
    await (await window.getHarness(MatSlideToggleHarness)).toggle();
    for (const label of ["LCOD_LBL_MIN_VALUE", "LCOD_LBL_MAX_VALUE"])
      await (await editor.getField(label)).setValue("1");
    await editor.press("LCOD_LBL_SAVE");
    // The editor goes away after the save is through, so the stored row is looked at after this.
    await vi.waitFor(async () => expect(await window.getHarnessOrNull(ZepSideEditorHarness)).toBeNull());
    // Source 7 and the variable type are still stored although the test touched neither of them.
    expect(rows("ParameterDefinition", "Desc", "FUEL_LEVEL (RS-232)")).toMatchObject([
      { StatusId: 1, ParameterSourceId: 7, VariableTypeId: 14, ParameterId: FUEL_LEVEL },
    ]);
  });

  it("have definitions whose arguments go with what takes them, and a source left by mistake that brings all back", async () => {
    await open(`/${FUEL_LEVEL}?tab=definition`);
    const tables = await vi.waitFor(async () => {
      const found = await window.getAllHarnesses(ZepDataTableHarness);
      expect(found).toHaveLength(3);
      return found;
    });
    await (await tables[1].getActions("LCOD_LBL_PARAMETER_DEFINITION_DETAIL"))[0].click();
    const editor = await find(ZepSideEditorHarness);
    await editor.press("LCOD_LBL_EDIT");
    // Looks the field up anew at each call, because a field can vanish and come back when the one
    // above it changes.
    const choice = (label: RegExp) => find(ZepChoiceFieldHarness.with({ label }));
    // A snapshot of all text inputs on the page in their order. Comparing whole snapshots also
    // catches an input that was added, removed or moved.
    const values = async () =>
      Promise.all((await window.getAllHarnesses(MatInputHarness)).map((input) => input.getValue()));
    const stored = await values();
    const [source, padas] = [await choice(/PARAMETER_SOURCE/), await choice(/PADAS_SOURCE/)];
    // Remembered before anything is changed, as these are the choices to which the test returns.
    const [formerSource, formerPadas] = [await source.getValue(), await padas.getValue()];
    await padas.choose("GNSS_VALUE");
    // The last input held an argument for the former choice, so it is emptied along with it.
    expect((await values()).at(-1)).toBe("");
    await padas.choose(formerPadas);
    // Going back to the former choice restores its argument without a new read or any typing.
    expect(await values()).toEqual(stored);
    // One level higher: changing the source affects the Padas choice and, through it, the
    // arguments below.
    await source.choose("Türetilmiş");
    expect(await values()).not.toEqual(stored);
    await source.choose(formerSource);
    // Waits until the dependent field is back on the page; the snapshot after it would otherwise
    // be taken too early.
    await choice(/PADAS_SOURCE/);
    expect(await values()).toEqual(stored);
  });

  it("can be looked at by those who may change nothing", async () => {
    // These two rights allow viewing but neither adding nor editing, nor the administration of the
    // configuration.
    await open(`/${FUEL_LEVEL}?tab=definition`, [parameterView, mapView]);
    const [table] = await vi.waitFor(async () => {
      const found = await window.getAllHarnesses(ZepDataTableHarness);
      expect(found).not.toHaveLength(0);
      return found;
    });
    await (await table.getActions("LCOD_LBL_PARAMETER_DEFINITION_DETAIL"))[0].click();
    // A single button without text remains, so the editor offers neither LCOD_LBL_EDIT nor
    // LCOD_LBL_SAVE.
    expect(await (await find(ZepSideEditorHarness)).getButtons()).toEqual([""]);
    expect(await (await find(ZepDetailPageHarness)).getButtons()).not.toContain("LCOD_LBL_ADD");
  });

  it("have triggers, each with steps that know it", async () => {
    await open(`/${FUEL_LEVEL}?tab=trigger`);
    await (await (await find(ZepListPageHarness)).getAdd())!.click();
    const dialog = await find(ZepFormDialogHarness);
    // Setting value by script raises no event, so the input event is sent by hand for the form to
    // take notice. The textarea is looked up at each call because the test goes through two
    // dialogs.
    const type = (value: string) => {
      const text = document.querySelector<HTMLTextAreaElement>("zep-long-text textarea")!;
      text.value = value;
      text.dispatchEvent(new Event("input"));
    };
    type("Yakıt %10 altında");
    await dialog.press("LCOD_LBL_SAVE");
    // Compares the whole list of notices, so a second message would fail the test as well. The
    // dialog stays open, and the next description is typed into it.
    expect(back.notices).toEqual([["error", "LCOD_LBL_TRIGGER_DEFINITION_CONFLICT_WARNING"]]);
    type("Depo boşalıyor");
    // Whoever looks whether it is stored, as no answer has come, finds it in the list.
    back.sandbox.switches.next({ path: "TriggerDefinitions", method: "POST", lost: true });
    await dialog.press("LCOD_LBL_SAVE");
    await dialog.press("LCOD_LBL_CANCEL");
    // The row is stored even though its answer was lost. Having exactly one match also shows that
    // the description was not saved twice.
    const [{ Id }] = await vi.waitFor(() => {
      const found = rows("TriggerDefinition", "Description", "Depo boşalıyor");
      expect(found).toMatchObject([{ ParameterId: FUEL_LEVEL, StatusId: 1 }]);
      return found;
    });
    // Somebody else has changed another part of it since the list was read.
    const list = await find(ZepListPageHarness);
    // The list has caught up once it shows as many edit actions as there are stored triggers, the
    // new one included. Before that, positions in it could still shift.
    const edits = await vi.waitFor(async () => {
      const found = await (await list.getTable()).getActions("LCOD_LBL_EDIT");
      expect(found).toHaveLength(rows("TriggerDefinition", "ParameterId", FUEL_LEVEL).length);
      return found;
    });
    // Column 1 holds the descriptions, counted from 0 after the id. The row's position is also the
    // index of its edit action.
    const place = (await (await list.getTable()).getColumn(1)).indexOf("Depo boşalıyor");
    await edits[place].click();
    const again = await find(ZepFormDialogHarness);
    // Changes the status while the dialog is already open, so the dialog still holds the former
    // value of 1.
    back.table("TriggerDefinition").update(back.table("TriggerDefinition").find(Id)!, { StatusId: 2 });
    type("Depo boş");
    await again.press("LCOD_LBL_UPDATE");
    // The new description and the foreign status of 2 are both kept. Sending back the whole record
    // as it was opened would have reset the status to 1.
    await vi.waitFor(() =>
      expect(rows("TriggerDefinition", "Description", "Depo boş")).toMatchObject([{ StatusId: 2 }]),
    );

    TestBed.resetTestingModule();
    // The trigger's id travels as a query parameter, because the step has no record yet that could
    // name its trigger.
    await open(`/trigger-operation-detail/new?definitionId=${String(Id)}`);
    const page = await find(ZepDetailPageHarness);
    // Without a chosen operation the step can't be added; the choice below is what enables the
    // button.
    expect(await page.isDisabled("LCOD_LBL_ADD")).toBe(true);
    const support = await window.getHarness(ZepChoiceFieldHarness);
    await support.choose("ON_CHANGE");
    await page.press("LCOD_LBL_ADD");
    const [step] = rows("TriggerDefinitionOperation", "TriggerDefinitionId", Id as number);
    // The condition was left open, which is stored as null and not left out.
    expect(step).toMatchObject({ TriggerDefinitionSupportId: 1, StatusId: 1, ConditionParameterId: null });
    // After adding, the address changes from new to the id of the stored step.
    await vi.waitFor(() => expect(url()).toBe(`/parameters/trigger-operation-detail/${String(step["Id"])}`));
  });

  it("have steps whose values go with what they do, and come back with it", async () => {
    const steps = back.table("TriggerDefinitionOperation");
    // Takes a step whose operation isn't 1, the id of ON_CHANGE, so that choosing ON_CHANGE is a
    // real change. The rest pattern copies the other fields, which keeps the former value for
    // comparison after the save.
    const { Id, ...step } = steps.all().find(({ TriggerDefinitionSupportId: id }) => id !== 1)!;
    await open(`/trigger-operation-detail/${String(Id)}`);
    const page = await find(ZepDetailPageHarness);
    await page.press("LCOD_LBL_EDIT");
    const support = await window.getHarness(ZepChoiceFieldHarness);
    const former = await support.getValue();
    // Looks up the input at each call, as the value field may show another one once the operation
    // changes.
    const values = async () =>
      (await window.getHarness(MatInputHarness.with({ ancestor: "operation-value-field" }))).getValue();
    await support.choose("ON_CHANGE");
    expect(await values()).toBe("");
    await support.choose(former);
    // Returning to the former operation brings its value back, though the field was emptied in
    // between.
    expect(await values()).toBe(step["TriggerDefinitonSupportValue"]);
    await support.choose("ON_CHANGE");
    await page.press("LCOD_LBL_SAVE");
    // This time the change is saved, so the emptied value has to reach the back end together with
    // the new operation.
    expect(steps.find(Id)).toMatchObject({ TriggerDefinitionSupportId: 1, TriggerDefinitonSupportValue: "" });
  });
});
