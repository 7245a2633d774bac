import { Component, inject, input } from "@angular/core";
import { MatButton } from "@angular/material/button";

import type { LateCode } from "~/providers/platform/late-code";
import { Restart } from "~/providers/platform/restart";
import { Texts } from "~/providers/texts/texts";

/**
 * Stands in the place of a part whose code could not be had. That is asked for again by itself; after a new version only a
 * restart helps.
 */
@Component({
  selector: "zep-missing-code",
  imports: [MatButton],
  template: `
    @if (code().isMissing()) {
      <span role="alert">{{ texts.own("partFailed") }}</span>
      <button matButton type="button" (click)="restart.here()">{{ texts.own("reload") }}</button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 8px;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class MissingCodeComponent {
  readonly code = input.required<LateCode>();
  protected readonly texts = inject(Texts);
  protected readonly restart = inject(Restart);
}
