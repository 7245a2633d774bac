/*
 * Shows a title, an optional reason and a button for another attempt. It reads nothing itself: a
 * click only emits retry, and whoever placed the component has to start the reading again and take
 * this notice away. The alert role on the host lets screen readers announce it as it appears.
 */
import { Component, inject, input, output } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { Texts } from "~/providers/texts";

/** Stands in the place of what could not be read: what happened, why, and another try. */
@Component({
  selector: "zep-failure",
  imports: [MatButton, MatIcon],
  host: { role: "alert" },
  template: `
    <mat-icon svgIcon="cloud_off" />
    <h2>{{ title() }}</h2>
    @if (reason(); as reason) {
      <p>{{ reason }}</p>
    }
    <button matButton="outlined" type="button" (click)="retry.emit()">
      <mat-icon svgIcon="refresh" />
      {{ texts.own("tryAgain") }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 8px;
      padding: 16px;
      text-align: center;
    }

    :host > mat-icon {
      color: var(--mat-sys-on-surface-variant);
    }

    h2 {
      margin: 0;
      font: var(--mat-sys-title-large);
    }

    p {
      margin: 0 0 4px;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class FailureComponent {
  readonly title = input.required<string>();
  /**
   * Left out or empty, it renders no paragraph, just the title and the button.
   */
  readonly reason = input<string>();
  readonly retry = output();
  protected readonly texts = inject(Texts);
}
