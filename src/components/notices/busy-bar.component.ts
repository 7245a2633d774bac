import { Component, inject } from "@angular/core";
import { MatProgressBar } from "@angular/material/progress-bar";

import { Texts } from "~/providers/texts/texts";

/** Tells that something is on its way, along the upper edge of what it belongs to. What takes no time needs no telling. */
@Component({
  selector: "zep-busy-bar",
  imports: [MatProgressBar],
  template: `<mat-progress-bar mode="indeterminate" [attr.aria-label]="texts.own('loading')" />`,
  styles: `
    :host {
      --mat-progress-bar-track-height: 2px;
      --mat-progress-bar-active-indicator-height: 2px;
      position: absolute;
      inset: 0 0 auto;
      // Above a table's header, which stays while the rows scroll.
      z-index: 2;
      animation: appear 0s 300ms both;
    }

    @keyframes appear {
      from {
        visibility: hidden;
      }
    }
  `,
})
export class BusyBarComponent {
  protected readonly texts = inject(Texts);
}
