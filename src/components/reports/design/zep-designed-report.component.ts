/*
 * Draws the state of a designed report page that is handed in, and sends the user's choices and
 * clicks back to it. The template goes through the states in order: a failed design with a retry,
 * a dial while the report is undefined, a notice when there is none, and then the choices with the
 * result below. That result is a dial during a run, an invitation or the no-data notice before
 * charts are on show, and the board once there are products. The page holds all of this state
 * except for one thing, an unfinished date, which is asked of the picker itself.
 */
import { Component, inject, input, viewChild } from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { ZepDateRangePickerComponent } from "~/components/fields/zep-date-range-picker/zep-date-range-picker.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { MessageComponent } from "~/components/notices/message.component";
import { NameDirective } from "~/components/notices/name.directive";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { ZepNoDataFoundComponent } from "~/components/notices/zep-no-data-found/zep-no-data-found.component";
import { Texts } from "~/providers/texts/texts";
import { DesignedChartComponent } from "./designed-chart.component";
import type { DesignedReportPage } from "./designed-report-page";
import { ReportBoardComponent } from "./report-board.component";

/**
 * The frame of the pages that run a designed report: the choices, and the charts on their board. A page adds `[choice]`s of
 * its own, `[action]`s beside the others, and the `[head]` of the report.
 */
@Component({
  selector: "zep-designed-report",
  imports: [
    DesignedChartComponent,
    FailureComponent,
    MatButton,
    MatIcon,
    MatIconButton,
    MessageComponent,
    NameDirective,
    NothingFoundComponent,
    ReportBoardComponent,
    WaitingDialComponent,
    ZepDateRangePickerComponent,
    ZepNoDataFoundComponent,
  ],
  template: `
    @let report = page();
    @if (report.design.failure(); as failure) {
      <zep-failure [title]="texts.own('recordFailed')" [error]="failure" (retry)="report.open()" />
    } @else if (report.report() === undefined) {
      <zep-waiting-dial />
    } @else if (!report.report()) {
      <zep-nothing-found />
    } @else {
      <section class="choices">
        <zep-date-range-picker
          clockAvailable
          variant="row"
          minLabel="LCOD_LBL_START_DATE"
          maxLabel="LCOD_LBL_FINISH_DATE"
          [(selectedDays)]="report.datePeriodDays"
          [(minDate)]="report.minDateTime"
          [(maxDate)]="report.maxDateTime"
        />
        <div class="actions">
          <button
            matButton="filled"
            type="button"
            disabledInteractive
            [disabled]="isDisabled()"
            [showProgress]="report.run.isLoading()"
            (click)="generate()"
          >
            <mat-icon svgIcon="bar_chart" />
            {{ texts.get("LCOD_LBL_GENERATE") }}
            <span class="zep-dial" progressIndicator></span>
          </button>
          <button
            matIconButton
            type="button"
            [disabled]="!report.canExport() || report.run.isLoading()"
            [zepName]="texts.get('LCOD_LBL_MULTIPLE_EXCEL_EXPORT')"
            (click)="report.multipleExcelExport()"
          >
            <mat-icon svgIcon="excel" />
          </button>
          <ng-content select="[action]" />
        </div>
        <ng-content select="[choice]" />
      </section>
      <ng-content select="[head]" />
      @if (report.run.isLoading()) {
        <zep-waiting-dial />
      } @else if (!report.clickedGenerate()) {
        @if (report.run.value()) {
          <app-zep-no-data-found [showEditButton]="false" />
        } @else {
          <zep-message icon="bar_chart" [title]="texts.own(report.invitation)" />
        }
      } @else if (report.hasProducts()) {
        <zep-report-board [areas]="report.addedAreas()">
          <ng-template let-chart let-area="area" #chart>
            <zep-designed-chart [page]="report" [chart]="chart" [area]="area" />
          </ng-template>
        </zep-report-board>
      }
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: flex;
      flex-direction: column;
      min-height: 100%;
      container: report / inline-size;
      background: var(--mat-sys-surface-container-low);
    }

    zep-failure,
    zep-message,
    zep-nothing-found,
    zep-waiting-dial,
    app-zep-no-data-found {
      flex: 1;
      min-height: 320px;
    }

    .choices {
      display: flex;
      flex-wrap: wrap;
      gap: 16px 24px;
      padding: 20px 16px 16px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }

    zep-date-range-picker {
      flex: 0 1 720px;
    }

    // Stays where it is when a date gets a message.
    .actions {
      display: flex;
      gap: 8px;
      align-items: center;
      align-self: start;
      min-height: 40px;
      margin-left: auto;
    }

    @media (width < 1280px) {
      .actions {
        order: 1;
        width: 100%;
        justify-content: end;
      }
    }

    @include widths.phone {
      .actions button:first-child {
        flex: 1;
      }
    }
  `,
})
export class ZepDesignedReportComponent {
  /**
   * The two-way bindings of the picker write into this page's `datePeriodDays`, `minDateTime` and
   * `maxDateTime`, so these have to stay writable. The choices made here are therefore already in
   * the page when `generateChart` is called without arguments.
   */
  readonly page = input.required<DesignedReportPage>();

  protected readonly texts = inject(Texts);
  /**
   * Undefined as long as the picker isn't drawn, which is the case until the report has been read,
   * and again whenever a failure takes the place of the choices.
   */
  private readonly dates = viewChild(ZepDateRangePickerComponent);

  /**
   * Either side can hold the button back. With a page that is ready and a picker that is
   * unfinished, `false || true` gives true. The template and `generate` both ask here, so the look
   * of the button and what a click does can't differ.
   */
  protected isDisabled(): boolean {
    // Without a picker the optional call gives undefined, which `!!` turns into false, so the page
    // alone decides then.
    return this.page().isDisabled() || !!this.dates()?.isUnfinished();
  }

  /**
   * The button is `disabledInteractive`: it keeps the focus and its events while it looks
   * disabled, so a click can still arrive here. Without the check a click would start a run with
   * unfinished dates.
   */
  protected generate(): void {
    // Nothing waits for the promise. The progress and the result reach the template through the
    // page's `run`.
    if (!this.isDisabled()) void this.page().generateChart();
  }
}
