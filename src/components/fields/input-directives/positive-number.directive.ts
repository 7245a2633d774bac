import { Directive } from "@angular/core";

/** Lets nobody type anything but digits and commas into the field, which may be a plain one or lie within a widget. */
@Directive({
  selector: "[appPositiveNumber]",
  host: { "(beforeinput)": "accepts($event)" },
})
export class PositiveNumberDirective {
  /** Phone keyboards don't tell which key is pressed, but what it is about to write. */
  protected accepts({ inputType, data }: InputEvent): boolean {
    return inputType !== "insertText" || /^[\d,]*$/.test(data ?? "");
  }
}
