import { Component, inject } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { Texts } from "~/providers/texts";

/** Stands at the addresses of pages that don't exist yet. */
@Component({
  selector: "later-page",
  imports: [MatIcon],
  template: `
    <mat-icon svgIcon="construction" />
    <p>{{ texts.own("later") }}</p>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 8px;
      min-height: 100%;
      padding: 16px;
      box-sizing: border-box;
      background: var(--mat-sys-surface-container-low);
      color: var(--mat-sys-on-surface-variant);
    }

    p {
      margin: 0;
      font: var(--mat-sys-title-large);
      color: var(--mat-sys-on-surface);
    }
  `,
})
export class LaterPage {
  protected readonly texts = inject(Texts);
}
