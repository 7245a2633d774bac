/*
 * Checks which languages a translated name offers fields for, in which order, and how edits reach
 * the form's list of rows. Each test sets the languages, puts rows into the page's model and works
 * the widget through its harness. The `named` rule is part of the form, so the tests also show
 * which row decides whether it is valid.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form, FormField, readonly } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import type { FaultTranslation } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { named } from "./named";
import { ZepMultiLangTextComponent } from "./zep-multi-lang-text.component";
import { ZepMultiLangTextHarness } from "./zep-multi-lang-text.harness";

@Component({
  imports: [FormField, ZepMultiLangTextComponent],
  template: `<zep-multi-lang-text label="Name" [formField]="form.FaultTranslation" />`,
})
class Page {
  readonly isReading = signal(false);
  readonly model = signal({ FaultTranslation: [] as FaultTranslation[] });
  readonly form = form(this.model, (path) => {
    named(path.FaultTranslation);
    readonly(path, () => this.isReading());
  });
}

const row = (LanguageCode: string, Value: string) => ({ Id: 1, FaultDefinitionId: 2, LanguageCode, Value });

describe("a name in two languages", () => {
  async function open(currentLanguage: string, ...rows: FaultTranslation[]) {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    // The default language is Turkish throughout; the tests vary the current one. Both are set
    // before the page is created.
    TestBed.inject(Texts).use({ defaultLanguage: "tr", currentLanguage });
    const fixture = TestBed.createComponent(Page);
    const page = fixture.componentInstance;
    page.model.set({ FaultTranslation: rows });
    const widget = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepMultiLangTextHarness);
    // Looks for the fields anew on each call, as their number changes when the form becomes
    // read-only.
    const getLabels = async () => Promise.all((await widget.getFields()).map((field) => field.getLabel()));
    return { page, widget, getLabels, names: () => page.model().FaultTranslation };
  }

  // The language of the first stored row comes first, or the default one when there are no rows.
  // With "en" as the current language both fields are there; with "tr", the default, there is one,
  // even if an English row is stored.
  it.each([
    ["tr", [], ["Name (tr)"]],
    ["en", [], ["Name (tr)", "Name (en)"]],
    ["en", [row("tr", "Yağ")], ["Name (tr)", "Name (en)"]],
    ["en", [row("en", "Oil")], ["Name (en)", "Name (tr)"]],
    ["en", [row("en", "Oil"), row("tr", "Yağ")], ["Name (en)", "Name (tr)"]],
    ["tr", [row("tr", "Yağ"), row("en", "Oil")], ["Name (tr)"]],
  ])("in the language %s, with the rows %j, has the fields %j", async (language, rows, labels) => {
    const { getLabels, page, names } = await open(language, ...rows);
    expect(await getLabels()).toEqual(labels);
    // Showing a field for a missing language doesn't add a row; the model stays as it was until
    // something is edited.
    expect(names()).toEqual(rows);
    page.isReading.set(true);
    // Read-only, the widget keeps its first field: "Name (tr)", "Name (en)" becomes "Name (tr)".
    expect(await getLabels()).toEqual(labels.slice(0, 1));
  });

  it("writes each edit into a new list, which has the missing language, too", async () => {
    const stored = row("tr", "Yağ");
    const { page, widget, names } = await open("en", stored);
    await widget.setValue("en", "Oil");
    // Compares just the named properties, so the other ones of the added row are left open.
    expect(names()).toMatchObject([stored, { LanguageCode: "en", Value: "Oil" }]);
    await widget.setValue("tr", " ");
    expect(names()).toMatchObject([row("tr", " "), { LanguageCode: "en", Value: "Oil" }]);
    // The stored row still says "Yağ", so the edit went into a copy. The form is invalid although
    // "Oil" is there, because `named` looks at the first row alone and trims " " to nothing.
    expect([stored.Value, page.form().valid()]).toEqual(["Yağ", false]);
    await widget.setValue("en", "");
    const [first, second] = await widget.getFields();
    // Both names are blank now, yet the error stands at the first field alone.
    expect([await first.getErrors(), await second.getErrors()]).toEqual([["This field is required."], []]);
  });
});
