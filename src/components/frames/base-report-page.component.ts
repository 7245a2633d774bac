import { Directive, inject, signal, viewChild } from "@angular/core";
import { parseISO } from "date-fns";
import type { Subscription } from "rxjs";

import { BaseComponent } from "~/components/base.component";
import { Abilities } from "~/models/abilities";
import type { ChartOptions, ChartYAxis } from "~/models/chart";
import { ChartPalettes } from "~/models/chart-palettes";
import type { ChartTypeIds } from "~/models/chart-type-ids";
import { isoLocalSeconds } from "~/models/iso-local";
import { periodOf } from "~/models/report-period";
import { ReportRequestViewModel } from "~/models/report-request";
import { Texts } from "~/providers/texts/texts";
import { chartOptions } from "./chart-options";

/** The base of every screen that draws reports from the history back end. */
@Directive()
export abstract class BaseReportPageComponent<T = unknown> extends BaseComponent {
  protected readonly texts = inject(Texts);

  readonly isLoading = signal(true);
  readonly isEditing = signal(false);
  readonly chartPalette = ChartPalettes[0];
  readonly reports = signal<readonly T[]>([]);
  /** How often a chart may be drawn anew, in milliseconds. */
  readonly intervalList = [
    { name: "5 sec", value: 5000 },
    { name: "15 sec", value: 15000 },
    { name: "30 sec", value: 30000 },
    { name: "1 min", value: 60000 },
  ];
  addReportDialogSubscription?: Subscription;
  confirmDialogSubscription?: Subscription;
  readonly chart = viewChild<unknown>("chart");
  readonly confirmDialog = viewChild<unknown>("confirmDialog");

  /** A user's own report takes the right to delete reports, one of the whole company the company's administrator. */
  isAuthorizedToDelete(userId: number | null | undefined): boolean {
    return this.zepIsAuthorized(userId ? Abilities.reportDelete : Abilities.companyAdmin);
  }

  /** Adds a value to a chart of rings, as its share of the parameter's range. Without a range there is no share. */
  generateDataForRadialCharts(
    options: ChartOptions,
    min: number | null | undefined,
    max: number | null | undefined,
    rawValue: number,
    name: string,
  ): void {
    const range = (max ?? NaN) - (min ?? NaN);
    const hasRange = range > 0;
    const share = hasRange ? ((rawValue - min!) / range) * 100 : 0;
    const bounds = hasRange ? ` (${rounded(min!, 0)}, ${rounded(max!, 0)})` : "";
    (options.series as number[]).push(Number(rounded(share, 2)));
    options.labels.push(`${name}: ${rounded(rawValue, 2)}${bounds}`);
  }

  constructReportRequestData(
    minDateTime: Date | string | null | undefined,
    maxDateTime: Date | string | null | undefined,
    isDatePeriodic: boolean,
    datePeriodDays: number,
    ids: number[],
    parameterId: number,
    reportDataProcessTypeId: number,
    productTypeId?: number | null,
  ): ReportRequestViewModel {
    const period = isDatePeriodic ? periodOf(datePeriodDays) : undefined;
    return Object.assign(new ReportRequestViewModel(), {
      MinDate: timeText(period?.start ?? minDateTime),
      MaxDate: timeText(period?.end ?? maxDateTime),
      Ids: ids,
      ParameterId: parameterId,
      ReportDataProcessTypeId: reportDataProcessTypeId,
      ProductTypeId: productTypeId,
    });
  }

  constructChartYAxis(options: ChartOptions, axisIndex: number, name: string): void {
    options.yAxes[axisIndex] = this.constructChartYAxiss(options, axisIndex, name);
  }

  constructChartYAxiss(_options: ChartOptions, axisIndex: number, name: string): ChartYAxis {
    return { title: name, color: this.chartPalette.colors[axisIndex], opposite: axisIndex % 2 === 1, decimals: 2 };
  }

  constructChartOptions(
    _options: ChartOptions | undefined,
    name: string,
    chartType: ChartTypeIds,
    xAxisTitle: string,
    isMultiAxis: boolean,
  ): ChartOptions {
    return chartOptions(name, chartType, xAxisTitle, isMultiAxis, this.chartPalette.name);
  }
}

function timeText(time: Date | string | null | undefined): string | null {
  return time ? isoLocalSeconds(typeof time === "string" ? parseISO(time) : time) : null;
}

/** Halves go away from zero, also where the binary number lies a hair below: 1.005 is 1.01. */
function rounded(value: number, digits: number): string {
  const shifted = Number(`${Math.abs(value)}e${digits}`);
  const whole = Number.isFinite(shifted) ? Math.round(shifted) : Math.abs(value) * 10 ** digits;
  return (Math.sign(value) * (whole / 10 ** digits)).toFixed(digits);
}
