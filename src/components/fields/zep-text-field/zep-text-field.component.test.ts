/*
 * Checks the text field in its two uses: bound to a signal form's field, and bound both ways to a
 * plain signal. It follows one page from typing through a failed requirement to the read-only
 * state, so later steps rely on the name that was emptied before.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form, FormField, readonly, required } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepTextFieldComponent } from "./zep-text-field.component";
import { ZepTextFieldHarness } from "./zep-text-field.harness";

@Component({
  imports: [FormField, ZepTextFieldComponent],
  template: `
    <zep-text-field label="Name" [formField]="form.name" />
    <zep-text-field label="Note" [(value)]="note" />
  `,
})
class Page {
  readonly isReading = signal(false);
  readonly model = signal({ name: "Loader" });
  /**
   * Null is allowed as a start, and the box then shows an empty text.
   */
  readonly note = signal<string | null>(null);
  readonly form = form(this.model, (path) => {
    required(path.name);
    readonly(path, () => this.isReading());
  });
}

it("A text field edits a form's value or one of its own, and tells what is wrong once it is left", async () => {
  TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
  const fixture = TestBed.createComponent(Page);
  const loader = TestbedHarnessEnvironment.loader(fixture);
  // The harnesses come in the order of the template, so the first is the name.
  const [name, note] = await loader.getAllHarnesses(ZepTextFieldHarness);
  const page = fixture.componentInstance;

  await note.setValue("Işık");
  expect(page.note()).toBe("Işık");

  expect([await name.getLabel(), await name.getValue(), await name.getErrors()]).toEqual(["Name", "Loader", []]);
  await name.setValue("");
  expect(page.model().name).toBe("");
  // The harness leaves the box after it has typed, and that lets the error appear.
  expect(await name.getErrors()).toEqual(["Bu alan zorunludur."]);

  page.isReading.set(true);
  // The name is still empty, yet a read-only field no longer shows an error for it.
  expect([await name.isReadonly(), await name.getErrors()]).toEqual([true, []]);
  const host = await name.host();
  expect(await host.hasClass("zep-reading")).toBe(true);
});
