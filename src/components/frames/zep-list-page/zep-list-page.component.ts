import { BreakpointObserver } from "@angular/cdk/layout";
import {
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  signal,
  type Type,
  viewChild,
} from "@angular/core";
import { toSignal } from "@angular/core/rxjs-interop";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { RouterLink } from "@angular/router";
import { map } from "rxjs";

import type { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { RecordDefinition } from "~/components/frames/list-definition";
import { OpenedRecordComponent } from "~/components/frames/opened-record.component";
import { QuickFilterComponent } from "~/components/list/quick-filter.component";
import type { ZEPDataTableActionColumnData } from "~/components/list/zep-data-table/columns";
import { ZepDataTableComponent } from "~/components/list/zep-data-table/zep-data-table.component";
import { ZepDetailedFilterComponent } from "~/components/list/zep-detailed-filter/zep-detailed-filter.component";
import { type FabButton, ZepFabMenuComponent } from "~/components/list/zep-fab-menu/zep-fab-menu.component";
import { ZepPaginatorComponent } from "~/components/list/zep-paginator.component";
import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Texts } from "~/providers/texts/texts";

/**
 * The frame of list pages: filters, rows, page bar, the page's actions and, beside them, the record that is open. What a
 * page puts inside stands in the tool row, before the button that adds a record.
 */
@Component({
  selector: "zep-list-page",
  imports: [
    BusyBarComponent,
    FailureComponent,
    MatButton,
    MatIcon,
    MatIconButton,
    OpenedRecordComponent,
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
  /** Phones have no room for the filter's panel, so it isn't made there. */
  protected readonly isPhone = toSignal(
    inject(BreakpointObserver)
      .observe("(width < 600px)")
      .pipe(map((width) => width.matches)),
  );
  /** What the detailed filter holds, in its panel or its dialog. */
  protected readonly filterEntries = signal<readonly unknown[] | undefined>(undefined);
  private readonly scroll = viewChild.required<ElementRef<HTMLElement>>("scroll");
  private readonly paginator = viewChild.required(ZepPaginatorComponent);

  protected readonly actionColumns = computed(() => {
    const { actionColumns = [], record } = this.page().list;
    return record ? [...actionColumns, this.#columnOf(record)] : actionColumns;
  });
  /** The editor that stands beside the list while a record is open. */
  protected readonly editor = computed(() => {
    const { opened, list } = this.page();
    const place = opened.place();
    return place && list.record && { at: list.record.at as Type<unknown>, id: Number(place.id) };
  });

  protected readonly buttons: readonly FabButton[] = [
    {
      svgIcon: "excel",
      tooltip: this.texts.get("LCOD_LBL_EXPORT_AS_EXCEL"),
      onClick: () => void this.page().exportToExcel(),
    },
  ];

  /** Where a new record has an address of its own. */
  protected readonly addLink = computed(() => {
    const { add, record } = this.page().list;
    return !add?.onClick && typeof record?.at === "string" ? `${record.at}/new` : undefined;
  });

  constructor() {
    effect(() => {
      this.page().answered();
      this.scroll().nativeElement.scrollTop = 0;
    });
  }

  protected add(): void {
    const { list, opened } = this.page();
    if (list.add?.onClick) list.add.onClick();
    else opened.open("new");
  }

  #columnOf({ at, name, ability }: RecordDefinition): ZEPDataTableActionColumnData<T> {
    return {
      name: "Action",
      label: "LCOD_LBL_ACTION",
      fxShow: "xs",
      icon: "notes",
      tooltip: name,
      authorizeAbility: ability,
      ...(typeof at === "string"
        ? { routerLink: at, hasRouteParam: true }
        : { onClick: (row: T) => this.page().opened.open((row as { Id: number }).Id) }),
    };
  }

  /** What the detailed filter asks for takes the place of any other filter. */
  protected applyDetailedFilter(filter: string | null): void {
    const { queryBuilder } = this.page();
    queryBuilder.setFilter(filter ?? undefined);
    this.paginator().goToFirstPage();
    this.page().getEntities();
  }

  protected async openFilterDialog(): Promise<void> {
    const filter = await this.#dialogs.open<string | null>(
      () =>
        import("~/components/list/zep-detailed-filter/zep-detailed-filter-dialog.component").then(
          (m) => m.ZepDetailedFilterDialogComponent,
        ),
      {
        width: "500px",
        disableClose: true,
        data: { filters: this.page().list.detailedFilters, entries: this.filterEntries },
      },
    );
    if (filter !== undefined) this.applyDetailedFilter(filter);
  }
}
