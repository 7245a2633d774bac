import { Component, effect, inject, input, PendingTasks } from "@angular/core";
import { MatButton } from "@angular/material/button";

import type { LateCode } from "~/providers/platform/late-code";
import { Restart } from "~/providers/platform/restart";
import { Texts } from "~/providers/texts/texts";

/**
 * Stands in the place of a part and fetches its code. Until that is there, what is put inside shows, or that it can't be
 * had: it is asked for again by itself, but after a new version only a restart helps.
 */
@Component({
  selector: "zep-late-code",
  imports: [MatButton],
  template: `
    @if (code().isMissing()) {
      <span role="alert">{{ texts.own("partFailed") }}</span>
      <button matButton type="button" (click)="restart.here()">{{ texts.own("reload") }}</button>
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-content: center;
      align-items: center;
      gap: 0 8px;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class LateCodeComponent {
  readonly code = input.required<LateCode>();
  protected readonly texts = inject(Texts);
  protected readonly restart = inject(Restart);

  constructor() {
    // Whoever waits until nothing is under way any more, as tests do, finds the part.
    const tasks = inject(PendingTasks);
    effect(() => tasks.run(() => this.code().fetch()));
  }
}
