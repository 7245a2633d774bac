import { computed, Directive, effect, inject, signal, untracked } from "@angular/core";

import { BaseComponent } from "~/components/base.component";
import type { StoredRecord } from "~/components/fields/edited-form";
import type { FabButton } from "~/components/list/zep-fab-menu/zep-fab-menu.component";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { AbstractService } from "~/providers/entities/abstract-service";
import { LateWrites } from "~/providers/rest/late-writes";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";
import type { ListDefinition } from "./list-definition";
import type { SideEntry, SideList } from "./side-list";
import { SideRecord } from "./side-record";
import { ListExport } from "./zep-list-page/list-export";

/**
 * The base of list pages. A page names its service and describes its list; `<zep-list-page [page]="this" />` shows it.
 *
 * The page owns the list's query, which the widgets around the list write to. Whoever has changed it asks for the rows
 * with `getEntities`, as often as he likes: changes of one moment are one read, and only the newest read counts.
 */
@Directive()
export abstract class BaseListPageComponent<T extends object, Saved extends object = T> extends BaseComponent {
  /** Lists that aren't a whole set of records, such as the products of a fleet, have none and read in their own way. */
  abstract readonly service: Pick<AbstractService<T>, "setQueryBuilder" | "fetch"> | null;
  abstract readonly list: ListDefinition<T, Saved>;
  /** A second list, at the left: the rows belong to what is chosen there. */
  readonly side?: SideList;
  /** Rows of a page at first. */
  readonly tableSize: number = 25;

  /** The definition may be made anew for the sake of its columns, which asks for no other rows. */
  readonly #condition = computed(() => this.list.fixed?.());
  readonly #requestCount = signal(0);
  readonly #answerCount = signal(0);
  readonly #reading = new Reading<Response<T>>();
  readonly #export = new ListExport();
  #queryBuilder?: QueryBuilder;
  #fixed?: string;
  #chosen?: number;

  /** There is nothing to choose whose rows could show. */
  readonly #isEmpty = computed(() => this.side?.entries()?.length === 0);
  /** What was read belongs to nothing while other entries are on their way. */
  readonly #shown = computed(() => (this.side && !this.side.chosen() ? undefined : this.#reading.value()));
  readonly isLoading = computed(() => this.#reading.isLoading() || !!this.side?.isLoading());
  readonly failure = computed(() => this.side?.failure() ?? this.#reading.failure());
  /** The rows that show; they stay until the next ones are there. */
  readonly dataSource = computed(() => (this.#isEmpty() ? [] : this.#shown()?.dataList));
  readonly dataSize = computed(() => this.count());
  readonly #shownQuery = signal("");
  /** Other rows were asked for and aren't there yet. */
  readonly isOutdated = computed(() => this.#answerCount() !== this.#requestCount());
  /** The query that the rows answer: others than before begin at the top, the same ones stay where they are. */
  readonly shownQuery = this.#shownQuery.asReadonly();
  /** The page that shows, from 0. */
  readonly currentPage = signal(0);
  /** How many rows of it the user wants to see. */
  readonly pageSize = signal<number | undefined>(undefined);
  readonly #choiceCount = signal(0);
  /** Counts the entries of the second list that were chosen one after the other. */
  readonly choiceCount = this.#choiceCount.asReadonly();
  readonly isExporting = this.#export.isRunning;
  /** How many records the workbook is to hold, where the user is asked. */
  excelCount?: number | null;
  /** What the round button of the page offers. */
  readonly buttons: readonly FabButton[] = [
    {
      svgIcon: "excel",
      tooltip: inject(Texts).get("LCOD_LBL_EXPORT_AS_EXCEL"),
      onClick: () => void this.exportToExcel(),
    },
  ];
  /** The record that stands beside the list, where its editor does. */
  readonly opened = new SideRecord((closed) => {
    if (closed === "new" && this.list.add?.beginsAnew) {
      this.queryBuilder.setFilter(undefined);
      this.#showPage(0);
    }
    this.getEntities();
  });

  constructor() {
    super();
    const late = inject(LateWrites);
    effect(() => {
      this.#requestCount();
      late.count();
      const condition = this.#condition();
      const chosen = this.side?.chosen();
      if (!this.side || chosen) void untracked(() => this.#readRows(condition, chosen));
      // What is read or has failed belonged to an entry that is gone.
      else untracked(() => this.#reading.set(undefined));
    });
  }

  get queryBuilder(): QueryBuilder {
    const { expand, order } = this.list;
    return (this.#queryBuilder ??= new QueryBuilder()
      .setSelect("*")
      .setExpand(expand)
      .setOrder(order)
      .setTop(this.tableSize)
      .setSkip(0));
  }

  /** Reads the rows that the query asks for now. */
  getEntities(): void {
    if (this.side?.failure()) void this.side.read();
    this.#requestCount.update((times) => times + 1);
  }

  /** Shows what belongs to another entry of the second list. */
  choose(entry: SideEntry): void {
    this.side?.choose(entry);
  }

  exportToExcel(): Promise<void> {
    return this.#export.save((query) => this.readAll(query), this.list);
  }

  /** The records of the workbook, where they don't come as the rows do; nothing after a failure that was told. */
  protected readAll(query: QueryBuilder): Promise<Response<Saved> | undefined> {
    return this.read(query) as unknown as Promise<Response<Saved>>;
  }

  /** A row for a dialog that changes it, and reads it again before that. One that is gone leaves the list, too. */
  protected toChange(record: T, address: string, read: () => Promise<Response<T>>): StoredRecord<T> {
    return { address, record, read: async () => (await read()).data, gone: () => this.getEntities() };
  }

  /** Shows the first page of what the list has now. */
  protected beginAnew(): void {
    this.#showPage(0);
    this.getEntities();
  }

  /** Shows what belongs to the chosen entry of the second list as if it had just been chosen. */
  protected chooseAnew(): void {
    this.#forget();
    this.beginAnew();
  }

  /** Rows of the whole list, once they are counted. */
  protected count(): number | undefined {
    return this.#isEmpty() ? 0 : this.#shown()?.totalCount;
  }

  protected read(query: QueryBuilder): Promise<Response<T>> {
    return this.service!.setQueryBuilder(query).fetch();
  }

  async #readRows(fixed?: string, chosen?: SideEntry): Promise<void> {
    // What was typed before the first entry was there is meant for it.
    if (this.#chosen !== undefined && chosen?.id !== this.#chosen) this.#forget();
    // Other records begin with their first page.
    if (fixed !== this.#fixed || chosen?.id !== this.#chosen) this.#showPage(0);
    this.#fixed = fixed;
    this.#chosen = chosen?.id;
    const query = this.queryBuilder.within(fixed);
    const asked = query.getQuery();
    const times = this.#requestCount();
    const page = await this.#reading.start(() => this.read(query));
    if (page) {
      this.#shownQuery.set(asked);
      this.#answerCount.set(times);
    }
    if (page && !page.dataList.length) this.#goBackToRows(page.totalCount);
  }

  /** What was looked for belongs to what was chosen before. */
  #forget(): void {
    this.#reading.set(undefined);
    this.queryBuilder.setFilter(undefined);
    if (!this.side?.definition.keepsOrder) {
      this.queryBuilder.setOrder(this.list.order).setTop(this.tableSize);
      this.pageSize.set(undefined);
    }
    this.#choiceCount.update((times) => times + 1);
  }

  /** The last rows of a page may be gone by the time it is read again. */
  #goBackToRows(totalCount: number): void {
    const { top = 0, skip = 0 } = this.queryBuilder;
    const pageIndex = Math.max(0, Math.ceil(totalCount / top) - 1);
    if (pageIndex * top >= skip) return;
    this.#showPage(pageIndex);
    this.getEntities();
  }

  #showPage(pageIndex: number): void {
    const { top: pageSize = 0 } = this.queryBuilder;
    this.queryBuilder.change2({ pageIndex, pageSize });
    this.currentPage.set(pageIndex);
  }
}
