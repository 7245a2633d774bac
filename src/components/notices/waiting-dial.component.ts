import { Component, inject } from "@angular/core";

import { Texts } from "~/providers/texts/texts";

/** Turns in the middle of a panel whose content is on its way. What takes no time needs no telling. */
@Component({
  selector: "zep-waiting-dial",
  template: `<span class="zep-dial"></span>`,
  host: { role: "status", "[attr.aria-label]": "texts.own('loading')" },
  styles: `
    :host {
      display: grid;
      place-content: center;
      height: 100%;
      color: var(--mat-sys-on-surface-variant);
      animation: appear 0s 300ms backwards;
    }

    @keyframes appear {
      from {
        visibility: hidden;
      }
    }

    span {
      width: 32px;
      height: 32px;
    }
  `,
})
export class WaitingDialComponent {
  protected readonly texts = inject(Texts);
}
