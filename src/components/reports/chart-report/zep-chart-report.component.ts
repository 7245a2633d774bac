/*
 * Frames a page of saved charts. What it shows is derived from the one `page` it is given: the
 * open tab, the kind of failure and the names of the choices are computed from it. The two actions
 * go the other way: saving and showing first ask the date range picker whether it stops them, and
 * call the page only if it doesn't.
 */
import { NgTemplateOutlet } from "@angular/common";
import { Component, computed, contentChild, inject, input, type TemplateRef, viewChild } from "@angular/core";
import { type FieldTree, FormField } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatTabNavPanel } from "@angular/material/tabs";

import { ZepChartComponent } from "~/components/chart/zep-chart.component";
import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { ZepDateRangePickerComponent } from "~/components/fields/zep-date-range-picker/zep-date-range-picker.component";
import { guideFocus } from "~/components/frames/focus-guide";
import { ZepFabMenuComponent } from "~/components/list/zep-fab-menu/zep-fab-menu.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { ZepNoDataFoundComponent } from "~/components/notices/zep-no-data-found/zep-no-data-found.component";
import { NoReportsComponent } from "~/components/reports/no-reports.component";
import { ReportSaveButtonsComponent, type SavedFor } from "~/components/reports/report-save-buttons.component";
import { ReportTabsComponent } from "~/components/reports/report-tabs.component";
import { HttpError } from "~/models/http-error";
import type { ReportDataProcessType } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import type { ChartChoices, SavedChart } from "./chart-choices";
import type { ChartReportPage } from "./chart-report-page";
import { ComparisonFieldsComponent } from "./comparison-fields.component";

/** Statuses by which the history back end says that there is nothing to draw. */
const noDataStatuses = [400, 500];

/**
 * The frame of the pages that show saved charts: a tab a report, its chart or its choices, and the buttons. What a page
 * puts inside stands below the chart, with `head` above it. Its `#fields` take the place of the usual first choices.
 */
@Component({
  selector: "zep-chart-report",
  imports: [
    ComparisonFieldsComponent,
    FailureComponent,
    FormField,
    MatButton,
    MatIcon,
    MatTabNavPanel,
    NgTemplateOutlet,
    NoReportsComponent,
    ReportSaveButtonsComponent,
    ReportTabsComponent,
    WaitingDialComponent,
    ZepChartComponent,
    ZepChoiceFieldComponent,
    ZepDateRangePickerComponent,
    ZepFabMenuComponent,
    ZepNoDataFoundComponent,
  ],
  templateUrl: "./zep-chart-report.component.html",
  styleUrl: "./zep-chart-report.component.scss",
})
export class ZepChartReportComponent<T extends SavedChart> {
  readonly page = input.required<ChartReportPage<T>>();
  /** The series that stands out. */
  readonly highlighted = input<number>();

  protected readonly texts = inject(Texts);
  protected readonly fields = contentChild<TemplateRef<{ $implicit: FieldTree<ChartChoices> }>>("fields");
  /**
   * Undefined while no date range picker is in the view. Then nothing stops saving or showing.
   */
  private readonly dates = viewChild(ZepDateRangePickerComponent);
  protected readonly tab = computed(() => this.page().tabs.open());
  /**
   * True only for an `HttpError` of status 400 or 500. A 404, an error of another class or no
   * failure at all gives false, so that a real failure isn't taken for an empty chart.
   */
  protected readonly hasNoData = computed(() => {
    const failure = this.page().chartFailure();
    return failure instanceof HttpError && noDataStatuses.includes(failure.status);
  });

  protected readonly intervals = computed(() => this.page().intervalList.map(({ value }) => value));
  /**
   * The interval has to be one of the page's list: for another one `find` gives undefined, and
   * reading `name` throws. As an arrow function it keeps `this` when it is handed on as a value.
   */
  protected readonly nameOfInterval = (interval: number): string =>
    this.page().intervalList.find(({ value }) => value === interval)!.name;
  /**
   * The name goes into the key as it is stored, upper and lower case included: `Sum` asks for
   * `LCOD_LBL_Sum`.
   */
  protected readonly nameOfType = ({ Name }: ReportDataProcessType): string => this.texts.get(`LCOD_LBL_${Name}`);

  constructor() {
    // Functions are handed over instead of values because `page` is a required input: it isn't
    // bound yet while the constructor runs, and reading it here would throw.
    guideFocus(() => ({ isEditing: () => this.page().isEditing(), isReady: () => this.page().canEdit() }));
  }

  protected save(whom: SavedFor): void {
    // `void` lets the promise go: the caller neither waits for the save nor learns how it ended.
    if (!this.dates()?.stops()) void this.page().saveChart(whom);
  }

  protected show(): void {
    if (!this.dates()?.stops()) void this.page().showChart();
  }
}
