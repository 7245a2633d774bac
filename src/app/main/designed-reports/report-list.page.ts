/*
 * Shows designed reports as a list of cards, with most of the work inherited from ReportCardList.
 * It provides itself as ReportCards, through forwardRef because the decorator names the class
 * before it is defined.
 */
import { Component, forwardRef } from "@angular/core";

import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { ReportCardList } from "~/components/reports/report-card-list";
import { ReportCards } from "~/components/reports/report-card.component";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { Report } from "~/models/system/records";

/** The designed reports that can be run over several products. */
@Component({
  selector: "report-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
  providers: [{ provide: ReportCards, useExisting: forwardRef(() => ReportListComponent) }],
})
export class ReportListComponent extends ReportCardList {
  linkOf({ Id }: Report): unknown[] {
    return ["/reports/client-report", Id];
  }

  /**
   * Adds its condition to the query first, so paging and counting apply to the narrowed set.
   */
  protected override read(query: QueryBuilder): Promise<Response<Report>> {
    return super.read(query.within("MultipleParameterReport eq false"));
  }
}
