import { Component, computed, inject, input } from "@angular/core";

import { CellTexts } from "~/components/list/zep-data-table/cell-texts";
import { TextRowComponent } from "~/components/list/text-row.component";
import { deviceTime } from "~/models/device-time";
import type { InboxMessage, Outbox } from "~/models/system/records";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";

/** A message from a unit or to one as phones list it, with all that it says. */
@Component({
  selector: "message-row",
  imports: [TextRowComponent],
  template: `
    <zep-text-row [name]="row().DeviceSerialCode" [lines]="lines()">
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
export class MessageRowComponent {
  readonly row = input.required<InboxMessage | Outbox>();
  readonly #dates = inject(Dates);
  readonly #texts = inject(Texts);
  readonly #cells = inject(CellTexts);
  protected readonly lines = computed(() => {
    const row = this.row();
    const head = (time: string) => `ID ${row.Id} · ${this.#dates.text(deviceTime(time))}`;
    if ("DateTime" in row) return [head(row.DateTime)];
    return [head(row.CreateDateTime), `${this.#texts.get("LCOD_LBL_IS_SENT")}: ${this.#cells.textOf(row.IsSent)}`];
  });
}
