/*
 * Fits the shared chart page to reports on product groups, whose stored link rows serve directly
 * as the chosen groups and are rebuilt from them for storing.
 */
import { Component, inject } from "@angular/core";

import type { ChartChoices } from "~/components/reports/chart-report/chart-choices";
import type { ShownChart } from "~/components/reports/chart-report/chart-tab";
import { SubjectPage } from "~/components/reports/chart-report/subject-page";
import { ZepChartReportComponent } from "~/components/reports/chart-report/zep-chart-report.component";
import type { ProductGroupReport } from "~/models/system/records";
import { ProductGroupReportService } from "~/providers/entities/product-group-report.service";

/** Saved charts that compare fleets. */
@Component({
  selector: "product-group-report",
  imports: [ZepChartReportComponent],
  template: `<zep-chart-report [page]="this" />`,
})
export class ProductGroupReportPage extends SubjectPage<ProductGroupReport> {
  protected readonly service = inject(ProductGroupReportService);
  override readonly selections = ["productGroup"] as const;
  /**
   * The group is expanded within each link because the link rows themselves become the choices.
   */
  protected readonly links = "ProductGroupReportToProductGroup($expand=ProductGroup)";

  /**
   * A report without links yields an empty choice; the current one is not carried over.
   */
  protected targetsOf({ ProductGroupReportToProductGroup: ProductGroups = [] }: ShownChart<ProductGroupReport>) {
    return { ProductGroups };
  }

  protected linksOf({ ProductGroups }: ChartChoices, ProductGroupReportId?: number) {
    // ProductGroupId is the only thing taken from a chosen row, so its expanded group is not sent
    // back.
    const bare = { ProductGroupReportId, ProductGroup: null, ProductGroupReport: null };
    return {
      ProductGroupReportToProductGroup: ProductGroups.map(({ ProductGroupId }) => ({ ProductGroupId, ...bare })),
    };
  }
}
