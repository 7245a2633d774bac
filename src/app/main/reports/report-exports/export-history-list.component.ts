/*
 * Lists exported workbooks page by page from whichever source the parent hands in, and downloads
 * one on request. The name sought goes into the query builder as a filter, while the day span and
 * the manual or periodic switch form a separate fixed condition. The list definition brings both
 * columns and condition to the list page, and read() fetches each page through the source.
 */
import { Component, computed, inject, input, signal } from "@angular/core";

import { SearchBoxComponent } from "~/components/fields/search-box.component";
import { ZepSwitchFieldComponent } from "~/components/fields/zep-switch-field/zep-switch-field.component";
import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { DayFilterComponent } from "~/components/list/day-filter.component";
import { NothingFoundNotice } from "~/components/notices/nothing-found-notice";
import type { QueryBuilder } from "~/models/query/query-builder";
import { quickFilter } from "~/models/query/quick-filter";
import { type DaySpan, wholeDays } from "~/models/query/whole-days";
import type { Response } from "~/models/response";
import { Texts } from "~/providers/texts/texts";

/** A workbook that was made of a report. General reports call their name otherwise than charts do. */
export interface Exported {
  Id: number;
  CreatedTime: string;
  Report?: { ReportName?: string; Name?: string } | null;
}

/** Where the workbooks of one kind of reports are kept. */
export interface ExportSource {
  /**
   * Returns a source so that the fetch can be chained to it, as read() does.
   */
  setQueryBuilder(query: QueryBuilder): ExportSource;
  fetchExportHistory(): Promise<Response<Exported>>;
  /**
   * Gives nothing back, so the list can't tell whether a download succeeded.
   */
  downloadFile(historyId: number, reportName: string): void;
}

/** The workbooks that were made of one kind of reports, the newest first. Any of them can be had again. */
@Component({
  selector: "export-history-list",
  imports: [DayFilterComponent, SearchBoxComponent, ZepListPageComponent, ZepSwitchFieldComponent],
  template: `
    <zep-day-filter (chosen)="days.set($event)">
      @if (isGeneral()) {
        <zep-switch-field
          [label]="showManuel() ? 'LCOD_LBL_MANUEL' : 'LCOD_LBL_PERIODIC'"
          [value]="!showManuel()"
          (valueChange)="showManuel.set(!$event)"
        />
      }
      <zep-search-box
        [label]="texts.get('LCOD_LBL_QUICK_FILTER')"
        [isLoading]="isLoading()"
        [sought]="reportName()"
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
export class ExportHistoryListComponent extends BaseListPageComponent<Exported> {
  /**
   * A required input throws when it is read before it is bound, so the fields below read it only
   * inside functions that run later.
   */
  readonly source = input.required<ExportSource>();
  /** Key of what the reports are called. */
  readonly kind = input.required<string>();
  /** General reports are also sent by schedule. */
  readonly isGeneral = input(false);

  protected readonly texts = inject(Texts);
  readonly #nothingFound = inject(NothingFoundNotice);
  /**
   * Pages come from the source input through read() instead.
   */
  readonly service = null;
  protected readonly reportName = signal("");
  protected readonly days = signal<DaySpan>({});
  /**
   * Matters for general reports only; the switch shows its opposite, so switched on means
   * periodic.
   */
  protected readonly showManuel = signal(true);
  /**
   * Only isGeneral() is read while this is computed. The callbacks read days, source and kind when
   * they are called, which also lets fixed use #condition although that field is initialised
   * further down.
   */
  readonly #list = computed((): ListDefinition<Exported> => {
    const isGeneral = this.isGeneral();
    return {
      expand: "Report",
      order: "CreatedTime DESC",
      // With no condition at all the joined text is empty, and undefined is passed in its place.
      fixed: () => this.#condition() || undefined,
      dataColumns: [
        { name: isGeneral ? "Report.Name" : "Report.ReportName", label: "LCOD_LBL_REPORT_NAME", fxShow: "xs" },
        { name: "CreatedTime", label: "LCOD_LBL_CREATE_TIME", fxShow: "xs", pipe: "date" },
      ],
      actionColumns: [
        {
          icon: "get_app",
          tooltip: "LCOD_LBL_DOWNLOAD",
          // An empty name is passed over like a missing one, so the file falls back to the
          // translated name of its kind.
          onClick: ({ Id, Report }) =>
            // A report may be gone while its workbooks are still there.
            this.source().downloadFile(Id, Report?.Name || Report?.ReportName || this.texts.get(this.kind())),
        },
      ],
      notExpandable: true,
    };
  });

  get list(): ListDefinition<Exported> {
    return this.#list();
  }

  /**
   * The text key of the switch's label is also the value compared with ExportType, untranslated,
   * so renaming a key would change the query. A general list without days, on manual, gives
   * (ExportType eq 'LCOD_LBL_MANUEL'); other kinds get the day conditions alone.
   */
  readonly #condition = computed(() => {
    const type = this.showManuel() ? "LCOD_LBL_MANUEL" : "LCOD_LBL_PERIODIC";
    const ofType = this.isGeneral() ? [`(ExportType eq '${type}')`] : [];
    return [...ofType, ...wholeDays("CreatedTime", this.days())].join(" and ");
  });

  /**
   * The box keeps the name as typed, and the filter gets it trimmed. The filter has to be set
   * before the list begins anew, or the old one would still apply to that reading. Paths are
   * written with a slash here, but with a dot in the columns.
   */
  protected search(name: string): void {
    this.reportName.set(name);
    const filterString = [this.isGeneral() ? "Report/Name" : "Report/ReportName"] as const;
    this.queryBuilder.setFilter(quickFilter<Exported>(name.trim(), { filterString }, this.texts.currentLanguage));
    this.beginAnew();
  }

  /**
   * If the fetch fails, the error passes on to the caller and the notice about an empty list isn't
   * reached.
   */
  protected override async read(query: QueryBuilder): Promise<Response<Exported>> {
    // The whole record comes without asking.
    const page = await this.source().setQueryBuilder(query.setSelect(undefined)).fetchExportHistory();
    this.#nothingFound.showIfEmpty(page.dataList);
    return page;
  }
}
