import { Directive, effect, viewChild } from "@angular/core";
import type { MatPaginator } from "@angular/material/paginator";
import { MatSort } from "@angular/material/sort";
import { MatTableDataSource } from "@angular/material/table";

import { BaseComponent } from "./base.component";

/**
 * The base of list pages. The table gets the sort state that stands in the page's own view. It never gets a paginator:
 * the back end pages, and a second paging would hide rows.
 */
@Directive()
export abstract class BaseListPageComponent<T> extends BaseComponent {
  /** Rows of a page. */
  readonly tableSize: number = 25;
  readonly sort = viewChild(MatSort);
  readonly zepPaginator = viewChild<{ paginator?: MatPaginator }>("zepPaginator");
  readonly dataSource = new MatTableDataSource<T>();

  constructor() {
    super();
    effect(() => this.setDataSource());
  }

  setDataSource(): void {
    this.dataSource.sort = this.sort() ?? null;
  }
}
