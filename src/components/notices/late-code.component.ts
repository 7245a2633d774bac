import { NgTemplateOutlet } from "@angular/common";
import { booleanAttribute, Component, effect, inject, input, PendingTasks } from "@angular/core";
import { MatButton } from "@angular/material/button";

import type { LateCode } from "~/providers/platform/late-code";
import { Restart } from "~/providers/platform/restart";
import { Texts } from "~/providers/texts/texts";
import { MessageComponent } from "./message.component";
import { Questions } from "./questions/questions";
import { WaitingDialComponent } from "./waiting-dial.component";

/**
 * Stands in the place of a part and fetches its code. It says when that can't be had: it is asked for again by itself,
 * but after a new version only a restart helps.
 */
@Component({
  selector: "zep-late-code",
  imports: [MatButton, MessageComponent, NgTemplateOutlet, WaitingDialComponent],
  host: { "[class.fills]": "fills()" },
  template: `
    <ng-template #again>
      <button type="button" [matButton]="fills() ? 'outlined' : 'text'" (click)="reload()">
        {{ texts.own("reload") }}
      </button>
    </ng-template>
    @if (code().isMissing()) {
      @if (fills()) {
        <zep-message role="alert" icon="cloud_off" [title]="texts.own('partFailed')">
          <ng-container [ngTemplateOutlet]="again" />
        </zep-message>
      } @else {
        <span role="alert">{{ texts.own("partFailed") }}</span>
        <ng-container [ngTemplateOutlet]="again" />
      }
    } @else if (fills()) {
      <zep-waiting-dial />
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

    :host(.fills) {
      display: grid;
      height: 100%;
      min-height: 240px;
    }
  `,
})
export class LateCodeComponent {
  readonly code = input.required<LateCode>();
  /** The part is all that a panel shows. */
  readonly fills = input(false, { transform: booleanAttribute });
  protected readonly texts = inject(Texts);
  readonly #restart = inject(Restart);
  readonly #questions = inject(Questions);

  constructor() {
    // Whoever waits until nothing is under way any more, as tests do, finds the part.
    const tasks = inject(PendingTasks);
    effect(() => tasks.run(() => this.code().fetch()));
  }

  protected async reload(): Promise<void> {
    if (await this.#questions.mayRestart()) this.#restart.here();
  }
}
