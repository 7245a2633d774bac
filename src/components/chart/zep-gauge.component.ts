import { Component, computed, input } from "@angular/core";
import { MatTooltip } from "@angular/material/tooltip";

import { isReadable } from "~/models/readable-color";
import { arc, at, point, shareOf, START, SWEEP, ticks } from "./dial";
import type { GaugeBand } from "./gauge-bands";

export interface GaugeColors {
  pointer: string;
  label: string;
  axisLine: string;
}

const usualColors: GaugeColors = { pointer: "#f00", label: "#464646", axisLine: "#61677a" };

/** A dial with a scale and a pointer; the value stands in its gap, its name and unit below. */
@Component({
  selector: "zep-gauge",
  imports: [MatTooltip],
  template: `
    @let across = size();
    @let half = across / 2;
    @let colors = this.colors();
    <svg
      role="meter"
      [attr.width]="across"
      [attr.height]="half + foot()"
      [attr.viewBox]="[-half, -half, across, half + foot()].join(' ')"
      [attr.aria-label]="name() || label()"
      [attr.aria-valuenow]="value() ?? min()"
      [attr.aria-valuemin]="min()"
      [attr.aria-valuemax]="max()"
      [attr.aria-valuetext]="valueText()"
    >
      <g fill="none" [attr.stroke]="colors.axisLine">
        <path [attr.d]="edge()" />
        <path stroke-width="0.75" [attr.d]="smallTicks()" />
        <path [attr.d]="ticks()" />
      </g>
      @for (band of arcs(); track $index) {
        <path fill="none" stroke-width="4" [attr.d]="band.path" [attr.stroke]="band.color" />
      }
      @if (!gap()) {
        <path stroke-width="2" [attr.d]="pointer()" [attr.stroke]="colors.pointer" />
      }
      @for (mark of marks(); track $index) {
        <text class="mark" [attr.x]="mark.x" [attr.y]="mark.y" [attr.fill]="colors.label">{{ mark.text }}</text>
      }
      <circle r="4" fill="#fff" [attr.stroke]="colors.axisLine" />
      <text class="value" [class.large]="isLarge()" [style]="valueStyle()">{{ valueText() }}</text>
    </svg>
    @if (label()) {
      <div class="label" [matTooltip]="name()" [matTooltipDisabled]="label().startsWith(name())">{{ label() }}</div>
    }
  `,
  styles: `
    :host {
      display: grid;
      align-content: start;
      justify-items: center;
      text-align: center;
      font: 400 11px/16px var(--mat-sys-body-large-font);
    }

    svg {
      display: block;
      overflow: visible;
    }

    text {
      text-anchor: middle;
    }

    .mark {
      font-size: 11px;
      font-weight: 400;
      dominant-baseline: central;
      /* The pointer passes behind the numbers. */
      stroke: var(--mat-sys-surface);
      stroke-width: 3px;
      paint-order: stroke;
    }

    .value {
      font-size: 15px;
      font-weight: 600;
      fill: var(--mat-sys-on-surface);
    }

    .large {
      font-size: 18px;
    }

    .label {
      min-height: 32px;
      margin-top: 4px;
      color: var(--mat-sys-on-surface-variant);
      white-space: pre-line;
    }

    .label::first-line {
      color: var(--mat-sys-on-surface);
      font-size: 12px;
      font-weight: 500;
    }
  `,
})
export class ZepGaugeComponent {
  /** Without one the pointer rests at the start. */
  readonly value = input<number>();
  /** What stands in the place of a value that can't be told now; nothing points at anything then. */
  readonly gap = input("");
  readonly min = input(0);
  readonly max = input(100);
  /** How many parts the scale has; none at all where it has no range. */
  readonly divisions = input(10);
  /** What the value tells, and its unit in a second line. */
  readonly label = input("");
  /** The whole name, where the label has cut it. */
  readonly name = input("");
  /** Width of the dial in pixels. */
  readonly size = input(148);
  readonly colors = input(usualColors);
  /** What lies outside the usual. A value there has the colour of its band, where that can be read. */
  readonly bands = input<readonly GaugeBand[]>([]);

  readonly #radius = computed(() => this.size() / 2 - 1);
  protected readonly isLarge = computed(() => this.size() >= 140);
  /** From the centre down to where the dial ends, with room for the value. */
  protected readonly foot = computed(() => point(START, this.#radius())[1] + 10);
  protected readonly valueText = computed(() => {
    const value = this.value();
    return this.gap() || (value === undefined ? "" : String(Number(value.toFixed(1))));
  });

  protected readonly edge = computed(() => arc(0, 1, this.#radius()));
  protected readonly ticks = computed(() => ticks(this.divisions(), this.#radius(), 8));
  protected readonly smallTicks = computed(() => ticks(this.divisions() * 5, this.#radius(), 4));

  /** At most six numbers have room, of long ones on a small dial three: the first and the last are among them. */
  protected readonly marks = computed(() => {
    const [divisions, min, range] = [this.divisions(), this.min(), this.max() - this.min()];
    if (!(divisions > 0 && range > 0)) return [];
    const most = this.isLarge() || String(this.max()).length < 4 ? 5 : 2;
    let step = 1;
    while (divisions % step || divisions / step > most) step++;
    return Array.from({ length: divisions / step + 1 }, (_, index) => {
      const share = (index * step) / divisions;
      const text = String(Number((min + share * range).toFixed(2)));
      const [x, y] = point(START + share * SWEEP, this.#radius() - 18);
      // Long numbers keep clear of the ticks beside them.
      return { text, x: x - Math.sign(x) * Math.max(0, text.length - 2) * 1.5, y };
    });
  });

  protected readonly arcs = computed(() =>
    this.bands().map(({ from, to, color }) => ({ color, path: arc(from, to, this.#radius() - 1) })),
  );
  readonly #valueColor = computed(() => {
    if (this.gap() || this.value() === undefined) return "";
    const share = this.#share();
    const band = this.bands().find(({ from, to }) => (share > from || !from) && share <= to);
    return band && isReadable(band.color) ? band.color : "";
  });
  /** In the gap of the dial. */
  protected readonly valueStyle = computed(() => ({ fill: this.#valueColor(), translate: `0 ${this.foot() - 5}px` }));

  readonly #share = computed(() => shareOf(this.value() ?? this.min(), this.min(), this.max()));
  protected readonly pointer = computed(() => {
    const angle = START + this.#share() * SWEEP;
    return `M${at(angle, 4)}L${at(angle, this.#radius() - 18)}`;
  });
}
