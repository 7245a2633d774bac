/*
 * Drives the two number fields in a small page, one bound to a plain signal and two to a signal
 * form, through their harnesses and sometimes through raw DOM events. Typed text passes the parser
 * of the language chosen in `open`, reaches the signal or form model, and is rewritten when the
 * field is left. So the checks compare what the box shows with what the model holds, and with the
 * errors that keep the form from being valid.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { ApplicationRef, Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form, FormField, min } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { LocaleService } from "~/providers/texts/locale.service";
import { Texts } from "~/providers/texts/texts";
import { ZepNumberFieldComponent } from "./zep-number-field.component";
import { ZepNumberFieldHarness } from "./zep-number-field.harness";
import { ZepNumberTextComponent } from "./zep-number-text.component";

@Component({
  imports: [FormField, ZepNumberFieldComponent, ZepNumberTextComponent],
  template: `
    <zep-number-field label="Hours" [(value)]="hours" />
    <zep-number-field label="Count" whole [formField]="form.count" />
    <zep-number-text label="Weight" [formField]="form.weight" />
  `,
})
class Page {
  /**
   * Bound without a form, so these cases show the field's own parsing and errors alone.
   */
  readonly hours = signal<number | null>(9040.5);
  /**
   * The weight starts as a text that is no number, which the last case needs.
   */
  readonly model = signal({ count: 3, weight: "12 ton" });
  readonly form = form(this.model, (path) => min(path.count, 0));
}

describe("the number field", () => {
  async function open(language = "tr") {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    // The language is registered before the page is created, so that the first text drawn already
    // has its signs.
    TestBed.inject(LocaleService).registerLocale(language);
    const fixture = TestBed.createComponent(Page);
    const loader = TestbedHarnessEnvironment.loader(fixture);
    const field = (label: string) => loader.getHarness(ZepNumberFieldHarness.with({ label }));
    // The weight sits in `zep-number-text`, which the number harness's host selector doesn't
    // match; the text field inside it is looked up instead.
    const weight = await loader.getHarness(ZepTextFieldHarness.with({ label: "Weight" }));
    return { page: fixture.componentInstance, hours: await field("Hours"), count: await field("Count"), weight };
  }

  // Each row holds the language, the typed text, the text after leaving, and the number. In
  // Spanish "1.234," has a full group and a trailing decimal sign, so it is 1234 without a
  // question; "1.23,5" has a broken group and is refused.
  it.each([
    ["tr", "0,5", "0,5", 0.5],
    ["tr", "0.5", "0,5", 0.5],
    ["tr", "0.125", "0,125", 0.125],
    ["tr", "1.234.000", "1234000", 1_234_000],
    ["es", "1.234,", "1234", 1234],
    ["es", "-1.234,50", "-1234,5", -1234.5],
    ["es", "1.23,5", "1.23,5", null],
    ["en", "1,234.5", "1234.5", 1234.5],
    ["en", "0,5", "0,5", null],
    ["en", "12 h", "12 h", null],
    ["en", " ", "", null],
  ])("reads in %s what is typed as %j", async (language, typed, shown, number) => {
    const { page, hours } = await open(language);
    await hours.setValue(typed);
    expect([(await hours.getValue()).trim(), page.hours()]).toEqual([shown, number]);
    // A refused text stays in the box beside its error, while a blank one is an empty value and no
    // error.
    expect(await hours.getErrors()).toHaveLength(shown && number === null ? 1 : 0);
  });

  it.each([
    ["tr", "1.125", "Hangisi: 1125 veya 1,125?"],
    ["es", "-12.500", "¿-12500 o -12,5?"],
    ["en", "1,125", "1125 or 1.125?"],
  ])("asks in %s what %s stands for, which lists write with a point everywhere", async (language, typed, question) => {
    const { page, hours } = await open(language);
    // The words of the question come from `Texts`, its numbers from the locale service, so both
    // need the language.
    TestBed.inject(Texts).use({ currentLanguage: language });
    await hours.setValue(typed);
    expect([await hours.getErrors(), page.hours()]).toEqual([[question], null]);
  });

  it("leaves alone what is being typed, and a stored number with all its digits", async () => {
    const { page } = await open();
    const box = document.querySelector("input")!;
    expect(box.value).toBe("9040,5");
    // These four texts all mean 5. A field that wrote its value back on input would turn "5," into
    // "5" before a decimal could follow.
    for (const text of ["5", "5,", "5,0", "5,00"]) {
      box.value = text;
      box.dispatchEvent(new Event("input"));
      await TestBed.inject(ApplicationRef).whenStable();
      expect([box.value, page.hours()]).toEqual([text, 5]);
    }
    // Has more decimals than a default number format keeps, which would show 0; leaving the field
    // must not store such a shortened number.
    const stored = 1.23456789012345e-10;
    page.hours.set(stored);
    await TestBed.inject(ApplicationRef).whenStable();
    box.dispatchEvent(new Event("blur"));
    expect(page.hours()).toBe(stored);
  });

  it("lets no form be sent with a number that it refuses", async () => {
    const { page, count } = await open();
    // The first item is typed, the rest are the errors expected; a row without errors must leave
    // the form valid.
    for (const [text, ...errors] of [
      ["1,5", "Tam sayı yazın, örneğin 12."],
      ["-1", "En küçük değer: 0"],
      ["7,0"],
      ["12.500"],
    ]) {
      await count.setValue(text);
      expect([page.form().valid(), await count.getErrors()]).toEqual([!errors.length, errors]);
    }
    // A whole field doesn't ask about "12.500": the point can't mark decimals there, so it is
    // 12500.
    expect(page.model().count).toBe(12_500);
  });

  it("keeps what was stored where a text holds the number, and takes numbers alone from then on", async () => {
    const { page, weight } = await open();
    // Leaving without an edit finds the shown text unchanged, so nothing is parsed and "12 ton"
    // survives.
    document.querySelector("zep-number-text input")!.dispatchEvent(new Event("blur"));
    expect([page.model().weight, page.form().valid()]).toEqual(["12 ton", true]);
    await weight.setValue("12 to");
    expect([await weight.getErrors(), page.form().valid()]).toEqual([["Bir sayı yazın, örneğin 12,5."], false]);
    await weight.setValue("10,60");
    // The box follows the language with "10,6", while the model gets a point.
    expect([await weight.getValue(), page.model().weight, page.form().valid()]).toEqual(["10,6", "10.6", true]);
  });
});
