/*
 * Draws one number of a series as a dial with bands, figures and a pointer. An effect takes the
 * chosen number into `value`, step by step if another one showed before; pointer, text and colour
 * follow `value` and not the input, so they move together. Places on the dial are shares of the
 * scale from 0 to 1, which `START` and `SWEEP` turn into angles. The same share picks the band
 * that gives the colour.
 */
import { Component, computed, effect, input, signal, untracked } from "@angular/core";

import { arc, at, point, shareOf, START, SWEEP, ticks } from "~/components/chart/dial";
import { type GaugeBand, readBands } from "~/components/chart/gauge-bands";
import { isReadable } from "~/models/readable-color";

const RADIUS = 112;
const RING = 10;
/** The scale's figures stand so far inside the ring. */
const FIGURES = 20;

/** For what has no colour that can be read, and for red that is too light for that. */
const MUTED = "#57616a";
const RED = "#b3261e";

/** Milliseconds from one value to another. */
const WAY = 300;

const usualBands: readonly GaugeBand[] = [
  { from: 0, to: 0.43, color: "#a2c8ff" },
  { from: 0.43, to: 0.72, color: "#6d99e4" },
  { from: 0.72, to: 0.86, color: "#3660b9" },
  { from: 0.86, to: 1, color: "#DD5353" },
];

/** One of a chart's values on a dial whose bands tell what it means. */
@Component({
  selector: "app-gauge-chart",
  template: `
    <!-- Pictures of it have the attributes alone, not the style sheet. -->
    <svg
      role="meter"
      text-anchor="middle"
      viewBox="-124 -124 248 216"
      [attr.aria-label]="labels()[index()] ?? ''"
      [attr.aria-valuenow]="value() ?? min()"
      [attr.aria-valuemin]="min()"
      [attr.aria-valuemax]="max()"
      [attr.aria-valuetext]="text()"
    >
      @for (arc of arcs(); track $index) {
        <path fill="none" stroke-width="${RING}" [attr.d]="arc.path" [attr.stroke]="arc.color" />
      }
      <path stroke="#fff" stroke-width="2" [attr.d]="ticks" />
      @for (figure of figures(); track $index) {
        <text
          font-size="11"
          dominant-baseline="central"
          [attr.x]="figure.x"
          [attr.y]="figure.y"
          [attr.fill]="figure.color"
        >
          {{ figure.text }}
        </text>
      }
      @if (pointer(); as pointer) {
        @if (pointer.isPale) {
          <path stroke="${MUTED}" stroke-width="5" [attr.d]="pointer.path" />
        }
        <path stroke-width="3" [attr.d]="pointer.path" [attr.stroke]="pointer.color" />
        <circle r="5" fill="#fff" stroke-width="2" [attr.stroke]="pointer.color" />
      }
      <text y="88" font-size="20" font-weight="600" [attr.fill]="valueColor()">{{ text() }}</text>
    </svg>
  `,
  styles: `
    :host {
      display: grid;
      place-content: center;
      height: 309px;
      overflow: hidden;
      background: var(--mat-sys-surface);
    }

    svg {
      display: block;
      width: 248px;
      max-width: 100%;
    }
  `,
})
export class GaugeChartComponent {
  readonly series = input<readonly number[]>([]);
  /** What each value belongs to. */
  readonly labels = input<readonly string[]>([]);
  /** The place of the value that shows. */
  readonly index = input(0);
  readonly minValue = input<number | null>();
  readonly maxValue = input<number | null>();
  readonly valueUnit = input<string | null>();
  /** Where each band ends, as a share of the scale, and its colour: a list of pairs as text. */
  readonly colorJson = input<string | null>();

  protected readonly ticks = ticks(10, RADIUS - RING / 2 + 3, 8);
  /**
   * A place beyond the series gives undefined, which shows as `-`.
   */
  readonly #chosen = computed(() => this.series().at(this.index()));
  /** That which was chosen, or one of those on the way to it. */
  protected readonly value = signal<number | undefined>(undefined);
  /**
   * A missing limit counts as 0. With both missing the scale has no length, and `figures` stays
   * empty.
   */
  protected readonly min = computed(() => this.minValue() ?? 0);
  protected readonly max = computed(() => this.maxValue() ?? 0);
  readonly #bands = computed(() => {
    const bands = readBands(this.colorJson());
    // Text that yields no bands falls back to the usual ones, so the list is never empty and
    // `#colorAt` finds a colour.
    return bands.length ? bands : usualBands;
  });

  protected readonly text = computed(() => {
    const value = this.value();
    // 12.5 with the unit `°C` reads `12.50 °C`. Without a unit `trim` takes the space at the end
    // away.
    return value === undefined ? "-" : `${value.toFixed(2)} ${this.valueUnit() ?? ""}`.trim();
  });
  /**
   * A stroke lies half on each side of its path: at radius 107 and 10 wide it covers 102 to 112.
   */
  protected readonly arcs = computed(() =>
    this.#bands().map(({ from, to, color }) => ({ color, path: arc(from, to, RADIUS - RING / 2) })),
  );
  /** The ends of the scale and its middle. */
  protected readonly figures = computed(() => {
    const [min, max] = [this.min(), this.max()];
    // Written as a negation so that a limit that is NaN ends here too, as do equal or swapped
    // limits.
    if (!(max > min)) return [];
    return [0, 0.5, 1].map((share) => {
      const [x, y] = point(START + share * SWEEP, RADIUS - RING - FIGURES);
      // `Number` drops the zeros that `toFixed` adds: the middle of 0 to 100 reads `50`, that of 0
      // to 5 reads `2.5`.
      const text = String(Number((min + share * (max - min)).toFixed(2)));
      return { x, y, text, color: figureColor(this.#colorAt(share)) };
    });
  });
  readonly #share = computed(() => {
    const value = this.value();
    return value === undefined ? undefined : shareOf(value, this.min(), this.max());
  });
  protected readonly pointer = computed(() => {
    const share = this.#share();
    if (share === undefined) return undefined;
    const [angle, color] = [START + share * SWEEP, this.#colorAt(share)];
    // The line begins at the edge of the hub, whose radius is 5, and ends at 74, short of the
    // figures at 82. A pale colour gets a broader muted line beneath, which shows as an edge.
    return { path: `M${at(angle, 5)}L${at(angle, RADIUS - RING - 28)}`, color, isPale: !isReadable(color) };
  });
  protected readonly valueColor = computed(() => {
    const share = this.#share();
    return share === undefined ? MUTED : figureColor(this.#colorAt(share));
  });

  constructor() {
    effect((onEnd) => {
      // `value` is read untracked because the steps below write it: tracked, each frame would run
      // the effect again and start the way anew.
      const [from, to] = [untracked(this.value), this.#chosen()];
      // There is a way only between two finite numbers. The first value comes from undefined and
      // is set at once; NaN becomes undefined.
      if (!Number.isFinite(from) || !Number.isFinite(to)) return this.value.set(Number.isNaN(to) ? undefined : to);
      const begin = performance.now();
      const step = (now: number) => {
        // A frame's time can lie before `begin`, hence the lower limit. After 150 ms the share is
        // 0.5: from 20 to 80 the dial stands at 50.
        const share = Math.min(1, Math.max(0, (now - begin) / WAY));
        // The last step sets `to` itself, so that no rounding error stays.
        this.value.set(share < 1 ? from! + (to! - from!) * share : to);
        if (share < 1) frame = requestAnimationFrame(step);
      };
      let frame = requestAnimationFrame(step);
      // Runs before the effect's next run and when the component goes. A new choice on the way
      // thus stops the old steps and starts from the value reached.
      onEnd(() => cancelAnimationFrame(frame));
    });
  }

  #colorAt(share: number): string {
    const bands = this.#bands();
    // Takes the first band that ends at or after the share, so bands have to be in rising order.
    // An end belongs to its own band: 0.43 still has the first usual colour. A share beyond the
    // last end gets the last band's.
    return (bands.find(({ to }) => share <= to) ?? bands.at(-1)!).color;
  }
}

/** Figures have their band's colour where that can be read on white. */
function figureColor(color: string): string {
  if (isReadable(color)) return color;
  return isRed(color) ? RED : MUTED;
}

function isRed(color: string): boolean {
  const [red, green, blue] = [1, 3, 5].map((start) => parseInt(color.slice(start, start + 2), 16));
  // `#DD5353` is red, as 221 is more than twice 83. This needs six digits: `#f00` leaves blue as
  // NaN, the comparison is false and the figure becomes muted.
  return red > 2 * Math.max(green, blue);
}
