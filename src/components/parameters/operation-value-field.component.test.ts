/*
 * Drives the field for an operation's values as a user would: clicks the input, types, adds,
 * confirms or cancels, then reads the value bound in a small host component. The cases share the
 * open helper, which has to run before the dialog or its fields can be looked for. The last case
 * opens no dialog and looks at the error notice instead.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { MatInputHarness } from "@angular/material/input/testing";

import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { LocaleService } from "~/providers/texts/locale.service";
import { TestSandbox } from "~/testing/sandbox";
import { OperationValueFieldComponent } from "./operation-value-field.component";

@Component({
  imports: [OperationValueFieldComponent],
  template: `<operation-value-field
    label="Values"
    missing="None chosen"
    [operation]="operation()"
    [(value)]="value"
  />`,
})
class Page {
  /**
   * Undefined stands for no chosen operation, which the field answers with a notice.
   */
  readonly operation = signal<{ PropertyCount: number } | undefined>({ PropertyCount: 2 });
  /**
   * The value from before the dialog; giving up has to leave exactly this.
   */
  readonly value = signal<string | null>("(1,2)");
}

describe("the values of an operation", () => {
  const back = new TestSandbox({ vehicles: 2 });

  // Without a count the page has no operation at all, which is not the same as an operation that
  // takes 0 values.
  async function open(count?: number) {
    // Where a comma marks the decimals, it must not part the values.
    const providers = [{ provide: LocaleService, useValue: { locale: "tr-TR" } }];
    TestBed.configureTestingModule({ imports: [MatIconTestingModule], providers });
    const fixture = TestBed.createComponent(Page);
    fixture.componentInstance.operation.set(count === undefined ? undefined : { PropertyCount: count });
    // The dialog is drawn in an overlay outside the fixture's element, so the search starts at the
    // document root.
    const window = TestbedHarnessEnvironment.documentRootLoader(fixture);
    await (await window.getHarness(MatInputHarness)).host().then((input) => input.click());
    return { window, getValue: () => fixture.componentInstance.value() };
  }

  /** What is typed, one after the other; "+" adds it and a place in brackets, from 0, is changed. */
  it.each([
    ["5 + 7,5 +", "(5,7.5)"],
    ["1,50 + 007", "(1.5,7)"],
    ["4 +", "(4)"],
    ["+ 3 +", "(,3)"],
    ["", "()"],
    ["1 + 2 + 3 +", "(1,2)"],
    ["1 + 2 + [1] 9", "(1,9)"],
  ])("are asked for one by one: %s gives %s", async (steps, expected) => {
    const { window, getValue } = await open(2);
    // The dialog's code is imported on demand, so it may not be there right after the click.
    const dialog = await vi.waitFor(() => window.getHarness(ZepFormDialogHarness));
    const field = await window.getHarness(ZepTextFieldHarness);
    const add = await window.getHarness(MatButtonHarness.with({ selector: "[aria-label=LCOD_LBL_ADD]" }));
    // Splitting an empty text gives one empty step. The filter drops it, so that case confirms at
    // once and expects "()".
    for (const step of steps.split(" ").filter(Boolean)) {
      // A step like [1] yields the slot "1". It stays text, so even "0" would count as true below.
      const [, slot] = /^\[(\d)\]$/.exec(step) ?? [];
      if (step === "+") await add.click();
      else if (slot) document.querySelectorAll<HTMLElement>(".values button")[Number(slot)].click();
      else await field.setValue(step);
    }
    // In the last case 9 is typed but not added, so confirming has to put it in place 1.
    await dialog.press("LCOD_LBL_CONFIRM");
    await vi.waitFor(() => expect(getValue()).toBe(expected));
  });

  it("stay as they are when the dialog is given up", async () => {
    const { window, getValue } = await open(2);
    const dialog = await vi.waitFor(() => window.getHarness(ZepFormDialogHarness));
    await (await window.getHarness(ZepTextFieldHarness)).setValue("5");
    await dialog.press("LCOD_LBL_CANCEL");
    expect(getValue()).toBe("(1,2)");
  });

  it("aren't lost by a press beside the dialog once one is there", async () => {
    const { window } = await open(2);
    const dialog = await vi.waitFor(() => window.getHarness(ZepFormDialogHarness));
    await (await window.getHarness(ZepTextFieldHarness)).setValue("5");
    await (await window.getHarness(MatButtonHarness.with({ selector: "[aria-label=LCOD_LBL_ADD]" }))).click();
    document.querySelector<HTMLElement>(".cdk-overlay-backdrop")!.click();
    await dialog.press("LCOD_LBL_CONFIRM");
  });

  it("need an operation first", async () => {
    await open();
    expect(back.notices).toEqual([["error", "None chosen"]]);
  });
});
