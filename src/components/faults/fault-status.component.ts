/*
 * Turns the boolean FaultStatus into a dot and a word: true gives the state lasts, false gives
 * over, and the pipe supplies the key that texts.get looks up.
 */
import { Component, inject, input } from "@angular/core";

import { FaultStatusPipe } from "~/components/list/value-pipes";
import { StateDotComponent } from "~/components/notices/state-dot.component";
import { Texts } from "~/providers/texts/texts";

/** Whether a fault is there now. */
@Component({
  selector: "zep-fault-status",
  imports: [FaultStatusPipe, StateDotComponent],
  template: `<zep-state-dot [state]="row().FaultStatus ? 'lasts' : 'over'">{{
    texts.get(row().FaultStatus | faultStatus)
  }}</zep-state-dot>`,
})
export class FaultStatusComponent {
  /**
   * Asks for no more than this one field, so any record that has it fits.
   */
  readonly row = input.required<{ FaultStatus: boolean }>();
  protected readonly texts = inject(Texts);
}
