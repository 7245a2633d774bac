/*
 * Binds two choice fields to one form, one over records with ids and one over options without,
 * whose texts are keys. A single test leads both through a held value, a choice, reading only and
 * emptying; each step builds on the model that the one before it left, so their order matters.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form, FormField, readonly, required } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { Texts } from "~/providers/texts/texts";
import { ZepChoiceFieldComponent } from "./zep-choice-field.component";
import { ZepChoiceFieldHarness } from "./zep-choice-field.harness";

@Component({
  imports: [FormField, ZepChoiceFieldComponent],
  template: `
    <zep-choice-field label="Type" [options]="types" [formField]="form.typeId" />
    <zep-choice-field label="State" displayName="value" isLanguage [options]="states" [formField]="form.state" />
  `,
})
class Page {
  readonly types = [
    { Id: 12, Name: "Integer" },
    { Id: 13, Name: "Float" },
  ];
  readonly states = [{ value: "OPEN" }, { value: "SHUT" }];
  readonly isReading = signal(false);
  /**
   * No type has the id 7, which makes it a value that isn't offered any more.
   */
  readonly model = signal<{ typeId: number | null; state: { value: string } | null }>({ typeId: 7, state: null });
  readonly form = form(this.model, (path) => {
    // Only the type is required, so only the state offers "-" to empty it.
    required(path.typeId);
    // Set at the root, this rule holds for both fields.
    readonly(path, () => this.isReading());
  });
}

it("A choice gives the id of a record or the option itself, and keeps a value that isn't offered", async () => {
  TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
  TestBed.inject(Texts).setTable("tr", { OPEN: "Açık", SHUT: "Kapalı" });
  const fixture = TestBed.createComponent(Page);
  const page = fixture.componentInstance;
  const loader = TestbedHarnessEnvironment.loader(fixture);
  const type = await loader.getHarness(ZepChoiceFieldHarness.with({ label: "Type" }));
  const state = await loader.getHarness(ZepChoiceFieldHarness.with({ label: "State" }));

  // The missing value is put behind the real options, with its id as text for want of a name.
  expect([await type.getValue(), await type.getOptions()]).toEqual(["7", ["Integer", "Float", "7"]]);
  expect([await state.getValue(), await state.getOptions()]).toEqual(["", ["-", "Açık", "Kapalı"]]);
  await type.choose("Float");
  await state.choose("Kapalı");
  // Float gives its id 13, while an option without an Id is itself the value.
  expect(page.model()).toEqual({ typeId: 13, state: page.states[1] });

  // Now text fields stand in place of the selects, and the harness has to find value and label
  // there too.
  page.isReading.set(true);
  expect([await type.getValue(), await state.getValue(), await state.getLabel()]).toEqual(["Float", "Kapalı", "State"]);
  page.isReading.set(false);
  await state.choose("-");
  expect(page.model().state).toBeNull();
});
