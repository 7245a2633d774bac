/*
 * Shows one chart of a run in the state that the page has for it. With options it is a drawing, or
 * a dial for a gauge; without them the head stands alone, or above a failure notice with a retry
 * if the chart has a parameter. The page owns the state: options, part of the time and place of
 * the gauge are read from it, and what the user chooses goes back to it by its methods, which
 * changes what is read here.
 */
import { Component, computed, inject, input, viewChild } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { ChartHeadComponent } from "~/components/chart/chart-head.component";
import { ZepChartComponent } from "~/components/chart/zep-chart.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NameDirective } from "~/components/notices/name.directive";
import type { Area, Chart } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import type { DesignedReportPage } from "./designed-report-page";
import { GaugeChartComponent } from "./gauge-chart.component";
import { GaugeChoiceComponent } from "./gauge-choice.component";

/**
 * In characters of the title. One of exactly 25 isn't long yet.
 */
const LONG_NAME = 25;
/** In percent of the board. */
const NARROW_AREA = 30;

/** One chart of a designed report that has been run: its names, the drawing, and how its values were made. */
@Component({
  selector: "zep-designed-chart",
  imports: [
    ChartHeadComponent,
    FailureComponent,
    GaugeChartComponent,
    GaugeChoiceComponent,
    MatIcon,
    MatIconButton,
    NameDirective,
    ZepChartComponent,
  ],
  host: { "[style.--zep-title-run]": "titleRun()" },
  template: `
    @let report = page();
    @let options = this.options();
    @if (options && !isGauge()) {
      <div class="drawing">
        <zep-chart
          [options]="options"
          [part]="report.partOf(chart())"
          (partChange)="report.choosePart(chart(), $event)"
        />
      </div>
    } @else {
      <zep-chart-head [title]="title() ?? chart().ChartName" [subtitle]="title() && chart().ChartName" />
      @if (options) {
        @let scale = report.scaleOf(chart());
        <app-gauge-chart
          [series]="values()"
          [labels]="options.labels"
          [index]="report.placeOf(chart())"
          [minValue]="scale.MinValue"
          [maxValue]="scale.MaxValue"
          [valueUnit]="scale.ValueUnit"
          [colorJson]="scale.colorJSON"
        />
      } @else if (report.hasParameter(chart())) {
        <zep-failure [title]="texts.own('chartFailed')" [error]="report.run.failure()" (retry)="report.drawRest()" />
      }
    }
    <footer>
      @if (options && isGauge()) {
        <zep-gauge-choice
          [label]="report.gaugeLabel"
          [names]="options.labels"
          [place]="report.placeOf(chart())"
          (placeChange)="report.turn(chart(), $event)"
        />
      } @else if (options) {
        <span>{{ caption() }}</span>
        @if (report.exportToExcel; as exportToExcel) {
          <button
            matIconButton
            type="button"
            [disabled]="!report.canExport()"
            [zepName]="texts.get('LCOD_LBL_EXPORT_AS_EXCEL')"
            [zepNameOf]="chart().ChartName"
            (click)="exportToExcel(chart())"
          >
            <mat-icon svgIcon="excel" />
          </button>
        }
      }
    </footer>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      box-sizing: border-box;
      height: 100%;
      padding: 8px 16px;

      --zep-chart-name: 216px;
    }

    // Head and drawing of all charts in a line end together.
    .drawing {
      display: grid;
      flex: 1 0 auto;
      grid-template: minmax(353px, auto) / minmax(0, 1fr);
    }

    app-gauge-chart {
      flex: 1 0 auto;
      margin-top: 8px;
    }

    zep-failure {
      flex: 1;
      min-height: 240px;
    }

    footer {
      display: flex;
      flex: none;
      align-items: center;
      min-height: 40px;
      font: var(--mat-sys-body-small);
      color: var(--mat-sys-on-surface-variant);

      span {
        flex: 1;
        min-width: 0;
      }

      button {
        flex: none;
        margin-right: -8px;
      }
    }
  `,
})
export class DesignedChartComponent {
  readonly page = input.required<DesignedReportPage>();
  readonly chart = input.required<Chart>();
  /**
   * Read for its `Size` alone, which decides whether a long title has to move.
   */
  readonly area = input.required<Area>();

  protected readonly texts = inject(Texts);
  /**
   * Undefined for a gauge, and for a chart without options, as neither puts a `zep-chart` into the
   * view. `isDone` is true for both, so it doesn't tell whether a chart has been drawn.
   */
  private readonly drawing = viewChild(ZepChartComponent);
  /** All that it can show is there. */
  readonly isDone = computed(() => this.drawing()?.isDone() ?? true);
  /**
   * The map has the chart objects themselves as keys. `chart` must be the very object from the
   * page's report; an equal copy would find nothing. Undefined until the run has reached this
   * chart.
   */
  protected readonly options = computed(() => this.page().drawn().get(this.chart()));
  /**
   * Goes by the chart's type, so it is known before there are options.
   */
  protected readonly isGauge = computed(() => this.page().isGauge(this.chart()));
  /**
   * Where the page gives none, the chart's own name becomes the title and there is no subtitle.
   */
  protected readonly title = computed(() => this.page().titleOf(this.chart()));
  /** As far as a long name in a narrow area has to move to be read. */
  protected readonly titleRun = computed(() => {
    const { length } = this.title() ?? "";
    // A title of 30 characters in an area of 25 percent gives `-30ch`. In an area of 30 percent it
    // gives null, which takes the style property away. `ch` is the width of a zero, so the way is
    // about as long as the title, not exactly.
    return length > LONG_NAME && this.area().Size < NARROW_AREA ? `-${length}ch` : null;
  });
  /**
   * The cast holds for gauges, which have one number for each label. The template reads this only
   * in their branch.
   */
  protected readonly values = computed(() => (this.options()?.series ?? []) as number[]);
  protected readonly caption = computed(() => {
    const process = this.chart().ReportDataProcessType;
    const [start, end] = [this.texts.get("LCOD_LBL_THIS_REPORT"), this.texts.get("LCOD_LBL_CALCULATED_FROM")];
    // Lower case depends on the language: in Turkish `I` becomes `ı`, where plain `toLowerCase`
    // would make it `i`.
    const kind = process
      ? this.texts.get(`LCOD_LBL_${process.Name}`).toLocaleLowerCase(this.texts.currentLanguage)
      : "";
    // Empty pieces go before the rest is joined. A chart without a process type would otherwise
    // have two spaces in the middle of its caption.
    return [start, kind, end].filter(Boolean).join(" ");
  });
}
