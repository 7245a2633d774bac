/*
 * Shows one tab for each kind of report, each with the same history list fed by a different
 * service. The kinds array drives it all: the template loops over it and hands source, label and
 * the general flag to the list. A further kind needs only another entry whose service fits
 * ExportSource.
 */
import { Component, inject } from "@angular/core";

import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";
import { FeatureReportService } from "~/providers/entities/feature-report.service";
import { GeneralReportService } from "~/providers/entities/general-report.service";
import { ParameterReportService } from "~/providers/entities/parameter-report.service";
import { ProductGroupReportService } from "~/providers/entities/product-group-report.service";
import { ProductReportService } from "~/providers/entities/product-report.service";
import { UnitReportService } from "~/providers/entities/unit-report.service";
import { type ExportSource, ExportHistoryListComponent } from "./export-history-list.component";

interface Kind {
  /**
   * A text key used twice: as the tab's label, and as the list's kind, which names a download
   * whose report has no name.
   */
  label: string;
  source: ExportSource;
  /**
   * Left out it counts as false, which hides the periodic switch and makes the list use ReportName
   * instead of Name.
   */
  isGeneral?: boolean;
}

/** The workbooks that were made of reports, by the kind of the report. */
@Component({
  selector: "report-export-history",
  imports: [ExportHistoryListComponent, ZepTabDirective, ZepTabsComponent],
  template: `
    <zep-tabs>
      @for (kind of kinds; track kind) {
        <ng-template isFresh [zepTab]="kind.label">
          <export-history-list [source]="kind.source" [isGeneral]="!!kind.isGeneral" [kind]="kind.label" />
        </ng-template>
      }
    </zep-tabs>
  `,
})
export class ReportExportHistoryPage {
  /**
   * inject() works here because field initialisers run in the injection context. All six services
   * are therefore obtained with the page, whichever tab is opened.
   */
  protected readonly kinds: readonly Kind[] = [
    { label: "LCOD_LBL_GENERAL_REPORTS", source: inject(GeneralReportService), isGeneral: true },
    { label: "LCOD_LBL_PRODUCT_REPORTS", source: inject(ProductReportService) },
    { label: "LCOD_LBL_PRODUCT_GROUP_REPORTS", source: inject(ProductGroupReportService) },
    { label: "LCOD_LBL_UNIT_REPORTS", source: inject(UnitReportService) },
    { label: "LCOD_LBL_FEATURE_REPORTS", source: inject(FeatureReportService) },
    { label: "LCOD_LBL_PARAMETER_REPORTS", source: inject(ParameterReportService) },
  ];
}
