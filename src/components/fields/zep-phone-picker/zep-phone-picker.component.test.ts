/*
 * Runs the phone picker inside a signal form with a required number that can be switched to
 * reading. Each case starts from the same stored number, acts through the harness, and then
 * compares the country, the box and the form's model. Together they show when the stored text is
 * kept and when it is replaced or emptied.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form, FormField, readonly, required } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { Texts } from "~/providers/texts/texts";
import { ZepPhonePickerComponent } from "./zep-phone-picker.component";
import { ZepPhonePickerHarness } from "./zep-phone-picker.harness";

@Component({
  imports: [FormField, ZepPhonePickerComponent],
  template: `<app-zep-phone-picker [formField]="form.phone" />`,
})
class Page {
  /**
   * A signal, so that a case can switch the form to reading while the picker is on the page.
   */
  readonly isReading = signal(false);
  readonly model = signal({ phone: "0532 118 44 20" });
  readonly form = form(this.model, (path) => {
    required(path.phone);
    readonly(path, () => this.isReading());
  });
}

describe("the phone picker", () => {
  async function open() {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    // The labels are set before the page is created; the harness then finds the picker by one of
    // them.
    TestBed.inject(Texts).setTable("tr", { LCOD_LBL_COUNTRY: "Ülke", LCOD_LBL_PHONE_NUMBER: "Telefon" });
    const fixture = TestBed.createComponent(Page);
    const picker = await TestbedHarnessEnvironment.loader(fixture).getHarness(
      ZepPhonePickerHarness.with({ label: /Telefon/ }),
    );
    return { page: fixture.componentInstance, picker };
  }

  it("keeps a stored number until the user edits it, and then gives it in international form", async () => {
    const { page, picker } = await open();
    expect([await picker.getCountry(), await picker.getValue()]).toEqual(["Ülke: Türkiye +90", "532 118 44 20"]);
    // The box drops the leading 0, but showing a number must not write to the model.
    expect(page.model().phone).toBe("0532 118 44 20");
    await picker.setValue("+994501234567");
    expect([await picker.getCountry(), await picker.getValue()]).toEqual(["Ülke: Azerbaycan +994", "50 123 45 67"]);
    expect(page.model().phone).toBe("+994501234567");
    // A change from outside the picker has to reach both the country and the box.
    page.model.set({ phone: "+905321184421" });
    expect([await picker.getCountry(), await picker.getValue()]).toEqual(["Ülke: Türkiye +90", "532 118 44 21"]);
    page.isReading.set(true);
    // While reading there is no country button to ask, and the dial code moves into the text.
    expect([await picker.getCountry(), await picker.getValue()]).toEqual([null, "+90 532 118 44 21"]);
  });

  it("refuses a pasted text that is more than a number, until it is corrected", async () => {
    const { page, picker } = await open();
    // A function, so that each call reads the model, the form and the box anew.
    const state = async () => [page.model().phone, page.form().valid(), await picker.getValue()];
    await picker.paste("532-123-45-67 ext 9");
    // The model is emptied, which the required rule turns into an invalid form, while the pasted
    // text stays for correction.
    expect(await state()).toEqual(["", false, "532-123-45-67 ext 9"]);
    await picker.paste("532-123-45-67");
    expect(await state()).toEqual(["+905321234567", true, "532 123 45 67"]);
  });

  it("begins a new number with another country, which is found by name, code and dial code", async () => {
    const { page, picker } = await open();
    // Türkiye and Azerbaycan are put first; the rest follow by their Turkish names.
    expect((await picker.findCountries("")).slice(0, 3)).toEqual([
      "Türkiye+90",
      "Azerbaycan+994",
      "ABD Virjin Adaları+1",
    ]);
    expect(await picker.findCountries("ispan")).toEqual(["İspanya+34"]);
    expect(await picker.findCountries("+99")).toContain("Azerbaycan+994");
    // An exact country code ranks before names that begin with or contain "de".
    expect((await picker.findCountries("de"))[0]).toBe("Almanya+49");
    await picker.pickCountry("turk");
    // Picking the country that is already chosen leaves the stored number as it was.
    expect(page.model().phone).toBe("0532 118 44 20");
    await picker.pickCountry("49");
    // "49" is matched against dial codes without its plus. Another country empties the number, so
    // the form is invalid until a new one is typed.
    expect([page.model().phone, page.form().valid(), await picker.getValue()]).toEqual(["", false, ""]);
    await picker.setValue("1512 3456789");
    expect([page.model().phone, page.form().valid()]).toEqual(["+4915123456789", true]);
  });
});
