import { Component, inject, input } from "@angular/core";

import { Dates } from "~/providers/texts/dates";
import { ZepTextFieldComponent } from "./zep-text-field/zep-text-field.component";

/** A time that a page shows and nobody enters, such as the one of a record's creation. */
@Component({
  selector: "zep-time-text",
  imports: [ZepTextFieldComponent],
  template: `<zep-text-field readonly icon="calendar_month" [label]="label()" [value]="dates.text(time())" />`,
})
export class ZepTimeTextComponent {
  readonly label = input.required<string>();
  readonly time = input<string | null>();
  protected readonly dates = inject(Dates);
}
