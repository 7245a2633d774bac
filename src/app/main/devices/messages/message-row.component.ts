import { Component, computed, inject, input } from "@angular/core";

import { TextRowComponent } from "~/components/list/text-row.component";
import type { InboxMessage } from "~/models/system/records";
import { Dates } from "~/providers/texts/dates";

/** A message as phones list it, with all that it says. */
@Component({
  selector: "inbox-row",
  imports: [TextRowComponent],
  template: `
    <zep-text-row [name]="row().DeviceSerialCode" [lines]="[time()]">
      <p>{{ row().Body }}</p>
    </zep-text-row>
  `,
  styles: `
    p {
      margin: 0;
      color: var(--mat-sys-on-surface);
      overflow-wrap: anywhere;
      white-space: normal;
    }
  `,
})
export class InboxRowComponent {
  readonly row = input.required<InboxMessage>();
  readonly #dates = inject(Dates);
  protected readonly time = computed(() => `ID ${this.row().Id} · ${this.#dates.text(this.row().DateTime)}`);
}
