/*
 * Shows the last entry of a series as a headline with its trend, above a small bar or line chart
 * of the series. The headline reads the input directly, while the chart draws from a copy taken
 * once by a timer, which is turned into scaled points and, for lines, into the polyline's
 * coordinates. Entries must come oldest first, since the last one is taken as the newest.
 */
import { Component, computed, DestroyRef, inject, input, signal } from "@angular/core";
import { MatIcon } from "@angular/material/icon";
import { startOfDay } from "date-fns";

import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { ChartPalettes } from "~/models/chart-palettes";
import { Texts } from "~/providers/texts/texts";

/** One day of a statistic. */
export interface DailyStatistic {
  Date: Date | string;
  Value: number;
  /**
   * Exactly 0 makes the trend flat, whatever `IsIncreased` says.
   */
  ChangePercentage: number;
  IsIncreased: boolean;
}

/**
 * The template repeats this number in its view box and bar positions, so they have to change
 * together.
 */
const HEIGHT = 96;
const [{ colors }] = ChartPalettes;

/** The newest value of a statistic, how it has changed, and a small chart of the days before. */
@Component({
  selector: "zep-statistic-chart-card",
  imports: [MatIcon, WaitingDialComponent],
  template: `
    <h3>{{ title() }} ({{ texts.get("LCOD_LBL_DAILY") }})</h3>
    @if (data()?.at(-1); as last) {
      <strong>{{ last.Value }}</strong>
      @let trend = last.ChangePercentage === 0 ? "flat" : last.IsIncreased ? "up" : "down";
      <p [class]="trend"><mat-icon [svgIcon]="'trending_' + trend" />{{ last.ChangePercentage }}%</p>
      <svg [attr.viewBox]="'0 0 ' + points().length + ' 96'" preserveAspectRatio="none">
        @if (chartType() === "line") {
          <polyline [attr.points]="line()" />
        }
        @for (point of points(); track $index) {
          <g>
            <title>{{ point.label }}: {{ point.value }}</title>
            @if (chartType() === "bar") {
              <rect
                [attr.x]="$index + 0.1"
                width="0.8"
                [attr.y]="96 - point.height"
                [attr.height]="point.height"
                [attr.fill]="point.color"
              />
            } @else {
              <rect class="area" [attr.x]="$index" width="1" height="96" />
            }
          </g>
        }
      </svg>
    } @else {
      <zep-waiting-dial />
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 16px;
      background: var(--mat-sys-surface);
    }

    h3 {
      margin: 0 0 8px;
      font: var(--mat-sys-title-large);
    }

    strong {
      font: 600 40px/48px var(--mat-sys-title-large-font);
    }

    p {
      display: flex;
      align-items: center;
      gap: 4px;
      margin: 4px 0 12px;
      color: var(--mat-sys-on-surface-variant);
    }

    .up {
      color: var(--zep-on);
    }

    .down {
      color: var(--mat-sys-error);
    }

    svg {
      display: block;
      width: 100%;
      height: 96px;
    }

    polyline {
      fill: none;
      stroke: var(--mat-sys-primary);
      stroke-width: 1.5;
      vector-effect: non-scaling-stroke;
    }

    .area {
      fill: transparent;
    }
  `,
})
export class ZepStatisticChartCardComponent {
  readonly title = input("");
  readonly data = input<readonly DailyStatistic[] | null>();
  readonly chartType = input<"bar" | "line">("bar");

  protected readonly texts = inject(Texts);
  /** The days that the chart shows: those that were there a second after the card. */
  readonly #days = signal<readonly DailyStatistic[]>([]);
  protected readonly points = computed(() => {
    const values = this.#days().map(({ Value }) => Value);
    // Lines use all the height, bars begin at 0.
    const low = this.chartType() === "line" ? Math.min(...values) : Math.min(0, ...values);
    // Values 10, 20 and 30 as a line give low 10 and span 20, so heights 1, 48 and 96; as bars,
    // low 0 and span 30 give 32, 64 and 96. When the span would be 0, 1 replaces it, or the
    // division would yield NaN. The minimum height of 1 keeps the lowest value visible.
    const span = Math.max(...values) - low || 1;
    return this.#days().map((day, place) => ({
      label: this.#ago(new Date(day.Date)),
      value: day.Value,
      height: Math.max(1, ((day.Value - low) / span) * HEIGHT),
      color: colors[place % colors.length],
    }));
  });
  /**
   * Each day is one unit wide, so 0.5 puts its point in the middle. SVG counts y downwards, hence
   * the subtraction: heights 1, 48 and 96 become "0.5,95 1.5,48 2.5,0".
   */
  protected readonly line = computed(() =>
    this.points()
      .map(({ height }, place) => `${place + 0.5},${HEIGHT - height}`)
      .join(" "),
  );

  constructor() {
    const timer = setTimeout(() => this.#days.set(this.data() ?? []), 1000);
    // Stops the timer if the card goes away within that second, so it does not run for a destroyed
    // component.
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }

  /** How far a day lies from the beginning of this one. */
  #ago(date: Date): string {
    // Negative for the past: the start of yesterday usually gives -24, the start of today 0.
    const hours = Math.round((date.getTime() - startOfDay(new Date()).getTime()) / 3_600_000);
    const words = new Intl.RelativeTimeFormat(this.texts.currentLanguage);
    // Less than a day is told in hours, the rest in rounded days: 6 gives "in 6 hours" in English,
    // and -72 gives "3 days ago".
    return Math.abs(hours) < 24 ? words.format(hours, "hour") : words.format(Math.round(hours / 24), "day");
  }
}
