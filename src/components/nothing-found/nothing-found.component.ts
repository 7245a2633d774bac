/*
 * Shows a warning icon above a text that is looked up by its key, both centred in whatever room
 * the host element gets.
 */
import { Component, inject } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { Texts } from "~/providers/texts";

/** Stands in the place of a list that is empty. */
@Component({
  selector: "zep-nothing-found",
  imports: [MatIcon],
  template: `
    <mat-icon svgIcon="warning" />
    {{ texts.get("LCOD_LBL_NO_DATA_FOUND") }}
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 8px;
      padding: 16px;
      font: var(--mat-sys-title-large);
    }

    mat-icon {
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class NothingFoundComponent {
  /**
   * Protected rather than private, because the template reads it.
   */
  protected readonly texts = inject(Texts);
}
