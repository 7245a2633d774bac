import { Component, inject, input } from "@angular/core";

import { FaultStatusPipe } from "~/components/list/value-pipes";
import { Texts } from "~/providers/texts/texts";

/** Whether a fault is there now. */
@Component({
  selector: "zep-fault-status",
  imports: [FaultStatusPipe],
  host: { "[class.active]": "row().FaultStatus" },
  template: `{{ texts.get(row().FaultStatus | faultStatus) }}`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      color: var(--mat-sys-on-surface-variant);

      &::before {
        box-sizing: border-box;
        flex: none;
        width: 8px;
        height: 8px;
        border: 1.5px solid var(--zep-passive);
        border-radius: 50%;
        content: "";
      }
    }

    :host(.active) {
      color: var(--mat-sys-on-surface);

      &::before {
        border: 0;
        background: var(--mat-sys-error);
      }
    }
  `,
})
export class FaultStatusComponent {
  readonly row = input.required<{ FaultStatus: boolean }>();
  protected readonly texts = inject(Texts);
}
