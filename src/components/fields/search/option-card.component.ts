import { Component, input } from "@angular/core";

import { MarkedTextComponent } from "./marked-text.component";

/** What helps to tell records apart that are offered. */
export interface OptionCard {
  /** Address of a picture. */
  picture?: string;
  name?: string;
  /** Each value with its label. */
  facts: readonly (readonly [label: string, value: string])[];
}

/** Makes the card of a record from what the record holds and the name that its picker has for it. */
export type CardOf<T> = (record: T, name: string) => OptionCard;

/** An option with more to it than a name. The part that the user has typed stands out wherever it was found. */
@Component({
  selector: "zep-option-card",
  imports: [MarkedTextComponent],
  template: `
    @let shown = card();
    @if (shown.picture) {
      <img alt="product image" [src]="shown.picture" />
    }
    <div class="text">
      @if (shown.name) {
        <zep-marked-text class="name" [text]="shown.name" [part]="part()" />
      }
      @for (fact of shown.facts; track $index) {
        <div class="fact">
          <span class="label">{{ fact[0] }}</span>
          <zep-marked-text class="value" [text]="fact[1]" [part]="part()" />
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: 12px;
      align-items: center;
      padding: 8px 0;
    }

    img {
      flex: none;
      box-sizing: border-box;
      width: 40px;
      height: 40px;
      padding: 6px;
    }

    .text {
      flex: 1;
      min-width: 0;
    }

    .name,
    .label {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .name {
      display: block;
      font-weight: 500;
    }

    .fact {
      display: flex;
      gap: 8px;
      font: var(--mat-sys-body-small);
    }

    .label {
      color: var(--mat-sys-on-surface-variant);
    }

    .value {
      flex: none;
    }
  `,
})
export class OptionCardComponent {
  readonly card = input.required<OptionCard>();
  readonly part = input.required<string>();
}
