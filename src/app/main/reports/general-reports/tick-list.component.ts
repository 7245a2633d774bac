import { Component, computed, effect, inject, input, model, untracked, viewChild } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatCheckbox } from "@angular/material/checkbox";
import { MatIcon } from "@angular/material/icon";

import { SearchBoxComponent } from "~/components/fields/search-box.component";
import { ZepPaginatorComponent } from "~/components/list/zep-paginator.component";
import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { FailureComponent } from "~/components/notices/failure.component";
import { NameDirective } from "~/components/notices/name.directive";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";

/** What a list of records to tick off is about. */
export interface TickSource<T> {
  /** Key of what the records are called. */
  label: string;
  expand?: string;
  nameOf: (record: T) => string;
  /** Finds records by a part of their name. */
  named: (text: string) => string;
  read: (query: QueryBuilder) => Promise<Response<T>>;
}

/** Chooses records from a list that is read page by page. What is chosen stands above it, also from other pages. */
@Component({
  selector: "tick-list",
  imports: [
    BusyBarComponent,
    CutTextDirective,
    FailureComponent,
    MatCheckbox,
    MatIcon,
    MatIconButton,
    NameDirective,
    SearchBoxComponent,
    ZepPaginatorComponent,
  ],
  templateUrl: "./tick-list.component.html",
  styleUrl: "./tick-list.component.scss",
})
export class TickListComponent<T extends { Id: number }> {
  readonly source = input.required<TickSource<T>>();
  readonly chosen = model.required<readonly T[]>();

  private readonly paginator = viewChild.required(ZepPaginatorComponent);
  protected readonly texts = inject(Texts);
  protected readonly query = new QueryBuilder().setTop(5).setSkip(0);
  protected readonly reading = new Reading<Response<T>>();
  protected readonly chosenIds = computed(() => new Set(this.chosen().map(({ Id }) => Id)));

  constructor() {
    effect(() => {
      this.query.setExpand(this.source().expand);
      untracked(() => void this.fetch());
    });
  }

  protected async fetch(): Promise<void> {
    const query = this.query.within();
    await this.reading.start(() => this.source().read(query));
  }

  protected search(text: string): void {
    this.query.setFilter(this.source().named(text));
    // Another page than the first asks for its rows by itself.
    if (this.paginator().currentPage()) this.paginator().goToFirstPage();
    else void this.fetch();
  }

  protected toggle(record: T): void {
    const others = this.chosen().filter(({ Id }) => Id !== record.Id);
    this.chosen.set(this.chosenIds().has(record.Id) ? others : [...others, record]);
  }
}
