/*
 * Tests the phone mask and the number filter on a small page with real inputs. Synthetic events
 * don't edit a text box, so a helper plays the browser's part: it sends the key, changes the text,
 * sends the input event and waits for the render in which the mask is applied.
 */
import { Component, signal } from "@angular/core";
import { type ComponentFixture, TestBed } from "@angular/core/testing";
import { form, FormField } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { PhoneMaskDirective } from "./phone-mask.directive";
import { PositiveNumberDirective } from "./positive-number.directive";

/**
 * The second input has no form, which shows that the mask works alone. The third directive sits on
 * a widget's host, outside the input that it watches.
 */
@Component({
  imports: [FormField, PhoneMaskDirective, PositiveNumberDirective, ZepTextFieldComponent],
  template: `
    <input id="phone" appPhoneMask [formField]="form.phone" />
    <input id="plain" appPhoneMask value="0123" />
    <zep-text-field appPositiveNumber [(value)]="amount" />
  `,
})
class Page {
  readonly model = signal({ phone: "" });
  readonly form = form(this.model);
  readonly amount = signal<string | null>("");
}

describe("Input directives", () => {
  let fixture: ComponentFixture<Page>;
  const box = (selector: string) =>
    (fixture.nativeElement as HTMLElement).querySelector<HTMLInputElement>(selector) as HTMLInputElement;

  beforeEach(async () => {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    fixture = TestBed.createComponent(Page);
    await fixture.whenStable();
  });

  /** What the browser does on a key: it writes, or removes the character before the caret, then tells. */
  async function press(phone: HTMLInputElement, key: string) {
    // Comes before the text is read, as the directive may shorten it on this event.
    phone.dispatchEvent(new KeyboardEvent("keydown", { key }));
    // An empty box gives no input event. Were the last digit removed on keydown already, the form
    // would never hear of it.
    if (key === "Backspace" && !phone.value) return;
    phone.value = key === "Backspace" ? phone.value.slice(0, -1) : phone.value + key;
    phone.dispatchEvent(new Event("input"));
    await fixture.whenStable();
  }

  it("A phone number is shown masked while the form keeps what was typed", async () => {
    const phone = box("#phone");
    expect([phone.value, box("#plain").value]).toEqual(["", "(012)3"]);

    const shown = [];
    // One entry is noted for each key. The x and the eleventh digit leave the shown text as it
    // was.
    for (const key of "01x234567890") {
      await press(phone, key);
      shown.push(phone.value);
    }
    expect(shown).toEqual([
      "(0)",
      "(01)",
      "(01)",
      "(012)",
      "(012)3",
      "(012)34",
      "(012)345",
      "(012)345-6",
      "(012)345-67",
      "(012)345-678",
      "(012)345-6789",
      "(012)345-6789",
    ]);
    // The last key was added to the ten digits shown, and the form took that text before the mask
    // cut it.
    expect(fixture.componentInstance.model().phone).toBe("(012)345-67890");

    fixture.componentInstance.model.set({ phone: "+01 234 56 78 90 12" });
    await fixture.whenStable();
    expect(phone.value).toBe("(012)345-6789");
  });

  it("Backspace takes digits away across the mask's own characters", async () => {
    const phone = box("#phone");
    // In (012) the directive drops the 2 first, the key then removes the bracket of (01), and the
    // mask restores it. From seven digits on the key alone does the work: (012)345-6 becomes
    // (012)345- and then (012)345.
    for (const [before, after] of [
      ["(012)", "(01)"],
      ["(012)3", "(012)"],
      ["(012)34", "(012)"],
      ["(012)345", "(012)3"],
      ["(012)345-6", "(012)345"],
      ["(012)345-6789", "(012)345-678"],
    ]) {
      // Setting the text puts the caret at its end, without which the directive would leave the
      // key alone.
      phone.value = before;
      await press(phone, "Backspace");
      expect([before, phone.value]).toEqual([before, after]);
    }
    phone.value = "(0)";
    await press(phone, "Backspace");
    expect([phone.value, fixture.componentInstance.model().phone]).toEqual(["", ""]);
  });

  it("Only digits and commas can be typed as a positive number", () => {
    // Gives false when the directive has cancelled the event. It must bubble to reach the widget's
    // host, and be cancelable for a refusal to show.
    const isTyped = (data: string, inputType = "insertText") =>
      box("zep-text-field input").dispatchEvent(
        new InputEvent("beforeinput", { data, inputType, bubbles: true, cancelable: true }),
      );
    expect([..."12,5.-e "].filter((character) => isTyped(character)).join("")).toBe("12,5");
    // Only insertText is judged, so a paste passes with characters that can't be typed.
    expect(isTyped("-12.5", "insertFromPaste")).toBe(true);
  });
});
