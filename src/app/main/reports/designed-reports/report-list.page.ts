/*
 * Hands itself to the list page component as its source of cards and supplies what is particular
 * here: the condition that picks the reports and the link of each.
 */
import { Component, forwardRef } from "@angular/core";

import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { ReportCardList } from "~/components/reports/report-card-list";
import { ReportCards } from "~/components/reports/report-card.component";
import type { Report } from "~/models/system/records";

/** The designed reports that can be run over several products. */
@Component({
  selector: "report-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
  providers: [{ provide: ReportCards, useExisting: forwardRef(() => ReportListComponent) }],
})
export class ReportListComponent extends ReportCardList {
  protected readonly condition = "MultipleParameterReport eq false";

  linkOf({ Id }: Report): unknown[] {
    // Taken as router commands, the Id 7 leads to /reports/client-report/7.
    return ["/reports/client-report", Id];
  }
}
