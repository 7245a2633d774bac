/*
 * Draws a meter as two dashed circles in one rotated group: a track over the whole sweep, and
 * above it a second arc as long as the value's share of the range. The inputs feed two computed
 * values, one for the arc and one for the text, so both follow the same value. Without a value the
 * share is taken at the minimum.
 */
import { Component, computed, input } from "@angular/core";

import { shareOf, SWEEP } from "./dial";

/** A value as the filled part of an arch, and as a figure in its middle. */
@Component({
  selector: "zep-arch-gauge",
  template: `
    <svg
      role="meter"
      viewBox="0 0 200 172"
      [attr.aria-label]="label()"
      [attr.aria-valuenow]="value() ?? min()"
      [attr.aria-valuemin]="min()"
      [attr.aria-valuemax]="max()"
      [attr.aria-valuetext]="text()"
    >
      <g fill="none" stroke-width="10" stroke-linecap="round" transform="rotate(135 100 100)">
        <circle class="track" cx="100" cy="100" r="94" pathLength="360" [attr.stroke-dasharray]="whole" />
        @if (share(); as share) {
          <circle
            cx="100"
            cy="100"
            r="94"
            pathLength="360"
            [attr.stroke-dasharray]="share * sweep + ' 360'"
            [style.stroke]="color()"
          />
        }
      </g>
      <text x="100" y="100">{{ text() }}</text>
    </svg>
  `,
  styles: `
    :host {
      display: block;
      width: 200px;
    }

    svg {
      display: block;
    }

    .track {
      stroke: var(--mat-sys-surface-container-high);
    }

    text {
      fill: var(--mat-sys-on-surface);
      font-size: 28px;
      font-weight: 600;
      text-anchor: middle;
      dominant-baseline: central;
    }
  `,
})
export class ArchGaugeComponent {
  readonly value = input<number>();
  readonly min = input(0);
  readonly max = input(0);
  readonly unit = input("");
  readonly color = input.required<string>();
  readonly label = input.required<string>();

  protected readonly sweep = SWEEP;
  /**
   * The circles' pathLength of 360 makes dash lengths count in degrees, and the gap of 360 keeps a
   * second dash from starting.
   */
  protected readonly whole = `${SWEEP} 360`;
  protected readonly text = computed(() => {
    const value = this.value();
    // Number drops the trailing zeros that toFixed leaves: 12.50 becomes "12.5". Without a unit,
    // trim removes the space.
    return value === undefined ? "-" : `${Number(value.toFixed(2))} ${this.unit()}`.trim();
  });
  /**
   * At 0 the template leaves the arc out, as round caps would still paint a dot.
   */
  protected readonly share = computed(() => shareOf(this.value() ?? this.min(), this.min(), this.max()));
}
