import { Component, computed, inject, input, model, output } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatOption, MatSelect } from "@angular/material/select";

import type { PageChange, QueryBuilder } from "~/models/query/query-builder";
import { Texts } from "~/providers/texts/texts";

/** A column, by its path in the rows, and the way it is sorted; without a direction the order is the usual one. */
export interface SortChange {
  active: string;
  direction: "" | "asc" | "desc";
}

/** The bar below a list: it moves the list's query from page to page and asks for the rows. */
@Component({
  selector: "zep-paginator",
  imports: [MatIcon, MatIconButton, MatOption, MatSelect],
  host: { class: "zep-foot" },
  template: `
    <mat-select
      panelWidth=""
      [aria-label]="texts.own('rowsPerPage')"
      [value]="pageSize()"
      (selectionChange)="showPage(firstRow(), $event.value)"
    >
      @for (size of choices(); track size) {
        <mat-option [value]="size">{{ size }}</mat-option>
      }
    </mat-select>
    <span role="status">
      @if (dataSize() !== undefined) {
        {{ range() }} <span>/ {{ dataSize() }}</span>
      }
    </span>
    <button
      matIconButton
      type="button"
      disabledInteractive
      [attr.aria-label]="texts.own('previousPage')"
      [disabled]="!hasPrevious()"
      (click)="showPage(firstRow() - pageSize())"
    >
      <mat-icon svgIcon="chevron_left" />
    </button>
    <button
      matIconButton
      type="button"
      disabledInteractive
      [attr.aria-label]="texts.own('nextPage')"
      [disabled]="!hasNext()"
      (click)="showPage(firstRow() + pageSize())"
    >
      <mat-icon svgIcon="chevron_right" />
    </button>
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      gap: 4px;
      box-sizing: border-box;
      height: 60px;
      padding: 0 var(--zep-foot-end, 16px) 0 16px;
      border-top: 1px solid var(--mat-sys-outline-variant);
      background: var(--mat-sys-surface);
    }

    mat-select {
      flex: none;
      box-sizing: border-box;
      width: 68px;
      padding: 5px 10px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 4px;

      // The toolkit takes it away.
      &:focus-visible {
        outline: 2px solid var(--mat-sys-primary);
        outline-offset: 2px;
      }
    }

    [role="status"] {
      white-space: nowrap;
      padding: 0 8px 0 12px;

      span {
        color: var(--mat-sys-on-surface-variant);
      }
    }

    @include widths.phone {
      :host {
        gap: 0;
      }

      mat-select {
        width: 76px;
        padding: 10px 12px;
      }

      [role="status"] {
        flex: 1;
        padding: 0;
        text-align: center;
        text-wrap: balance;
        white-space: normal;
      }
    }
  `,
})
export class ZepPaginatorComponent {
  readonly queryBuilder = input.required<QueryBuilder>();
  /** Rows of a page at first. */
  readonly tableSize = input(25);
  /** The choices for it. */
  readonly sizes = input([5, 10, 25]);
  /** Rows of the whole list, once they are counted. */
  readonly dataSize = input<number>();
  /** The page that shows, from 0. */
  readonly currentPage = model(0);
  /** Rows of a page that the user has asked for. */
  readonly chosenSize = model<number>();
  /** The query has changed: the list is to be read. */
  readonly getEntities = output();

  protected readonly texts = inject(Texts);
  protected readonly choices = computed(() => [...new Set([...this.sizes(), this.tableSize()])].sort((a, b) => a - b));
  protected readonly pageSize = computed(() => this.chosenSize() ?? this.tableSize());
  protected readonly firstRow = computed(() => this.currentPage() * this.pageSize());
  /** An arrow that leads nowhere keeps the focus, so it can still be pressed. */
  protected readonly hasPrevious = computed(() => this.currentPage() > 0);
  protected readonly hasNext = computed(() => this.firstRow() + this.pageSize() < (this.dataSize() ?? 0));
  protected readonly range = computed(() => {
    const last = Math.min(this.firstRow() + this.pageSize(), this.dataSize() ?? 0);
    return last ? `${this.firstRow() + 1} – ${last}` : "0";
  });

  switchPage(change: PageChange): void {
    this.queryBuilder().change(change);
    this.getEntities.emit();
  }

  /** Sorts the page that shows; it stays. */
  sort({ active, direction }: SortChange): void {
    this.queryBuilder().setOrder(direction ? `${active.replaceAll(".", "/")} ${direction}` : "Id");
    this.getEntities.emit();
  }

  goToFirstPage(): void {
    if (this.currentPage()) this.showPage(0);
  }

  /** Shows the page that holds a row. */
  protected showPage(row: number, pageSize = this.pageSize()): void {
    const previousPageIndex = this.currentPage();
    const pageIndex = Math.floor(row / pageSize);
    this.currentPage.set(pageIndex);
    this.chosenSize.set(pageSize);
    this.switchPage({ pageIndex, previousPageIndex, pageSize });
  }
}
