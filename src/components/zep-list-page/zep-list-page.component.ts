/*
 * Frames a list page and passes the user's wishes on to the page object, which owns the query and
 * the reading of rows. A detailed filter, also one from the dialog, goes through one method that
 * sets it on the query, turns to the first page and then reads. Exporting is left to the page as
 * well.
 */
import { Component, inject, input, viewChild } from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { RouterLink } from "@angular/router";

import type { BaseListPageComponent } from "~/components/base/base-list-page.component";
import { BusyBarComponent } from "~/components/busy-bar/busy-bar.component";
import { FailureComponent } from "~/components/failure/failure.component";
import { QuickFilterComponent } from "~/components/quick-filter/quick-filter.component";
import { ZepDataTableComponent } from "~/components/zep-data-table/zep-data-table.component";
import { ZepDetailedFilterComponent } from "~/components/zep-detailed-filter/zep-detailed-filter.component";
import { type FabButton, ZepFabMenuComponent } from "~/components/zep-fab-menu/zep-fab-menu.component";
import { ZepPaginatorComponent } from "~/components/zep-paginator/zep-paginator.component";
import { LazyDialogs } from "~/providers/lazy-dialogs";
import { reasonOf } from "~/providers/reason";
import { Texts } from "~/providers/texts";

/**
 * The frame of list pages: filters, rows, page bar and the page's actions. What a page puts inside stands in the tool
 * row, before the button that adds a record.
 */
@Component({
  selector: "zep-list-page",
  imports: [
    BusyBarComponent,
    FailureComponent,
    MatButton,
    MatIcon,
    MatIconButton,
    QuickFilterComponent,
    RouterLink,
    ZepDataTableComponent,
    ZepDetailedFilterComponent,
    ZepFabMenuComponent,
    ZepPaginatorComponent,
  ],
  templateUrl: "./zep-list-page.component.html",
  styleUrl: "./zep-list-page.component.scss",
})
export class ZepListPageComponent<T extends object> {
  readonly page = input.required<BaseListPageComponent<T>>();

  protected readonly texts = inject(Texts);
  readonly #dialogs = inject(LazyDialogs);
  private readonly paginator = viewChild.required(ZepPaginatorComponent);

  /**
   * Built once with the component, so the tooltip keeps the text of that moment. `texts` has to be
   * declared above it.
   */
  protected readonly buttons: readonly FabButton[] = [
    {
      svgIcon: "excel",
      tooltip: this.texts.get("LCOD_LBL_EXPORT_AS_EXCEL"),
      // The page is read on the click: a required input has no value yet while fields are set up,
      // and reading it then would throw.
      onClick: () => void this.page().exportToExcel(),
    },
  ];

  protected reason(failure: unknown): string {
    return reasonOf(failure, this.texts);
  }

  /** What the detailed filter asks for takes the place of any other filter. */
  protected applyDetailedFilter(filter: string | null): void {
    const { queryBuilder } = this.page();
    // Null stands for a filter that was emptied; the query builder gets undefined for it.
    queryBuilder.setFilter(filter ?? undefined);
    // Comes before the read: someone on page 3 could otherwise ask for rows that a narrower result
    // no longer has.
    this.paginator().goToFirstPage();
    this.page().getEntities();
  }

  protected async openFilterDialog(): Promise<void> {
    // The dialog's code is loaded when it is first opened. `disableClose` keeps Escape and clicks
    // beside it from closing it.
    const filter = await this.#dialogs.open<string | null>(
      () =>
        import("~/components/zep-detailed-filter/zep-detailed-filter-dialog.component").then(
          (m) => m.ZepDetailedFilterDialogComponent,
        ),
      { width: "500px", disableClose: true, data: this.page().list.detailedFilters },
    );
    // Undefined means closed without an answer and leaves the current filter alone; null is an
    // answer and clears it.
    if (filter !== undefined) this.applyDetailedFilter(filter);
  }
}
