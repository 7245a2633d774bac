/*
 * Puts the field into a form with a required note and checks that line breaks pass unchanged from
 * the box to the model, and that the text can still be read once the form is read-only.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form, FormField, readonly, required } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepLongTextComponent } from "./zep-long-text.component";
import { ZepLongTextHarness } from "./zep-long-text.harness";

@Component({
  imports: [FormField, ZepLongTextComponent],
  template: `<zep-long-text label="Note" [formField]="form.note" />`,
})
class Page {
  /**
   * The form's rule reads this signal, so setting it makes the open field read-only without
   * building the form anew.
   */
  readonly isReading = signal(false);
  readonly model = signal({ note: "Oil\nFilter" });
  readonly form = form(this.model, (path) => {
    required(path.note);
    readonly(path, () => this.isReading());
  });
}

it("A long text keeps its lines, also while it is only read", async () => {
  TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
  const fixture = TestBed.createComponent(Page);
  const page = fixture.componentInstance;
  const note = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepLongTextHarness.with({ label: "Note" }));

  // An empty string breaks `required`, and the harness reads the message under the field.
  await note.setValue("");
  expect(await note.getErrors()).toEqual(["Bu alan zorunludur."]);
  // The blank line between the two words has to survive as well.
  await note.setValue("Oil\n\nBelt");
  expect(page.model().note).toBe("Oil\n\nBelt");
  page.isReading.set(true);
  expect([await note.isReadonly(), await note.getValue()]).toEqual([true, "Oil\n\nBelt"]);
});
