/*
 * Drives a small dialog with one required name through its whole life: opened lazily, filled in,
 * sent, refused, cancelled. The function that stands for the write comes in as the dialog's data,
 * so each test decides how the write ends. What the tests look at is the promise of the dialog's
 * result, the state of its buttons, and what is noted in `OpenForms` and `LateWrites`.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, inject } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { FormField, required } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";
import { MatDialogHarness } from "@angular/material/dialog/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { HttpError } from "~/models/http-error";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { LateWrites } from "~/providers/rest/late-writes";
import { OpenForms } from "~/providers/session/open-forms";
import { dialogForm } from "./dialog-form";
import { ZepFormDialogComponent } from "./zep-form-dialog.component";
import { ZepFormDialogHarness } from "./zep-form-dialog.harness";

type Save = (name: string) => Promise<string>;

@Component({
  imports: [FormField, ZepFormDialogComponent, ZepTextFieldComponent],
  template: `
    <zep-form-dialog title="Name" action="Save" [form]="form">
      <zep-text-field label="Name" [formField]="form.name" />
    </zep-form-dialog>
  `,
})
class NameDialog {
  readonly #save = inject<Save>(MAT_DIALOG_DATA);
  /**
   * There is no `stored` here, so `dialogForm` saves directly, without a turn in `InTurn`, and
   * reads nothing anew before it sends.
   */
  readonly form = dialogForm({
    draft: { name: "" },
    rules: (path) => required(path.name),
    send: ({ name }) => this.#save(name),
  });
}

@Component({ template: "" })
class Page {}

describe("a form in a dialog", () => {
  let loader: HarnessLoader;

  async function open(save: Save) {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    // The dialog is drawn in an overlay outside the page's own element, so harnesses are looked up
    // from the root of the document.
    loader = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Page));
    const result = TestBed.inject(LazyDialogs).open<string>(async () => NameDialog, { data: save });
    // The dialog's class arrives through a promise, so the look-up is repeated until the harness
    // is found.
    const dialog = await vi.waitFor(() => loader.getHarness(ZepFormDialogHarness));
    const field = await loader.getHarness(ZepTextFieldHarness);
    return { result, dialog, field };
  }

  it("stays open with its entries until the write goes through, and closes with what came back", async () => {
    const save = vi.fn<Save>(async (name) => `${name} as stored`);
    // Refuses the first call alone; the second falls back to the function above.
    save.mockRejectedValueOnce(new HttpError(500, "No", ""));
    const { result, dialog, field } = await open(save);
    // The name is still empty, which breaks the `required` rule.
    expect(await dialog.isDisabled("Save")).toBe(true);
    await field.setValue("Loader");
    await dialog.press("Save");
    // After the refusal the entry is still in the field, and the write was tried once with it.
    expect([await field.getValue(), save.mock.calls]).toEqual(["Loader", [["Loader"]]]);
    await dialog.press("Save");
    expect([await result, save.mock.calls.length]).toEqual(["Loader as stored", 2]);
  });

  it("can't be closed while the write is under way, nor lost with a session that runs out", async () => {
    // A promise that the test settles by hand keeps the write under way for as long as the checks
    // need.
    const late = Promise.withResolvers<string>();
    const { result, dialog, field } = await open(() => late.promise);
    await field.setValue("Loader");
    // The submit event goes straight to the form. It has to be cancelable, or a call of
    // `preventDefault` on it would have no effect.
    document.querySelector("zep-form-dialog form")!.dispatchEvent(new Event("submit", { cancelable: true }));
    expect(await dialog.isDisabled("LCOD_LBL_CANCEL")).toBe(true);
    // The harness closes a dialog with Escape. That does nothing here, because `dialogForm` sets
    // `disableClose` as soon as the form is edited.
    await (await loader.getHarness(MatDialogHarness)).close();
    expect(await loader.getHarnessOrNull(ZepFormDialogHarness)).not.toBeNull();
    expect(TestBed.inject(OpenForms).keep()).toBe(true);
    late.resolve("stored");
    expect(await result).toBe("stored");
  });

  it.each([
    ["refused", undefined, 0],
    ["left without an answer", "POST", 1],
  ])(
    "gives nothing when it is cancelled, with lists read anew only after it may have stored something: %s",
    async (_, method, times) => {
      // The two cases differ in the last argument of `HttpError`: without a method the write
      // counts as refused, with "POST" as one whose answer was lost.
      const { result, dialog, field } = await open(() => Promise.reject(new HttpError(500, "No", "", method)));
      await field.setValue("Loader");
      await dialog.press("Save");
      await dialog.press("LCOD_LBL_CANCEL");
      // Cancel closes without a value, hence undefined. `dialogForm` adds the late write once the
      // dialog has closed, so the count is read after the result.
      expect([await result, TestBed.inject(LateWrites).count()]).toEqual([undefined, times]);
    },
  );
});
