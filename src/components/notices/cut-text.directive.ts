import { Directive } from "@angular/core";

/** Cuts a text that has no room with an ellipsis. Whoever wants to read all of it is helped by `explainCutTexts`. */
@Directive({
  selector: "[zepCutText]",
  host: { style: "overflow: hidden; text-overflow: ellipsis; white-space: nowrap" },
})
export class CutTextDirective {}
