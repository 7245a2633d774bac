import { NgTemplateOutlet } from "@angular/common";
import { Component, computed, inject, input, output } from "@angular/core";

import { chartEntries } from "~/components/chart/chart-entries";
import { ChartMarkComponent } from "~/components/chart/chart-mark.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import type { ChartOptions } from "~/models/chart";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { Texts } from "~/providers/texts/texts";
import type { ProductStatistics } from "./product-statistics";

/** The figures behind the lines of a chart. Each row shows how its line is drawn, and lets it stand out. */
@Component({
  selector: "product-statistics",
  imports: [ChartMarkComponent, CutTextDirective, NgTemplateOutlet],
  templateUrl: "./product-statistics.component.html",
  styleUrl: "./product-statistics.component.scss",
})
export class ProductStatisticsComponent {
  readonly chart = input<ChartOptions>();
  readonly rows = input.required<readonly ProductStatistics[]>();
  /** What is measured. */
  readonly parameter = input("");
  /** The series whose row the pointer is on. */
  readonly pointed = output<number | undefined>();

  protected readonly texts = inject(Texts);
  protected readonly isPhone = phoneLayout();
  protected readonly looks = computed(() => {
    const chart = this.chart();
    return chart ? chartEntries(chart) : [];
  });
  protected readonly columns = [
    { field: "MinValue", label: "LCOD_LBL_MIN_VALUE", isOfParameter: true },
    { field: "AvgValue", label: "LCOD_LBL_AVG_VALUE", isOfParameter: true },
    { field: "MaxValue", label: "LCOD_LBL_MAX_VALUE", isOfParameter: true },
    { field: "DifferentMinMax", label: "LCOD_LBL_MIN_MAX_DIFF" },
    { field: "TotalFuel", label: "LCOD_LBL_DIFFERENT_TOTAL_FUEL" },
    { field: "WorkingTime", label: "LCOD_LBL_DIFFERENT_WORKING_TIME" },
    { field: "AvgFuelValue", label: "LCOD_LBL_DIFFERENT_AVERAGE_FUEL" },
  ] as const;
  /** The short words of phones, where one figure has the unit of all four; litres and hours tell by theirs. */
  protected readonly facts = [
    { field: "MinValue", word: "least", isBare: true },
    { field: "AvgValue", word: "average", isBare: true },
    { field: "MaxValue", word: "greatest", isBare: false },
    { field: "DifferentMinMax", word: "difference", isBare: true },
    { field: "TotalFuel", word: undefined, isBare: false },
    { field: "WorkingTime", word: undefined, isBare: false },
  ] as const;
}
