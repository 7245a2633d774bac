import { NgTemplateOutlet } from "@angular/common";
import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
  viewChild,
} from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { RouterLink } from "@angular/router";

import type { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { RecordDefinition } from "~/components/frames/list-definition";
import { type Editor, OpenedRecordComponent } from "~/components/frames/opened-record.component";
import { ZepSideListComponent } from "~/components/frames/zep-side-list.component";
import { CardListComponent } from "~/components/list/card-list.component";
import { QuickFilterComponent } from "~/components/list/quick-filter.component";
import type { ZEPDataTableActionColumnData } from "~/components/list/zep-data-table/columns";
import { ZepDataTableComponent } from "~/components/list/zep-data-table/zep-data-table.component";
import { ZepDetailedFilterComponent } from "~/components/list/zep-detailed-filter/zep-detailed-filter.component";
import { ZepFabMenuComponent } from "~/components/list/zep-fab-menu/zep-fab-menu.component";
import { type SortChange, ZepPaginatorComponent } from "~/components/list/zep-paginator.component";
import type { SorterData } from "~/components/list/zep-sorter/zep-sorter.component";
import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { FailureComponent } from "~/components/notices/failure.component";
import { NameDirective } from "~/components/notices/name.directive";
import type { QueryBuilder } from "~/models/query/query-builder";
import { goOnAt } from "~/providers/platform/go-on-at";
import { LateCode } from "~/providers/platform/late-code";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { PagePart } from "~/providers/platform/page-part";
import { narrowLayout, phoneLayout } from "~/providers/platform/phone-layout";
import { toTop } from "~/providers/platform/to-top";
import { whenAtRest } from "~/providers/platform/when-at-rest";
import { OpenPages } from "~/providers/session/open-pages";
import { Texts } from "~/providers/texts/texts";

/**
 * The frame of list pages: filters, rows, page bar, the page's actions and, beside them, the record that is open. What a
 * page puts inside stands in the tool row, before the button that adds a record; with `side` above the entries of the
 * second list; with `cover` in the place of rows, tools and page bar.
 */
@Component({
  selector: "zep-list-page",
  imports: [
    BusyBarComponent,
    CardListComponent,
    CutTextDirective,
    FailureComponent,
    MatButton,
    MatIcon,
    MatIconButton,
    NameDirective,
    NgTemplateOutlet,
    OpenedRecordComponent,
    QuickFilterComponent,
    RouterLink,
    ZepDataTableComponent,
    ZepDetailedFilterComponent,
    ZepFabMenuComponent,
    ZepPaginatorComponent,
    ZepSideListComponent,
  ],
  templateUrl: "./zep-list-page.component.html",
  styleUrl: "./zep-list-page.component.scss",
})
export class ZepListPageComponent<T extends object, Saved extends object> {
  readonly page = input.required<BaseListPageComponent<T, Saved>>();

  protected readonly texts = inject(Texts);
  readonly #dialogs = inject(LazyDialogs);
  readonly #injector = inject(Injector);
  readonly #pages = inject(OpenPages);
  protected readonly isPhone = phoneLayout();
  readonly #isNarrow = narrowLayout();
  /** Where the rows need its room the filter's panel isn't made, and a dialog takes its place. */
  protected readonly mayHavePanel = computed(() => !this.page().list.hasFilterDialog && !this.#isNarrow());
  protected readonly mayHaveDialog = computed(() => this.page().list.hasFilterDialog !== false || !this.isPhone());
  /** What the filter's dialog has put in force. It begins empty, so it can't tell itself. */
  readonly #chosenFilter = signal<string | undefined>(undefined);
  protected readonly isFiltered = computed(() => {
    // Any other search takes its place.
    this.page().shownQuery();
    return !!this.#chosenFilter() && this.page().queryBuilder.getFilter() === this.#chosenFilter();
  });
  /** What the detailed filter holds, in its panel or its dialog. */
  protected readonly filterEntries = signal<readonly unknown[] | undefined>(undefined);
  /** In which both filters look for translated names, once the user has chosen one that isn't his own. */
  protected readonly searchLanguage = signal<string | undefined>(undefined);
  /** Counts how often the detailed filter was put in force. */
  protected readonly filterCount = signal(0);
  /** The second list covers the page of a phone. */
  protected readonly isChoosing = signal(false);
  /** It gives its room to the rows. */
  protected readonly isFolded = signal(false);
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly chooser = viewChild<ElementRef<HTMLElement>>("chooser");
  private readonly scroll = viewChild.required<ElementRef<HTMLElement>>("scroll");
  private readonly paginator = viewChild.required(ZepPaginatorComponent);
  private readonly panel = viewChild(ZepDetailedFilterComponent);

  protected readonly actionColumns = computed(() => {
    const { actionColumns = [], record } = this.page().list;
    return record?.name ? [...actionColumns, this.#columnOf(record, record.name)] : actionColumns;
  });
  /** The editor that stands beside the list while a record is open, or what takes its place. */
  protected readonly editor = computed(() => {
    const { opened, list } = this.page();
    const place = opened.place();
    const at = (place?.id === "new" && list.add?.at) || list.record?.at;
    return place && at ? { at: at as Editor, id: Number(place.id) } : undefined;
  });
  /** What stands in the search box then is over. */
  protected readonly isSearchOver = computed(() => {
    const { opened, list } = this.page();
    return !!list.add?.beginsAnew && opened.place()?.id === "new";
  });
  /** The first order, which counts again with another entry of the second list, but not where a list is described anew. */
  readonly #usualOrder = computed(() => ({ order: this.page().list.order, choiceCount: this.#choiceCount() }), {
    equal: (one, other) => one.order === other.order && one.choiceCount === other.choiceCount,
  });
  readonly #choiceCount = computed(() => (this.page().side?.definition.keepsOrder ? 0 : this.page().choiceCount()));
  protected readonly sorting = linkedSignal(() => sortingOf(this.#usualOrder().order));
  /** The sorter's choice is in force. */
  protected readonly isSorted = linkedSignal({ source: this.#usualOrder, computation: () => false });

  /** Where a new record has an address of its own. */
  protected readonly addLink = computed(() => {
    const { add, record } = this.page().list;
    return !add?.onClick && !add?.at && typeof record?.at === "string" ? `${record.at}/new` : undefined;
  });
  protected readonly mayAdd = computed(() => {
    const [page, link] = [this.page(), this.addLink()];
    return !!page.list.add && page.zepIsAuthorized(page.list.add.ability) && !(link && this.#pages.isClosed(link));
  });

  constructor() {
    this.#leaveGoneEntry();
    inject(PagePart).follow(this.isChoosing, () => this.endChoosing());
    whenAtRest(() => this.#prepareRecords());
    effect(() => {
      this.page().shownQuery();
      this.scroll().nativeElement.scrollTop = 0;
      toTop(this.#host);
    });
  }

  /** Whoever has deleted an entry is back among those that are left, and not at "Delete" of the next one. */
  #leaveGoneEntry(): void {
    let before: number | undefined;
    const goOn = () => {
      const list = this.#host.querySelector<HTMLElement>("zep-side-list");
      const entry = this.chooser()?.nativeElement ?? list?.querySelector<HTMLElement>("[aria-current=true]");
      if (entry) entry.focus();
      else goOnAt(list);
    };
    effect(() => {
      const { side } = this.page();
      const id = side?.failure() ? undefined : side?.chosen()?.id;
      if (id !== before && this.#host.querySelector(".of-entry:focus"))
        afterNextRender(goOn, { injector: this.#injector });
      before = id;
    });
  }

  protected add(): void {
    const { list, opened } = this.page();
    if (list.add?.onClick) list.add.onClick();
    else opened.open("new");
  }

  protected endChoosing(): void {
    if (!this.isChoosing()) return;
    this.isChoosing.set(false);
    afterNextRender(() => this.chooser()?.nativeElement.focus(), { injector: this.#injector });
  }

  /** The pages and editors that the rows lead to are many small files, for which a slow line takes its time. */
  #prepareRecords(): void {
    for (const { routerLink, hasRouteParam } of this.actionColumns()) {
      const address = `${routerLink}/1`;
      if (routerLink && hasRouteParam && !this.#pages.isClosed(address)) this.#pages.prepare(address);
    }
    const editor = this.page().list.record?.at;
    if (editor instanceof LateCode) void editor.fetch();
  }

  #columnOf({ at, ability }: RecordDefinition, tooltip: string): ZEPDataTableActionColumnData<T> {
    return {
      icon: "notes",
      tooltip,
      authorizeAbility: ability,
      ...(typeof at === "string"
        ? { routerLink: at, hasRouteParam: true }
        : { onClick: (row: T) => this.page().opened.open((row as { Id: number }).Id) }),
    };
  }

  /** Cancel goes back to the usual order. Whoever closes the dialog in another way keeps what he has. */
  protected async openSorter(): Promise<void> {
    const { list, queryBuilder } = this.page();
    const [prop, type] = (list.order ?? "Id asc").split(" ");
    const data = { queryBuilder, properties: list.sorter, default: { prop, type } } as SorterData;
    const sorted = await this.#dialogs.open<QueryBuilder>(
      () => import("~/components/list/zep-sorter/zep-sorter.component").then((m) => m.ZepSorterComponent),
      { width: "400px", data },
    );
    if (!sorted) return;
    const order = sorted.getOrder();
    this.isSorted.set(order !== list.order);
    this.sorting.set(sortingOf(order?.split(",")[0]));
    this.#beginAnew();
  }

  /** What the detailed filter asks for takes the place of any other filter. */
  protected applyDetailedFilter(filter: string | null): void {
    const { queryBuilder } = this.page();
    queryBuilder.setFilter(filter ?? undefined);
    this.filterCount.update((times) => times + 1);
    this.#beginAnew();
  }

  protected endDetailedFilter(): void {
    this.filterEntries.set(undefined);
    this.panel()?.forget();
  }

  #beginAnew(): void {
    this.paginator().goToFirstPage();
    this.page().getEntities();
  }

  protected async openFilterDialog(): Promise<void> {
    const filters = this.page().list.detailedFilters;
    const filter = await this.#dialogs.open<string | null>(
      () =>
        import("~/components/list/zep-detailed-filter/zep-detailed-filter-dialog.component").then((m) =>
          m.filterDialog(filters),
        ),
      {
        width: "500px",
        disableClose: true,
        data: { filters, entries: this.filterEntries, language: this.searchLanguage() },
      },
    );
    if (filter === undefined) return;
    this.#chosenFilter.set(filter ?? undefined);
    this.applyDetailedFilter(filter);
  }
}

/** The order that a list begins with, where it is that of a column. */
function sortingOf(order: string | undefined): SortChange {
  const [, path, direction] = /^(\S+) (asc|desc)$/i.exec(order ?? "") ?? [];
  return {
    active: path?.replaceAll("/", ".") ?? "",
    direction: (direction ?? "").toLowerCase() as SortChange["direction"],
  };
}
