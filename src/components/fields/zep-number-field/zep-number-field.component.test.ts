import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { ApplicationRef, Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form, FormField, min } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { LocaleService } from "~/providers/texts/locale.service";
import { ZepNumberFieldComponent } from "./zep-number-field.component";
import { ZepNumberFieldHarness } from "./zep-number-field.harness";

@Component({
  imports: [FormField, ZepNumberFieldComponent],
  template: `
    <zep-number-field label="Hours" [(value)]="hours" />
    <zep-number-field label="Count" whole [formField]="form.count" />
  `,
})
class Page {
  readonly hours = signal<number | null>(9040.5);
  readonly model = signal<{ count: number | null }>({ count: 3 });
  readonly form = form(this.model, (path) => min(path.count, 0));
}

describe("the number field", () => {
  async function open(language = "tr") {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    TestBed.inject(LocaleService).registerLocale(language);
    const fixture = TestBed.createComponent(Page);
    const loader = TestbedHarnessEnvironment.loader(fixture);
    const field = (label: string) => loader.getHarness(ZepNumberFieldHarness.with({ label }));
    return { page: fixture.componentInstance, hours: await field("Hours"), count: await field("Count") };
  }

  it.each([
    ["tr", "0,5", "0,5", 0.5],
    ["tr", "0.5", "0,5", 0.5],
    ["tr", "0.125", "0,125", 0.125],
    ["tr", "1.234", "1234", 1234],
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
    expect(await hours.getErrors()).toHaveLength(shown && number === null ? 1 : 0);
  });

  it("leaves alone what is being typed, and a stored number with all its digits", async () => {
    const { page } = await open();
    const box = document.querySelector("input")!;
    expect(box.value).toBe("9040,5");
    for (const text of ["5", "5,", "5,0", "5,00"]) {
      box.value = text;
      box.dispatchEvent(new Event("input"));
      await TestBed.inject(ApplicationRef).whenStable();
      expect([box.value, page.hours()]).toEqual([text, 5]);
    }
    const stored = 1.23456789012345e-10;
    page.hours.set(stored);
    await TestBed.inject(ApplicationRef).whenStable();
    box.dispatchEvent(new Event("blur"));
    expect(page.hours()).toBe(stored);
  });

  it("lets no form be sent with a number that it refuses", async () => {
    const { page, count } = await open();
    for (const [text, ...errors] of [["1,5", "Tam sayı yazın, örneğin 12."], ["-1", "En küçük değer: 0"], ["7,0"]]) {
      await count.setValue(text);
      expect([page.form().valid(), await count.getErrors()]).toEqual([!errors.length, errors]);
    }
    expect(page.model().count).toBe(7);
  });
});
