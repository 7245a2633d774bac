/*
 * Shows a fault's name and its codes in one table cell. The codes stand in three columns of fixed
 * width, so they line up from row to row while the name takes the rest and is cut with an
 * ellipsis. Inside an element of class high the codes move below the name.
 */
import { Component, computed, inject, input } from "@angular/core";

import type { FaultList } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { FaultCodesComponent } from "./fault-codes.component";

/** Which fault it is: its name, as far as the catalogue knows it, and its codes one below the other's. */
@Component({
  selector: "zep-fault-name-cell",
  imports: [FaultCodesComponent],
  template: ` <span class="name">{{ name() }}</span>&ngsp;<zep-fault-codes [fault]="row()" /> `,
  styles: `
    :host {
      display: flex;
      align-items: baseline;
      gap: 8px;
    }

    .name {
      flex: 1;
      overflow: hidden;
      text-overflow: ellipsis;
    }

    zep-fault-codes {
      flex: none;
      display: grid;
      grid-template-columns: 84px 52px 56px;
      white-space: nowrap;
    }

    :host-context(.high) {
      display: block;

      .name {
        display: block;
      }
    }
  `,
})
export class FaultNameCellComponent {
  readonly row = input.required<FaultList>();
  readonly #texts = inject(Texts);
  /**
   * A missing definition and an empty name both end in a dash, because || also catches the empty
   * string.
   */
  protected readonly name = computed(() => this.#texts.name(this.row().FaultDefinition?.FaultTranslation) || "-");
}
