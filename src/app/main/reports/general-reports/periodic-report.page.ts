/*
 * Lists the schedules by which general reports are sent, narrowed by day and by report name. A
 * search only stores the name and begins the list anew; read then turns the name into the ids of
 * matching reports and limits the query to them. The reports read for this are kept in one
 * Reading, which also gives the name column its texts.
 */
import { Component, inject, signal } from "@angular/core";

import { SearchBoxComponent } from "~/components/fields/search-box.component";
import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { DayFilterComponent } from "~/components/list/day-filter.component";
import { NothingFoundNotice } from "~/components/notices/nothing-found-notice";
import type { PeriodicReport } from "~/models/event/records";
import { QueryBuilder } from "~/models/query/query-builder";
import { type DaySpan, wholeDays } from "~/models/query/whole-days";
import { Response } from "~/models/response";
import type { GeneralReport } from "~/models/system/records";
import { GeneralReportService } from "~/providers/entities/general-report.service";
import { PeriodicReportService } from "~/providers/entities/periodic-report.service";
import { Reading } from "~/providers/rest/reading";
import { followed } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";

/** When general reports are sent. Their names come from another back end, so a search by name asks there first. */
@Component({
  selector: "periodic-report",
  imports: [DayFilterComponent, SearchBoxComponent, ZepListPageComponent],
  template: `
    <zep-day-filter clockAvailable (chosen)="days.set($event)">
      <zep-search-box
        [label]="texts.get('LCOD_LBL_QUICK_FILTER')"
        [sought]="reportName()"
        (typed)="search($event)"
        (searched)="search($event)"
      />
    </zep-day-filter>
    <zep-list-page [page]="this" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template: auto minmax(0, 1fr) / minmax(0, 1fr);
      height: 100%;
    }
  `,
})
export class PeriodicReportPage extends BaseListPageComponent<PeriodicReport> {
  readonly service = inject(PeriodicReportService);
  protected readonly texts = inject(Texts);
  readonly #generalReports = inject(GeneralReportService);
  readonly #nothingFound = inject(NothingFoundNotice);
  readonly #named = new Reading<readonly GeneralReport[]>();

  protected readonly reportName = signal("");
  protected readonly days = signal<DaySpan>({});
  readonly list: ListDefinition<PeriodicReport> = {
    order: "Id",
    // Joins the bounds of the chosen days into one condition. Without any, the empty text becomes
    // undefined, so that no empty condition reaches the query.
    fixed: () => wholeDays("CreatedDate", this.days()).join(" and ") || undefined,
    dataColumns: [
      {
        name: "GeneralReportId",
        label: "LCOD_LBL_REPORT_NAME",
        fxShow: "xs",
        // Undefined as long as the names aren't read, or if no report has this id.
        value: ({ GeneralReportId }) => this.#named.value()?.find(({ Id }) => Id === GeneralReportId)?.Name,
        // The back end of the schedules doesn't know the names.
        sortDisabled: true,
      },
      { name: "CreatedDate", label: "LCOD_LBL_CREATE_TIME", fxShow: "xs", pipe: "date" },
    ],
    actionColumns: [
      {
        icon: "delete",
        tooltip: "LCOD_LBL_DELETE",
        onClick: ({ Id }) => followed(this.service.deleteReport(Id), () => this.getEntities()),
      },
    ],
    notExpandable: true,
  };

  /**
   * Serves typing as well as an explicit search. The name has to be set first, since read takes it
   * from the signal.
   */
  protected search(name: string): void {
    this.reportName.set(name);
    this.beginAnew();
  }

  protected override async read(query: QueryBuilder): Promise<Response<PeriodicReport>> {
    const name = this.reportName();
    // Names from an earlier read answer a search at once, so it needn't wait for the reading begun
    // below.
    const known = this.#named.value();
    // Not awaited here: without a name to search for, the schedules are asked for while the names
    // are still on their way.
    const reading = this.#readNames();
    if (!name.trim()) return super.read(query);
    const reports = known ?? (await reading);
    // Without names nobody can tell whether there are hits, so the failure is passed on instead of
    // an empty list.
    if (!reports) throw this.#named.failure();
    const found = this.texts.named(reports, name);
    // Without ids the condition would have empty brackets. An empty reply is made here instead,
    // and the schedules aren't asked.
    if (!found.length) return new Response<PeriodicReport>([], 200);
    // Reports 3 and 8 give the condition GeneralReportId in (3,8).
    return super.read(query.within(`GeneralReportId in (${found.map(({ Id }) => Id).join()})`));
  }

  /**
   * Reads the reports with a fresh query, free of the conditions and paging of the schedules.
   * Gives undefined if the reading brought nothing, and then no notice about an empty list is due.
   */
  async #readNames(): Promise<readonly GeneralReport[] | undefined> {
    const read = () => this.#generalReports.setQueryBuilder(new QueryBuilder()).fetch();
    const reports = await this.#named.start(async () => (await read()).dataList);
    if (reports) this.#nothingFound.showIfEmpty(reports);
    return reports;
  }
}
