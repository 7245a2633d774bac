import { Component, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

/** Stands in the middle of a place that has nothing else to show: a symbol, what happened, and below it what helps. */
@Component({
  selector: "zep-message",
  imports: [MatIcon],
  template: `
    <mat-icon [svgIcon]="icon()" />
    <h2>{{ title() }}</h2>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 8px;
      box-sizing: border-box;
      height: 100%;
      padding: 16px;
      text-align: center;
      color: var(--mat-sys-on-surface-variant);
    }

    h2 {
      margin: 0;
      font: var(--mat-sys-title-large);
      color: var(--mat-sys-on-surface);
    }
  `,
})
export class MessageComponent {
  readonly icon = input.required<string>();
  readonly title = input.required<string>();
}
