/*
 * Draws a small picture of an entry in its colour, which fill and stroke both take over as
 * currentcolor. Lines get a stroke with the entry's dashes and its mark in the middle; everything
 * else gets a plain square.
 */
import { Component, input } from "@angular/core";

import type { ChartEntry } from "./chart-entries";

/** Shows beside a name how the drawing shows what it names. */
@Component({
  selector: "zep-chart-mark",
  template: `
    @let look = entry();
    <svg aria-hidden="true" height="12" [attr.width]="isLine() ? 24 : 12" [style.color]="look.color">
      @if (isLine()) {
        <path d="M0 6h24" stroke="currentcolor" stroke-width="1.5" [attr.stroke-dasharray]="look.dash.join(' ')" />
        @switch (look.mark) {
          @case ("circle") {
            <circle cx="12" cy="6" r="3.5" />
          }
          @case ("rect") {
            <path d="M8.5 2.5h7v7h-7z" />
          }
          @case ("triangle") {
            <path d="M12 2l4 7.5H8z" />
          }
        }
      } @else {
        <path d="M1 1h10v10H1z" />
      }
    </svg>
  `,
  styles: `
    :host {
      flex: none;
    }

    svg {
      display: block;
      fill: currentcolor;
    }
  `,
})
export class ChartMarkComponent {
  readonly entry = input.required<ChartEntry>();
  /**
   * Off unless set, so the tip, which doesn't set it, shows squares.
   */
  readonly isLine = input(false);
}
