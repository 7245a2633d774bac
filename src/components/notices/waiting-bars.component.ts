/*
 * Draws a column of bars with a moving sheen and announces itself as a status. It stays hidden for
 * its first 300 ms, so that a quick load shows nothing, and the bars keep still where the user
 * asks for reduced motion.
 */
import { Component, computed, inject, input } from "@angular/core";

import { Texts } from "~/providers/texts/texts";

/** Stands in a drawer while its lines are on their way. What takes no time needs no telling. */
@Component({
  selector: "zep-waiting-bars",
  host: { role: "status", "[attr.aria-label]": "texts.own('loading')" },
  template: `
    @for (bar of bars(); track $index) {
      <div></div>
    }
  `,
  styles: `
    :host {
      display: grid;
      align-content: start;
      gap: 8px;
      padding: 16px;
      animation: appear 0s 300ms both;
    }

    div {
      height: 40px;
      border-radius: 4px;
      background: linear-gradient(90deg, transparent 25%, var(--mat-sys-surface-container-low) 50%, transparent 75%) 0 /
        300% var(--mat-sys-surface-container);
      animation: sweep 1.5s linear infinite;
    }

    @keyframes appear {
      from {
        visibility: hidden;
      }
    }

    @keyframes sweep {
      from {
        background-position-x: 100%;
      }

      to {
        background-position-x: 0%;
      }
    }

    @media (prefers-reduced-motion: reduce) {
      div {
        animation: none;
      }
    }
  `,
})
export class WaitingBarsComponent {
  readonly lines = input(9);
  protected readonly texts = inject(Texts);
  protected readonly bars = computed(() => Array.from({ length: this.lines() }));
}
