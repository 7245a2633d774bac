/*
 * Drives two date fields through their harness: one without a clock, bound to a signal form with a
 * latest date, and one with a clock, bound to a plain signal. Each test calls `open`, which
 * registers the locale, creates the page and hands back both fields in template order. The tests
 * then type, pick or press keys and compare what the field shows with what its page received.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form, FormField, maxDate } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { LocaleService } from "~/providers/texts/locale.service";
import { ZepDateFieldComponent } from "./zep-date-field.component";
import { ZepDateFieldHarness } from "./zep-date-field.harness";

@Component({
  imports: [FormField, ZepDateFieldComponent],
  template: `
    <zep-date-field label="Service" [formField]="form.service" />
    <zep-date-field label="Start" clockAvailable [(value)]="start" (entered)="entered.push($event)" />
  `,
})
class Page {
  readonly model = signal<{ service: Date | null }>({ service: new Date(2025, 2, 14, 9) });
  /**
   * The limit is midnight and a date typed without a clock is midnight too, so the 20th still
   * passes and the 21st is refused.
   */
  readonly form = form(this.model, (path) => maxDate(path.service, new Date(2025, 2, 20)));
  readonly start = signal<Date | null>(null);
  readonly entered: (Date | null)[] = [];
}

describe("the date field", () => {
  async function open(language = "tr") {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    TestBed.inject(LocaleService).registerLocale(language);
    const fixture = TestBed.createComponent(Page);
    const [service, start] = await TestbedHarnessEnvironment.loader(fixture).getAllHarnesses(ZepDateFieldHarness);
    return { page: fixture.componentInstance, service, start };
  }

  // Eight digits are cut into 2, 2 and 4, so 01032025 is 1 March, and 12:05 a. m. gives 12 % 12 =
  // 0 hours. 31 February rolls over into March, which no longer matches the typed month, so the
  // value is null while the text stays.
  it.each([
    ["tr", "1.3.25", "01.03.2025 00:00", new Date(2025, 2, 1)],
    ["tr", "01032025", "01.03.2025 00:00", new Date(2025, 2, 1)],
    ["tr", "01/03/2025 9:05", "01.03.2025 09:05", new Date(2025, 2, 1, 9, 5)],
    ["en", "1/3/2025 17:30", "01/03/2025 17:30", new Date(2025, 2, 1, 17, 30)],
    ["en", "1/3/2025 2:30 pm", "01/03/2025 14:30", new Date(2025, 2, 1, 14, 30)],
    ["es", "1/3/2025 12:05 a. m.", "01/03/2025 00:05", new Date(2025, 2, 1, 0, 5)],
    ["es", "1-3-2025", "01/03/2025 00:00", new Date(2025, 2, 1)],
    ["tr", "31.02.2025", "31.02.2025", null],
    ["tr", "yarın", "yarın", null],
  ])("reads in %s what is typed as %s", async (language, typed, shown, date) => {
    const { page, start } = await open(language);
    await start.setValue(typed);
    expect([await start.getValue(), page.start(), page.entered]).toEqual([shown, date, [date]]);
    expect(await start.getErrors()).toHaveLength(date ? 0 : 1);
  });

  it("picks a day from the calendar, and lets no form be sent with a date that it refuses", async () => {
    const { page, service } = await open();
    expect(await service.getValue()).toBe("14.03.2025");
    await service.pickDay(3);
    expect([page.model().service, await service.isCalendarOpen()]).toEqual([new Date(2025, 2, 3), false]);
    await service.setValue("21.03.2025");
    expect([page.form().valid(), await service.getErrors()]).toEqual([false, ["En geç tarih: 20.03.2025"]]);
    // Two numbers are too few for a date. The value becomes null, as for an empty field, but the
    // parse error keeps the form invalid.
    await service.setValue("21.03.");
    expect([page.form().valid(), await service.getErrors()]).toEqual([false, ["Tarihi gg.aa.yyyy biçiminde yazın."]]);
    await service.setValue("");
    expect([page.form().valid(), page.model().service]).toEqual([true, null]);
  });

  it("has the focus again when its calendar is closed by a key", async () => {
    const { start } = await open();
    const box = document.querySelector<HTMLInputElement>("zep-date-field:last-child input")!;
    const press = (key: string, keyCode = 0) =>
      document.activeElement!.dispatchEvent(new KeyboardEvent("keydown", { key, keyCode, bubbles: true }));
    box.focus();
    press("ArrowDown");
    // The calendar's code is imported on demand, so the focus arrives there some time after the
    // key.
    await vi.waitFor(() => expect(document.activeElement!.closest("zep-calendar")).toBeTruthy());
    press("Escape", 27);
    expect([await start.isCalendarOpen(), document.activeElement]).toEqual([false, box]);
  });
});
